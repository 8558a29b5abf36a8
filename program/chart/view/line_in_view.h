// For the questions whether a straight line from the boat is safe: they are asked with all of it in the picture.
#pragma once

#include "program/chart/chart.h"
#include "program/chart/view/boats_view.h"

namespace zarvo::chart {

// Gives the view back at its end, unless M.O.B. or Esc has moved it meanwhile, and the boat is in the picture then.
class [[nodiscard]] LineInView {
public:
    LineInView(Program& p, Position to);
    ~LineInView() { End(); }
    LineInView(const LineInView&) = delete;
    LineInView& operator=(const LineInView&) = delete;

    void End();
    // The user goes on with the line: its view stays.
    void Keep() { ended_ = true; }
    // For the text of a question, and empty unless the view had to be widened.
    TextPair Warning() const;

private:
    Program& p_;
    const View before_;
    View shown_;
    bool ended_ = false;
};

}  // namespace zarvo::chart
