#include "engine/query/describer/aid_phrases.h"

#include <cmath>

#include "engine/core/text/plain_text.h"

namespace zarvo::engine {
namespace {

constexpr int kFixedCharacter = 1;

void Append(std::string& text, char separator, const std::string& part) {
    if (!text.empty() && !part.empty()) text += separator;
    text += part;
}

}  // namespace

std::string JoinWords(std::initializer_list<std::string> parts) {
    std::string text;
    for (const std::string& part : parts) Append(text, ' ', part);
    return text;
}

std::string ShortNumber(float value, int decimals) {
    return FormatFixed(value, 0, value == std::trunc(value) ? 0 : decimals);
}

std::string DescriptionComposer::Compose(const SummaryObject& object) const {
    switch (object.objectClass) {
        case cls::BOYCAR: return ComposeCardinalMark(object, word::kBuoyKinds);
        case cls::BCNCAR: return ComposeCardinalMark(object, word::kBeaconKinds);
        case cls::BOYINB:
        case cls::BOYISD:
        case cls::BOYLAT:
        case cls::BOYSAW:
        case cls::BOYSPP:
            return ComposeMark(object, word::kBuoyKinds, word::kBuoyShapes, attr::BOYSHP, word::kBuoyColours);
        case cls::BCNISD:
        case cls::BCNLAT:
        case cls::BCNSAW:
        case cls::BCNSPP:
            return ComposeMark(object, word::kBeaconKinds, word::kBeaconShapes, attr::BCNSHP, word::kBeaconColours);
        case cls::LIGHTS: return ComposeLight(object);
        case cls::FOGSIG: return ComposeFogSignal(object);
        case cls::DAYMAR: return ComposeDaymark(object);
        case cls::TOPMAR: return ComposeTopmark(object);
        default: return {};
    }
}

std::string DescriptionComposer::Colours(const SummaryObject& object, word::Block block) const {
    std::string text;
    for (const int colour : object.Colours()) Append(text, '-', words_.GetWord(block, colour));
    return text;
}

std::string DescriptionComposer::Qualified(const std::string& noun, const std::string& adjective) const {
    return words_.IsNounFirst() ? JoinWords({noun, adjective}) : JoinWords({adjective, noun});
}

std::string DescriptionComposer::ComposeMark(const SummaryObject& object, word::Block kinds, word::Block shapes,
                                             int shapeAttribute, word::Block colours) const {
    if (object.Colours().empty()) return {};
    const std::string mark =
        JoinWords({words_.GetWord(kinds, object.objectClass), words_.GetWord(shapes, object.Value(shapeAttribute))});
    return Qualified(mark, Colours(object, colours)) + object.QuotedName();
}

std::string DescriptionComposer::ComposeCardinalMark(const SummaryObject& object, word::Block kinds) const {
    if (!object.FindAttribute(attr::CATCAM)) return {};
    const std::string quarter = words_.GetWord(word::kQuarters, object.Value(attr::CATCAM));
    return Qualified(words_.GetWord(kinds, object.objectClass), quarter) + object.QuotedName();
}

std::string DescriptionComposer::ComposeFogSignal(const SummaryObject& signal) const {
    return Qualified(Word(word::FogSignal), words_.GetWord(word::kFogSignals, signal.Value(attr::CATFOG)));
}

std::string DescriptionComposer::ComposeDaymark(const SummaryObject& mark) const {
    if (mark.Colours().empty()) return {};
    return Qualified(Word(word::Daymark), Colours(mark, word::kDaymarkColours)) + mark.QuotedName();
}

std::string DescriptionComposer::ComposeTopmark(const SummaryObject& mark) const {
    if (mark.Colours().empty() || !mark.FindAttribute(attr::TOPSHP)) return {};
    return Qualified(Word(word::Topmark), Colours(mark, word::kTopmarkColours)) +
           words_.GetWord(word::kTopmarkShapes, mark.Value(attr::TOPSHP)) + Word(word::FullStop);
}

std::string DescriptionComposer::ComposeLight(const SummaryObject& light) const {
    if (!light.FindAttribute(attr::LITCHR)) return Word(word::Light);
    const bool coloured = light.FindAttribute(attr::COLOUR) != nullptr;
    if (coloured && light.Colours().empty()) return {};

    const int character = light.Value(attr::LITCHR);
    const bool fixed = character == kFixedCharacter;
    const std::string rhythm =
        words_.GetWord(word::kLightCharacters, character) + words_.GetWord(word::kFurtherLightCharacters, character);
    std::string text = Qualified(fixed ? Word(word::FixedLight) : Qualified(Word(word::Light), rhythm),
                                 Colours(light, fixed ? word::kFixedLightColours : word::kRhythmicLightColours));

    word::Item link = words_.IsNounFirst() ? word::Of : word::With;
    const auto addMeasure = [&](int attribute, word::Item name, word::Item unit) {
        const SummaryEntry* entry = light.FindAttribute(attribute);
        if (!entry) return;
        text = JoinWords({text, Word(link), Word(name), ShortNumber(*entry->value.GetFloat(), 1), Word(unit)});
        link = word::And;
    };
    if (!fixed) addMeasure(attr::SIGPER, word::PeriodOf, word::Seconds);
    if (coloured) addMeasure(attr::VALNMR, word::RangeOf, word::Miles);
    return text;
}

}  // namespace zarvo::engine
