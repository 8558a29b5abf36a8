// The screen dimmer: nine levels, from full brightness to what night vision can bear. Menus and
// alarms, which must still be read, are dimmed less than the chart.
#include "program/helm/internal.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

namespace dimmer = ctl::FormDimmer;

struct Level {
    int mainAlpha;
    int popupAlpha;
};
constexpr std::array<Level, 9> kLevels{
    {{255, 255}, {160, 255}, {128, 255}, {96, 128}, {64, 128}, {48, 128}, {32, 48}, {24, 48}, {16, 48}}};
constexpr int kLevelCount = kLevels.size();
constexpr Colour kOtherLevelColour = 0x800000;

constexpr ControlId kAlwaysBright[] = {dimmer::Window, ctl::FormFloatMenu::Window, ctl::FormIconMenu::Window,
                                       ctl::FormCurrent::Window, ctl::FormAISalarm::Window};
constexpr ControlId kBrightOnceALevelIsChosen[] = {ctl::FormWind::Window, ctl::FormMouseHelp::Window,
                                                   ctl::FormMagnify::Window, ctl::FormKeyHelp::Window};

void MarkLevel(Program& p, int chosen) {
    for (int level = 0; level < kLevelCount; ++level) {
        p.ui[dimmer::LevelBacks[level]].SetBack(level == chosen ? colours::kDarkRed : kOtherLevelColour);
    }
}

int LevelOf(int alpha) {
    for (int level = 0; level < kLevelCount; ++level) {
        if (kLevels[level].mainAlpha == alpha) return level;
    }
    return 0;
}

void ChooseLevel(Program& p, int level) {
    p.common.popupAlpha = kLevels[level].popupAlpha;
    SetMainAlpha(p, kLevels[level].mainAlpha);
    MarkLevel(p, level);
    for (const ControlId window : kBrightOnceALevelIsChosen) {
        if (p.ui[window].Loaded()) p.ui[window].SetBright();
    }
}

}  // namespace

void SetMainAlpha(Program& p, int alpha) {
    p.common.mainAlpha = alpha;
    p.ui.SetBrightness(alpha, p.common.popupAlpha);
}

void ConnectDimmer(Program& p) {
    for (const ControlId id : kAlwaysBright) p.ui[id].OnLoad([&p, id] { p.ui[id].SetBright(); });

    Control& window = p.ui[dimmer::Window];
    window.OnLoad([&p] { MarkLevel(p, LevelOf(p.common.mainAlpha)); });
    for (int level = 0; level < kLevelCount; ++level) {
        p.ui[dimmer::Levels[level]].OnClick([&p, level] { ChooseLevel(p, level); });
    }
    p.ui[dimmer::ExitLabel].OnClick([&window] { window.Unload(); });
}

}  // namespace zarvo::helm
