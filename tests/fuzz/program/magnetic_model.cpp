// The coefficient file of the magnetic model: what is taken for a model gives a variation.
#include <cmath>
#include <sstream>

#include "magvar/field.h"
#include "tests/fuzz/target.h"

namespace zarvo::fuzz {

std::vector<File> SoundFiles() { return {Shipped("WMM.COF")}; }

void Try(const File& file) {
    std::istringstream text(file.bytes.toStdString());
    const auto model = magvar::LoadMagneticModel(text);
    if (!model) return;
    Require(std::isfinite(magvar::Site(0, 59, 10).Evaluate(*model, 2026).Declination()), "the variation is a number");
}

}  // namespace zarvo::fuzz
