// The windows of a tide station and of a current station. They differ in what they predict and
// list; the clock and its buttons are the same.
#include "program/chart/chart.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/shorthands.h"
#include "program/panels/internal.h"
#include "program/panels/panels.h"
#include "program/panels/tides/predictions.h"
#include "program/panels/tides/tide_texts.h"
#include "program/panels/tides/time_offset.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

constexpr int kFirstTurnTop = 97, kTurnPitch = 66;
constexpr int kTideTimeWidth = 84, kTideHeightWidth = 90;
constexpr int kCurrentTimeWidth = 66, kCurrentAngleWidth = 57, kCurrentSpeedWidth = 68;

namespace tide = ctl::FormTidal;
namespace current = ctl::FormCurrent;

// The elements of each window's ClockButtons.
enum ClockButton { kDayBack, kDayForward, kNow, kRefresh, kHourBack, kHourForward };

constexpr Colour kSteppedLast = colours::kYellow, kChangedEarlier = colours::kLightOrange;

void FillList(Control& list, const std::vector<QStringList>& rows) {
    list.Clear();
    for (const QStringList& row : rows) list.Add(row.join('\t'));
}

void ShowHighLowWater(Program& p, bool predicted) {
    struct Frame {
        ControlId title, time, height;
    };
    constexpr Frame kFrames[] = {{tide::FirstHighTitle, tide::FirstHighTime, tide::FirstHighHeight},
                                 {tide::FirstLowTitle, tide::FirstLowTime, tide::FirstLowHeight},
                                 {tide::SecondHighTitle, tide::SecondHighTime, tide::SecondHighHeight},
                                 {tide::SecondLowTitle, tide::SecondLowTime, tide::SecondLowHeight}};
    TurnTimes times;
    for (int i = 0; i < kTurnsPerDay; ++i) {
        const auto turn = predicted ? chart::TheEngine(p).TideTurn(i % 2 == 0, i < 2) : std::nullopt;
        times[i] = turn ? ClockText(turn->time) : "";
        if (turn)
            p.ui[kFrames[i].title].ResetCaption();
        else
            p.ui[kFrames[i].title].SetCaption(QString());
        p.ui[kFrames[i].time].SetCaption(times[i]);
        p.ui[kFrames[i].height].SetCaption(turn ? HeightText(turn->height) : "");
    }
    int top = kFirstTurnTop;
    for (const int frame : TurnOrder(times)) p.ui[tide::TurnFrames[frame]].SetTop(std::exchange(top, top + kTurnPitch));
}

// The user enters the offset, and may forget that summer time has begun.
QString DateText(const Program& p, QDate date) {
    return date.toString("dd/MM/yyyy") + " " + ZoneText(p.panels.timeOffsetSeconds);
}

// In both windows a prediction that failed lists nothing, whatever the engine still holds.
void FillTideWindow(Program& p, const chart::Site& station, const chart::PredictionTime& from, QDate date) {
    chart::Engine& engine = EngineInLocalTime(p);
    const bool predicted = engine.PredictTide(station.code, from);
    ShowHighLowWater(p, predicted);
    FillList(p.ui[tide::HeightList].SetColumns({{"", kTideTimeWidth}, {"", kTideHeightWidth}}),
             predicted ? TideRows(engine.TideSamples(), date) : std::vector<QStringList>());
    p.ui[tide::StationLine].SetCaption(station.name.trimmed() + " " + DateText(p, date));
}

void FillCurrentWindow(Program& p, const chart::Site& station, const chart::PredictionTime& from, QDate date) {
    chart::Engine& engine = EngineInLocalTime(p);
    FillList(p.ui[current::CurrentList].SetColumns(
                 {{"", kCurrentTimeWidth}, {"", kCurrentAngleWidth}, {"", kCurrentSpeedWidth}}),
             engine.PredictCurrent(station.code, from)
                 ? CurrentRows(engine.CurrentSamples(), date, p.settings.bearingsAreMagnetic)
                 : std::vector<QStringList>());
    p.ui[current::StationLine].SetCaption(CleanStationName(station.name) + "\n" + DateText(p, date));
}

class StationWindow {
public:
    struct Design {
        ControlId window;
        ControlArray labels;
        ControlArray buttons;
        ControlId closeButton;
        void (*fill)(Program&, const chart::Site& station, const chart::PredictionTime& from, QDate date);
        bool boldWhenStale;
    };

    StationWindow(Program& program, const Design& design) : p(program), design_(design) {}

    void Connect() {
        p.ui[design_.window].OnLoad([this] { SetToNow(); });
        p.ui[design_.closeButton].OnClick([this] { p.ui[design_.window].Unload(); });
        for (int index = kDayBack; index <= kHourForward; ++index) {
            const auto button = static_cast<ClockButton>(index);
            common::FocusOnHover(p.ui[design_.buttons[button]]);
            p.ui[design_.buttons[button]].OnMouseUp(
                [this, button](const PointerState& pointer) { Release(button, pointer); });
        }
    }

