#include "magvar/model.h"

#include <charconv>
#include <cmath>
#include <string>
#include <string_view>

namespace zarvo::magvar {
namespace {

constexpr std::size_t kLongestLine = 79;
constexpr std::string_view kEndLine = "9999";

// A longer line counts as several, so no file can make the reader hold more than one line.
bool ReadLine(std::istream& file, std::string& line) {
    line.clear();
    char c = 0;
    while (line.size() < kLongestLine && file.get(c)) {
        line += c;
        if (c == '\n') break;
    }
    return !line.empty();
}

// Takes the next number off `text`. `value` stays as it was when there is none.
template <typename Number>
bool TakeNumber(std::string_view& text, Number& value) {
    const std::size_t start = text.find_first_not_of(" \t\r\n+");
    if (start == std::string_view::npos) return false;
    Number read{};
    const auto [end, error] = std::from_chars(text.data() + start, text.data() + text.size(), read);
    if (error != std::errc{} || !std::isfinite(static_cast<double>(read))) return false;
    text.remove_prefix(static_cast<std::size_t>(end - text.data()));
    value = read;
    return true;
}

// Returns whether any coefficient was stored. From a field that is no number on, a line keeps the
// values of the line before it.
bool ReadCoefficients(std::istream& file, MagneticModel& model) {
    bool stored = false;
    int n = -1;
    int m = -1;
    GaussCoefficient c;
    for (std::string line; ReadLine(file, line) && !line.starts_with(kEndLine);) {
        std::string_view rest = line;
        const bool whole = TakeNumber(rest, n) && TakeNumber(rest, m) && TakeNumber(rest, c.g) &&
                           TakeNumber(rest, c.h) && TakeNumber(rest, c.gChange) && TakeNumber(rest, c.hChange);
        if (n < 1 || n > kMaxDegree || m < 0 || m > n) continue;
        model.coefficients[n][m] = m == 0 ? GaussCoefficient{c.g, 0, c.gChange, 0} : c;
        stored = stored || whole || c.g != 0;
    }
    return stored;
}

// The file is Schmidt semi-normalised; the recursion of the evaluation wants plain coefficients.
void Unnormalise(MagneticModel& model) {
    double zonalFactor = 1;
    for (int n = 1; n <= kMaxDegree; ++n) {
        zonalFactor *= (2.0 * n - 1) / n;
        double factor = zonalFactor;
        for (int m = 0; m <= n; ++m) {
            if (m > 0) factor *= std::sqrt((n - m + 1) * (m == 1 ? 2.0 : 1.0) / (n + m));
            GaussCoefficient& c = model.coefficients[n][m];
            c = {c.g * factor, c.h * factor, c.gChange * factor, c.hChange * factor};
        }
    }
}

}  // namespace

std::optional<MagneticModel> LoadMagneticModel(std::istream& file) {
    MagneticModel model;
    std::string heading;
    ReadLine(file, heading);
    std::string_view rest = heading;
    if (!TakeNumber(rest, model.epoch) || !ReadCoefficients(file, model)) return std::nullopt;
    Unnormalise(model);
    return model;
}

}  // namespace zarvo::magvar
