// A record of all that a user or a device could notice, to show that a change of the code has changed no behaviour.
#pragma once

#include <QFile>

#include "tests/driver/driver.h"

namespace zarvo::test {

/// Writes to the file named in ZARVO_FINGERPRINTS, and does nothing without it.
class Fingerprints {
public:
    Fingerprints();

    /// One line: hashes of the shown controls with places and captions, the pixels, the sounds and the sentences sent.
    void NoteScreen(Driver& d, int action);
    /// One line for each file that the program may have written.
    void NoteFiles(const Driver& d);

private:
    QFile file_;
};

}  // namespace zarvo::test
