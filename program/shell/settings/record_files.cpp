// The five small record files: the window's rectangle, the lines, eight switches, and two limits.
#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/instruments/instruments.h"
#include "program/model/chart/state.h"
#include "program/model/navigation/state.h"
#include "program/model/routes/state.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/state.h"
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
    return {{{kHeadingLine, p.chart.gbShowHeadingLine, ctl::HeadingLineOption},
             {kCourseLine, p.chart.gbShowBoatCourse, ctl::CourseLineOption},
             {kRangeRingLine, p.chart.gbRangeRings, ctl::RangeRingsOption},
             {kBeamLine, p.chart.gbShowCross, ctl::BeamLineOption},
             {kWindArrowLine, p.instruments.gbWindArrow, ctl::WindArrowOption}}};
}

OnOffFlags PresentFlags(Program& p) {
    return {.twelveHourClock = p.settings.gb12HourClock,
            .soundEffects = p.common.gbSoundEffects,
            .rangeIndicator = p.chart.gbShowRangeIndicator,
            .layerBar = p.common.gbLayerBarShown,
            .safetyMargins = p.routes.gbShowXteCorridor,
            .steeringCompass = p.instruments.gbSteeringCompass,
            .windInMetres = p.settings.gbWindInMs,
            .magneticBearings = p.settings.gbMagneticBearings};
}

}  // namespace

void LoadWindowRect(Program& p) {
    WindowRectRecord& rect = p.shell.grWindowRect;
    if (const auto stored = DecodeWindowRect(ReadSettingsFile(p, kWindowRectFile))) {
        rect = *stored;
    } else {
        // Two thirds of the screen, in its middle.
        rect.width = p.common.gnScreenWidth / 3 * 2 * kTwipsPerPixel;
        rect.height = p.common.gnScreenHeight / 3 * 2 * kTwipsPerPixel;
        rect.left = p.common.gnScreenWidth * kTwipsPerPixel / 2 - rect.width / 2;
        rect.top = p.common.gnScreenHeight * kTwipsPerPixel / 2 - rect.height / 2;
        if (!HasSettingsFile(p, kWindowRectFile)) SaveWindowRect(p);
    }
    p.ui.SetMinimumSize(kSmallestWindow);
    p.ui.SetNormalPlace(
        {QPoint(rect.left, rect.top) / kTwipsPerPixel, QSize(rect.width, rect.height) / kTwipsPerPixel});
}

bool SaveWindowRect(Program& p) {
    return WriteSettingsFile(p, kWindowRectFile, EncodeWindowRect(p.shell.grWindowRect));
}

void LoadLineColors(Program& p) {
    LineStyles& styles = p.shell.gaLineStyles = DecodeLineStyles(ReadSettingsFile(p, kLineStylesFile));
    if (IsPlainSimulator(p)) p.navigation.gbHeadingReceived = p.navigation.gbWindReceived = false;
    for (const BoatLine& line : BoatLines(p)) SetOption(p, line.shown, line.box, styles[line.line].shown);
    Tick(p, ctl::SimWindArrowOption, p.instruments.gbWindArrow);
    settings::ShowLineStyles(p);
}

bool SaveLineColors(Program& p) {
    for (const BoatLine& line : BoatLines(p)) p.shell.gaLineStyles[line.line].shown = line.shown;
    return WriteSettingsFile(p, kLineStylesFile, EncodeLineStyles(p.shell.gaLineStyles));
}

void LoadOnOffFlags(Program& p) {
    const bool english = p.settings.gnLanguage == Language::English;
    const OnOffFlags flags = DecodeOnOffFlags(ReadSettingsFile(p, kOnOffFile), {.windInMetres = !english});
    if (!HasSettingsFile(p, kOnOffFile)) p.chart.gbMaxViewAhead = true;
    Tick(p, ctl::MaxViewAheadOption, p.chart.gbMaxViewAhead);
    p.common.gbMousePosPanel = true;

    p.ui[ctl::TwelveHourClock].Show(english);
    SetOption(p, p.settings.gb12HourClock, ctl::TwelveHourClock, english && flags.twelveHourClock);
    SetOption(p, p.common.gbSoundEffects, ctl::SoundEffectsOption, flags.soundEffects);
    SetOption(p, p.chart.gbShowRangeIndicator, ctl::RangeIndicatorOption, flags.rangeIndicator);
    SetOption(p, p.common.gbLayerBarShown, ctl::LayerToolOnChart, flags.layerBar);
    SetOption(p, p.routes.gbShowXteCorridor, ctl::SafetyMarginsOption, flags.safetyMargins);
    p.settings.gbWindInMs = flags.windInMetres;
    Tick(p, flags.windInMetres ? ctl::WindInMetres : ctl::WindInKnots);
    p.ui[ctl::WindUnitText].SetCaption(flags.windInMetres ? "m/s" : "kts");
    p.settings.gbMagneticBearings = flags.magneticBearings;
    Tick(p, flags.magneticBearings ? ctl::MagneticBearings : ctl::TrueBearings);
    instruments::SetSteeringCompass(p, flags.steeringCompass);
}

bool SaveOnOffFlags(Program& p) { return WriteSettingsFile(p, kOnOffFile, EncodeOnOffFlags(PresentFlags(p))); }

void LoadXteSettings(Program& p) {
    constexpr float kLargestMargin = 10;
    if (const auto stored = DecodeLimitSetting(ReadSettingsFile(p, kXteFile), kLargestMargin)) {
        p.routes.gnXteMargin = stored->limit;
        SetOption(p, p.routes.gbXteWarningOn, ctl::CrossTrackOption, stored->warningOn);
    }
    settings::ShowXteMargin(p);
}

bool SaveXteSettings(Program& p) {
    const LimitSettingRecord margin{0, p.routes.gnXteMargin, p.routes.gbXteWarningOn};
    return WriteSettingsFile(p, kXteFile, EncodeLimitSetting(margin));
}

void LoadDepthSettings(Program& p) {
    constexpr float kLargestDepth = 1000;
    const auto stored = DecodeLimitSetting(ReadSettingsFile(p, kDepthFile), kLargestDepth);
    if (!stored) return settings::ShowDepthUnit(p);

    p.settings.gbDepthInMetres = stored->unit == 0;
    p.navigation.gnWarningDepth = text::RoundToInt(stored->limit);
    settings::ShowDepthUnit(p);
    if (IsPlainSimulator(p)) p.navigation.gbDepthReceived = false;
    SetOption(p, p.navigation.gbDepthWarningOn, ctl::DepthWarningOption, stored->warningOn);
    if (stored->warningOn) {
        p.ui[ctl::DepthWarningOption].Enable();
    } else if (p.navigation.gbDepthReceived) {
        p.ui[ctl::WarningDepthText].SetCaption("");
    }
}

bool SaveDepthSettings(Program& p) {
    const LimitSettingRecord depth{p.settings.gbDepthInMetres ? 0 : 1, float(p.navigation.gnWarningDepth),
                                   p.navigation.gbDepthWarningOn};
    return WriteSettingsFile(p, kDepthFile, EncodeLimitSetting(depth));
}

}  // namespace zarvo::shell
