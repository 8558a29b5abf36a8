// The watch's part in a man-overboard search.
#include "program/model/marks/person.h"
#include "program/chart/chart.h"
#include "program/instruments/instruments.h"
#include "program/model/common/angle_text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/navigation/watches.h"
#include "program/navigation/navigation.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

// The tidal currents, from which it is taken, go by true north.
QString DriftDirection(const Program& p) {
    const int direction = p.marks.mobDrift.Direction();
    return p.settings.bearingsAreMagnetic ? common::DegreesText(direction) + " T"
                                          : QString::number(direction) + common::kDegreeSign;
}

}  // namespace

void FollowPerson(Program& p) {
    if (!p.marks.mobActive) return;
    const Position place = marks::ReckonPerson(p.marks, p.tracks.PointsPerMinute(), p.clock.Now());
    // Course and distance are those to the next route point, so the route may have no other.
    p.routes.Replace(std::array{routes::PointAt(place, routes::kMobPointName)});
    RefreshRouteTimes(p);
    QString& distance = p.navigation.mobDistanceText;
    if (const QString text = MobDistanceText(p.routes.distanceToNext, p.settings.distanceUnit); !text.isEmpty())
        distance = text;

    const chart::PositionTexts texts = chart::LatLonText(place);
    p.ui[ctl::MobPosition].SetCaption("M.O.B. Position\n" + texts.lat + "\n" + texts.lon);
    p.ui[ctl::MobCourse].SetCaption(CourseToPerson(p));
    p.ui[ctl::MobDistance].SetCaption(distance);
    p.ui[ctl::MobDriftDirectionText].SetCaption(DriftDirection(p));
}

QString CourseToPerson(const Program& p) {
    return common::DegreesText(common::NormaliseAngle(p.routes.bearingToNext - instruments::ShownVariation(p)));
}

}  // namespace zarvo::navigation
