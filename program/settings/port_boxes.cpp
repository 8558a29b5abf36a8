// The choice boxes of the serial ports.
#include "program/navigation/navigation.h"
#include "program/settings/internal.h"

namespace zarvo::settings {
namespace {

struct Box {
    ControlId id;
    const char* standard;
    bool warns;  // turns red when another value is chosen
};

constexpr Box kBoxes[] = {
    {ctl::GpsBaud, "4800", false},          {ctl::GpsParity, "NONE", true},      {ctl::GpsDataBits, "8", true},
    {ctl::GpsStopBits, "1", true},          {ctl::GpsPortNumber, "1", false},    {ctl::AutopilotBaud, "4800", true},
    {ctl::AutopilotParity, "NONE", true},   {ctl::AutopilotDataBits, "8", true}, {ctl::AutopilotStopBits, "1", true},
    {ctl::AutopilotPortNumber, "1", false}, {ctl::AisPortNumber, "0", false},
};

}  // namespace

void ConnectPortBoxes(Program& p) {
    for (const Box& box : kBoxes) {
        Control& control = p.ui[box.id];
        control.Quietly()->SetText(box.standard);
        control.OnClick([&control, &box] {
            if (box.warns && control.Text() != box.standard)
                control.SetFore(colours::kDarkRed);
            else
                control.ResetFore();
        });
    }
    p.ui[ctl::GpsPortNumber].OnClick([&p] { navigation::SetFinderPort(p, p.ui[ctl::GpsPortNumber].Text().toInt()); });
}

}  // namespace zarvo::settings
