// The NMEA 0183 sentence types that are read, and the search for them in a text.
#pragma once

#include <QString>
#include <QStringView>
#include <functional>
#include <optional>
#include <set>
#include <vector>

namespace zarvo::navigation {

struct SentenceType {
    const char16_t* letters;
    int commas;  // fewer make the sentence too short
};

inline constexpr SentenceType kVwr{u"VWR", 8};
inline constexpr SentenceType kMwv{u"MWV", 5};
inline constexpr SentenceType kHdm{u"HDM", 2};
inline constexpr SentenceType kHdt{u"HDT", 2};
inline constexpr SentenceType kHdg{u"HDG", 5};
inline constexpr SentenceType kVhw{u"VHW", 8};
inline constexpr SentenceType kDbt{u"DBT", 6};
inline constexpr SentenceType kDpt{u"DPT", 2};
inline constexpr SentenceType kVtg{u"VTG", 8};
inline constexpr SentenceType kGll{u"GLL", 6};
inline constexpr SentenceType kGga{u"GGA", 14};
inline constexpr SentenceType kRmc{u"RMC", 11};

// The numbers of the fields that are read.
namespace vwr {
enum Field { kAngle = 1, kSide, kKnots };
}
namespace mwv {
enum Field { kAngle = 1, kReference, kSpeed, kUnit, kStatus };
}
namespace vhw {
enum Field { kMagneticHeading = 3, kKnots = 5 };
}
namespace dpt {
enum Field { kMetres = 1 };
}
namespace dbt {
enum Field { kFeet = 1, kMetres = 3 };
}
namespace vtg {
enum Field { kCourse = 1, kKnots = 5 };
}
namespace gll {
enum Field { kLatitude = 1, kTime = 5, kStatus, kMode };
}
namespace gga {
enum Field { kTime = 1, kLatitude, kQuality = 6 };
}
namespace rmc {
enum Field { kTime = 1, kStatus, kLatitude, kKnots = 7, kCourse, kDate, kMode = 12 };
}

// Added to every received speed, so that none is ever 0.
inline constexpr double kSpeedOffset = 0.01;

// In a check the reader believes that the device may be another one than before.
enum class ReaderMode { UnderWay, Check };

// The types that have arrived with a checksum, and so must have one.
using CheckedTypes = std::set<const SentenceType*>;

// Whole lines that have not been read before.
struct NewLines {
    QStringView text;
    ReaderMode mode;
    CheckedTypes& checkedTypes;  // learns
};

// One sentence from its talker to its checksum or its line end. It points into the text that was searched.
struct Sentence {
    const SentenceType* type = nullptr;
    QStringView text;       // empty when the sentence is absent
    bool complete = false;  // it has the commas of its type
    bool checked = false;   // it has a checksum or must have one, so that and its status are tested

    // Complete, and with the right checksum where it must have one.
    bool Sound() const;

    // Fields count from 1.
    QStringView Field(int number) const;
    // The first character of a field; the null character for an empty one.
    QChar Letter(int number) const;
    // Nothing for an empty field, or one with anything but digits and points.
    std::optional<double> Number(int number) const;
    // Whole degrees, 0 to 360.
    std::optional<int> Angle(int number) const;
};

// The sentences of these types, in their order, whatever their talkers.
std::vector<Sentence> FindAll(const NewLines& lines, const std::vector<const SentenceType*>& types);
// The last acceptable sentence of a type, or else the last one: a multiplexer may carry two devices of a kind.
Sentence FindLast(const NewLines& lines, const SentenceType& type,
                  const std::function<bool(const Sentence&)>& acceptable);

}  // namespace zarvo::navigation
