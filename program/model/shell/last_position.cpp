#include "program/model/shell/last_position.h"

#include "platform/core/files.h"
#include "program/model/shell/codecs.h"

namespace zarvo::shell {

bool WriteLastPosition(const State& shell) {
    return files::SaveIfChanged(shell.dataFolder + kLastPositionFile, EncodeLastPosition(shell.lastPosition));
}

bool HasHadGps(const State& shell) {
    return shell.gpsPortStored || shell.lastPosition.gpsPort != kNoGpsPort || shell.lastPosition.fix;
}

bool StoreGpsPort(State& shell, int port, const QString& settings) {
    shell.lastPosition.gpsPort = port;
    if (port != kNoGpsPort) shell.lastPosition.gpsSettings = settings;
    return WriteLastPosition(shell);
}

bool ResetDisclaimerFlag(State& shell) {
    shell.lastPosition.disclaimerOff = false;
    return !files::Exists(shell.dataFolder + kLastPositionFile) || WriteLastPosition(shell);
}

}  // namespace zarvo::shell
