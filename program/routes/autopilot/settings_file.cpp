#include "program/routes/autopilot/settings_file.h"

#include "platform/core/files.h"
#include "platform/core/records.h"
#include "platform/core/text.h"

namespace zarvo::routes {
namespace {

enum Slot { kPortSlot, kSerialSlot, kSentencesSlot };

}  // namespace

std::optional<AutopilotSettings> ReadAutopilotSettings(const QString& path) {
    const auto bytes = files::Read(path);
    if (!bytes) return std::nullopt;
    const auto slot = [&](int index) { return RecordReader(bytes->mid(index * kRecordSlot, kRecordSlot)).Text(); };
    const int port = text::RoundToInt(text::LeadingNumber(slot(kPortSlot)));
    if (port < 1) return std::nullopt;  // a damaged file names no port to steer through
    return AutopilotSettings{port, slot(kSerialSlot), slot(kSentencesSlot)};
}

bool WriteAutopilotSettings(const QString& path, const AutopilotSettings& settings) {
    RecordWriter records;
    records.Text(QString::number(settings.port)).PadTo(kSerialSlot * kRecordSlot);
    records.Text(settings.serial, kSlotText).PadTo(kSentencesSlot * kRecordSlot);
    records.Text(settings.sentences, kSlotText);
    return files::Save(path, records.Data());
}

}  // namespace zarvo::routes
