#include "platform/ui/views/keys.h"

#include <span>
#include <string_view>

#include "platform/ui/views/keyboard_layout.h"

namespace zarvo {
namespace {

constexpr int kFunctionKeys = 24;

// clang-format off
constexpr std::pair<int, int> kKeys[] = {
    {Qt::Key_Backspace, key::kBackspace}, {Qt::Key_Tab, key::kTab}, {Qt::Key_Backtab, key::kTab},
    {Qt::Key_Return, key::kEnter}, {Qt::Key_Enter, key::kEnter}, {Qt::Key_Shift, key::kShift},
    {Qt::Key_Control, key::kControl}, {Qt::Key_Alt, key::kAlt}, {Qt::Key_Pause, key::kPause},
    {Qt::Key_Escape, key::kEscape}, {Qt::Key_Space, key::kSpace}, {Qt::Key_PageUp, key::kPageUp},
    {Qt::Key_PageDown, key::kPageDown}, {Qt::Key_End, key::kEnd}, {Qt::Key_Home, key::kHome},
    {Qt::Key_Left, key::kLeft}, {Qt::Key_Up, key::kUp}, {Qt::Key_Right, key::kRight}, {Qt::Key_Down, key::kDown},
    {Qt::Key_Print, key::kPrintScreen}, {Qt::Key_Insert, key::kInsert}, {Qt::Key_Delete, key::kDelete},
    {Qt::Key_Plus, key::kPlus}, {Qt::Key_Equal, key::kPlus}, {Qt::Key_Comma, key::kComma},
    {Qt::Key_Minus, key::kMinus}, {Qt::Key_Period, key::kPoint}};
constexpr std::pair<int, int> kPadKeys[] = {
    {Qt::Key_Asterisk, key::kPadMultiply}, {Qt::Key_Plus, key::kPadPlus}, {Qt::Key_Minus, key::kPadMinus},
    {Qt::Key_Period, key::kPadPoint}, {Qt::Key_Comma, key::kPadPoint}, {Qt::Key_Slash, key::kPadDivide}};
// clang-format on

bool IsDigit(int code) { return code >= '0' && code <= '9'; }
bool IsLetter(int code) { return code >= 'A' && code <= 'Z'; }

int CodeOf(int qtKey, bool onPad) {
    if (IsDigit(qtKey)) return onPad ? key::kPad0 + qtKey - '0' : qtKey;
    if (IsLetter(qtKey)) return qtKey;
    if (qtKey >= Qt::Key_F1 && qtKey < Qt::Key_F1 + kFunctionKeys) return key::F(qtKey - Qt::Key_F1 + 1);
    for (const auto& [qt, code] : kPadKeys)
        if (onPad && qt == qtKey) return code;
    for (const auto& [qt, code] : kKeys)
        if (qt == qtKey) return code;
    return 0;
}

// What stands on a row of keys, from this scan code on.
struct Row {
    quint32 start;
    std::string_view codes;
};
constexpr Row kDigits{10, "1234567890"}, kLetterRows[] = {{24, "QWERTYUIOP"}, {38, "ASDFGHJKL"}, {52, "ZXCVBNM"}};

int CodeAt(quint32 place, std::span<const Row> rows) {
    for (const Row& row : rows)
        if (place >= row.start && place - row.start < row.codes.size()) return row.codes[place - row.start];
    return 0;
}

// The layout decides which sign a key of the digit row types with Shift, and which letters there are at all. Then the
// key's place must tell.
int CodeOf(const QKeyEvent& event) {
    const bool shift = event.modifiers().testFlag(Qt::ShiftModifier);
    if (const int digit = shift ? CodeAt(event.nativeScanCode(), {&kDigits, 1}) : 0) return digit;
    const int letter = IsLetter(event.key()) ? 0 : CodeAt(event.nativeScanCode(), kLetterRows);
    if (letter != 0 && (IsOfAnotherAlphabet(event.key()) || (shift && HasAnotherAlphabet(event)))) return letter;
    return CodeOf(event.key(), event.modifiers().testFlag(Qt::KeypadModifier));
}

}  // namespace

KeyEvent FromQt(const QKeyEvent& event) {
    const auto held = event.modifiers();
    return {CodeOf(event), held.testFlag(Qt::ShiftModifier), held.testFlag(Qt::ControlModifier),
            held.testFlag(Qt::AltModifier), event.text()};
}

int QtKeyOf(int code) {
    for (const auto& [qt, known] : kKeys)
        if (known == code) return qt;
    return IsDigit(code) || IsLetter(code) ? code : Qt::Key_unknown;
}

}  // namespace zarvo
