#include "engine/drawing/features/feature_reader.h"

#include <algorithm>

namespace zarvo::engine {
namespace {

constexpr int kChainedFlag = 0x40;
constexpr int kMercatorBoxFlags = 3;
constexpr std::uint32_t kPartWordSize = 4;

std::int32_t NativeToLevel(std::int64_t fromOrigin, int levelOffset) {
    return ClampPixel(levelOffset >= 0 ? fromOrigin >> levelOffset : fromOrigin << -levelOffset);
}

/// Four bits: 0 to 7, or 9 to 15 for -7 to -1.
constexpr int HalfValue(int half) { return (half ^ 8) - 8; }

constexpr std::size_t kLongestStep = 5;

/// What the first byte of a step says. Each axis moves by four bits of it, or by a byte that follows, which a mask
/// then lets through: which form comes next cannot be guessed, so branches would be slow.
struct alignas(8) StepForm {
    std::int8_t x, y, maskX, maskY;
    std::uint8_t placeOfY, length;
};

constexpr std::array<StepForm, 256> kStepForms = [] {
    using namespace stepcode;
    std::array<StepForm, 256> forms{};
    for (int code = 0; code < 256; ++code) {
        const bool longX = code >> 4 == kByteFollows, longY = (code & 15) == kByteFollows || code == kTwoBytes;
        StepForm& form = forms[code];
        if (longX)
            form.maskX = -1;
        else
            form.x = static_cast<std::int8_t>(HalfValue(code >> 4));
        if (longY)
            form.maskY = -1;
        else
            form.y = static_cast<std::int8_t>(HalfValue(code & 15));
        form.placeOfY = 1 + longX;
        form.length = 1 + longX + longY;
    }
    return forms;
}();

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

// The text follows its attributes. It has no place, so it is neither drawn nor picked.
FeatureReader::Step FeatureReader::StartBareText() {
    feature_.objectClass = cursor_.ReadByte();
    ReadAttributeBlock();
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
    hidden_ = (nextWord_ & partword::kHidden) != 0;
    outline_.Seek(nextWord_ & partword::kPositionBits);
    x_ = ClampPixel(outline_.ReadU16() - originX_);
    y_ = ClampPixel(outline_.ReadU16() - originY_);
    if (--partsLeft_ > 0) nextWord_ = words_.ReadU32();
}

const std::uint8_t* ShapeReader::DecodeSteps(std::span<const std::uint8_t> bytes, std::size_t& count) {
    const std::uint8_t *step = bytes.data(), *const lastStart = step + bytes.size() - kLongestStep;
    const int coarser = std::max(levelOffset_, 0);
    std::int64_t x = x_, y = y_;
    Pixel *next = &run_[count], last = next[-1];
    while (step <= lastStart && next != run_.end()) {
        if (*step == stepcode::kEndOfPart) {
            inPart_ = false;
            ++step;
            break;
        }
        if (*step == stepcode::kAbsolute) [[unlikely]] {
            x = ClampPixel((step[1] | step[2] << 8) - originX_);
            y = ClampPixel((step[3] | step[4] << 8) - originY_);
            step += kLongestStep;
        } else {
            const StepForm& form = kStepForms[*step];
            x += form.x + (static_cast<std::int8_t>(step[1]) & form.maskX);
            y += form.y + (static_cast<std::int8_t>(step[form.placeOfY]) & form.maskY);
            step += form.length;
        }
        const Pixel point{static_cast<std::int32_t>(x >> coarser), static_cast<std::int32_t>(y >> coarser)};
        *next = point;
        next += ((point.x ^ last.x) | (point.y ^ last.y)) != 0;
        last = point;
    }
    x_ = ClampPixel(x);
    y_ = ClampPixel(y);
    count = next - run_.data();
    return step;
}

std::size_t ShapeReader::Decode() {
    const int coarser = std::max(levelOffset_, 0);
    run_[0] = {x_ >> coarser, y_ >> coarser};
    std::size_t count = 1;
    std::array<std::uint8_t, kLongestStep> seam{};
    while (inPart_ && count < kRunLength) {
        // Steps are decoded in place, but for one that may lie across two pages or be cut off by the file's end.
        std::span<const std::uint8_t> bytes = outline_.Ahead();
        const std::size_t available =
            bytes.size() >= kLongestStep
                ? bytes.size()
                : FileCursor(outline_).ReadBlock(seam.data(), std::min<std::size_t>(seam.size(), outline_.Left()));
        if (bytes.size() < kLongestStep) bytes = seam;
        const std::size_t before = count;
        const auto used = static_cast<std::uint32_t>(DecodeSteps(bytes, count) - bytes.data());
        outline_.Skip(used);
        if (!outline_.File().Reaches(outline_.Position()) || used > available) {
            inPart_ = false;
            partsLeft_ = 0;
            count = before;
        }
    }
    if (levelOffset_ < 0)
        for (Pixel& point : std::span(run_.data(), count))
            point = {NativeToLevel(point.x, levelOffset_), NativeToLevel(point.y, levelOffset_)};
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
    const std::size_t count = Decode();
    if (words_.Ended()) partsLeft_ = 0;
    endsRing_ = !inPart_ && (partsLeft_ == 0 || (nextWord_ & partword::kNewRing) != 0);
    return {run_.data(), count};
}

}  // namespace zarvo::engine
