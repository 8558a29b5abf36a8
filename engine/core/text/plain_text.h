// Small operations on the engine's single-byte texts. None depends on the locale.
#pragma once

#include <string>
#include <string_view>

namespace zarvo::engine {

/// A text of nothing but blanks stays as it is. Tabs are not blanks.
std::string_view WithoutOuterBlanks(std::string_view text);
/// The number that a text begins with, after blanks and a sign; 0 when there is none.
int LeadingInteger(std::string_view text);
/// An optional "-", an optional "+", then digits; 0 when anything else follows.
int ParseInteger(std::string_view text);
/// With a decimal point, halves rounded away from zero, and blanks in front up to `width`.
std::string FormatFixed(double value, int width, int decimals);

}  // namespace zarvo::engine
