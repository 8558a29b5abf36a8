// The box in which the user types a name.
#pragma once

#include <QString>
#include <functional>
#include <optional>

namespace zarvo {
class Program;
}

namespace zarvo::common {

// A name that can't be a file's is refused in any case.
struct NameRequest {
    QString prompt;
    QString proposal;
    int bytes = 0;  // of the field that takes the name; 0 for a file's name
    // Why this name can't be taken. The box stays open for another one.
    std::function<std::optional<QString>(const QString& name)> refusal = {};
    // After a no, the box is open as it was.
    std::function<bool(const QString& name)> confirm = {};
    // Once the box is closed. Neither comes after Esc.
    std::function<void(const QString& name)> onOk = {};
    std::function<void()> onCancel = {};
};
// Opens the name box and returns. There is one, which always serves the last request.
void AskForName(Program& p, NameRequest request);
// Waits until no name box is open.
void AwaitName(Program& p);
// What OK does in the box, if it is open.
void ConfirmName(Program& p);
void ConnectNameBox(Program& p);

}  // namespace zarvo::common
