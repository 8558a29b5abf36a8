// The icons of directory sites. Their bitmaps are the symbol library's; their sizes tell whether a click hits one.
#pragma once

#include <map>
#include <optional>

#include "engine/content/directory/sites.h"
#include "engine/core/geo/box.h"
#include "symbols/krelo2ss.h"

namespace zarvo::engine {

class DisplaySettings;

/// The symbol library's category for the icon of a kind of site; nothing for a kind without one.
std::optional<int> IconCategoryOf(Category kind);

struct BluePageIcon {
    int width = 0, height = 0;
    Pixel hotSpot;  ///< From the top left corner; it stands on the site.

    bool IsHit(Pixel site, Pixel click) const;
};

class BluePageIcons {
public:
    /// Adds the icons that are not known yet. Without a symbol library it adds none.
    void LoadBluePageIcons(const DisplaySettings& settings);
    const BluePageIcon* FindBluePageIcon(Category kind) const;

private:
    std::map<int, BluePageIcon> icons_;
};

/// Null when the library has no icon for the category. Throws 9810 without a library.
const symbols::SymbolBitmap* LoadBluePageBitmap(const DisplaySettings& settings, int iconCategory, int zoomIndex);

}  // namespace zarvo::engine
