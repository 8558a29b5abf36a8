// The tide of a standard port that is given by M2, S2, K1, O1 and two shallow-water terms.
//
// Sixteen more constituents are inferred from the four. The shallow-water terms grow with the
// square and the cube of the semidiurnal tide, so extremes are found by comparing levels.
#pragma once

#include <array>

#include "engine/content/tides/core/harmonic.h"

namespace zarvo::engine::tides {

enum MainTerm : std::size_t { kM2, kS2, kK1, kO1, kQuadratic, kCubic, kMainTermCount };

struct FourConstituentStation {
    struct Term {
        TurnAngle phase = 0;
        std::uint16_t amplitude = 0;  // millimetres; per square or cubic metre for the last two terms
    };

    std::int16_t meanLevel = 0;  // millimetres
    std::int16_t seasonalChange = 0;
    std::array<Term, kMainTermCount> terms{};
    std::int32_t zoneOffset = 0;
};

class PortCurve {
public:
    explicit PortCurve(const FourConstituentStation& station);
    PortCurve(const PortCurve&) = delete;
    PortCurve& operator=(const PortCurve&) = delete;

    Fixed16 FourConstituentLevel(HarmonicTime t);
    std::int32_t FourConstituentHeightAt(HarmonicTime t) { return RoundFix(FourConstituentLevel(t)); }
    Reading Read(HarmonicTime t) { return {t, FourConstituentLevel(t)}; }

private:
    Fixed16 Overtide(MainTerm which, Fixed16 power, TurnAngle angle) const;

    FourConstituentStation station_;
    ConstituentSet semidiurnalSet_, diurnalSet_;
    NodalMemo nodal_;
    HarmonicCurve semidiurnal_{semidiurnalSet_, &nodal_}, diurnal_{diurnalSet_, &nodal_};
};

/// With its height; Kind::NoTide when there is none within 40 hours.
Event NextFourConstituentExtreme(PortCurve& curve, HarmonicTime t);

}  // namespace zarvo::engine::tides
