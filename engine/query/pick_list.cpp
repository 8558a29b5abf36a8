#include "engine/query/pick_list.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "engine/core/chart_engine.h"

namespace zarvo::engine {

PickList& PickList::Current() {
    PickList& list = Root().Store<PickList>();
    if (list.view_.expired()) list = {};
    return list;
}

void PickList::Fill(const ChartView& view, std::vector<PickedFeature> features) {
    MoveTo(std::nullopt);
    view_ = view.Lifetime();
    features_ = std::move(features);
    taking_ = false;
}

void PickList::MakePages() {
    pageSizes_.clear();
    page_ = 0;
    std::size_t size = 0;
    for (const PickedFeature& feature : features_) {
        ++size;
        if (!feature.IsChained()) pageSizes_.push_back(std::exchange(size, 0));
    }
}

void PickList::MoveTo(std::optional<std::size_t> place) {
    cursor_ = place;
    attributes_.reset();
}

const PickedFeature* PickList::Feature() const {
    return cursor_ && *cursor_ < features_.size() ? &features_[*cursor_] : nullptr;
}

const PickedFeature* PickList::Step(int direction) {
    if (direction == First) MoveTo(0);
    if (direction == Next && Feature()) MoveTo(*cursor_ + 1);
    if (direction == Previous && cursor_) {
        if (*cursor_ > 0) MoveTo(*cursor_ - 1);
        if (*cursor_ == 0) return nullptr;
    }
    return Feature();
}

std::optional<AttributeValue> PickList::StepAttribute(bool first) {
    if (first && Feature()) attributes_ = Feature()->Attributes();
    return attributes_ ? attributes_->Next() : std::nullopt;
}

std::span<const PickedFeature> PickList::Page() const {
    if (page_ >= pageSizes_.size()) return {};
    // The pages may be those of an earlier pick.
    const std::size_t before = std::accumulate(pageSizes_.data(), pageSizes_.data() + page_, std::size_t{0});
    const std::size_t first = std::min(before, features_.size());
    return std::span(features_).subspan(first, std::min(pageSizes_[page_], features_.size() - first));
}

std::span<const PickedFeature> PickList::TurnPage(int direction) {
    if (direction == First) page_ = 0;
    if (direction == Next && page_ < pageSizes_.size()) ++page_;
    if (direction == Previous && page_ > 0) --page_;
    return Page();
}

std::span<const PickedFeature> PickList::TakePage(bool first) {
    if (first) MakePages();
    taking_ = taking_ || first;
    if (!taking_) return {};
    const std::span<const PickedFeature> page = Page();
    TurnPage(Next);
    return page;
}

}  // namespace zarvo::engine
