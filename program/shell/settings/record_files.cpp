// The six small record files: the window's rectangle, the lines, eight switches, two limits, and the watched anchor.
#include "program/common/common.h"
#include "program/instruments/instruments.h"
#include "program/model/shell/codecs.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/settings/settings.h"
#include "program/shell/settings/settings_files.h"

namespace zarvo::shell {
namespace {

using common::SetOption;
using common::Tick;
constexpr QSize kSmallestWindow{500, 400};

// A line round the own boat, which can be switched off.
struct BoatLine {
    Line line;
    bool& shown;
    ControlId box;
};

std::array<BoatLine, kWindArrowLine> BoatLines(Program& p) {
    return {{{kHeadingLine, p.chart.showHeadingLine, ctl::HeadingLineOption},
             {kCourseLine, p.chart.showCourseLine, ctl::CourseLineOption},
             {kRangeRingLine, p.chart.showRangeRings, ctl::RangeRingsOption},
             {kBeamLine, p.chart.showBeamLine, ctl::BeamLineOption},
             {kWindArrowLine, p.instruments.showWindArrow, ctl::WindArrowOption}}};
}

OnOffFlags PresentFlags(const Program& p) {
    return {.twelveHourClock = p.settings.use12HourClock,
            .soundEffects = p.common.soundEffectsOn,
            .rangeIndicator = p.chart.showRangeIndicator,
            .layerBar = p.common.showLayerBar,
            .safetyMargins = p.routes.showXteCorridor,
            .steeringCompass = p.instruments.showSteeringCompass,
            .windInMetres = p.settings.windInMs,
            .magneticBearings = p.settings.bearingsAreMagnetic};
}

// The window may come from a PC with a larger screen.
QRect FitToScreen(const Program& p, QRect window) {
    const QSize screen(p.common.screenWidth, p.common.screenHeight), size = window.size().boundedTo(screen);
    const QSize room = screen - size;
    return {QPoint(std::clamp(window.left(), 0, room.width()), std::clamp(window.top(), 0, room.height())), size};
}

}  // namespace

void LoadWindowRect(Program& p) {
    WindowRectRecord& rect = p.shell.windowRect;
    if (const auto stored = DecodeWindowRect(ReadSettingsFile(p, kWindowRectFile))) {
        rect = *stored;
    } else {
        // Two thirds of the screen, in its middle.
        rect.width = p.common.screenWidth / 3 * 2 * kTwipsPerPixel;
        rect.height = p.common.screenHeight / 3 * 2 * kTwipsPerPixel;
        rect.left = p.common.screenWidth * kTwipsPerPixel / 2 - rect.width / 2;
        rect.top = p.common.screenHeight * kTwipsPerPixel / 2 - rect.height / 2;
        if (!HasSettingsFile(p, kWindowRectFile)) SaveWindowRect(p);
    }
    p.ui.SetMinimumSize(kSmallestWindow);
    p.ui.SetNormalPlace(FitToScreen(
        p, {QPoint(rect.left, rect.top) / kTwipsPerPixel, QSize(rect.width, rect.height) / kTwipsPerPixel}));
}

bool SaveWindowRect(Program& p) { return WriteSettingsFile(p, kWindowRectFile, EncodeWindowRect(p.shell.windowRect)); }

void LoadLineStyles(Program& p) {
    LineStyles& styles = p.shell.lineStyles = DecodeLineStyles(ReadSettingsFile(p, kLineStylesFile));
    for (const BoatLine& line : BoatLines(p)) SetOption(p, line.shown, line.box, styles[line.line].shown);
    Tick(p, ctl::SimWindArrowOption, p.instruments.showWindArrow);
    settings::ShowLineStyles(p);
}

bool SaveLineStyles(Program& p) {
    for (const BoatLine& line : BoatLines(p)) p.shell.lineStyles[line.line].shown = line.shown;
    return WriteSettingsFile(p, kLineStylesFile, EncodeLineStyles(p.shell.lineStyles));
}

void LoadOnOffFlags(Program& p) {
    const bool english = GetLanguage() == Language::English;
    const OnOffFlags flags = DecodeOnOffFlags(ReadSettingsFile(p, kOnOffFile), {.windInMetres = !english});
    if (!HasSettingsFile(p, kOnOffFile)) p.chart.viewAheadOn = true;
    Tick(p, ctl::MaxViewAheadOption, p.chart.viewAheadOn);
    p.common.showMousePanel = true;

    p.ui[ctl::TwelveHourClock].Show(english);
    SetOption(p, p.settings.use12HourClock, ctl::TwelveHourClock, english && flags.twelveHourClock);
    SetOption(p, p.common.soundEffectsOn, ctl::SoundEffectsOption, flags.soundEffects);
    SetOption(p, p.chart.showRangeIndicator, ctl::RangeIndicatorOption, flags.rangeIndicator);
    SetOption(p, p.common.showLayerBar, ctl::LayerToolOnChart, flags.layerBar);
    SetOption(p, p.routes.showXteCorridor, ctl::SafetyMarginsOption, flags.safetyMargins);
    p.settings.windInMs = flags.windInMetres;
    Tick(p, flags.windInMetres ? ctl::WindInMetres : ctl::WindInKnots);
    p.settings.bearingsAreMagnetic = flags.magneticBearings;
    Tick(p, flags.magneticBearings ? ctl::MagneticBearings : ctl::TrueBearings);
    instruments::SetSteeringCompass(p, flags.steeringCompass);
}

bool SaveOnOffFlags(Program& p) { return WriteSettingsFile(p, kOnOffFile, EncodeOnOffFlags(PresentFlags(p))); }

void LoadXteSettings(Program& p) {
    constexpr float kLargestMargin = 10;
    if (const auto stored = DecodeLimitSetting(ReadSettingsFile(p, kXteFile), kLargestMargin)) {
        p.routes.xteMargin = stored->limit;
        SetOption(p, p.routes.xteWarningOn, ctl::CrossTrackOption, stored->warningOn);
    }
    settings::ShowXteMargin(p);
}

bool SaveXteSettings(Program& p) {
    const LimitSettingRecord margin{0, p.routes.xteMargin, p.routes.xteWarningOn};
    return WriteSettingsFile(p, kXteFile, EncodeLimitSetting(margin));
}

void LoadDepthSettings(Program& p) {
    constexpr float kLargestDepth = 1000;
    const auto stored = DecodeLimitSetting(ReadSettingsFile(p, kDepthFile), kLargestDepth);
    if (!stored) return settings::ShowDepthUnit(p);

    p.settings.depthInMetres = stored->unit == 0;
    p.navigation.warningDepth = stored->limit / p.settings.DepthPerMetre();
    settings::ShowDepthUnit(p);
    SetOption(p, p.navigation.depthWarningOn, ctl::DepthWarningOption, stored->warningOn);
    if (stored->warningOn) {
        p.ui[ctl::DepthWarningOption].Enable();
    } else if (p.navigation.depthReceived) {
        p.ui[ctl::WarningDepthText].SetCaption("");
    }
}

bool SaveDepthSettings(Program& p) {
    const LimitSettingRecord depth{p.settings.depthInMetres ? 0 : 1,
                                   float(p.navigation.warningDepth * p.settings.DepthPerMetre()),
                                   p.navigation.depthWarningOn};
    return WriteSettingsFile(p, kDepthFile, EncodeLimitSetting(depth));
}

std::optional<Position> StoredAnchor(const Program& p) { return DecodeAnchor(ReadSettingsFile(p, kAnchorFile)); }

// What is only simulated leaves the file as it is.
bool SaveAnchorWatch(Program& p) {
    const navigation::State& nav = p.navigation;
    if (p.chart.onDemoChart || (nav.anchorWatchOn && nav.Simulates())) return true;
    const Position anchor{nav.anchorLon, nav.anchorLat};
    return WriteSettingsFile(p, kAnchorFile, EncodeAnchor(nav.anchorWatchOn ? std::optional(anchor) : std::nullopt));
}

}  // namespace zarvo::shell
