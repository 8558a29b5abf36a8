// Predictions of tides, currents, sun and moon. One export predicts, and others hand the result out piece by piece.
#include <array>

#include "engine/content/directory/errors.h"
#include "engine/content/exports/site_frame.h"

using namespace zarvo::engine;
using namespace zarvo::engine::tides;

namespace {

template <class Result>
struct Prediction {
    /// Null at the end; a sample without data is the end too.
    auto Step(bool first, Kind none) {
        if (first || cursor < result.series.size()) cursor = first ? 0 : cursor + 1;
        return cursor < result.series.size() && result.series[cursor].kind != none ? &result.series[cursor] : nullptr;
    }

    Result result;
    std::size_t cursor = static_cast<std::size_t>(-1);  ///< Behind the end until a first step.
};

struct Predictions {
    Prediction<TideResult> tide;
    Prediction<CurrentResult> current;
    int span = 0, step = 0;  ///< Of the last prediction.
    // Of the last prediction over a span.
    std::string dateText;
    SunMoonResult sunAndMoon;

    bool HasSky() const { return span != 0 || step != 0; }
};

Predictions& Stored() { return Root().Store<Predictions>(); }

const char* TextOf(char** reference) { return reference && *reference ? *reference : ""; }

int Predict(PortsDirectory& sites, Category kind, int station, char** date, char** time, int span, int step) {
    Query query{{}, span, step};
    if (!ConvertStringInDate(TextOf(date), &query.from.date) || !ConvertStringInTime(TextOf(time), &query.from.time)) {
        directory::kBadDateOrTime.Throw();
    }
    Predictions& stored = Stored();
    stored.span = span;
    stored.step = step;
    if (kind == Category::TideStation) {
        stored.tide = {};
        sites.PredictTide(station, query, stored.tide.result);
    } else {
        stored.current = {};
        sites.PredictCurrent(station, query, stored.current.result);
    }
    if (span > 0 && step != 0) {
        stored.sunAndMoon = {};
        stored.dateText = TextOf(date);
        stored.sunAndMoon = sites.GetSunAndMoonTimes(station, kind, query.from);
    }
    return KL_OK;
}

void PutTime(char** text, PackedTime time) { ConvertTimeToString(static_cast<unsigned>(time), text); }

void PutKindAndTime(Kind kind, PackedTime time, char** kindText, char** timeText) {
    PutText(kindText, std::string(1, static_cast<char>(kind)));
    PutTime(timeText, time);
}

int PutTide(const TideSample* sample, char** kind, char** time, double* height) {
    if (!sample) return KL_NOTHING;
    PutKindAndTime(sample->kind, sample->time, kind, time);
    return Put(height, sample->height);
}

int PutCurrent(const CurrentSample* sample, char** kind, char** time, double* direction, char** slackTime,
               double* speed) {
    if (!sample) return KL_NOTHING;
    PutKindAndTime(sample->kind, sample->time, kind, time);
    return Put(direction, sample->direction) && PutText(slackTime, std::to_string(sample->linkedTime)) &&
           Put(speed, sample->speed);
}

/// The place of one of four events that come in two pairs.
std::size_t SlotOf(int pair, int which) { return (pair == 1 ? 0 : 2) + (which == 1 ? 0 : 1); }

}  // namespace

int klSetLocalTimeOffset(int seconds) {
    return WithDirectory([&](PortsDirectory& sites) {
        sites.SetLocalTimeOffset(seconds);
        return KL_OK;
    });
}

int klPredictTideAt(int x, int y, int span, int step, char** date, char** time, int* station) {
    int code = 0;
    if (const int found = klFindStationAt(x, y, KL_SITE_TIDE_STATION, &code, nullptr, nullptr, nullptr); found != KL_OK)
        return found;
    Put(station, code);
    return klPredictTide(code, date, time, span, step);
}

int klPredictTide(int station, char** date, char** time, int span, int step) {
    return WithDirectory(
        [&](PortsDirectory& sites) { return Predict(sites, Category::TideStation, station, date, time, span, step); });
}

int klPredictCurrent(int station, char** date, char** time, int span, int step) {
    return WithDirectory([&](PortsDirectory& sites) {
        return Predict(sites, Category::CurrentStation, station, date, time, span, step);
    });
}

int klNextTideSample(int first, char** kind, char** time, double* height) {
    return Guarded([&] { return PutTide(Stored().tide.Step(first == kFirstStep, Kind::NoTide), kind, time, height); });
}

int klGetHighOrLowWater(int high, int which, char** kind, char** time, double* height) {
    return Guarded([&]() -> int {
        const TideResult& tide = Stored().tide.result;
        if (tide.series.empty()) return KL_NOTHING;
        const TideSample& event = tide.events[SlotOf(high, which)];
        return event.kind == Kind::NoTide ? PutText(time, "--:--") && Put(height, 0)
                                          : PutTide(&event, kind, time, height);
    });
}

int klNextCurrentSample(int first, char** kind, char** time, double* direction, char** slackTime, double* speed) {
    return Guarded([&] {
        return PutCurrent(Stored().current.Step(first == kFirstStep, Kind::NoCurrent), kind, time, direction, slackTime,
                          speed);
    });
}

int klGetStrongestCurrent(int which, int flood, char** kind, char** time, double* direction, char** slackTime,
                          double* speed) {
    return Guarded([&] {
        const CurrentResult& current = Stored().current.result;
        return !current.series.empty() &&
               PutCurrent(&current.events[SlotOf(which, flood)], kind, time, direction, slackTime, speed);
    });
}

int klGetSunAndMoonTimes(char** date, char** moonrise, char** moonset, char** sunrise, char** sunset) {
    constexpr int kNotOnThatDay = -1;
    return Guarded([&]() -> int {
        const Predictions& stored = Stored();
        if (!stored.HasSky()) return KL_NOTHING;
        int packed = 0;
        const bool needsPacking =
            stored.dateText.find('/') == std::string::npos && ConvertStringInDate(stored.dateText.c_str(), &packed);
        ConvertDateToString((needsPacking ? std::to_string(packed) : stored.dateText).c_str(), date);

        const SunMoonResult& sky = stored.sunAndMoon;
        const std::pair<PackedTime, char**> times[] = {
            {sky.moon.rise, moonrise}, {sky.moon.set, moonset}, {sky.sun.rise, sunrise}, {sky.sun.set, sunset}};
        int result = KL_OK;
        for (const auto& [time, text] : times) {
            if (time == kNoTime) {
                result = kNotOnThatDay;
            } else {
                PutTime(text, time);
            }
        }
        return result;
    });
}

int klGetMoonPhase(int which, char** phase, char** date, char** time) {
    constexpr std::array kPhaseNames = {"New Moon", "First Quarter", "Full Moon", "Last Quarter", "Unknown"};
    return Guarded([&]() -> int {
        if (!Stored().HasSky()) return KL_NOTHING;
        const SunMoonResult& sky = Stored().sunAndMoon;
        const LocalMoonPhase& moon = which == 1 ? sky.currentPhase : which == 0 ? sky.previousPhase : sky.nextPhase;
        ConvertDateToString(std::to_string(moon.when.date).c_str(), date);
        PutTime(time, moon.when.time);
        return PutText(phase,
                       moon.when.date == 0 ? kPhaseNames.back() : kPhaseNames[static_cast<std::size_t>(moon.phase)]);
    });
}
