// The program's side of the magnetic variation library.
#include "magvar/dekla03.h"
#include "platform/core/library.h"
#include "platform/core/text.h"
#include "program/instruments/instruments.h"
#include "program/program.h"

namespace zarvo::instruments {
namespace {

class MagneticModel {
public:
    struct Answer {
        float declination = 0;
        std::optional<ModelYears> years;  // nothing without a model
    };

    Answer Ask(Position at, int year) const {
        const Answer answer = Evaluate(at, year);
        const int counted = answer.years ? answer.years->Counted(year) : year;
        return counted == year ? answer : Evaluate(at, counted);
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

Variation Described(float declination) {
    return {text::RoundToInt(declination), declination, declination < 0 ? tr(" West") : tr(" East")};
}

MagneticModel::Answer AnswerAt(const Program& p, Position place) {
    return p.Local<MagneticModel>().Ask(place, p.clock.LocalTime().date().year());
}

}  // namespace

std::optional<ModelYears> YearsOfMagneticModel(const Program& p) { return AnswerAt(p, p.navigation.Boat()).years; }

Variation VariationAtPosition(const Program& p, Position at) { return Described(AnswerAt(p, at).declination); }

int ShownVariation(const Program& p) {
    return p.settings.bearingsAreMagnetic ? p.instruments.boatVariation.degrees : 0;
}

int RenewBoatVariation(Program& p) {
    p.instruments.boatVariation = VariationAtPosition(p, p.navigation.Boat());
    return p.instruments.boatVariation.degrees;
}

}  // namespace zarvo::instruments
