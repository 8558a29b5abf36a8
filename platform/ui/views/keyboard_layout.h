// What the keyboard's layout has on a key, beside what the key has just typed.
#pragma once

#include <QKeyEvent>

namespace zarvo {

/// A letter, or a sign that goes with one, of another alphabet than the Latin one.
bool IsOfAnotherAlphabet(char32_t character);
/// Whether the key types such a letter without Shift. With Shift, an Arabic key may type a plain sign. False where the
/// desktop doesn't tell.
bool HasAnotherAlphabet(const QKeyEvent& event);

}  // namespace zarvo
