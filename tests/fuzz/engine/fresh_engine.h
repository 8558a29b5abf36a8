// What the targets of the engine share.
#pragma once

#include "chartmaker/chart.h"
#include "engine/core/chart_engine.h"
#include "engine/drawing/symbol_library.h"
#include "engine/krelo2.h"
#include "tests/fuzz/target.h"

namespace zarvo::fuzz {

/// An engine for one try, whose errors neither show nor end the process.
struct FreshEngine {
    static constexpr int kSide = 128;

    FreshEngine() {
        static const auto staysLoaded = engine::SymbolLibrary::Load(engine::kInternationalSymbols);
        klSetMessageHandler([](const char*, const char*, void*) {}, nullptr);
        klSetFatalHandler([](void*) {}, nullptr);
        kl2300(kSide, kSide);
    }
    ~FreshEngine() { engine::DestroyRoot(); }
};

/// Whether an export has done its work. Any error will do but one that the engine didn't foresee.
inline bool Done(int result) {
    Require(result != KL_EXCEPTION, "the engine foresees its failures");
    return result >= KL_OK;
}

/// Runs a first/next walk to its end.
template <class Step>
void Walk(Step step) {
    for (int first = 1; Done(step(first));) first = 0;
}

/// A caller's buffer, passed as a text reference.
class Text {
public:
    explicit Text(std::string_view text = {}) { bytes_[text.copy(bytes_, KL_TEXT_SIZE - 1)] = '\0'; }

    operator char**() { return &(pointer_ = bytes_); }
    char* Start() { return bytes_; }

private:
    char bytes_[KL_TEXT_SIZE];
    char* pointer_ = nullptr;
};

inline File FileOf(const QString& name, const chartmaker::Bytes& bytes) {
    return {name, QByteArray(reinterpret_cast<const char*>(bytes.data()), std::ssize(bytes))};
}

}  // namespace zarvo::fuzz
