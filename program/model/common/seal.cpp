#include "program/model/common/seal.h"

#include <QCryptographicHash>

namespace zarvo::common {

QString SealOf(const QByteArray& bytes) {
    return QCryptographicHash::hash(bytes, QCryptographicHash::Md5).toHex().left(kSealLength);
}

}  // namespace zarvo::common
