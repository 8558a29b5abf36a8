// A search that nobody has ended outlasts the start: the route leads to where the person was last reckoned to be.
#include <array>

#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/model/common/units.h"
#include "program/model/shell/codecs.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/shell/settings/settings_files.h"

namespace zarvo::shell {
namespace {

// Without power. Or the PC's clock has leapt, so it is told all the same.
constexpr int kLongestSearch = 12 * common::kSecondsPerHour;

}  // namespace

void LeadToPerson(Program& p) {
    if (p.chart.onDemoChart) return;
    auto& person = p.marks.personToFind = DecodePersonToFind(ReadSettingsFile(p, kPersonFile));
    if (!person || p.shell.secondsOff > kLongestSearch) return;
    if (p.routes.IsStoredAs(person->route)) return;  // the power has gone again
    p.routes.Begin(std::array{routes::PointAt(person->place, routes::kMobPointName)});
    (void)routes::StoreRouteAs(p, person->route);  // its last save may have come without this one
    routes::SwitchRouteLineOn(p);
}

void TellOfPerson(Program& p) {
    if (!p.marks.personToFind) return;
    const marks::PersonToFind person = *p.marks.personToFind;
    const bool today = person.seenThere.date() == p.clock.LocalTime().date();
    const QString time = person.seenThere.toString(today ? "HH:mm" : "HH:mm, yyyy-MM-dd");
    const auto leadsElsewhere = [&p, there = person.place] { return p.routes.NextPlace() != there; };
    const common::Settled settled = leadsElsewhere() ? common::Settled() : leadsElsewhere;
    common::AskYesNo(
        p, {.title = tr("Man over board: the search was cut short."),
            .text =
                tr("The route %1 leads to where the person was at %2. Drift no longer counts.").arg(person.route, time),
            .buttons = common::Buttons::Ok,
            .asked = common::Asked::AsWarning,
            .settled = settled});
    const auto& latest = p.marks.personToFind;  // perhaps of a new search
    if (!common::HasEnded(p) && latest && latest->route == person.route) p.marks.personToFind.reset();
}

// The demo chart leaves the file as it is.
bool SavePersonToFind(Program& p) {
    return p.chart.onDemoChart || WriteSettingsFile(p, kPersonFile, EncodePersonToFind(p.marks.personToFind));
}

}  // namespace zarvo::shell
