// The demo feed: recorded traffic cut into 1500 equal chunks, one for each navigation cycle.
#pragma once

#include <QString>
#include <vector>

namespace zarvo::ais {

inline constexpr int kDemoChunks = 1500;
inline constexpr qint64 kLongestDemoFile = 610'869;

// The chunks, numbered from 1, of the file's text with the own vessel's sentences before and after it. What the last
// one would hold is not played.
std::vector<QString> CutDemoFeed(const QString& fileText);

}  // namespace zarvo::ais
