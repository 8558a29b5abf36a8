#include "tests/program/trial/hurry.h"

#include "program/common/questions/question_stack.h"

namespace zarvo::test {
namespace {

struct Command {
    ControlId id;
    Colour colour;         ///< of its letters or its ground, whichever is easier to see
    const char* question;  ///< asked by it; null where it silences an alarm at once
    ControlId panel;       ///< tells which alarm, or comes or goes after a yes
};
const Command kCommands[] = {
    {ctl::AutopilotStopButton, colours::kDarkRed, "stop autopilot", ctl::AutopilotStopPanel},
    {ctl::MobButton, colours::kDarkRed, "an over board", ctl::MobPanel},
    {ctl::MobCornerLabel, colours::kDarkRed, "an over board", ctl::MobPanel},
    {ctl::AnchorStopButton, colours::kBlack, "end the anchor watch", ctl::AnchorWatchPanel},
    {ctl::FormAISalarm::SilenceButton, colours::kMarkerYellow, nullptr, ctl::FormAISalarm::NearestVessel},
    {ctl::AlarmSoundOffButton, colours::kBlack, nullptr, ctl::AlarmZoneText},
};

constexpr double kLongestWatchCycle = 1.1;  // seconds

const Command& CommandOf(const UrgentButton& button) { return *std::ranges::find(kCommands, button.id, &Command::id); }

QString AlarmOf(Driver& d, const Command& command) {
    return command.question ? QString() : d[command.panel].Caption().section('\n', 0, 0);
}

// Behind a modal window nothing gets the press, but who sees the button presses it all the same.
bool IsOnTop(Driver& d, const Control& control, QPoint at) {
    const Control* top = d.P().ui.At(at);
    return !top || top->IsInside(control);
}

}  // namespace

std::vector<UrgentButton> UrgentButtons(Driver& d) {
    constexpr int kReadable = 40;  // pixels
    std::vector<UrgentButton> found;
    for (const Command& command : kCommands) {
        const Control& control = d[command.id];
        if (!control.Shown()) continue;
        const QRect place = control.ScreenPlace() & QRect(QPoint(), d.P().ui.Main().Size());
        const QImage screen = d.P().ui.Grab(place);
        std::vector<QPoint> seen;
        for (int y = 0; y < screen.height(); ++y)
            for (int x = 0; x < screen.width(); ++x)
                if ((screen.pixel(x, y) & colours::kWhite) == command.colour &&
                    IsOnTop(d, control, place.topLeft() + QPoint(x, y)))
                    seen.push_back(place.topLeft() + QPoint(x, y));
        if (std::ssize(seen) >= kReadable) found.push_back({command.id, seen[seen.size() / 2], AlarmOf(d, command)});
    }
    return found;
}

void ExpectObeyed(Driver& d, const UrgentButton& pressed, const QString& scene) {
    const Command& command = CommandOf(pressed);
    const Control& control = d[command.id];
    if (!command.question) d.Run(kLongestWatchCycle);
    if (d.Ended() || !control.Shown()) return;
    const bool isObeyed = command.question ? d.Question().contains(command.question)
                                           : AlarmOf(d, command) != pressed.alarm;  // by now there may be another
    if (isObeyed) return;
    ADD_FAILURE() << "A press on " << control.Name().toStdString() << " did nothing. Question: \""
                  << d.Question().toStdString() << "\". Open: " << scene.toStdString();
}

void ExpectYesCounts(Driver& d, const UrgentButton& pressed, const QString& scene) {
    const Command& command = CommandOf(pressed);
    if (!command.question) return;
    const auto asks = [&] { return d.Question().contains(command.question); };
    if (!asks()) return;
    const bool before = d[command.panel].Visible();
    d.Answer(true);
    // The question may just have made way for an alarm or a warning, and took no press then.
    if (asks()) d.Run(common::kUnreadSeconds);
    if (asks()) d.Answer(true);
    EXPECT_NE(d[command.panel].Visible(), before)
        << "A yes after " << d[command.id].Name().toStdString() << " did nothing. Open: " << scene.toStdString();
}

}  // namespace zarvo::test
