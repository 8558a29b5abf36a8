#include <cmath>

#include "program/model/ais/records.h"
#include "program/model/common/units.h"

namespace zarvo::ais {

bool AisTargetRecord::TellsPosition() const {
    return (latitude != 0 || longitude != 0) && std::abs(latitude) <= common::kMostLatitude &&
           std::abs(longitude) <= common::kMostLongitude;
}

Position AisTargetRecord::Where() const {
    if (!TellsPosition() && lastFix) return lastFix->place;
    return {ToMicro(longitude), ToMicro(latitude)};
}

Motion AisTargetRecord::KnownMotion() const {
    if (!TellsPosition() && lastFix) return lastFix->motion;
    const double speed = sog > kHighestSpeed ? 0 : sog;
    if (cog < kNoCourse) return {cog, speed};
    return heading == kNoHeading ? Motion{} : Motion{double(heading), speed};
}

void AisTargetRecord::NoteFix(Stamp now) {
    if (TellsPosition()) lastFix = {Where(), KnownMotion(), now};
}

QString AisTargetRecord::PlainName() const { return name.left(name.indexOf(u'@')).trimmed(); }

}  // namespace zarvo::ais
