// The result of the last pick, with the places that its walks have reached. The features are grouped into pages: an
// object with the features that are chained to it.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "engine/core/view/chart_view.h"
#include "engine/drawing/features/picked_feature.h"

namespace zarvo::engine {

enum Direction : int { Previous = -1, Next = 0, First = 1 };

class PickList {
public:
    /// The engine's one list; it is empty once the view that it was picked in has gone.
    static PickList& Current();

    /// Unsets the cursor; the pages stay as they were.
    void Fill(const ChartView& view, std::vector<PickedFeature> features);
    /// A last feature that is still chained gets no page.
    void MakePages();
    bool IsEmpty() const { return features_.empty(); }
    int PageCount() const { return static_cast<int>(pageSizes_.size()); }

    /// Null at an end. `Previous` counts the first feature as an end; any other number stays where it is.
    const PickedFeature* Step(int direction);
    void SetCursor(const PickedFeature& feature) { MoveTo(&feature - features_.data()); }
    const PickedFeature* Feature() const;
    /// Walks the attributes of the feature at the cursor.
    std::optional<AttributeValue> StepAttribute(bool first);

    /// Empty behind the last page. `Previous` stops at the first page.
    std::span<const PickedFeature> TurnPage(int direction);
    /// Gives the page and goes on to the next; empty unless the walk was started since the last pick.
    std::span<const PickedFeature> TakePage(bool first);

private:
    void MoveTo(std::optional<std::size_t> place);
    std::span<const PickedFeature> Page() const;

    std::weak_ptr<const void> view_;
    std::vector<PickedFeature> features_;
    std::optional<std::size_t> cursor_;
    std::optional<AttributeReader> attributes_;
    std::vector<std::size_t> pageSizes_;
    std::size_t page_ = 0;
    bool taking_ = false;
};

}  // namespace zarvo::engine
