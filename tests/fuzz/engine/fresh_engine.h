// What the targets of the engine share.
#pragma once

#include "chartmaker/chart.h"
#include "engine/drawing/symbol_library.h"
#include "tests/fuzz/target.h"
#include "tests/support/engine.h"

namespace zarvo::fuzz {

using test::Text;

/// An engine for one try.
struct FreshEngine : test::FreshEngine {
    static constexpr int kSide = 128;

    FreshEngine() {
        static const auto staysLoaded = engine::SymbolLibrary::Load(engine::kInternationalSymbols);
        klSetViewSize(kSide, kSide);
    }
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

inline File FileOf(const QString& name, const chartmaker::Bytes& bytes) { return {name, test::ToByteArray(bytes)}; }

}  // namespace zarvo::fuzz
