// What the tests and fuzz targets of the engine share: an engine that starts afresh, and a caller's buffer.
#pragma once

#include <QByteArray>
#include <string>
#include <vector>

#include "engine/core/chart_engine.h"
#include "engine/krelo2.h"

namespace zarvo::test {

/// The engine as just loaded, while the object lives. Its errors are noted here, and neither show nor end the process.
struct FreshEngine {
    FreshEngine() {
        engine::DestroyRoot();
        klSetMessageHandler([](const char*, const char* text,
                               void* self) { static_cast<FreshEngine*>(self)->messages.emplace_back(text); },
                            this);
        klSetFatalHandler([](void* self) { ++static_cast<FreshEngine*>(self)->fatalErrors; }, this);
    }
    ~FreshEngine() { engine::DestroyRoot(); }
    FreshEngine(const FreshEngine&) = delete;
    FreshEngine& operator=(const FreshEngine&) = delete;

    std::vector<std::string> messages;
    int fatalErrors = 0;
};

/// A caller's buffer, passed as a text reference. What the engine has not written reads as "#".
class Text {
public:
    explicit Text(const std::string& text = "#") : bytes_(text + '\0') { bytes_.resize(KL_TEXT_SIZE, '#'); }
    Text(const Text&) = delete;

    operator char**() { return &(pointer_ = Start()); }
    char* Start() { return bytes_.data(); }
    std::string operator*() const { return bytes_.substr(0, bytes_.find('\0')); }

private:
    std::string bytes_;
    char* pointer_ = nullptr;
};

inline QByteArray ToByteArray(const std::vector<std::uint8_t>& bytes) {
    return {reinterpret_cast<const char*>(bytes.data()), std::ssize(bytes)};
}

}  // namespace zarvo::test
