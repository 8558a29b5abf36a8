// A boat at sea for the tests of route following. She hears only the sentences that the program sends to an autopilot,
// or has somebody at the helm; the program hears only what her GPS says.
#pragma once

#include <QByteArray>

#include "platform/core/types.h"

namespace zarvo::test {

/// Miles from 59 N 10 E.
struct Place {
    double east = 0, north = 0;

    bool operator==(const Place&) const = default;
    Position OnEarth() const;
    double To(Place other) const;
    /// Degrees; 0 is north.
    double CourseTo(Place other) const;
    double Off(Place from, Place to) const;
    Place Towards(double course, double miles) const;
};

struct Fix {
    Place place;
    double course = 0, knots = 0;
};
QByteArray Rmc(const Fix& fix, const QByteArray& time = "123519");

struct Boat {
    Place place;
    double heading = 0, knots = 15, currentKnots = 2.5;  ///< the current sets to the east

    /// The autopilot steers back to the track that it is told of.
    void Hear(const QByteArray& sentences);
    void TurnTowards(double course);
    /// A second later. Gives where the GPS sees her then.
    Fix Sail();
};

}  // namespace zarvo::test
