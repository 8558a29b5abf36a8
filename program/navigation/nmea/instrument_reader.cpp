#include "program/navigation/nmea/instrument_reader.h"

#include "program/common/logic/units.h"

namespace zarvo::navigation {
namespace {

constexpr double kConvertedDepthOffset = 0.01;
constexpr double kKnotsPerMetreASecond = 1.9438444924406;

double ToKnots(double speed, QChar unit) {
    if (unit == u'K') return speed / common::kKilometresPerNm;
    return unit == u'M' ? speed * kKnotsPerMetreASecond : speed;
}

std::optional<double> SoundNumber(const Sentence& sentence, int field) {
    return sentence.Sound() ? sentence.Number(field) : std::nullopt;
}

}  // namespace

bool InstrumentReader::Read(QStringView text, State& nav, bool depthInMetres) {
    if (!nav.gbMwvRelativeSeen) ReadVwr(text, nav);
    const bool sideChanged = (nav.gbMwvRelativeSeen || nav.gbCheckingGps) && ReadMwv(text, nav);
    ReadCompass(text, nav);
    ReadVhw(text, nav);
    ReadDepth(text, nav, depthInMetres);
    nav.gnBoatHeading = heading_;
    nav.gnBoatStw = waterSpeed_;
    nav.gnDepth = depth_;
    return sideChanged;
}

void InstrumentReader::KeepWaterSpeedAboveZero() {
    if (waterSpeed_ == 0) waterSpeed_ = float(kSpeedOffset);
}

void InstrumentReader::ReadVwr(QStringView text, State& nav) {
    const Sentence vwr = FindLast(text, kVwr, nav);
    const QChar side = vwr.Letter(vwr::kSide);
    const bool hasSide = vwr.complete && QStringView(u"LRlr").contains(side);
    if (hasSide) nav.gsWindSide = side;

    const std::optional<int> angle = vwr.Angle(vwr::kAngle);
    const std::optional<double> speed = SoundNumber(vwr, vwr::kKnots);
    if (!angle || !speed) return;
    if (hasSide) vwrSide_ = side;
    if (!vwrSide_.isEmpty()) nav.gsWindSide = vwrSide_;
    nav.gbWindReceived = true;
    nav.gnWindAngle = *angle;
    nav.gnWindSpeed = float(*speed + kSpeedOffset);
}

bool InstrumentReader::ReadMwv(QStringView text, State& nav) {
    const auto isTrueWind = [](const Sentence& mwv) { return mwv.complete && mwv.Letter(mwv::kReference) == u'T'; };
    Sentence mwv = FindLast(text, kMwv, nav);
    if (isTrueWind(mwv)) mwv = FindLast(text.first(mwv.offset), kMwv, nav);  // instruments send the two in turn
    if (isTrueWind(mwv) || (mwv.checked && mwv.Letter(mwv::kStatus) != u'A')) return false;

    const std::optional<int> angle = mwv.Angle(mwv::kAngle);
    const std::optional<double> speed = SoundNumber(mwv, mwv::kSpeed);
    if (!angle || !speed) return false;
    const bool fromPort = *angle > common::kHalfCircle;
    nav.gnWindAngle = fromPort ? common::kFullCircle - *angle : *angle;
    nav.gsWindSide = fromPort ? "L" : "R";
    nav.gnWindSpeed = float(ToKnots(*speed + kSpeedOffset, mwv.Letter(mwv::kUnit)));
    nav.gbWindReceived = mwv.Letter(mwv::kReference) == u'R';
    nav.gbMwvRelativeSeen = nav.gbMwvRelativeSeen || nav.gbWindReceived;
    return std::exchange(mwvSide_, nav.gsWindSide) != nav.gsWindSide;
}

bool InstrumentReader::TakeHeading(const Sentence& sentence, int field, State& nav) {
    const std::optional<int> heading = sentence.Sound() ? sentence.Angle(field) : std::nullopt;
    if (!heading) return false;
    heading_ = *heading;
    nav.gbHeadingReceived = true;
    return true;
}

void InstrumentReader::ReadCompass(QStringView text, State& nav) {
    if (!nav.gbHdgSeen && !nav.gbHdtSeen) {
        const Sentence hdm = FindLast(text, kHdm, nav);
        if (hdm.complete && !hdm.Field(1).isEmpty()) nav.gbHdmSeen = true;
        TakeHeading(hdm, 1, nav);
    }
    if (!nav.gbHdgSeen || nav.gbHdtSeen) {
        if (TakeHeading(FindLast(text, kHdt, nav), 1, nav)) nav.gbHdtSeen = true;
    }
    if (nav.gbHdgSeen || nav.gbCheckingGps) {
        if (TakeHeading(FindLast(text, kHdg, nav), 1, nav)) nav.gbHdgSeen = true;
    }
}

void InstrumentReader::ReadVhw(QStringView text, State& nav) {
    const Sentence vhw = FindLast(text, kVhw, nav);
    if (const std::optional<double> speed = SoundNumber(vhw, vhw::kKnots)) {
        waterSpeed_ = float(*speed + kSpeedOffset);
        nav.gbWaterSpeedReceived = true;
    }
    if (!nav.gbHdgSeen && !nav.gbHdtSeen && !nav.gbHdmSeen) TakeHeading(vhw, vhw::kMagneticHeading, nav);
}

void InstrumentReader::ReadDepth(QStringView text, State& nav, bool inMetres) {
    if (!nav.gbDptSeen) {
        if (const std::optional<double> feet = SoundNumber(FindLast(text, kDbt, nav), 1)) {
            depth_ = float(inMetres ? *feet / common::kFeetPerMetre + kConvertedDepthOffset : *feet);
            nav.gbDepthReceived = true;
        }
    }
    if (nav.gbDptSeen || nav.gbCheckingGps) {
        if (const std::optional<double> metres = SoundNumber(FindLast(text, kDpt, nav), 1)) {
            depth_ = float(inMetres ? *metres : *metres * common::kFeetPerMetre + kConvertedDepthOffset);
            nav.gbDepthReceived = nav.gbDptSeen = true;
        }
    }
}

}  // namespace zarvo::navigation
