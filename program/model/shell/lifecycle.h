// How far the start and the shutdown have come.
#pragma once

#include <QStringList>

namespace zarvo::shell {

struct Lifecycle {
    // Before this the program holds defaults, which must not be written over the user's files.
    bool settingsRead = false;
    bool askingToClose = false;
    bool closing = false;
    bool unattended = false;
    bool anchorUnwatched = false;  // since a restart: it was watched before
    QStringList unread;            // by the start, to be told of once the watch runs
};

}  // namespace zarvo::shell
