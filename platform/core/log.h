// The log, on standard error: where a step that may fail says that it did.
#pragma once

#include <QString>

namespace zarvo {

/// Writes one line. A line that was written lately is not repeated, so a failure on every tick is said once.
void Log(const QString& line);

}  // namespace zarvo
