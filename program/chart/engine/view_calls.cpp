// The engine's charts, view and display settings.
#include <QFile>

#include "platform/core/log.h"
#include "platform/core/text.h"
#include "program/chart/engine.h"
#include "program/chart/engine/exports.h"

namespace zarvo::chart {
namespace {

bool ReadsAsOn(const std::function<int(int*)>& getter) {
    int value = 0;
    return getter(&value) == KL_OK && value != 0;
}

}  // namespace

Engine::Engine() : exports_(std::make_unique<EngineExports>()) {
    if (!exports_->library.Loaded()) Log("the chart engine did not load: " + exports_->library.Error());
}

Engine::~Engine() {
    exports_->klSetMessageHandler(nullptr, nullptr);
    exports_->klSetFatalHandler(nullptr, nullptr);
}

void Engine::ReportTo(Listener& listener) {
    exports_->klSetMessageHandler(
        [](const char* caption, const char* message, void* context) {
            static_cast<Listener*>(context)->Tell(text::Decode(caption), text::Decode(message));
        },
        &listener);
    exports_->klSetFatalHandler([](void* context) { static_cast<Listener*>(context)->GiveUp(); }, &listener);
}

bool Engine::HasChart() const { return exports_->klHasChart() == KL_OK; }

bool Engine::SetBaseChart(const QString& path) {
    return exports_->klSetBaseChart(QFile::encodeName(path).constData()) == KL_OK;
}

bool Engine::OpenChart(const QString& path) {
    constexpr int kCodeLength = 20;
    const QByteArray unusedCode(kCodeLength, ' ');
    return exports_->klOpenChart(QFile::encodeName(path).constData(), unusedCode.constData(),
                                 static_cast<int>(unusedCode.size())) == KL_OK;
}

int Engine::LoadCartridge(const QString& folder) {
    constexpr int kOpenBaseCharts = 2, kCannotOpenFile = 9040;
    const int result = exports_->qsiLoadCartridge(QFile::encodeName(folder).constData());
    return result == KL_OK && exports_->klCountOpenCharts() <= kOpenBaseCharts ? kCannotOpenFile : result;
}

bool Engine::IsDriveRemovable(QChar letter) const {
    const QByteArray bytes = text::Encode(QString(letter));
    const char* drive = bytes.constData();
    return exports_->qsiIsDriveRemovable(&drive) == KL_OK;
}

bool Engine::SetViewSize(QSize size) { return exports_->klSetViewSize(size.width(), size.height()) == KL_OK; }

bool Engine::CentreOn(Degrees centre, double range) {
    shift_ = {};
    if (exports_->klCentreAtRange(centre.lon, centre.lat, range) != KL_OK) return false;
    askedCentre_ = centre;
    return true;
}

bool Engine::CentreOnPixel(QPoint pixel) {
    pixel -= std::exchange(shift_, {});
    return exports_->klCentreOnPixel(pixel.x(), pixel.y()) == KL_OK;
}

bool Engine::Pan(int xSign, int ySign) {
    shift_ = {};
    return exports_->klPan(xSign, ySign) == KL_OK;
}

void Engine::SetRotation(int degrees) {
    shift_ = {};
    exports_->klSetRotation(degrees);
}

std::optional<double> Engine::Range() const {
    double range = 0;
    if (exports_->klGetRange(&range) != KL_OK) return std::nullopt;
    return range;
}

bool Engine::IsOverZoomed() const { return exports_->klIsOverZoomed() == KL_OK; }

std::optional<Degrees> Engine::PositionAt(QPoint pixel) const {
    Degrees position;
    pixel -= shift_;
    if (exports_->klPixelToPosition(pixel.x(), pixel.y(), &position.lon, &position.lat) != KL_OK) return std::nullopt;
    return position;
}

bool Engine::IsBeyondProjection(QPoint pixel) const {
    constexpr int kBadLatitude = -9313;
    Degrees position;
    pixel -= shift_;
    return exports_->klPixelToPosition(pixel.x(), pixel.y(), &position.lon, &position.lat) == kBadLatitude;
}

std::optional<QPoint> Engine::PixelAt(Degrees position) const {
    QPoint pixel;
    if (exports_->klPositionToPixel(position.lon, position.lat, &pixel.rx(), &pixel.ry()) != KL_OK) return std::nullopt;
    return pixel + shift_;
}

bool Engine::Draw(Canvas& canvas) { return exports_->klDrawView(&canvas) == KL_OK; }

bool Engine::IsDrawIncomplete() const { return exports_->klIsDrawIncomplete() == KL_OK; }

bool Engine::SavePicture(Canvas& canvas, QSize size) {
    return exports_->qsiCreateBitmap(&canvas, size.width(), size.height()) == KL_OK;
}

bool Engine::PaintSavedPicture(Canvas& canvas, QSize size) {
    return exports_->qsiDrawSavedBitmapAtSpecifcCoords(&canvas, size.width(), size.height(), shift_.x(), shift_.y()) !=
           KL_NOTHING;
}

void Engine::DropSavedPicture() {
    shift_ = {};
    exports_->qsiDestroyBitmap();
}

void Engine::UseSymbolSet(SymbolSet set) {
    switch (set) {
        case SymbolSet::International: exports_->klUseInternationalSymbols(); break;
        case SymbolSet::Us: exports_->klUseUsSymbols(); break;
        case SymbolSet::InternationalCourseUp: exports_->klUseEnlargedInternationalSymbols(); break;
        case SymbolSet::UsCourseUp: exports_->klUseEnlargedUsSymbols(); break;
    }
}

bool Engine::SetDepthUnit(DepthUnit unit) { return exports_->klSetDepthUnit(static_cast<int>(unit)) == KL_OK; }

void Engine::ShadeBySafetyDepth() {
    constexpr int kTints = 3;
    exports_->klSetDepthShadeCount(kTints);
    exports_->klSetSafetyDepthShading(1);
}

void Engine::SetSafetyDepth(double depth) { exports_->klSetSafetyDepth(depth); }

void Engine::SetZoomMode(int mode) { exports_->klSetOverZoom(mode); }

void Engine::UseEnglishTexts() { exports_->klSetLanguage(1); }

void Engine::SetLayer(int position, bool on) { exports_->klSetLayer(position, on); }

bool Engine::IsLayerOn(int position) const {
    return ReadsAsOn([&](int* on) { return exports_->klGetLayer(position, on); });
}

void Engine::ShowChartBoundaries(bool on) {
    constexpr int kAllBoundaries = 4;
    exports_->klSetCellBoundaries(on ? kAllBoundaries : 0);
}

bool Engine::ChartBoundariesShown() const { return ReadsAsOn(exports_->klGetCellBoundaries); }

void Engine::ShowLightSectors(bool on) { exports_->klSetLightSectors(on); }

bool Engine::LightSectorsShown() const { return ReadsAsOn(exports_->klGetLightSectors); }

}  // namespace zarvo::chart
