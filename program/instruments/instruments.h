// The data boxes, the wind instrument, VMG, the steering compass, the bearing tool and magnetic variation.
#pragma once

#include <QPoint>
#include <optional>

#include "program/model/instruments/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::instruments {

void Connect(Program& p);

// ---- Data boxes

// Reads the sets from their files.
void LoadDataBoxConfig(Program& p);
// Gives the names of the files that could not be written.
QStringList SaveDataBoxConfig(const Program& p);
// The value and unit texts of every quantity, into dataBoxTypes.
void ComputeDataBoxes(Program& p);
void SetDataBoxTitles(Program& p);
// Sets the titles, computes, and writes title, value, unit and colour of every box of the set shown.
void RefreshDataBoxes(Program& p);
// After a change of route: settles the next route point first, so that the values are computed for it.
void RenewDataBoxes(Program& p);
// The cycle's light refresh: writes only the value texts.
void ShowDataBoxValues(Program& p);
// Goes so many sets on, or back; after the last comes the first.
void StepDataBoxSet(Program& p, int step);
// Names the set that is shown, and stores the names.
void RenameDataBoxSet(Program& p, const QString& name);
// Closes the menu and shows the boxes that have a title and a value.
void ShowDataBoxes(Program& p);
void HideDataBoxes(Program& p);
// Asks, and opens the data-box editor.
void StartDataBoxEdit(Program& p);
// Drops the changes and closes the editor.
void CancelDataBoxEdit(Program& p);
// The same for whoever needs its place: changes are offered to be saved. False after Esc or M.O.B.
bool SettleDataBoxEdit(Program& p);
// Whether the box is that of the cross-track error, and a click on its value is to switch the warning on.
bool OffersXte(Program& p, int box);
// Makes the choices of the instruments that are present available. What the user has chosen stays.
void EnableInstrumentOptions(Program& p);
// What the clock label shows.
QString ClockText(const Program& p);

// ---- Wind, VMG, steering compass

void TrueWind(Program& p);
void UpdateWindInstrument(Program& p);
// Shows the wind window at its kept place, or unloads it.
void ShowWindInstrument(Program& p, bool shown);
// Moves it off the side panels and the message, and back when they have closed.
void KeepWindInstrumentClear(Program& p);
// Where the user left it, in pixels.
QPoint WindInstrumentPlace(const Program& p);
void UpdateVmgPanel(Program& p);
// With this angle no needle is seen.
constexpr int kNoSteering = 180;
void DrawXteIndicator(Program& p, int angle);
// Sets the option and its check box, and lays out the top of the column.
void SetSteeringCompass(Program& p, bool on);

// ---- Magnetic variation

struct ModelYears {
    int first = 0;
    int last = 0;

    // The year to compute for. One far outside the model's is the date of a PC whose clock has not been set.
    int Counted(int year) const { return year < first ? first : year > last + kYearsAfterLast ? last : year; }

private:
    static constexpr int kYearsAfterLast = 10;
};
// Nothing when there is no magnetic model.
std::optional<ModelYears> YearsOfMagneticModel(const Program& p);
Variation VariationAtPosition(const Program& p, Position at);
// Computes that of the boat anew, and gives the whole degrees.
int RenewBoatVariation(Program& p);
// What a true course at the boat is shown less by: its variation, or nothing while the user has chosen true courses.
int ShownVariation(const Program& p);

// ---- Bearings. Points are pixels of the chart picture.

// True, or magnetic by the variation at the line's end; 0 to 359.
int ShownBearing(const Program& p, int trueBearing, Position end);
// Moves the rubber band and fills the read-outs.
void DrawBearingLine(Program& p, QPoint from, QPoint to, Colour colour, bool withCircle);
// While a bearing point is dragged: moves its legs and fills the read-outs.
void ShowBearingReadout(Program& p, QPoint to, int point);
// The caller draws the chart anew.
void AddBearingPoint(Program& p, QPoint at);
std::optional<int> FindBearingPoint(const Program& p, QPoint at);
// The legs, their points and their labels.
void DrawBearingLegs(Program& p);
void ShowSerialBearingNotice(Program& p);
// Drops the points, hides the tool's panels and redraws.
void CloseBearings(Program& p);
// The speed at which the legs are timed, unless the boat's is used.
void SetBearingSpeed(Program& p, float knots);
// The time to go; " " below one knot.
QString TimeToCursorText(Program& p, int minutes, double speed, bool withSpeed);

}  // namespace zarvo::instruments
