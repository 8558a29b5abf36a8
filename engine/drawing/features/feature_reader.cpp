#include "engine/drawing/features/feature_reader.h"

#include <algorithm>

namespace zarvo::engine {
namespace {

constexpr int kChainedFlag = 0x40;
constexpr int kMercatorBoxFlags = 3;
constexpr std::uint32_t kPartWordSize = 4;
constexpr std::uint32_t kPartPositionBits = 0x3FFFFFFF;
constexpr std::uint32_t kHiddenPartBit = 0x40000000;
constexpr std::uint32_t kNewRingBit = 0x80000000;

std::int32_t NativeToLevel(std::int64_t fromOrigin, int levelOffset) {
    return ClampPixel(levelOffset >= 0 ? fromOrigin >> levelOffset : fromOrigin << -levelOffset);
}

/// Four bits: 0 to 7, or 9 to 15 for -7 to -1.
constexpr int HalfValue(int half) { return (half ^ 8) - 8; }

constexpr std::size_t kLongestStep = 5;

/// Moves a point by the step that `bytes` points at. False at the end of the part.
inline bool TakeStep(const std::uint8_t*& bytes, std::int64_t& x, std::int64_t& y) {
    constexpr int kLongStep = 8, kAbsolute = 0x88, kTwoBytes = 0x89;
    const int code = *bytes++;
    if (code == kAbsolute) {
        x = bytes[0] | bytes[1] << 8;
        y = bytes[2] | bytes[3] << 8;
        bytes += 4;
        return true;
    }
    // Without branches: which form comes next cannot be guessed.
    const int longX = code >> 4 == kLongStep, longY = ((code & 15) == kLongStep) | (code == kTwoBytes);
    x += (static_cast<std::int8_t>(bytes[0]) & -longX) | (HalfValue(code >> 4) & (longX - 1));
    y += (static_cast<std::int8_t>(bytes[longX]) & -longY) | (HalfValue(code & 15) & (longY - 1));
    bytes += longX + longY;
    return code != 0;
}

bool HasOwnZoom(int shapeTag) { return shapeTag == tag::Shapes || shapeTag == tag::ShapesWithExtras; }
bool HasExtras(int shapeTag) { return shapeTag == tag::ShapesWithExtras || shapeTag == tag::ShapesOfOneZoomWithExtras; }

}  // namespace

FeatureReader::FeatureReader(const MapRecord& record, const LayerRecord& layer, int mode)
    : record_(record),
      testView_((mode & ReadInView) != 0),
      testZoom_((mode & ReadInZoom) != 0),
      cursor_(*record.file->data, layer.masks) {
    for (std::size_t i = 0; i < masks_.size() && cursor_.Position() < layer.masksEnd; ++i) {
        const int objectClass = cursor_.ReadByte();
        const std::uint64_t first = cursor_.ReadU32();
        masks_[objectClass] = first << 32 | cursor_.ReadU32();
    }
    cursor_.Seek(layer.firstFeature);
    feature_.file = record.file.get();
    feature_.layerCode = layer.code;
    feature_.depthUnit = layer.depthUnit;
}

const FeatureRecord* FeatureReader::NextLayerFeature() {
    while (!ended_) {
        const Step step = inGroup_ ? ReadItem() : StartRecord();
        // An item that runs past its record is damaged; what follows the record may still be sound.
        const bool whole = cursor_.Position() <= cursor_.End();
        ended_ = step == Step::LayerEnded || cursor_.Ended();
        inGroup_ = inGroup_ && cursor_.IsInRecord();
        if (!inGroup_ && cursor_.Tag() != tag::SkipBox) cursor_.SkipRecord();
        if (step == Step::Found && whole && !ended_) {
            feature_.attributeMask = masks_[feature_.objectClass];
            return &feature_;
        }
    }
    return nullptr;
}

FeatureReader::Step FeatureReader::StartRecord() {
    int found = cursor_.ReadRecordHeader();
    while (!cursor_.IsMarked() && !cursor_.Ended()) found = cursor_.NextRecord();
    if (found == tag::End || !cursor_.RecordFitsFile()) return Step::LayerEnded;
    feature_.tag = found;
    feature_.chained = (cursor_.Flags() & kChainedFlag) != 0;
    switch (found) {
        case tag::SkipBox: return PassSkipBox();
        case tag::Shape:
        case tag::ShapeWithExtras:
        case tag::Shapes:
        case tag::ShapesWithExtras:
        case tag::ShapesOfOneZoom:
        case tag::ShapesOfOneZoomWithExtras: return StartShapes();
        case tag::Point:
        case tag::Sounding: return StartPoint();
        case tag::Points:
        case tag::PointsOfOneClass:
        case tag::Soundings: return StartPoints();
        case tag::BareText: return StartBareText();
        default: return Step::Skipped;
    }
}

FeatureReader::Step FeatureReader::PassSkipBox() {
    const bool inView = (cursor_.Flags() & kMercatorBoxFlags) == 0 ? ReadNativeBox()
                                                                   : !testView_ || record_.MeetsView(cursor_.ReadBox());
    const std::uint32_t next = inView ? cursor_.End() : cursor_.ReadU32();
    if (next < cursor_.End()) return Step::LayerEnded;
    cursor_.Seek(next);
    return Step::Skipped;
}

FeatureReader::Step FeatureReader::StartShapes() {
    if (!ReadNativeBox()) return Step::Skipped;
    feature_.objectClass = cursor_.ReadByte();
    if (!HasOwnZoom(feature_.tag) && !ReadZoom()) return Step::Skipped;
    inGroup_ = feature_.tag != tag::Shape && feature_.tag != tag::ShapeWithExtras;
    return ReadShapeItem();
}

FeatureReader::Step FeatureReader::StartPoint() {
    feature_.objectClass = cursor_.ReadByte();
    if (!ReadZoom()) return Step::Skipped;
    ReadAttributeBlock();
    if (feature_.tag == tag::Sounding) ReadDepth();
    const std::int32_t x = cursor_.ReadI32();
    return Locate(x, cursor_.ReadI32()) == Inside ? Step::Found : Step::Skipped;
}

FeatureReader::Step FeatureReader::StartPoints() {
    groupOrigin_ = {cursor_.ReadI32(), cursor_.ReadI32()};
    const std::int64_t east = std::int64_t{groupOrigin_.x} + cursor_.ReadU16();
    const std::int64_t north = std::int64_t{groupOrigin_.y} + cursor_.ReadU16();
    if (feature_.tag != tag::Points) feature_.objectClass = cursor_.ReadByte();
    if (!ReadZoom()) return Step::Skipped;
    if (feature_.tag == tag::Soundings) ReadAttributeBlock();
    inGroup_ = !testView_ || record_.window.Meets(
                                 {record_.ToMapUnits(groupOrigin_.x, groupOrigin_.y), record_.ToMapUnits(east, north)});
    return Step::Skipped;
}

FeatureReader::Step FeatureReader::StartBareText() {
    feature_.objectClass = cursor_.ReadByte();
    ReadAttributeBlock();
    feature_.textLength = cursor_.End() - std::min(cursor_.Position(), cursor_.End());
    return Step::Found;
}

FeatureReader::Step FeatureReader::ReadItem() { return feature_.tag >= tag::Point ? ReadPointItem() : ReadShapeItem(); }

FeatureReader::Step FeatureReader::ReadShapeItem() {
    const auto skipWords = [this] {
        const std::uint32_t count = cursor_.ReadCount();
        cursor_.Skip(count > ~0u / kPartWordSize ? ~0u : count * kPartWordSize);
        return count;
    };
    const bool inZoom = !HasOwnZoom(feature_.tag) || ReadZoom();
    ReadAttributeBlock();
    feature_.parts = cursor_.Position() + cursor_.CountWidth();
    feature_.partCount = skipWords();
    if (HasExtras(feature_.tag)) skipWords();
    return inZoom ? Step::Found : Step::Skipped;
}

FeatureReader::Step FeatureReader::ReadPointItem() {
    if (feature_.tag == tag::Points) feature_.objectClass = cursor_.ReadByte();
    if (feature_.tag == tag::Soundings)
        ReadDepth();
    else
        ReadAttributeBlock();
    const std::int64_t x = std::int64_t{groupOrigin_.x} + cursor_.ReadU16();
    const int place = Locate(x, std::int64_t{groupOrigin_.y} + cursor_.ReadU16());
    if ((place & RightOf) != 0) inGroup_ = false;  // Items are stored from west to east.
    return place == Inside ? Step::Found : Step::Skipped;
}

bool FeatureReader::ReadNativeBox() {
    const auto units = [this] { return std::int64_t{cursor_.ReadU16()} << kNativeShift; };
    const UnitBox box{{units(), units()}, {units(), units()}};
    if (testView_) {
        // Outlines are placed from an origin cut down to whole native units, so they can show that much early.
        UnitBox window = record_.window;
        window.low = {window.low.x - (1 << kNativeShift), window.low.y - (1 << kNativeShift)};
        if (!window.Meets(box)) return false;
    }
    const auto level = [this](std::int64_t value, std::int64_t origin) {
        return NativeToLevel((value >> kNativeShift) - (origin >> kNativeShift), record_.levelOffset);
    };
    feature_.box = {level(box.low.x, record_.origin.x), level(box.low.y, record_.origin.y),
                    level(box.high.x, record_.origin.x), level(box.high.y, record_.origin.y)};
    return true;
}

bool FeatureReader::ReadZoom() {
    const int zoom = cursor_.ReadByte();
    feature_.minZoom = zoom >> 4;
    feature_.maxZoom = zoom & 15;
    return !testZoom_ || (feature_.minZoom <= record_.zoomIndex && record_.zoomIndex <= feature_.maxZoom);
}

void FeatureReader::ReadAttributeBlock() {
    feature_.attributesLength = cursor_.ReadCount();
    feature_.attributes = cursor_.Position();
    cursor_.Skip(feature_.attributesLength);
}

void FeatureReader::ReadDepth() {
    constexpr float kFactors[] = {0, 1, 10, 100};
    const int stored = cursor_.ReadU16();
    const auto number = static_cast<float>(((stored & 0x3FFF) ^ 0x2000) - 0x2000);
    feature_.depth = stored >> 14 == 0 ? number / 10 : number * kFactors[stored >> 14];
}

int FeatureReader::Locate(std::int64_t x, std::int64_t y) {
    const MapUnits units = record_.ToMapUnits(x, y);
    if (testView_ && !record_.window.Contains(units)) return units.x > record_.window.high.x ? RightOf : LeftOf;
    feature_.position = {static_cast<std::int32_t>(x > kMercatorXLimit ? x - kWorldWidth : x),
                         static_cast<std::int32_t>(y)};
    feature_.pixel = record_.MapUnitsToLevel(units);
    return Inside;
}

ShapeReader::ShapeReader(const MapRecord& record, const FeatureRecord& feature)
    : words_(*feature.file->data, feature.parts),
      outline_(*feature.file->data),
      partsLeft_(feature.tag < tag::Point ? feature.partCount : 0),
      originX_(record.origin.x >> kNativeShift),
      originY_(record.origin.y >> kNativeShift),
      levelOffset_(record.levelOffset) {
    if (partsLeft_ > 0) nextWord_ = words_.ReadU32();
}

void ShapeReader::StartPart() {
    hidden_ = (nextWord_ & kHiddenPartBit) != 0;
    outline_.Seek(nextWord_ & kPartPositionBits);
    x_ = outline_.ReadU16();
    y_ = outline_.ReadU16();
    if (--partsLeft_ > 0) nextWord_ = words_.ReadU32();
}

std::size_t ShapeReader::Decode() {
    std::size_t count = 1;
    std::array<std::uint8_t, kLongestStep> seam{};
    std::int64_t x = x_, y = y_;
    const int coarser = std::max(levelOffset_, 0), finer = std::max(-levelOffset_, 0);
    Pixel last = run_[0];
    while (inPart_ && count < kRunLength) {
        // Steps are decoded in place, but for one that may lie across two pages or be cut off by the file's end.
        std::span<const std::uint8_t> bytes = outline_.Ahead();
        const std::size_t available =
            bytes.size() >= kLongestStep ? bytes.size() : FileCursor(outline_).ReadBlock(seam.data(), seam.size());
        if (bytes.size() < kLongestStep) bytes = seam;
        const std::size_t before = count;
        const std::uint8_t* next = bytes.data();
        const std::uint8_t* const lastStart = next + bytes.size() - kLongestStep;
        while (next <= lastStart && count < kRunLength && (inPart_ = TakeStep(next, x, y))) {
            const Pixel point{ClampPixel((x - originX_) >> coarser << finer),
                              ClampPixel((y - originY_) >> coarser << finer)};
            run_[count] = point;
            count += point != last;
            last = point;
        }
        const auto used = static_cast<std::uint32_t>(next - bytes.data());
        outline_.Skip(used);
        if (used > available) {
            inPart_ = false;
            partsLeft_ = 0;
            count = before;
        }
    }
    x_ = x;
    y_ = y;
    return count;
}

std::span<Pixel> ShapeReader::NextShapePoint() {
    if (!inPart_) {
        if (partsLeft_ == 0) return {};
        StartPart();
        if (outline_.Ended()) {
            partsLeft_ = 0;
            return {};
        }
    }
    inPart_ = true;
    run_[0] = {NativeToLevel(x_ - originX_, levelOffset_), NativeToLevel(y_ - originY_, levelOffset_)};
    const std::size_t count = Decode();
    if (words_.Ended()) partsLeft_ = 0;
    endsRing_ = !inPart_ && (partsLeft_ == 0 || (nextWord_ & kNewRingBit) != 0);
    return {run_.data(), count};
}

}  // namespace zarvo::engine