    void Open(const chart::Site& station, QPoint pixel) {
        const Position place = chart::PixelToPosition(p, pixel);
        const common::EscapeWatch escape(p);
        const bool searched = p.marks.mobActive;
        AskForMissingOffset(p);
        if (escape.Pressed() || p.marks.mobActive != searched) return;  // a search has cleared the chart
        p.ui[design_.window].Unload();
        station_ = station;
        p.panels.stationLon = place.lon;
        p.panels.stationLat = place.lat;
        const QDateTime now = p.clock.LocalTime();
        design_.fill(p, station_, PredictionTimeOf(now), now.date());
        ShowAtChartPoint(p, design_.window, pixel);
    }

private:
    void Release(ClockButton button, const PointerState& pointer) {
        const bool acts = pointer.Left();
        if (acts && button == kNow) SetToNow();
        if (acts && button != kNow && button != kRefresh) Step(button);
        ShowClock(p, clock_, design_.labels);
        if (acts && (button == kNow || button == kRefresh)) Refresh();
    }

    void SetToNow() {
        clock_.SetToNow(p.clock.LocalTime());
        ShowClock(p, clock_, design_.labels);
        dateChanged_ = timeChanged_ = false;
        ColourLabels(colours::kLightGrey, colours::kLightGrey);
        SetStale(false);
    }

    void Step(ClockButton button) {
        const int sign = button == kDayBack || button == kHourBack ? -1 : 1;
        const bool byDay = button <= kDayForward;
        const auto earlier = [](bool changed) { return changed ? kChangedEarlier : colours::kLightGrey; };
        if (byDay) {
            clock_.StepDay(sign);
            dateChanged_ = true;
            ColourLabels(kSteppedLast, earlier(timeChanged_));
        } else {
            dateChanged_ |= clock_.StepHour(sign);
            timeChanged_ = true;
            ColourLabels(earlier(dateChanged_), kSteppedLast);
        }
        SetStale(true);
    }

    void Refresh() {
        chart::CentreChart(p, {p.panels.stationLon, p.panels.stationLat});
        design_.fill(p, station_, clock_.Texts(), clock_.Date());
        SetStale(false);
    }

    void ColourLabels(Colour date, Colour time) {
        constexpr int kFirstTimeLabel = 3;
        for (int label = 0; label < std::ssize(clock_.Labels()); ++label)
            p.ui[design_.labels[label]].SetBack(label < kFirstTimeLabel ? date : time);
    }

    // The list no longer shows the clock's time.
    void SetStale(bool stale) { p.ui[design_.buttons[kRefresh]].Enable(stale).SetBold(stale && design_.boldWhenStale); }

    Program& p;
    Design design_;
    chart::Site station_;
    PredictionClock clock_;
    bool dateChanged_ = false, timeChanged_ = false;  // since the clock was set to now
};

struct StationWindows {
    explicit StationWindows(Program& p)
        : ofTide(p, {tide::Window, tide::ClockLabels, tide::ClockButtons, tide::CloseButton, FillTideWindow, true}),
          ofCurrent(p, {current::Window, current::ClockLabels, current::ClockButtons, current::CloseButton,
                        FillCurrentWindow, false}) {}

    StationWindow ofTide;
    StationWindow ofCurrent;
};

}  // namespace

void ShowClock(Program& p, const PredictionClock& clock, ControlArray labels) {
    int label = 0;
    for (const QString& text : clock.Labels()) p.ui[labels[label++]].SetCaption(text);
    p.panels.predictionDate = clock.Texts().date;
    p.panels.predictionTime = clock.Texts().time;
}

chart::PredictionTime ChosenTime(const Program& p) { return {p.panels.predictionDate, p.panels.predictionTime}; }

bool ShowTideStationAt(Program& p, QPoint pixel) {
    const auto station = EngineInLocalTime(p).PredictTideNear(pixel, PredictionTimeOf(p.clock.LocalTime()));
    if (!station) return false;
    p.Local<StationWindows>().ofTide.Open({*station, chart::TheEngine(p).TideStationName(*station)}, pixel);
    return true;
}

bool ShowCurrentStationAt(Program& p, QPoint pixel) {
    const auto station = p.chart.tidesOn ? chart::TheEngine(p).CurrentStationNear(pixel) : std::nullopt;
    if (!station) return false;
    p.Local<StationWindows>().ofCurrent.Open(*station, pixel);
    return true;
}

void ConnectStationWindows(Program& p) {
    auto& windows = p.Local<StationWindows>();
    windows.ofTide.Connect();
    windows.ofCurrent.Connect();
    p.ui[tide::ColumnHeading].OnHover([&p] { p.ui[tide::HeightList].SetFocus(); });
}

}  // namespace zarvo::panels
