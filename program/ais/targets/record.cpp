#include <cmath>

#include "program/ais/records.h"

namespace zarvo::ais {

bool AisTargetRecord::HasPosition() const {
    return (latitude != 0 || longitude != 0) && std::abs(latitude) <= 90 && std::abs(longitude) <= 180;
}

Position AisTargetRecord::Where() const { return {ToMicro(longitude), ToMicro(latitude)}; }

Motion AisTargetRecord::KnownMotion() const {
    const double speed = sog > kHighestSpeed ? 0 : sog;
    if (cog < kNoCourse) return {cog, speed};
    return heading == kNoHeading ? Motion{} : Motion{double(heading), speed};
}

QString AisTargetRecord::PlainName() const { return name.left(name.indexOf(u'@')).trimmed(); }

}  // namespace zarvo::ais
