#include "engine/drawing/drawers/scene.h"

#include <QGuiApplication>
#include <algorithm>
#include <cstdlib>

#include "symbols/fonts/chart_fonts.h"

namespace zarvo::engine {

Scene::Scene(const DisplaySettings& viewSettings, const ScreenTransform& viewTransform, DrawSurface& drawSurface,
             PolygonMask& polygonMask)
    : settings(viewSettings),
      library(settings.GetLibraryHandle()),
      transform(viewTransform),
      transparent(settings.GetTransparentColour()),
      surface(drawSurface),
      mask(polygonMask),
      rules(library) {
    for (int index = 0; index < kFontCount; ++index) {
        const symbols::FontRecord font = settings.GetFont(index);
        const BitmapFont* glyphs = symbols::FindChartFont(font.face);
        fonts[index] = {std::abs(font.width), std::abs(font.height), glyphs ? glyphs : &symbols::ChartFont(index)};
    }
}

std::span<const Pixel> Scene::NextRun(ShapeReader& shape) const {
    const std::span<Pixel> run = shape.NextShapePoint();
    if (!transform.IsIdentity())
        for (Pixel& point : run) point = transform.Apply(point);
    return run;
}

void Scene::DrawStyledPolyline(const FeatureRecord& feature, std::span<const Pixel> run,
                               const symbols::LineRuleResult& rule) {
    surface.pen = {rule.colour.Argb(), static_cast<PenKind>(rule.pen.style), rule.width};
    const auto isFirst = [first = run.front()](Pixel point) { return point == first; };
    if (catalogue::IsSolidLayer(feature.layerCode) && std::all_of(run.begin(), run.end(), isFirst))
        surface.PlotThick(run.front().x, run.front().y);
    else
        surface.DrawPolyline(run);
}

Pixel Scene::PlaceText(Pixel anchor, std::size_t length, int justification, int font) const {
    constexpr int kBottomLeft = 6, kKindsOfJustification = 12;
    if (justification < 0 || justification >= kKindsOfJustification) justification = kBottomLeft;
    const int width = static_cast<int>(length) * Font(font).width, height = Font(font).height;
    return {anchor.x - width * (justification % 3) / 2, anchor.y + height * (justification / 3 % 3) / 2};
}

void Scene::WriteText(Pixel topLeft, std::string_view text, int font, Colour colour) {
    Canvas& canvas = surface.Picture();
    canvas.textColour = colour;
    canvas.DrawText({topLeft.x, topLeft.y}, text, *Font(font).glyphs);
}

void Scene::WriteText(Pixel topLeft, std::u16string_view text, int font, Colour colour) {
    const auto hasGlyph = [](char16_t character) { return character < BitmapFont::kGlyphCount; };
    // Other scripts need the system's fonts, and so an application.
    if (!std::all_of(text.begin(), text.end(), hasGlyph) &&
        qobject_cast<QGuiApplication*>(QCoreApplication::instance())) {
        constexpr double kPointsPerPixel = kPointsPerInch / kPixelsPerInch;
        Canvas& canvas = surface.Picture();
        canvas.textColour = colour;
        canvas.font.size = Font(font).height * kPointsPerPixel;
        canvas.DrawText({topLeft.x, topLeft.y}, QStringView(text).toString());
        return;
    }
    narrowed_.clear();
    for (const char16_t character : text) narrowed_ += hasGlyph(character) ? static_cast<char>(character) : '?';
    WriteText(topLeft, narrowed_, font, colour);
}

void Scene::DrawPointSymbol(const symbols::PointSymbolRecord& symbol, Pixel at) {
    const symbols::SymbolBitmap* found = library.Bitmap(symbol.bitmap);
    if (!found) return;
    symbols::SymbolBitmap bitmap = *found;
    Pixel anchor{symbol.anchorX, symbol.anchorY};
    if (symbol.orientation > 0 && symbol.orientation < 360) {
        anchor = RotateBitmap(bitmap, anchor, symbol.orientation, transparent, turned_);
        bitmap = turned_.View();
    }
    at = transform.FlipRow(at);
    TransparentBlitToDC(surface.Picture(), {at.x - anchor.x, at.y - anchor.y}, bitmap, transparent);
}

}  // namespace zarvo::engine
