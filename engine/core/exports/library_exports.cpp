// The exports for the library itself and for its symbol sets.
#include <cstring>

#include "engine/core/exports/frame.h"
#include "platform/core/library.h"

using namespace zarvo::engine;

namespace {

struct SymbolSet {
    const char* name;
    int magnification;
};

constexpr SymbolSet kInternational{kInternationalSymbols, kUnmagnified};
constexpr SymbolSet kUs{kUsSymbols, kUnmagnified};
constexpr SymbolSet kEnlargedInternational{kEnlargedInternationalSymbols, 2 * kUnmagnified};
constexpr SymbolSet kEnlargedUs{kEnlargedUsSymbols, 2 * kUnmagnified};
constexpr int kNotLoaded = -1;
constexpr int kInterfaceVersion = 50103;
constexpr char kEnding[] = ".dll";

/// The magnification holds also when the library does not load: a course-up chart relies on it.
int SwitchSymbols(CChartView& view, SymbolSet set) {
    view.Settings().magnification = set.magnification;
    const bool optional = set.magnification != kUnmagnified;
    if (optional && !zarvo::Library::IsInstalled(set.name)) return kNotLoaded;
    return view.UseSymbolLibrary(set.name) ? KL_OK : kNotLoaded;
}

/// These exports have the two codes of the frame the other way round.
int SwitchSymbols(SymbolSet set) {
    return WithView([&](CChartView& view) { return SwitchSymbols(view, set); }, KL_NO_VIEW, KL_NO_MAP);
}

int HasSymbols(SymbolSet set) {
    return WithView([&](CChartView& view) { return view.Settings().GetLibraryName() == set.name; }, KL_NOTHING,
                    KL_NO_MAP);
}

bool IsMoreThanEnding(std::string_view name) { return name.size() > std::strlen(kEnding); }

SymbolSet FindSymbolSet(const char* name) {
    for (const SymbolSet set : {kUs, kEnlargedInternational, kEnlargedUs})
        if (::strcasecmp(name, set.name) == 0) return set;
    return kInternational;
}

}  // namespace

int klSetMessageHandler(klMessageHandler handler, void* context) {
    return Guarded([&] {
        Root().handlers.message = handler;
        Root().handlers.messageContext = context;
        return KL_OK;
    });
}

int klSetFatalHandler(klFatalHandler handler, void* context) {
    return Guarded([&] {
        Root().handlers.fatal = handler;
        Root().handlers.fatalContext = context;
        return KL_OK;
    });
}

int kl2122(const klException* exception) { return exception ? -exception->GetCode() : KL_EXCEPTION; }

int kl2130() { return kInterfaceVersion; }

int kl2131() {
    return Guarded([] { return Root().Libraries().empty() ? 0 : Root().Libraries().front().version; });
}

int kl2120(char* name) {
    return Guarded([&]() -> int {
        PutText(name, Root().libraryName);
        return IsMoreThanEnding(Root().libraryName) ? static_cast<int>(Root().libraryName.size()) : KL_REFUSED;
    });
}

int kl2121(const char* name) {
    if (!IsMoreThanEnding(TextIn(name)) || !std::strstr(name, kEnding)) return KL_REFUSED;
    return Guarded([&] {
        Root().libraryName = name;
        return KL_OK;
    });
}

int kl2319() { return SwitchSymbols(kUs); }
int kl2375() { return SwitchSymbols(kEnlargedUs); }
int kl2376() { return SwitchSymbols(kEnlargedInternational); }

int kl2320() {
    const int result = SwitchSymbols(kInternational);
    if (result == KL_OK) return kl2121(kInternational.name);
    return result < KL_EXCEPTION ? KL_EXCEPTION : result;
}

int kl2402(const char* name) {
    if (!IsMoreThanEnding(TextIn(name)) || !::strcasestr(name, kEnding)) return KL_REFUSED;
    return WithView([&](CChartView& view) {
        const int result = SwitchSymbols(view, FindSymbolSet(name));
        if (result != KL_OK) view.Settings().magnification = kUnmagnified;
        return result;
    });
}

int kl2403(char* name) {
    return WithView([&](CChartView& view) { return PutText(name, view.Settings().GetLibraryName()); });
}

int kl2323() { return HasSymbols(kInternational); }
int kl2327() { return HasSymbols(kUs); }
