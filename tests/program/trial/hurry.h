// What matters at once and stands on the screen: the red STOP and M.O.B., and what silences an alarm. The first press
// there does what it says, whatever else is open.
#pragma once

#include "tests/driver/driver.h"

namespace zarvo::test {

/// As somebody finds it who looks at the screen.
struct UrgentButton {
    ControlId id;
    QPoint at;      ///< where it shows, in its colour
    QString alarm;  ///< what it silences, if anything
};

std::vector<UrgentButton> UrgentButtons(Driver& d);

/// Fails the test when the button, just pressed, has neither done what it says nor asked about it. `scene` tells what
/// else was open.
void ExpectObeyed(Driver& d, const UrgentButton& pressed, const QString& scene);
/// Says yes to what it has asked. Fails the test when that does nothing.
void ExpectYesCounts(Driver& d, const UrgentButton& pressed, const QString& scene);

}  // namespace zarvo::test
