#include "program/model/shell/last_position.h"

#include "platform/core/files.h"
#include "program/model/shell/codecs.h"

namespace zarvo::shell {

bool WriteLastPosition(const State& shell) {
    return files::SaveIfChanged(shell.gsDataFolder + kLastPositionFile, EncodeLastPosition(shell.grLastPosition));
}

bool StoreGpsPort(State& shell, int port, const QString& settings) {
    shell.grLastPosition.gpsPort = port;
    if (port != kNoGpsPort) shell.grLastPosition.gpsSettings = settings;
    return WriteLastPosition(shell);
}

bool SwitchDisclaimerOff(State& shell) {
    shell.grLastPosition.disclaimerOff = true;
    return WriteLastPosition(shell);
}

bool ResetDisclaimerFlag(State& shell) {
    shell.grLastPosition.disclaimerOff = false;
    return !files::Exists(shell.gsDataFolder + kLastPositionFile) || WriteLastPosition(shell);
}

}  // namespace zarvo::shell
