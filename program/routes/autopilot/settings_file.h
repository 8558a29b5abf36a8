// "autopilot.rek": three slots of 128 bytes, each a text with its length in front.
#pragma once

#include <QString>
#include <optional>

namespace zarvo::routes {

struct AutopilotSettings {
    int port = 1;
    QString serial;     // "4800,N,8,1"
    QString sentences;  // "APB, HSC, XTE"
};

std::optional<AutopilotSettings> ReadAutopilotSettings(const QString& path);
[[nodiscard]] bool WriteAutopilotSettings(const QString& path, const AutopilotSettings& settings);

}  // namespace zarvo::routes
