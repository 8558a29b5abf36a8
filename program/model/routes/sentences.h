// The NMEA 0183 sentences that steer the autopilot: a snapshot of boat and route in, one block of
// text out. Nothing here is remembered, so every block tells of the present position and leg.
#pragma once

#include <QByteArray>
#include <QString>
#include <array>

#include "program/model/routes/records.h"

namespace zarvo::routes {

// In the order in which they are sent.
enum Sentence { kApb, kBod, kBwc, kRmb, kXte, kHsc, kSentenceCount };
inline constexpr std::array<const char*, kSentenceCount> kSentenceNames{"APB", "BOD", "BWC", "RMB", "XTE", "HSC"};
using SentenceChoice = std::array<bool, kSentenceCount>;
// Those that the text names, such as "APB, HSC, XTE".
SentenceChoice SentencesIn(const QString& names);

struct Arrival {
    bool circleEntered = false;
    bool perpendicularPassed = false;
};

struct SteeringSnapshot {
    Position boat;
    int cog = 0;        // degrees, true
    float sog = 0;      // knots
    int variation = 0;  // degrees, east positive
    QString fixTime;    // UTC, as the GPS sent it
    Arrival arrival;
    QString forwarded;  // a sentence from the GPS to pass on, without its line end
};

// The chosen sentences, each with checksum and CR LF, then the forwarded one, then CR LF. The route
// must have a point.
QByteArray SentenceBlock(const ActiveRoute& route, const SteeringSnapshot& now, const SentenceChoice& choice);

}  // namespace zarvo::routes
