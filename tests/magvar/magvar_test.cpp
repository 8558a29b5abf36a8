#include <gtest/gtest.h>

#include <QDir>
#include <QFile>
#include <QLibrary>
#include <array>

#include "magvar/dekla03.h"
#include "tests/support/support.h"

namespace zarvo::magvar {
namespace {

constexpr char kDipole[] = "2025.0 TEST\n1 0 -30000 0 10 0\n1 1 -2000 5000 0 -60\n9999\n";

struct Declination {
    int status = 0;
    float degrees = -1;
    float change = -1;
    float epoch = -1;
    float endYear = -1;
};

// The model is read when the library is loaded, so each test loads a copy of its own.
class LoadedCopy {
public:
    explicit LoadedCopy(const QByteArray& coefficients) {
        if (!coefficients.isNull()) base_.Write("WMM.COF", coefficients);
        QFile::copy(test::Shipped("libDekla03.so"), base_.Path("copy.so"));
        const QString before = QDir::currentPath();
        QDir::setCurrent(base_.Path());
        library_.setFileName(base_.Path("copy.so"));
        EXPECT_TRUE(library_.load());
        QDir::setCurrent(before);
    }

    template <class Function>
    Function* Find(const char* name) {
        return reinterpret_cast<Function*>(library_.resolve(name));
    }

    Declination At(float latitude, float longitude, float year, float height = 2) {
        Declination d;
        d.status = Find<decltype(Misvising)>("Misvising")(height, latitude, longitude, year, &d.degrees, &d.change,
                                                          &d.epoch, &d.endYear);
        return d;
    }

private:
    test::TemporaryBase base_;
    QLibrary library_;
};

TEST(Magvar, DeclinationOfATiltedDipole) {
    LoadedCopy model(kDipole);
    const std::array<float, 3> cases[] = {{0, 0, -9.462F}, {0, 90, -3.814F}, {60, 10, -20.264F}, {90, 0, -111.801F}};
    for (const auto& [latitude, longitude, degrees] : cases) {
        EXPECT_NEAR(model.At(latitude, longitude, 2025).degrees, degrees, 0.01) << latitude << " " << longitude;
    }
    EXPECT_NEAR(model.At(0, 0, 2025).change, 6.508, 0.01);
    EXPECT_NEAR(model.At(60, 10, 2025).change, 11.446, 0.01);
}

TEST(Magvar, IsValidForFiveYears) {
    LoadedCopy model(kDipole);
    EXPECT_EQ(model.At(0, 0, 2024.9F).status, Extrapolated);
    EXPECT_EQ(model.At(0, 0, 2025).status, Valid);
    EXPECT_EQ(model.At(0, 0, 2030).status, Valid);
    const Declination late = model.At(0, 0, 2030.1F);
    EXPECT_EQ(late.status, Extrapolated);
    EXPECT_NEAR(late.degrees, -8.9, 0.1);
    EXPECT_EQ(late.epoch, 2025);
    EXPECT_EQ(late.endYear, 2030);
}

// Test values published with the model.
TEST(Magvar, ShippedModelGivesThePublishedValues) {
    QFile file(test::Shipped("WMM.COF"));
    ASSERT_TRUE(file.open(QFile::ReadOnly));
    LoadedCopy model(file.readAll());
    EXPECT_NEAR(model.At(80, 0, 2025, 0).degrees, 1.28, 0.01);
    EXPECT_NEAR(model.At(0, 120, 2025, 0).degrees, -0.16, 0.01);
    EXPECT_NEAR(model.At(-80, 240, 2025, 0).degrees, 68.78, 0.01);

    std::array<float, 14> v{};
    ASSERT_EQ(model.Find<decltype(Verdier)>("Verdier")(0, 80, 0, 2025, &v[0], &v[1], &v[2], &v[3], &v[4], &v[5], &v[6],
                                                       &v[7], &v[8], &v[9], &v[10], &v[11], &v[12], &v[13]),
              Valid);
    const float published[] = {55178.5F, 6523.2F, 6521.6F, 145.9F, 54791.5F, 1.28F, 83.21F};  // F H X Y Z D I
    for (std::size_t i = 0; i < 7; ++i) EXPECT_NEAR(v[2 * i], published[i], 0.1) << i;
}

TEST(Magvar, AMissingOrDamagedFileGivesNoModel) {
    for (const QByteArray& file :
         {QByteArray(), QByteArray("2025.0 TEST\n9999\n1 0 -30000 0 0 0\n"), QByteArray("TEST\n1 0 -30000 0 0 0\n"),
          QByteArray("2025.0 X\n13 1 1 1 1 1\n1 2 1 1 1 1\n"), QByteArray(100000, '\xFF')}) {
        const Declination d = LoadedCopy(file).At(60, 10, 2025);
        EXPECT_EQ(d.status, NoModel) << file.left(40).toStdString();
        EXPECT_EQ(std::tuple(d.degrees, d.change, d.epoch, d.endYear), std::tuple(0, 0, 0, 0));
    }
}

}  // namespace
}  // namespace zarvo::magvar
