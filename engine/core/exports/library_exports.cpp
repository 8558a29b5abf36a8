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
int SwitchSymbols(ChartView& view, SymbolSet set) {
    view.Settings().magnification = set.magnification;
    const bool optional = set.magnification != kUnmagnified;
    if (optional && !zarvo::Library::IsInstalled(set.name)) return kNotLoaded;
    return view.UseSymbolLibrary(set.name) ? KL_OK : kNotLoaded;
}

/// These exports have the two codes of the frame the other way round.
int SwitchSymbols(SymbolSet set) {
    return WithView([&](ChartView& view) { return SwitchSymbols(view, set); }, KL_NO_VIEW, KL_NO_MAP);
}

int HasSymbols(SymbolSet set) {
    return WithView([&](ChartView& view) { return view.Settings().GetLibraryName() == set.name; }, KL_NOTHING,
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

int klGetExceptionResult(const klException* exception) { return exception ? -exception->GetCode() : KL_EXCEPTION; }

int klGetInterfaceVersion() { return kInterfaceVersion; }

int klGetSymbolLibraryVersion() {
    return Guarded([] { return Root().Libraries().empty() ? 0 : Root().Libraries().front().version; });
}

int klGetDefaultSymbolLibrary(char* name) {
    return Guarded([&]() -> int {
        PutText(name, Root().libraryName);
        return IsMoreThanEnding(Root().libraryName) ? static_cast<int>(Root().libraryName.size()) : KL_REFUSED;
    });
}

int klSetDefaultSymbolLibrary(const char* name) {
    if (!IsMoreThanEnding(TextIn(name)) || !std::strstr(name, kEnding)) return KL_REFUSED;
    return Guarded([&] {
        Root().libraryName = name;
        return KL_OK;
    });
}

int klUseUsSymbols() { return SwitchSymbols(kUs); }
int klUseEnlargedUsSymbols() { return SwitchSymbols(kEnlargedUs); }
int klUseEnlargedInternationalSymbols() { return SwitchSymbols(kEnlargedInternational); }

int klUseInternationalSymbols() {
    const int result = SwitchSymbols(kInternational);
    if (result == KL_OK) return klSetDefaultSymbolLibrary(kInternational.name);
    return result < KL_EXCEPTION ? KL_EXCEPTION : result;
}

int klSetSymbolLibrary(const char* name) {
    if (!IsMoreThanEnding(TextIn(name)) || !::strcasestr(name, kEnding)) return KL_REFUSED;
    return WithView([&](ChartView& view) {
        const int result = SwitchSymbols(view, FindSymbolSet(name));
        if (result != KL_OK) view.Settings().magnification = kUnmagnified;
        return result;
    });
}

int klGetSymbolLibrary(char* name) {
    return WithView([&](ChartView& view) { return PutText(name, view.Settings().GetLibraryName()); });
}

int klHasInternationalSymbols() { return HasSymbols(kInternational); }
int klHasUsSymbols() { return HasSymbols(kUs); }
