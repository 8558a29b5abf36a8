// What the data boxes can show, and the eight sets that say which box shows what.
#pragma once

#include <QString>
#include <array>
#include <cstdint>

namespace zarvo::instruments {

constexpr int kDataBoxSets = 8;
constexpr int kDataBoxes = 8;

// The data-box types, numbered as in the files; so a new one goes last.
enum Quantity : int {
    kNoQuantity,
    kWaterSpeed,
    kGroundSpeed,
    kHeading,
    kGroundCourse,
    kDistanceToPoint,
    kBearingToPoint,
    kCrossTrackError,
    kCourseLine,
    kNextCourse,
    kTimeToPoint,
    kArrivalAtPoint,
    kTimeToDestination,
    kArrivalAtDestination,
    kApparentWindAngle,
    kTrueWindAngle,
    kApparentWindSpeed,
    kTrueWindSpeed,
    kDepth,
    kDistanceToDestination,
    kBeaufort,
    kMagneticVariation,
    kLocalTime,
    kUtcTime,
    kBlank,
    kQuantities
};

// The reserved fields are carried from load to save as they are.
struct DataBoxTypeRecord {
    std::int32_t reserved1 = 0;
    QString title;
    std::int32_t reserved2 = 0;
    QString value;
    QString unit;
    QString reserved3;
};
using DataBoxTypes = std::array<DataBoxTypeRecord, kQuantities>;

struct DataBoxRowRecord {
    std::int32_t reserved = 0;
    std::array<Quantity, kDataBoxes> types{};
};
// Each box's value colour as the decimal text of 0xBBGGRR; empty when none was ever chosen.
using DataBoxColourRecord = std::array<QString, kDataBoxes>;

// Sets count from 1, boxes from 0.
template <class T>
using PerSet = std::array<T, kDataBoxSets + 1>;
// The names of the sets in one language.
using DataBoxSetNames = PerSet<QString>;

struct DataBoxConfig {
    DataBoxTypes dataBoxTypes;
    PerSet<DataBoxRowRecord> dataBoxRows;
    PerSet<DataBoxColourRecord> dataBoxColours;
    std::array<DataBoxSetNames, 2> dataBoxSetNames;  // by language
};

}  // namespace zarvo::instruments
