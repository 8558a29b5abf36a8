// The bytes of the shell's settings files. A decoder gives nothing, or the defaults, for what is
// missing or can't be what the program wrote.
#pragma once

#include <QByteArray>
#include <optional>

#include "program/model/marks/person_to_find.h"
#include "program/model/shell/records.h"

namespace zarvo::shell {

inline constexpr int kLastNameLength = 100;  // of the card, the route and the track
QByteArray EncodeLastPosition(const LastPositionRecord& record);
std::optional<LastPositionRecord> DecodeLastPosition(const QByteArray& bytes);
// The stored serial settings made whole again: their field is too short for five-digit baud
// rates. Nothing when the field holds no settings.
std::optional<QString> StoredGpsSettings(const LastPositionRecord& record);

QByteArray EncodeWindowRect(const WindowRectRecord& record);
std::optional<WindowRectRecord> DecodeWindowRect(const QByteArray& bytes);

// The anchor's place while it is watched.
QByteArray EncodeAnchor(std::optional<Position> watched);
std::optional<Position> DecodeAnchor(const QByteArray& bytes);

QByteArray EncodePersonToFind(const std::optional<marks::PersonToFind>& person);
std::optional<marks::PersonToFind> DecodePersonToFind(const QByteArray& bytes);

QByteArray EncodeLimitSetting(const LimitSettingRecord& record);
std::optional<LimitSettingRecord> DecodeLimitSetting(const QByteArray& bytes, float largestLimit);

QByteArray EncodeLineStyles(const LineStyles& styles);
// One unusable width gives all lines their default colours and widths.
LineStyles DecodeLineStyles(const QByteArray& bytes);

// "OnOff.rek".
struct OnOffFlags {
    bool twelveHourClock = false;
    bool soundEffects = false;
    bool rangeIndicator = true;
    bool layerBar = true;
    bool safetyMargins = false;
    bool steeringCompass = true;
    bool windInMetres = false;
    bool magneticBearings = false;
};
QByteArray EncodeOnOffFlags(const OnOffFlags& flags);
OnOffFlags DecodeOnOffFlags(const QByteArray& bytes, OnOffFlags defaults);

// "String.rek" and "String2.rek" hold one text with its length. When the file ends before the
// text does, or turns to noise, the rest comes from `defaults`.
QByteArray EncodeSettingsText(const QString& text);
std::optional<QString> DecodeSettingsText(const QByteArray& bytes, const QString& defaults);

}  // namespace zarvo::shell
