// The questions and notices of the marks.
#pragma once

#include "program/common/shorthands.h"

namespace zarvo::marks {

inline void TellNotSaved(Program& p, const QString& name) { common::Tell(p, {"Kunne ikke lagre", "Could not save"}, name); }

inline void TellNotDeleted(Program& p, const QString& name) {
    common::Tell(p, {"Kunne ikke slette", "Could not delete"}, name);
}

}  // namespace zarvo::marks
