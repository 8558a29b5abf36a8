// The data-box column's controls, for the display, the editor and the mouse handlers.
#pragma once

#include "program/instruments/instruments.h"
#include "program/program.h"

namespace zarvo::instruments {

struct BoxControls {
    BoxControls(Program& p, int box)
        : bar(p.ui[ctl::DataBoxBars[box]]),
          title(p.ui[ctl::DataBoxTitles[box]]),
          value(p.ui[ctl::DataBoxValues[box]]),
          unit(p.ui[ctl::DataBoxUnits[box]]) {}

    void Show(bool shown = true) const {
        for (Control* control : {&bar, &value, &unit}) control->Show(shown);
    }

    Control &bar, &title, &value, &unit;
};

// One past the last box that the screen has room for.
inline int BoxEnd(const State& state) { return state.lastDataBox + 1; }
inline int CurrentSet(const State& state) { return std::clamp(state.dataBoxSet, 1, kDataBoxSets); }
inline Quantity& QuantityIn(State& state, int box) { return state.dataBoxRows[CurrentSet(state)].types[box]; }
inline bool EditorOpen(const Program& p) { return p.ui[ctl::DataBoxEditor].Visible(); }

void EmptyBox(Program& p, int box);
void ShowEditorHint(Program& p, const QString& hint);

void ConnectColumn(Program& p);
void ConnectHeader(Program& p);
void ConnectEditor(Program& p);

}  // namespace zarvo::instruments
