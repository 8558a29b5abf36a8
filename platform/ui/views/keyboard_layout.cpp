#include "platform/ui/views/keyboard_layout.h"

#include <QGuiApplication>
#include <memory>

#include <X11/XKBlib.h>  // last, for its macros

namespace zarvo {
namespace {

// The server's names of characters. The older ones begin with the number of a character set.
bool NamesAnotherAlphabet(KeySym name) {
    constexpr KeySym kCodePoint = 0x0100'0000;
    constexpr int kArabic = 5, kCyrillic = 6, kGreek = 7, kHebrew = 12, kThai = 13;
    if (name >= kCodePoint) return IsOfAnotherAlphabet(char32_t(name - kCodePoint));
    const KeySym set = name >> 8;
    return set == kArabic || set == kCyrillic || set == kGreek || set == kHebrew || set == kThai;
}

}  // namespace

bool IsOfAnotherAlphabet(char32_t character) {
    return character <= QChar::LastValidCodePoint && (QChar::isLetter(character) || QChar::isMark(character)) &&
           QChar::script(character) != QChar::Script_Latin;
}

bool HasAnotherAlphabet(const QKeyEvent& event) {
    const auto* x11 = qGuiApp->nativeInterface<QNativeInterface::QX11Application>();
    Display* server = x11 ? x11->display() : nullptr;
    if (!server) return false;
    const std::unique_ptr<XkbDescRec, void (*)(XkbDescPtr)> keys(
        XkbGetMap(server, XkbKeyTypesMask | XkbKeySymsMask, XkbUseCoreKbd),
        [](XkbDescPtr map) { XkbFreeKeyboard(map, 0, True); });
    const int place = int(event.nativeScanCode());
    if (!keys || !XkbKeycodeInRange(keys, place) || XkbKeyNumGroups(keys, place) == 0) return false;
    const int layout = std::min<int>(XkbGroupForCoreState(event.nativeModifiers()), XkbKeyNumGroups(keys, place) - 1);
    return NamesAnotherAlphabet(XkbKeySymEntry(keys, place, 0, layout));
}

}  // namespace zarvo
