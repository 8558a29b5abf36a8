// The exports that pick objects at a pixel and walk them, their attributes and their pages.
#include <cstring>

#include "engine/core/exports/frame.h"
#include "engine/query/attribute_text.h"
#include "engine/query/describer/describer.h"
#include "engine/query/map_query.h"
#include "engine/query/pick_list.h"
#include "engine/query/symbol_pictures.h"

using namespace zarvo;
using namespace zarvo::engine;

namespace {

using Page = std::span<const PickedFeature>;

constexpr std::size_t kAcronymLength = 6;
constexpr int kSymbolPictureSize = 105;

const Vocabulary& WordsOf(const ChartView& view) { return Vocabulary::Of(view.DescriberLanguage()); }

bool IsLeftOutOfPages(const PickedFeature& feature) {
    const int objectClass = feature.GetClassCode();
    return objectClass == cls::M_COVR || objectClass == cls::SOUNDG || objectClass == cls::annota ||
           !feature.IsInZoomRange();
}

std::string Sentence(const ChartView& view, Page page) {
    const std::string text = FeatureDescriber(WordsOf(view), view.Settings().depthUnit).DescribeFeatures(page);
    return text.size() > 1 ? text : std::string();
}

std::string AttributeList(const ChartView& view, Page page) {
    std::string text;
    for (const PickedFeature& feature : page) {
        if (text.size() >= kTextLimit) break;
        PickList::Current().SetCursor(feature);
        text += std::string(feature.GetClassName()) + "\r\n\r\n";
        AttributeReader attributes = feature.Attributes();
        while (const std::optional<AttributeValue> value = attributes.Next()) {
            const AttributeLine line = DescribeAttribute(feature, *value, WordsOf(view));
            if (!line.name.empty() && !line.value.empty()) text += line.name + " : " + line.value + "\r\n";
        }
        text += "\r\n";
    }
    return text;
}

}  // namespace

int klPickFeaturesAt(int x, int y) {
    return WithView([&](ChartView& view) {
        PickList::Current().Fill(view, {});
        PickList::Current().Fill(view, PickObjects(view, {x, y}));
        return !PickList::Current().IsEmpty();
    });
}

int klPickObjectsAt(int x, int y, int* count) {
    Put(count, 0);
    return WithView([&](ChartView& view) {
        PickList::Current() = {};
        std::vector<PickedFeature> features = PickObjects(view, {x, y});
        std::erase_if(features, IsLeftOutOfPages);
        PickList& picks = PickList::Current();
        picks.Fill(view, std::move(features));
        picks.MakePages();
        Put(count, picks.PageCount());
        return picks.PageCount() > 0;
    });
}

int klCountPickedObjects() {
    return Guarded([] { return PickList::Current().PageCount(); });
}

int klStepToFeature(int direction, int* classCode, char** acronym, char** name) {
    return Guarded([&]() -> int {
        const PickedFeature* feature = PickList::Current().Step(direction);
        if (!feature) return KL_NOTHING;
        Put(classCode, feature->GetClassCode());
        PutText(acronym, feature->GetClassAcronym(), kAcronymLength);
        return PutText(name, feature->GetClassName());
    });
}

int klGetFeaturePhoto(int, int* classCode, char** imageNumber, char** path) {
    return Guarded([&]() -> int {
        const PickedFeature* feature = PickList::Current().Feature();
        if (!feature) return KL_NOTHING;
        Put(classCode, feature->GetClassCode());
        if (feature->GetClassCode() != cls::panpho) return KL_NOTHING;
        if (const auto number = feature->GetAttribute(attr::imgfil); number && number->IsValid())
            PutText(imageNumber, std::to_string(*number->GetUnsigned()));
        if (const auto file = feature->GetAttribute(attr::flpath); file && file->GetTextId() >= kFirstTextId)
            PutText(path, feature->TextOf(*file));
        return KL_OK;
    });
}

int klNextAttribute(int first, const int*, char** name, char** value) {
    return WithView([&](ChartView& view) -> int {
        PickList& picks = PickList::Current();
        const std::optional<AttributeValue> attribute = picks.StepAttribute(first == First);
        if (!attribute) return KL_NOTHING;
        const AttributeLine line = DescribeAttribute(*picks.Feature(), *attribute, WordsOf(view));
        PutText(name, line.name);
        return PutText(value, line.value);
    });
}

int klNextSentence(int first, char** text) {
    PutText(text, "");
    return WithView([&](ChartView& view) -> int {
        const Page page = view.DescribesInSentences() ? PickList::Current().TakePage(first != 0) : Page();
        return page.empty() ? KL_NOTHING : PutText(text, Sentence(view, page));
    });
}

int klDescribeObject(int direction, klCanvas* canvas, char** text) {
    return WithView([&](ChartView& view) -> int {
        const Page page = PickList::Current().TurnPage(direction);
        if (page.empty()) return KL_NOTHING;
        if (direction == First) PickList::Current().SetCursor(page.front());
        if (text && *text) std::memset(*text, 0, KL_TEXT_SIZE);
        PutText(text, view.DescribesInSentences() ? Sentence(view, page) : AttributeList(view, page));
        if (!canvas) return KL_REFUSED;
        const OwnBitmap picture = MakeSymbolPicture(view, page, kSymbolPictureSize);
        TransparentBlitToDC(*canvas, {0, 0}, picture.View(), view.Settings().GetTransparentColour());
        return KL_OK;
    });
}
