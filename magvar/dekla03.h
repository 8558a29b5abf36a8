// The magnetic variation library `Dekla03`: the World Magnetic Model at a place and a time.
//
// The coefficients are read once, when the library is loaded, from "WMM.COF" in the current
// directory. Heights are metres above the ellipsoid, angles degrees (north, east and down
// positive), times decimal years, field values nanotesla.
#pragma once

#include <cstdint>

#define DEKLA_EXPORT extern "C" __attribute__((visibility("default")))

namespace zarvo::magvar {

// What `Misvising` and `Verdier` return.
enum Status : std::int32_t {
    NoModel = -1,      // the coefficient file is missing or damaged; every output is 0
    Valid = 1,         // the year lies within the model's five years
    Extrapolated = 2,  // it lies outside them; the values are computed all the same
};

}  // namespace zarvo::magvar

// The declination, its change over the next year in minutes of arc, and the years of validity.
DEKLA_EXPORT std::int32_t Misvising(float height, float latitude, float longitude, float year, float* declination,
                                    float* yearlyChange, float* epoch, float* endYear);

// Every element of the field, each with its change over the next year: total and horizontal
// intensity, the north, east and down components, declination and inclination. The changes of the
// two angles are minutes of arc.
DEKLA_EXPORT std::int32_t Verdier(float height, float latitude, float longitude, float year, float* f, float* fChange,
                                  float* h, float* hChange, float* x, float* xChange, float* y, float* yChange,
                                  float* z, float* zChange, float* d, float* dChange, float* i, float* iChange);

// Always 42: tells a caller that the library is bound.
DEKLA_EXPORT std::int32_t fnDekla03();
