// Tide and current stations as plain values, and their records for a directory (docs/content-formats.md).
//
// Heights are metres, speeds knots, times minutes, phases and directions degrees. Zones are minutes east of UTC, and
// phases are lags in the station's zone. An empty optional is written as a missing value.
#pragma once

#include "chartmaker/chart.h"
#include "engine/catalogue/directory_format.h"

namespace zarvo::chartmaker {

namespace stationrecord = engine::directory::stationrecord;

using Given = std::optional<double>;

struct Station {
    int typeWord = 0;  ///< A subordinate station's gets its reference's added when it is written.
    Bytes data;
    std::string reference = {};  ///< The name of the place whose station it is derived from.
};

struct Wave {
    double amplitude = 0, phase = 0;
};

struct Harmonics {
    double mean = 0;
    std::map<std::string, Wave> waves;  ///< By the constituents' names in stations.cpp: "M2".
};

/// High water springs, high water neaps, low water neaps, low water springs.
using Levels = std::array<Given, 4>;

struct TideConstants {
    Harmonics harmonics;
    int zone = 0;
    bool feet = false;  ///< Then its subordinates' height offsets are feet too.
};

struct CurrentConstants {
    enum Form {
        Plain = 0,
        Squared = stationrecord::kSquared,
        NorthAndEast = stationrecord::kNorthAndEast,
        AlongAndAcross = stationrecord::kAlongAndAcross
    };

    double floodDirection = 0, ebbDirection = 0;
    Harmonics first;
    Form form = Plain;
    Harmonics second = {};
    int zone = 0;
};

struct SubordinateTide {
    struct Correction {
        Given minutes, ratio, offset;
    };

    std::string reference;
    Correction high, low;
    int zone = 0;
};

struct SubordinateCurrent {
    std::string reference;
    std::array<Given, 4> minutes;  ///< Slack before flood, strongest flood, slack before ebb, strongest ebb.
    Given floodRatio, ebbRatio;
    double floodDirection = 0, ebbDirection = 0;
    int zone = 0;
};

struct StandardPort {
    Levels levels;
    /// One value; or ten: the lag of springs in days, the level far from springs, the levels 0 to 7 days from them.
    std::vector<double> meanLevel;
    std::array<Wave, 6> terms;                ///< M2, S2, K1, O1, the quadratic and the cubic term.
    std::vector<double> seasonalChange = {};  ///< None, or one for each month.
    int zone = 0;
};

struct SecondaryPort {
    struct TimeDifference {
        double time1 = 0, difference1 = 0, time2 = 0, difference2 = 0;
    };

    std::string reference;
    TimeDifference high, low;  ///< With two equal differences the times play no part.
    Levels heightDifferences;
    std::vector<double> seasonalChange = {};
};

struct StreamTable {
    struct Row {
        int direction = 0;
        double springRate = 0, neapRate = 0;
    };

    std::string reference;
    std::array<Row, 13> rows;  ///< From six hours before high water to six hours after it.
    int zone = 0;              ///< That of the standard port.
};

Station EncodeStation(const TideConstants& tide);
Station EncodeStation(const CurrentConstants& current);
Station EncodeStation(const SubordinateTide& tide);
Station EncodeStation(const SubordinateCurrent& current);
Station EncodeStation(const StandardPort& port);
Station EncodeStation(const SecondaryPort& port);
Station EncodeStation(const StreamTable& stream);

}  // namespace zarvo::chartmaker
