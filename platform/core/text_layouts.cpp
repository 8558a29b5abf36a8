#include "platform/core/text_layouts.h"

#include <QFontMetricsF>
#include <cmath>

namespace zarvo {
namespace {

constexpr int kMostTexts = 1024;
constexpr int kLettersToATab = 8;

// As QPainter and QFontMetrics lay a text out, so that `Canvas::TextSize` holds for it.
std::shared_ptr<QTextLayout> LayOut(QString text, const QFont& font) {
    const QFontMetricsF metrics(font);
    auto layout = std::make_shared<QTextLayout>(text.remove(u'\r').replace(u'\n', QChar::LineSeparator), font);
    QTextOption option(Qt::AlignLeft | Qt::AlignAbsolute);
    option.setWrapMode(QTextOption::ManualWrap);
    if (text.contains(u'\t')) option.setTabStopDistance(qRound(metrics.horizontalAdvance(u'x') * kLettersToATab));
    layout->setTextOption(option);
    layout->setCacheEnabled(true);
    layout->beginLayout();
    double top = 0;
    for (QTextLine line = layout->createLine(); line.isValid(); line = layout->createLine()) {
        line.setLineWidth(0);
        line.setPosition({0, top});
        top = std::ceil(top + line.ascent() + line.descent() + metrics.leading());
    }
    layout->endLayout();
    return layout;
}

}  // namespace

const QTextLayout& TextLayouts::Of(const QString& text, const Font& font) {
    if (byText_.size() >= kMostTexts && !byText_.contains(text)) byText_.clear();
    Entry& entry = byText_[text];
    if (!entry.layout || entry.font != font) entry = {font, LayOut(text, font.ToQt())};
    return *entry.layout;
}

}  // namespace zarvo
