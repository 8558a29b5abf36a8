// Looks each second whether the watch does its duties: the position is never more than 3 seconds old, the picture shows
// the boat there, and an alarm sounds within 3 seconds. A duty is excused only while the user has switched it off, has
// the GPS set-up open or is testing the port that it needs, and in the start and the shutdown; the picture also while
// it shows other times, or is held still for a mark or a question.
// Whoever comes back after a minute finds the boat in the picture, unless the chart was moved away from her or is held
// by what is open.
#pragma once

#include "tests/driver/driver.h"
#include "tests/program/trial/sea.h"

namespace zarvo::test {

class Inspector {
public:
    struct Duty {
        const char* name;
        int seconds = 0;  ///< in which it was due and was seen done
        int overdue = 0;
    };

    Inspector(Driver& d, const Sea& sea) : d_(d), sea_(sea) {}

    /// Call it a second after the sea has spoken. Fails the test when a duty is late.
    void Look();
    /// Somebody presses, types or moves the mouse.
    void NoteInput() { idleSeconds_ = 0; }
    /// For how many seconds each duty was checked.
    std::string Report() const;

    Duty position{"position"}, picture{"picture"}, collision{"collision alarm"}, anchor{"anchor alarm"},
        lookout{"boat in the picture"};

private:
    void Judge(Duty& duty, bool due, bool done);
    bool AnchorHasDragged(bool watched);
    bool ShowsBoat();
    bool ShowsAnotherPlace(bool inPicture);

    Driver& d_;
    const Sea& sea_;
    int seconds_ = 0;
    Position boat_;  // at the last look
    qsizetype soundsHeard_ = 0;
    std::pair<Position, double> anchorCircle_;
    int secondsOutside_ = 0;
    int idleSeconds_ = 0;
    std::pair<Position, double> view_;
    bool movedByHand_ = false;  // since the look before
    bool movedAway_ = false;
};

}  // namespace zarvo::test
