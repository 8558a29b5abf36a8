#include "magvar/dekla03.h"

#include <cmath>
#include <fstream>

#include "magvar/field.h"

namespace zarvo::magvar {
namespace {

std::optional<MagneticModel> LoadFromCurrentDirectory() {
    std::ifstream file("WMM.COF");
    return LoadMagneticModel(file);
}

// The library's root object, made when the library is loaded.
const std::optional<MagneticModel> kModel = LoadFromCurrentDirectory();

// The field at the year asked for and a year later; all zero without a model.
struct Evaluation {
    Status status = NoModel;
    Field now;
    Field later;
};

Evaluation EvaluateMagneticModel(float heightMetres, float latitude, float longitude, float year) {
    if (!kModel) return {};
    const Site site(heightMetres / 1000.0, latitude, longitude);
    const float age = year - static_cast<float>(kModel->epoch);
    return {.status = age < 0 || age > kYearsOfValidity ? Extrapolated : Valid,
            .now = site.Evaluate(*kModel, year),
            .later = site.Evaluate(*kModel, year + 1.0)};
}

void WriteIntensity(double now, double later, float* value, float* change) {
    *value = static_cast<float>(now);
    *change = static_cast<float>(later - now);
}

// The change is taken the short way round, also when the angle passes 180 degrees.
void WriteAngle(double now, double later, float* value, float* changeMinutes) {
    *value = static_cast<float>(now);
    *changeMinutes = static_cast<float>(std::remainder(later - now, 360) * 60);
}

}  // namespace
}  // namespace zarvo::magvar

using namespace zarvo::magvar;

std::int32_t Misvising(float height, float latitude, float longitude, float year, float* declination,
                       float* yearlyChange, float* epoch, float* endYear) {
    const auto [status, now, later] = EvaluateMagneticModel(height, latitude, longitude, year);
    WriteAngle(now.Declination(), later.Declination(), declination, yearlyChange);
    *epoch = kModel ? static_cast<float>(kModel->epoch) : 0;
    *endYear = kModel ? static_cast<float>(kModel->epoch + kYearsOfValidity) : 0;
    return status;
}

std::int32_t Verdier(float height, float latitude, float longitude, float year, float* f, float* fChange, float* h,
                     float* hChange, float* x, float* xChange, float* y, float* yChange, float* z, float* zChange,
                     float* d, float* dChange, float* i, float* iChange) {
    const auto [status, now, later] = EvaluateMagneticModel(height, latitude, longitude, year);
    WriteIntensity(now.Total(), later.Total(), f, fChange);
    WriteIntensity(now.Horizontal(), later.Horizontal(), h, hChange);
    WriteIntensity(now.north, later.north, x, xChange);
    WriteIntensity(now.east, later.east, y, yChange);
    WriteIntensity(now.down, later.down, z, zChange);
    WriteAngle(now.Declination(), later.Declination(), d, dChange);
    WriteAngle(now.Inclination(), later.Inclination(), i, iChange);
    return status;
}

std::int32_t fnDekla03() { return 42; }
