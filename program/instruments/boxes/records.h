#pragma once
#include <array>
namespace zarvo::instruments {
constexpr int kDataBoxSets = 8, kDataBoxes = 8, kDataBoxTypes = 25;
struct DataBoxTypeRecord {
    QString title, value, unit;
};
using DataBoxTypes = std::array<DataBoxTypeRecord, kDataBoxTypes>;
using DataBoxRowRecord = std::array<int, kDataBoxes>;
using DataBoxColourRecord = std::array<QString, kDataBoxes>;
using FrameSetRecord = std::array<QString, kDataBoxSets + 1>;
}  // namespace zarvo::instruments
