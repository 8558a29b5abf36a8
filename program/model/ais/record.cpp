#include <cmath>

#include "program/model/ais/records.h"
#include "program/model/common/units.h"

namespace zarvo::ais {

bool AisTargetRecord::HasPosition() const {
    return (latitude != 0 || longitude != 0) && std::abs(latitude) <= common::kMostLatitude &&
           std::abs(longitude) <= common::kMostLongitude;
}

Position AisTargetRecord::Where() const { return {ToMicro(longitude), ToMicro(latitude)}; }

Motion AisTargetRecord::KnownMotion() const {
    const double speed = sog > kHighestSpeed ? 0 : sog;
    if (cog < kNoCourse) return {cog, speed};
    return heading == kNoHeading ? Motion{} : Motion{double(heading), speed};
}

QString AisTargetRecord::PlainName() const { return name.left(name.indexOf(u'@')).trimmed(); }

}  // namespace zarvo::ais
