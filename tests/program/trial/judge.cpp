#include "tests/program/trial/judge.h"

#include <QRegularExpression>

#include "program/navigation/navigation.h"
#include "program/routes/files/route_store.h"

namespace zarvo::test {
namespace {

// What may end a thing, and what may only change it: patterns for what was pressed, which stands behind the question
// that was open. At the program's end, in the GPS set-up and when it calls the crew to the helm, Zarvo may end more.
struct Law {
    const char* thing;
    const char* ends;
    const char* changes;
};
constexpr const char* kNothing = "^$";
constexpr const char* kMarkIsEdited =
    "(will be lost forever|want to (delete|save)).*Yes|MarkOkButton|at FormMain.Mark|MODE:Create, edit";
constexpr Law kLaws[] = {
    {"anchor watch", "AnchorStopButton|Anchor Watch",
     "AnchorStartButton|ADJUSTING.*(ChartPicture|AdjustAnchorButton|key #27)"},
    {"collision alarm", "(AIS sound alarm|stop receiving AIS).*Yes|Hide A&IS|AisSoundButton", "Moving(Tcpa|Cpa)"},
    {"alarm zones", kMarkIsEdited, kMarkIsEdited},
    {"depth warning", "DepthWarningOption|close the depth panel.*Yes", "WarningDepth|InstrumentDepth"},
    {"off-course warning", "CrossTrackOption|cross track error warning.*Yes", "CrossTrack"},
    {"autopilot", "(stop autopilot communication|COM-port no).*Yes",
     "RP|route changes.*Yes|MODE:Add, insert|Autopilot"},
    {"recording", "Stop tracking this voyage.*Yes", kNothing},
    {"search", "Stop 'Man over board' search.*Yes", kNothing},
    {"Routes", "will be lost forever.*Yes|NAME:", "NAME:|Replace the route.*Yes"},
    {"WpMarks", kMarkIsEdited, kMarkIsEdited},
    {"Tracks", "will be lost forever.*Yes|Save this track.*No|^restart$", kNothing},  // a track of one point goes
    {"LogBook", "will be lost forever.*Yes|Save this track.*No|^restart$", "Log|Remark|changed note.*Yes|the window"},
    {"Pictures", "will be lost forever.*Yes", kNothing},
    {"GpxRoutes", "FileListOkButton|want to import.*Yes", "[Rr]eplace.*Yes"},
    {"GpxWaypoints", "FileListOkButton|want to import.*Yes", "[Rr]eplace.*Yes"},
    {"unsaved route", "will be lost.*Yes|stop navigating.*Yes", kNothing},
};

QString Face(const Control& control) { return control.Name() + " '" + control.Caption().simplified() + "'"; }

bool CallsToTheHelm(Driver& d) { return d.Question().contains("Take manual helm control"); }

}  // namespace

void Judge::Note(QPoint pressed) {
    if (const Control* control = d_.P().ui.At(pressed)) Note("press " + Face(*control));
}

void Judge::Note(const Control& changed) { Note("choose in " + Face(changed)); }

void Judge::Note(const KeyEvent& key) {
    Controls& ui = d_.P().ui;
    const bool letter = key.code >= '0' && key.code <= 'Z';
    QStringList names{QString("key ") + (key.ctrl ? "Ctrl+" : "") + (key.shift ? "Shift+" : "") +
                      (letter ? QString(QChar(key.code)) : '#' + QString::number(key.code))};
    if (ui.Focus()) names << "at " + Face(*ui.Focus());
    if (key.code == key::kEnter)
        if (const Control* under = ui.At(ui.GetPointer().Position())) names << "over " + Face(*under);
    if (letter)
        for (const auto& control : ui.All())
            if (control->Kind() == ControlKind::Button && control->Shown() && control->Enabled() &&
                control->Caption().toUpper().contains(QString("&") + QChar(key.code)))
                names << "for " + Face(*control);
    Note(names.join(' '));
}

void Judge::Note(const QString& what) { deeds_ << Scene() + " | " + what; }

QString Judge::Scene() {
    QStringList scene;
    if (d_.QuestionOpen()) scene << d_.Question().simplified();
    if (d_[ctl::FormInputBox::Window].Visible())
        scene << "NAME:" + d_[ctl::FormInputBox::InputPrompt].Caption().simplified();
    if (d_[ctl::ModePanel].Visible()) scene << "MODE:" + d_[ctl::ModeTitle].Caption().simplified();
    if (navigation::IsAdjustingAnchor(d_.P())) scene << "ADJUSTING";
    return scene.join(' ');
}

Judge::Things Judge::Read() {
    const Program& p = d_.P();
    return {ReadGuards(p),
            WhatTheUserMade(d_.base.Path()),
            p.routes,
            {p.tracks.trackFile, p.tracks.logFile},
            d_.recorded.sounds.size()};
}

void Judge::Begin() {
    before_ = Read();
    deeds_.clear();
}

void Judge::Expect(const QString& thing, bool ended, const QString& detail) {
    const auto law = std::ranges::find(kLaws, thing, &Law::thing);
    if (law == std::end(kLaws) || d_.Ended() || d_.P().navigation.gpsSetupOpen) return;
    const QString deeds = deeds_.join("\n");
    const auto says = [&deeds](const QString& pattern) { return deeds.contains(QRegularExpression(pattern)); };
    if (says("close Zarvo.*Yes") || says(law->ends) || (!ended && says(law->changes))) return;
    const bool passedPoints = d_.P().routes.nextPoint > before_.route.nextPoint;
    if (thing == "autopilot" && (passedPoints || CallsToTheHelm(d_))) return;
    ADD_FAILURE() << thing.toStdString() << (ended ? " ended" : " changed") << ", " << detail.toStdString() << ", by \""
                  << deeds.toStdString() << "\". Question: \"" << d_.Question().toStdString() << '"';
}

void Judge::ExpectHeard(const QString& thing) {
    const QList<SoundName> sounds = d_.recorded.sounds.mid(before_.soundsHeard);
    const bool heard = sounds.contains(SoundName::Notify) || CallsToTheHelm(d_);  // whose siren begins in a moment
    if (d_.Ended() || d_.P().navigation.gpsSetupOpen || heard) return;
    ADD_FAILURE() << thing.toStdString() << " ended unheard, by \"" << deeds_.join("\n").toStdString() << '"';
}

void Judge::CompareFiles(const Files& now) {
    for (const auto& [name, bytes] : before_.files) {
        const auto kept = now.find(name);
        if (!IsOwnRecord(name) && (kept == now.end() || kept->second != bytes))
            Expect(name.section('/', 0, 0), kept == now.end(), name);
    }
}

void Judge::LookAfterRestart() {
    deeds_ << "restart";
    CompareFiles(WhatTheUserMade(d_.base.Path()));
    Begin();
}

void Judge::Look() {
    Things now = Read();
    for (std::size_t i = 0; i < now.guards.size(); ++i) {
        const Guard& was = before_.guards[i];
        Guard& is = now.guards[i];
        stood_[was.name] += int(was.on);
        if (was.name == "anchor watch" && d_[ctl::AnchorSetupPanel].Visible())
            is = was;  // it counts what the open set-up leaves behind
        else if (was.on && was != is)
            Expect(was.name, !is.on, was.how + " -> " + is.how);
        if (was.on && !is.on && (was.name == "autopilot" || was.name == "anchor watch")) ExpectHeard(was.name);
    }
    CompareFiles(now.files);
    if (const routes::ActiveRoute& route = before_.route; route.IsUnsaved() && route.pointCount > 1 && IsLost(route))
        Expect("unsaved route", true, QString::number(route.pointCount) + " points");
    before_ = std::move(now);
    // A yes to a covered question takes effect when the one above it has been answered.
    if (!d_.QuestionOpen() && !d_[ctl::FormInputBox::Window].Visible()) deeds_.clear();
}

// What the program goes on writing unasked.
bool Judge::IsOwnRecord(const QString& file) const {
    const QString name = file.section('/', 1);
    return before_.ownRecords.contains(name) || name.startsWith("MOB_") || routes::IsOwnName(paths::StemOf(name));
}

bool Judge::IsLost(const routes::ActiveRoute& route) const {
    const auto goesOn = [this](const routes::RoutePointRecord& point) {
        return std::ranges::count(d_.P().routes.Points(), point) > 0;
    };
    const routes::RouteStore store("C:\\Routes\\");
    const auto isStored = [&](const QString& name) { return store.Holds(name, route.PointsToStore()); };
    return std::ranges::none_of(route.Points(), goesOn) && std::ranges::none_of(store.Names(), isStored);
}

std::string Judge::Report() const {
    QString report;
    for (const auto& [name, actions] : stood_) report += ' ' + name + ' ' + QString::number(actions) + ',';
    return report.toStdString();
}

}  // namespace zarvo::test
