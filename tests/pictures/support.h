// Plain pictures, and a matcher for their colours.
#pragma once

#include <gmock/gmock.h>

#include "chartmaker/pictures/pictures.h"
#include "tests/support/support.h"

namespace zarvo::engine {

inline QImage Flat(QSize size, QRgb colour) {
    QImage picture(size, QImage::Format_RGB32);
    picture.fill(colour | 0xFF000000);
    return picture;
}

/// Within what JPEG loses.
MATCHER_P(IsColour, wanted, "") {
    const QRgb got = arg, colour = wanted;
    *result_listener << std::hex << got;
    return std::abs(qRed(got) - qRed(colour)) <= 4 && std::abs(qGreen(got) - qGreen(colour)) <= 4 &&
           std::abs(qBlue(got) - qBlue(colour)) <= 4;
}

}  // namespace zarvo::engine
