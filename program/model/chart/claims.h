// Whoever needs the chart's view to stand makes a claim. While there is one, the view is neither centred nor turned by
// itself, but in a search; the boat is drawn on it all the same, where she is.
#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

namespace zarvo::chart {

class Claims {
public:
    // It lives as long as the handle. `draw` puts what it is about above each picture, below the own boat.
    [[nodiscard]] std::shared_ptr<void> Make(std::function<void()> draw = {}) {
        std::erase_if(claims_, [](const Claim& claim) { return claim.expired(); });
        auto made = std::make_shared<std::function<void()>>(std::move(draw));
        claims_.push_back(made);
        return made;
    }
    // For Esc. Their handles may live on, and mean nothing any more.
    void DropAll() { claims_.clear(); }
    bool Any() const {
        return std::ranges::any_of(claims_, [](const Claim& claim) { return !claim.expired(); });
    }
    // The oldest first.
    void Draw() const {
        for (const Claim& claim : std::vector(claims_))
            if (const auto draw = claim.lock(); draw && *draw) (*draw)();
    }

private:
    using Claim = std::weak_ptr<std::function<void()>>;
    std::vector<Claim> claims_;
};

}  // namespace zarvo::chart
