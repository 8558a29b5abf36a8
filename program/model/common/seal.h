// A short text by which it is known whether a file still holds the same.
#pragma once

#include <QByteArray>
#include <QString>

namespace zarvo::common {

inline constexpr int kSealLength = 12;
QString SealOf(const QByteArray& bytes);

}  // namespace zarvo::common
