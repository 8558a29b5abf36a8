#include "program/ais/input/settings_file.h"

#include "platform/core/files.h"
#include "platform/core/text.h"
#include "program/ais/text_slots.h"

namespace zarvo::ais {
namespace {

enum Slot { kPort, kCpaLimit, kTcpaLimit, kPredict, kBearingInterval, kOwnMmsi, kSerialSettings };

}  // namespace

bool HoldsAisSettings(const QByteArray& bytes) { return !ReadTextSlot(bytes, kPort).isEmpty(); }

bool WriteAisSettings(const QString& file, const State& ais) {
    QStringList texts;
    for (const int number : {ais.port, ais.movingCpaMetres, text::RoundToInt(ais.movingTcpaMinutes),
                             int(ais.predictVessels), ais.bearingInterval, ais.ownMmsi}) {
        texts << QString::number(number);
    }
    texts << ais.portSettings;
    return files::Save(file, WithTextSlots(texts, files::Read(file).value_or(QByteArray())));
}

bool ReadAisSettings(const QString& file, State& ais) {
    ais.port = 0;
    const std::optional<QByteArray> bytes = files::Read(file);
    if (!bytes) return false;
    const auto number = [&](Slot slot) { return text::RoundToInt(text::LeadingNumber(ReadTextSlot(*bytes, slot))); };
    ais.port = std::max(number(kPort), 0);
    ais.portConfigured = ais.port > 0;
    ais.predictVessels = number(kPredict) != 0;
    ais.bearingInterval = number(kBearingInterval);
    ais.ownMmsi = number(kOwnMmsi);
    // No control edits the serial settings, so an empty text could never be mended.
    if (const QString settings = ReadTextSlot(*bytes, kSerialSettings); !settings.isEmpty())
        ais.portSettings = settings;
    return true;
}

}  // namespace zarvo::ais
