#include "program/routes/autopilot/settings_file.h"

#include "platform/core/files.h"
#include "platform/core/records.h"
#include "platform/core/text.h"

namespace zarvo::routes {
namespace {

constexpr int kLongestText = kRecordSlot - 2;

}  // namespace

std::optional<AutopilotSettings> ReadAutopilotSettings(const QString& path) {
    const auto bytes = files::Read(path);
    if (!bytes) return std::nullopt;
    const auto slot = [&](int index) { return RecordReader(bytes->mid(index * kRecordSlot, kRecordSlot)).Text(); };
    const int port = text::RoundToInt(text::LeadingNumber(slot(0)));
    if (port < 1) return std::nullopt;  // a damaged file names no port to steer through
    return AutopilotSettings{port, slot(1), slot(2)};
}

bool WriteAutopilotSettings(const QString& path, const AutopilotSettings& settings) {
    RecordWriter records;
    records.Text(QString::number(settings.port)).PadTo(kRecordSlot);
    records.Text(settings.serial.left(kLongestText)).PadTo(2 * kRecordSlot);
    records.Text(settings.sentences.left(kLongestText));
    return files::Save(path, records.Data());
}

}  // namespace zarvo::routes
