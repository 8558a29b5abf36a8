// The program's side of the magnetic variation library.
#include "magvar/dekla03.h"
#include "platform/core/library.h"
#include "platform/core/text.h"
#include "program/instruments/instruments.h"
#include "program/model/settings/state.h"
#include "program/program.h"

namespace zarvo::instruments {
namespace {

class MagneticModel {
public:
    struct Answer {
        float declination = 0;
        std::optional<ModelYears> years;  // nothing without a model
    };

    // A year before the model's first is the date of a PC whose clock has not been set.
    Answer Ask(Position at, int year) const {
        const Answer answer = Evaluate(at, year);
        return answer.years && year < answer.years->first ? Evaluate(at, answer.years->first) : answer;
    }

private:
    Answer Evaluate(Position at, int year) const {
        constexpr float kHeight = 2;  // metres
        float declination = 0, yearlyChange = 0, first = 0, last = 0;
        if (!misvising_ || misvising_(kHeight, float(ToDegrees(at.lat)), float(ToDegrees(at.lon)), float(year),
                                      &declination, &yearlyChange, &first, &last) == magvar::NoModel)
            return {};
        return {declination, ModelYears{text::RoundToInt(first), text::RoundToInt(last)}};
    }

    Library library_{"Dekla03"};
    decltype(Misvising)* misvising_ = library_.Find<decltype(Misvising)>("Misvising");
};

Variation Described(float declination, Language language) {
    return {text::RoundToInt(declination), declination,
            (declination < 0 ? TextPair{" Vest", " West"} : TextPair{" Øst", " East"})[language]};
}

int Store(State& own, VariationSlot slot, const Variation& variation) {
    own.gaVariationValue[slot] = variation.value;
    own.gaVariationSide[slot] = variation.side;
    return own.gaVariation[slot] = variation.degrees;
}

Position StartPosition(const State& own) { return {own.gaStartLon[kStartVariation], own.gaStartLat[kStartVariation]}; }

}  // namespace

Variation VariationAtPosition(Program& p, Position at) {
    const int year = p.clock.LocalTime().date().year();
    return Described(p.Local<MagneticModel>().Ask(at, year).declination, p.ui.GetLanguage());
}

int ShownVariation(const Program& p) {
    return p.settings.gbMagneticBearings ? p.instruments.gaVariation[kBoatVariation] : 0;
}

int StoreVariation(Program& p, VariationSlot slot, Position at) {
    return Store(p.instruments, slot, VariationAtPosition(p, at));
}

std::optional<ModelYears> ComputeVariation(Program& p, int year) {
    const auto answer = p.Local<MagneticModel>().Ask(StartPosition(p.instruments), year);
    Store(p.instruments, kStartVariation, Described(answer.declination, Language::English));
    return answer.years;
}

}  // namespace zarvo::instruments
