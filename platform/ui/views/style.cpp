#include "platform/ui/views/style.h"

#include <QApplication>
#include <QProxyStyle>
#include <QStyleOption>

#include "platform/core/canvas.h"
#include "platform/core/plain_window.h"

namespace zarvo {
namespace {

class FlatStyle : public QProxyStyle {
public:
    FlatStyle() : QProxyStyle("Fusion") {}

    int pixelMetric(PixelMetric metric, const QStyleOption* option, const QWidget* widget) const override {
        constexpr int kHandle = 22;
        if (metric == PM_SliderLength || metric == PM_SliderThickness) return kHandle;
        if (metric == PM_ScrollBarExtent) return PlainWindow::kScrollBarWidth;
        return QProxyStyle::pixelMetric(metric, option, widget);
    }

    int styleHint(StyleHint hint, const QStyleOption* option, const QWidget* widget,
                  QStyleHintReturn* data) const override {
        return hint == SH_ComboBox_Popup ? 0 : QProxyStyle::styleHint(hint, option, widget, data);
    }

    // Of a bar only the thin line would take a press beside the handle.
    SubControl hitTestComplexControl(ComplexControl control, const QStyleOptionComplex* option, const QPoint& at,
                                     const QWidget* widget) const override {
        const SubControl hit = QProxyStyle::hitTestComplexControl(control, option, at, widget);
        return control == CC_Slider && hit == SC_None ? SC_SliderGroove : hit;
    }
};

}  // namespace

void ApplyStyle(QApplication& application) {
    application.setStyle(new FlatStyle);
    QPalette palette(QColor::fromRgb(style::kButton), QColor::fromRgb(style::kPanel));
    palette.setColor(QPalette::Base, Qt::white);
    palette.setColor(QPalette::Highlight, QColor(style::kAccent));
    palette.setColor(QPalette::HighlightedText, Qt::white);
    application.setPalette(palette);
    application.setFont(Font().ToQt());
}

}  // namespace zarvo
