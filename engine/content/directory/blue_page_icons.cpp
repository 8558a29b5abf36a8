#include "engine/content/directory/blue_page_icons.h"

#include <cstdlib>

#include "engine/drawing/display_settings.h"
#include "engine/drawing/symbol_library.h"

namespace zarvo::engine {
namespace {

constexpr int kFirstIconCategory = 250, kLastIconCategory = 262;

const symbols::SymbolBitmap* FindIcon(const SymbolLibrary& library, int iconCategory, int zoomIndex,
                                      symbols::PointSymbolRecord& symbol) {
    return library.GetDrawingBluePage(iconCategory, &symbol, zoomIndex) ? library.Bitmap(symbol.bitmap) : nullptr;
}

}  // namespace

std::optional<int> IconCategoryOf(Category kind) {
    switch (kind) {
        case Category::Port: return 250;
        case Category::CurrentStation: return 251;
        case Category::TideStation: return 252;
        case Category::Outdoor9: return 260;
        case Category::Outdoor7: return 261;
        case Category::Outdoor10: return 262;
        default: return std::nullopt;
    }
}

bool BluePageIcon::IsHit(Pixel site, Pixel click) const {
    const auto within = [](std::int64_t fromCorner, int side) { return std::abs(fromCorner - side / 2) < side / 2; };
    return within(std::int64_t{click.x} - site.x + hotSpot.x, width) &&
           within(std::int64_t{click.y} - site.y + hotSpot.y, height);
}

void BluePageIcons::LoadBluePageIcons(const DisplaySettings& settings) {
    if (!settings.HasLibrary()) return;
    for (int category = kFirstIconCategory; category <= kLastIconCategory; ++category) {
        symbols::PointSymbolRecord symbol;
        if (const symbols::SymbolBitmap* bitmap = FindIcon(settings.GetLibraryHandle(), category, 0, symbol)) {
            icons_.emplace(category, BluePageIcon{bitmap->width, bitmap->height, {symbol.anchorX, symbol.anchorY}});
        }
    }
}

const BluePageIcon* BluePageIcons::FindBluePageIcon(Category kind) const {
    const auto found = icons_.find(IconCategoryOf(kind).value_or(0));
    return found == icons_.end() ? nullptr : &found->second;
}

const symbols::SymbolBitmap* LoadBluePageBitmap(const DisplaySettings& settings, int iconCategory, int zoomIndex) {
    symbols::PointSymbolRecord symbol;
    return FindIcon(settings.GetLibraryHandle(), iconCategory, zoomIndex, symbol);
}

}  // namespace zarvo::engine
