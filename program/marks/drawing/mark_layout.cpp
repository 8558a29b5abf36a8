#include "program/marks/drawing/mark_layout.h"

#include <algorithm>
#include <cmath>

#include "platform/core/text.h"

namespace zarvo::marks {
namespace {

using namespace colours;
using BySize = std::array<int, kSymbolSizeCount>;

struct Geometry {
    BySize textSize, radius, left, right, up;
};

constexpr BySize kLetterSide{8, 9, 10, 10, 10};
constexpr BySize kLetterUp{8, 9, 10, 10, 11};
constexpr BySize kLetterRadius{9, 10, 11, 12, 13};
constexpr BySize kPlainSide{7, 8, 9, 10, 11};

// By type; the last row serves the squares, the circles and types without a symbol.
constexpr Geometry kGeometries[] = {
    {{9, 10, 11, 12, 13}, {10, 11, 12, 13, 14}, kLetterSide, kLetterSide, kLetterUp},
    {{9, 9, 10, 11, 12}, {}, kLetterSide, kLetterSide, kLetterUp},
    {{9, 10, 11, 12, 13}, kLetterRadius, kLetterSide, kLetterSide, kLetterUp},
    {{8, 9, 10, 11, 12}, kLetterRadius, kLetterSide, kLetterSide, kLetterUp},
    {{8, 9, 10, 11, 12}, {}, {14, 14, 15, 16, 17}, {16, 16, 17, 19, 21}, {8, 8, 9, 10, 11}},
    {{12, 13, 14, 15, 16}, {8, 9, 10, 11, 12}, {9, 10, 10, 10, 10}, {9, 10, 10, 10, 10}, {9, 10, 10, 11, 11}},
    {{10, 11, 12, 13, 14}, kLetterRadius, kLetterSide, kLetterSide, kLetterUp},
    {{}, {8, 8, 8, 8, 8}, kLetterUp, kLetterUp, kLetterUp},
    {{}, {6, 7, 8, 10, 12}, kPlainSide, kPlainSide, kPlainSide},
};

struct Look {
    SymbolShape shape = SymbolShape::None;
    const char* text = "";
    Colour outline = kBlack, fill = kBlack, textColour = kBlack;
};

constexpr Colour kInkBlue = Rgb(0, 0, 64);
constexpr Look kLooks[] = {
    {SymbolShape::Circle, "wp", kWhite, kDarkRed, kWhite},
    {SymbolShape::Box, "M", kWhite, kBlue, kWhite},
    {SymbolShape::Circle, " A", kWhite, kBlue, kWhite},
    {SymbolShape::Circle, " m", kWhite, kBlue, kWhite},
    {SymbolShape::Box, "Fuel", kBlack, kYellow, kInkBlue},
    {SymbolShape::Circle, "F", kWhite, kNavy, kWhite},
    {SymbolShape::Circle, " d", kInkBlue, kCyan, kBlue},
    {SymbolShape::Circle, "", kBlack, kGreen},
    {SymbolShape::Box, "", kBlack, kYellow},
    {SymbolShape::Box, "", kBlack, kRed},
    {SymbolShape::Box, "", kBlack, kDarkGreen},
    {SymbolShape::Box, "", kBlack, kCyan},
    {SymbolShape::Circle, "", kBlack, kYellow},
    {SymbolShape::Circle, "", kBlack, kRed},
    {SymbolShape::Circle, "", kBlack, kDarkGreen},
    {SymbolShape::Circle, "", kBlack, kCyan},
};
static_assert(std::size(kLooks) == kMarkTypeCount);

constexpr int kSmallestLabelSize = 7;
constexpr int kLabelGap = 4;
constexpr int kCommentOverlap = 3;
constexpr int kFarthestLabel = 100'000;  // bounds an offset from a damaged file
constexpr int kFirstTypeWithoutLabels = 50;

int ValidSize(int size) { return std::clamp(size, 0, kSymbolSizeCount - 1); }

// Estimated from the number of characters, so that the layout is the same with every font.
int LabelWidth(const QString& label, int textSize) {
    constexpr double kNarrowerThanHigh = 0.2;
    constexpr int kShortLabel = 12, kExtraForShort = 10;
    return text::RoundToInt(label.size() * (textSize - kNarrowerThanHigh)) +
           (label.size() < kShortLabel ? kExtraForShort : 0);
}

}  // namespace

MarkSymbol SymbolOf(int type, int size) {
    size = ValidSize(size);
    const Look look = IsMarkType(type) ? kLooks[type] : Look{};
    const Geometry& g = kGeometries[IsMarkType(type) ? std::min<int>(type, SquareYellow) : SquareYellow];
    const QRect box(-g.left[size], -g.up[size], g.left[size] + g.right[size], 2 * g.up[size]);
    return {look.shape, look.text, look.outline, look.fill, look.textColour, g.textSize[size], g.radius[size], box};
}

MarkLabels LayOutLabels(const MarkRecord& mark, QPoint at, int size) {
    MarkLabels layout;
    layout.textSize = kSmallestLabelSize + ValidSize(size);
    if (mark.Type >= kFirstTypeWithoutLabels) return layout;

    const QPoint offset(std::clamp(mark.LabelDx, -kFarthestLabel, kFarthestLabel),
                        std::clamp(mark.LabelDy, -kFarthestLabel, kFarthestLabel));
    const QRect anchor = SymbolOf(mark.Type, size).box.translated(at + offset);
    const int anchorRight = anchor.x() + anchor.width();
    const int left = anchorRight + kLabelGap;
    int bottom = anchor.y();
    const auto add = [&](const QString& label, int overlap) {
        const QRect box(left, bottom - overlap, LabelWidth(label, layout.textSize), anchor.height());
        layout.labels.push_back({box, label});
        bottom = box.y() + box.height();
    };

    add(mark.Name.isEmpty() ? "-----" : mark.Name.toUpper(), 0);
    if (!offset.isNull()) layout.leaderFrom = QPoint((left + anchorRight + layout.labels[0].box.width()) / 2, bottom);
    for (int line = 0; mark.ShowComments && line < kCommentCount; ++line) {
        if (!mark.Comments[line].isEmpty()) add(mark.Comments[line].toUpper(), line == 0 ? 0 : kCommentOverlap);
    }
    return layout;
}

std::optional<int> AlarmRingRadius(float alarmRadius, double pixelsPerMile, bool sarMode) {
    constexpr int kSmallestTrueRing = 11;
    constexpr int kTokenRing = 15;
    constexpr float kNoZoneUpTo = 0.01f;
    if (alarmRadius <= kNoZoneUpTo) return sarMode ? std::optional(kTokenRing) : std::nullopt;
    const int radius = text::RoundToInt(alarmRadius * pixelsPerMile);
    return radius >= kSmallestTrueRing ? radius : kTokenRing;
}

bool IsRingInPicture(QPoint centre, int radius, QSize picture) {
    const int right = picture.width() - 1, bottom = picture.height() - 1;
    const double nearest = std::hypot(std::clamp(centre.x(), 0, right) - centre.x(),  //
                                      std::clamp(centre.y(), 0, bottom) - centre.y());
    const double farthest = std::hypot(std::max(std::abs(centre.x()), std::abs(right - centre.x())),
                                       std::max(std::abs(centre.y()), std::abs(bottom - centre.y())));
    return nearest <= radius && radius <= farthest;
}

}  // namespace zarvo::marks
