// The colours and widths of the lines on the chart, and the range rings.
#include "program/settings/internal.h"

namespace zarvo::settings {
namespace {

// By the index of a line's controls.
constexpr shell::Line kLines[] = {shell::kHeadingLine,   shell::kCourseLine, shell::kRangeRingLine, shell::kBeamLine,
                                  shell::kWindArrowLine, shell::kRouteLine,  shell::kTrackLine};
constexpr int kLineCount = std::ssize(kLines);

// By the index of a swatch.
constexpr Colour kColours[] = {0x000000, 0x808080, 0xC0C0C0, 0xFFFFFF, 0xC00000, 0xFF0000, 0xFF8000, 0xFFFF00,
                               0x008000, 0x00C000, 0x008080, 0x00C0FF, 0x000080, 0x0000FF, 0x800080, 0xFF00FF};

struct Palette {
    shell::Line line = shell::kHeadingLine;  // that it is open for
};

void StylesChanged(Program& p) {
    ShowLineStyles(p);
    Redraw(p);
}

}  // namespace

void ShowLineStyles(Program& p) {
    for (int index = 0; index < kLineCount; ++index) {
        const shell::LineStyleRecord& style = p.shell.lineStyles[kLines[index]];
        p.ui[ctl::LineSamples[index]].SetFore(style.colour).SetPenWidth(style.width);
        p.ui[ctl::LineColourButtons[index]].SetBack(style.colour);
        p.ui[ctl::LineWidthChoices[index]].SetText(QString::number(style.width));
    }
    const shell::LineStyleRecord& boat = p.shell.lineStyles[shell::kCourseLine];
    p.chart.boatColour = boat.colour;
    p.ui[ctl::BoatSample].SetFore(boat.colour).SetPenWidth(boat.width);
}

void ConnectLines(Program& p) {
    for (int index = 0; index < kLineCount; ++index) {
        p.ui[ctl::LineColourButtons[index]].OnClick([&p, index] {
            p.Local<Palette>().line = kLines[index];
            p.ui[ctl::LinePalette].Show();
        });
        p.ui[ctl::LineWidthChoices[index]].OnClick([&p, index] {
            p.shell.lineStyles[kLines[index]].width = p.ui[ctl::LineWidthChoices[index]].Text().toInt();
            StylesChanged(p);
        });
    }
    for (Control* swatch : p.ui.Elements(ctl::Swatches)) {
        const Colour colour = kColours[swatch->Id().index];
        swatch->SetBack(colour).OnClick([&p, colour] {
            p.shell.lineStyles[p.Local<Palette>().line].colour = colour;
            p.ui[ctl::LinePalette].Hide();
            StylesChanged(p);
        });
    }
    p.ui[ctl::RangeRingSpacing].OnClick([&p] {
        p.chart.ringSpacingChoice = p.ui[ctl::RangeRingSpacing].Index();
        Redraw(p);
    });
    p.ui[ctl::RangeRingCount].OnClick([&p] {
        p.chart.ringCount = p.ui[ctl::RangeRingCount].Index() + 1;
        Redraw(p);
    });
}

}  // namespace zarvo::settings
