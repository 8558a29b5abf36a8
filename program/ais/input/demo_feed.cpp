#include "program/ais/input/demo_feed.h"

namespace zarvo::ais {
namespace {

constexpr char kTornSentence[] = "G?b6`K@5SkQ0`4241<,0*75\r\n";
constexpr char kOwnVessel[] =
    "!AIVDO,1,1,,A,B0000?P007u;Ii7ENjLm?wl5oP06,0*0F\r\n"
    "!AIVDO,1,1,,B,B0000?P007u;In7ENj8m?wl5oP06,0*7F\r\n"
    "!AIVDO,1,1,,A,H0000?P00000000000000000003,2*02\r\n"
    "!AIVDO,1,1,,A,H0000?TU0000000CBDPPPP3hD::0,0*08\r\n";

}  // namespace

std::vector<QString> CutDemoFeed(const QString& fileText) {
    const QString text = QString(kTornSentence) + kOwnVessel + fileText + kOwnVessel;
    const qsizetype length = text.size() / kDemoChunks;
    std::vector<QString> chunks(kDemoChunks);
    for (int k = 1; length > 0 && k < kDemoChunks; ++k) chunks[k] = text.mid(k * length - 1, length);
    return chunks;
}

}  // namespace zarvo::ais
