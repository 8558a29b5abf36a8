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
    void Fill(const CChartView& view, std::vector<CPickedFeature> features);
    /// A last feature that is still chained gets no page.
    void MakePages();
    bool IsEmpty() const { return features_.empty(); }
    int PageCount() const { return static_cast<int>(pageSizes_.size()); }

    /// Null at an end. `Previous` counts the first feature as an end; any other number stays where it is.
    const CPickedFeature* Step(int direction);
    void SetCursor(const CPickedFeature& feature) { MoveTo(&feature - features_.data()); }
    const CPickedFeature* Feature() const;
    /// Walks the attributes of the feature at the cursor.
    std::optional<CAttributeValue> StepAttribute(bool first);

    /// Empty behind the last page. `Previous` stops at the first page.
    std::span<const CPickedFeature> TurnPage(int direction);
    /// Gives the page and goes on to the next; empty unless the walk was started since the last pick.
    std::span<const CPickedFeature> TakePage(bool first);

private:
    void MoveTo(std::optional<std::size_t> place);
    std::span<const CPickedFeature> Page() const;

    std::weak_ptr<const void> view_;
    std::vector<CPickedFeature> features_;
    std::optional<std::size_t> cursor_;
    std::optional<AttributeReader> attributes_;
    std::vector<std::size_t> pageSizes_;
    std::size_t page_ = 0;
    bool taking_ = false;
};

}  // namespace zarvo::engine
