// The coefficients of the World Magnetic Model and the reader of their file.
//
// The model is a spherical-harmonic series to degree and order 12 whose Gauss coefficients move
// linearly in time from an epoch.
#pragma once

#include <array>
#include <istream>
#include <optional>

namespace zarvo::magvar {

inline constexpr int kMaxDegree = 12;
inline constexpr double kYearsOfValidity = 5;

// A value for each degree n and order m, indexed [n][m].
template <typename T>
using ByDegreeAndOrder = std::array<std::array<T, kMaxDegree + 1>, kMaxDegree + 1>;

// Nanotesla, and nanotesla a year.
struct GaussCoefficient {
    double g = 0;
    double h = 0;
    double gChange = 0;
    double hChange = 0;
};

struct MagneticModel {
    double epoch = 0;                                   // decimal year
    ByDegreeAndOrder<GaussCoefficient> coefficients{};  // unnormalised
};

// Reads the text of a "WMM.COF". Without an epoch or without any coefficient there is no model.
std::optional<MagneticModel> LoadMagneticModel(std::istream& file);

}  // namespace zarvo::magvar
