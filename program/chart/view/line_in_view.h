// For the questions whether a straight line from the boat is safe: they are asked with all of it in the picture.
#pragma once

#include "program/chart/chart.h"
#include "program/chart/view/boats_view.h"

namespace zarvo::chart {

// What a straight line from the boat covers in the main window, with a ring round both ends.
std::vector<QRect> PlacesOfLine(Program& p, Position to);

// Gives the view back at its end, unless somebody has moved it meanwhile; in any case the boat is in the picture then.
class [[nodiscard]] LineInView {
public:
    // `draw` puts the line to there above each picture.
    LineInView(Program& p, Position to, void (*draw)(Program&, Position to));
    ~LineInView() { End(); }
    LineInView(const LineInView&) = delete;
    LineInView& operator=(const LineInView&) = delete;

    // The question stands beside the line, and says when that is seen from far out.
    bool Ask(const QString& title, const QString& text);
    void End();
    // The user goes on with the line: its view stays.
    void Keep() { ended_ = true; }

private:
    void ShowWhole();

    Program& p_;
    const Position to_;
    void (*const draw_)(Program&, Position);
    const LeftView before_;
    View shown_;
    bool ended_ = false;
};

}  // namespace zarvo::chart
