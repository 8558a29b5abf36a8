// The engine's one exception and its message boxes. Codes 8000 to 8999 are warnings and 9000 to 9999 errors; the
// errors up to 9900 are fatal: the operations that catch them show them to the user.
#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>

namespace zarvo::engine {

class __attribute__((visibility("default"))) PelagrimException : public std::runtime_error {
public:
    enum Kind : int { General = 1, File = 2, ExternalModule = 3, DataIntegrity = 4 };

    PelagrimException(int code, const std::string& message, std::string hint = {}, int kind = General);
    /// The hint is the number in decimal and in hexadecimal.
    PelagrimException(int code, const std::string& message, std::uint32_t number, int kind = General);

    int GetCode() const { return code_; }
    bool IsFatal() const { return code_ >= kFirstError && code_ <= kLastFatalError; }
    bool IsWarning() const { return code_ < kFirstError; }
    void SetHint(std::string hint) { hint_ = std::move(hint); }
    /// Kind, code, message and hint, as a message box shows them.
    std::string FormatMessage() const;

private:
    static constexpr int kFirstError = 9000, kLastFatalError = 9900;

    int code_;
    int kind_;
    std::string hint_;
};

/// Goes to the handler set by `klSetMessageHandler`, else to standard error.
void ShowMessageBox(const std::string& caption, const std::string& text);
void ShowFatalError(const PelagrimException& error, const std::string& caption = "Fatal Error");
/// Shows the error and ends the program through the handler set by `klSetFatalHandler`, or the process at once when
/// there is none. When the handler returns, the error is thrown on, so that the export gives minus its code.
[[noreturn]] void EndAfterFatalError(const PelagrimException& error, const std::string& caption = "Fatal Error");

}  // namespace zarvo::engine
