/*
 * Paints pictures of the coast from the seabed, its heights and the listed towns, and adds them to
 * the chart as JPEG files. SpotAt decides the colour and height of one place; Panorama looks along
 * its spots from a boat, FromAbove looks straight down on them. Both results pass through
 * WithCaption, which marks them as illustrations. Photos are added one by one, pictures from above
 * in a single call at the end.
 */
#include "chartmaker/shipped/illustrations.h"

#include <algorithm>
#include <cmath>

#include "chartmaker/pictures/pictures.h"
#include "chartmaker/writer/texts.h"
#include "platform/core/canvas.h"
#include "symbols/fonts/chart_fonts.h"

namespace zarvo::chartmaker {
namespace {

constexpr QRgb kZenith = 0x5A96DC, kHaze = 0xD2E1EB, kCloud = 0xFAFAFA, kDeepSea = 0x1E506E, kShoal = 0x64AAAA;
constexpr QRgb kSand = 0xD7C8A0, kMeadow = 0x7DA050, kWood = 0x325A32, kWall = 0xEBE1D2, kRoof = 0xA05A46;

// The share is clamped, so callers may pass a ramp that leaves 0 to 1: metres / 4000 - 0.1 means
// no haze up to 400 metres and full haze from 4400.
QRgb Mix(QRgb a, QRgb b, double share) {
    const auto mix = [share](int from, int to) {
        return from + static_cast<int>((to - from) * std::clamp(share, 0.0, 1.0));
    };
    return qRgb(mix(qRed(a), qRed(b)), mix(qGreen(a), qGreen(b)), mix(qBlue(a), qBlue(b)));
}

class Landscape {
public:
    Landscape(const FeatureList& list, const Seabed& seabed) : seabed_(seabed) {
        ForEntries(list, "town", [&](const Entry& entry) {
            towns_.push_back({Project(entry.At()), entry.Number(0) * seabed.Stretch()});
        });
    }

    /// As seen from a boat's deck; each column is painted from near to far.
    QImage Panorama(XY eye, double bearing) const {
        constexpr int kWidth = 1536, kHeight = 512, kHorizon = 320;
        constexpr double kPixelsPerRadian = 1300, kEyeHeight = 6, kSight = 18'000;
        QImage picture(kWidth, kHeight, QImage::Format_RGB32);
        for (int x = 0; x < kWidth; ++x) {
            const double angle = Radians(bearing) + (x - kWidth / 2.0) / kPixelsPerRadian;
            // Stretched, so that `metres` counts distance on the ground while `at` moves in chart
            // metres.
            const XY way{std::sin(angle) * seabed_.Stretch(), std::cos(angle) * seabed_.Stretch()};
            int y = kHeight;
            // The steps grow with distance, from about 0.4 metres at 30 to 100 at 13 kilometres,
            // as far detail shrinks on the screen.
            for (double metres = 30; metres < kSight; metres += 0.2 + metres / 130) {
                const XY at{eye.x + way.x * metres, eye.y + way.y * metres};
                const Spot spot = SpotAt(at);
                // The sea 100 metres off lies 78 rows below the horizon, in row 398. A spot higher
                // than the eye rises above the horizon.
                const double top = kHorizon + (kEyeHeight - spot.height) / metres * kPixelsPerRadian;
                const QRgb water = Mix(Mix(kDeepSea, kZenith, 0.25 + 0.3 * Noise({metres * 3, angle * metres}, 5, 13)),
                                       kHaze, metres / 4000 - 0.1);
                // y is the lowest boundary not yet painted over. A farther spot paints just the
                // rows above it, and none if its top is lower, so near ground hides what lies
                // behind.
                for (const int from = y; y > std::max(top, 0.0); --y) {
                    const QRgb colour = spot.height == 0                              ? water
                                        : spot.house && from - y < 0.6 * (from - top) ? kWall
                                                                                      : spot.colour;
                    picture.setPixel(
                        x, y - 1,
                        spot.height == 0 ? Mix(colour, kDeepSea, 0.35) : Mix(colour, kHaze, metres / (metres + 7000)));
                }
            }
            // The rows left above the farthest ground become sky.
            while (--y >= 0) {
                const double cloud = Noise({x * 0.25, y * 1.0}, 42, 14) + 0.3 * Noise({x * 0.5, y * 1.0}, 12, 15);
                picture.setPixel(
                    x, y, Mix(Mix(kZenith, kHaze, static_cast<double>(y) / kHorizon), kCloud, 1.6 * cloud - 0.3));
            }
        }
        return picture;
    }

    QImage FromAbove(const Region& region) const {
        constexpr int kSide = 768;  // So that it fits the engine's cache.
        const XY low = Project(region.southWest), high = Project(region.northEast);
        // The longer side gets 768 pixels, the other its share at the same scale, so the picture
        // is not distorted.
        const double pixel = std::max(high.x - low.x, high.y - low.y) / kSide;
        QImage picture(static_cast<int>((high.x - low.x) / pixel), static_cast<int>((high.y - low.y) / pixel),
                       QImage::Format_RGB32);
        for (int y = 0; y < picture.height(); ++y) {
            for (int x = 0; x < picture.width(); ++x)
                picture.setPixel(x, y, SpotAt({low.x + x * pixel, high.y - y * pixel}).colour);
        }
        return picture;
    }

private:
    struct Town {
        XY centre;
        double radius;
    };
    struct Spot {
        QRgb colour;
        double height = 0;
        bool house = false;
    };

    Spot SpotAt(XY at) const {
        const double inland = -seabed_.DistanceFromCoast(at);
        if (inland <= 0) {
            const double depth = seabed_.Depth(at);
            // The height stays 0 here, and Panorama tells water by that.
            return {Mix(Mix(kSand, kShoal, (depth + 1) / 2), kDeepSea, depth / 14)};
        }
        // The added 1 keeps level ground apart from water, whose height is 0.
        const double ground = 1 + seabed_.Height(at);
        if (inland < 25) return {kSand, ground};
        const auto near = [at](const Town& town) {
            // The plain test on x spares most places the costlier hypot.
            return std::abs(at.x - town.centre.x) < town.radius &&
                   std::hypot(at.x - town.centre.x, at.y - town.centre.y) < town.radius;
        };
        const double plot =
            Scatter(static_cast<int>(std::floor(at.x / 28)), static_cast<int>(std::floor(at.y / 28)), 10);
        // Plots are squares of 28. About 35 in 100 pass the limit of 0.3, and within a town each
        // of these is a house, 8.4 to 14 high.
        if (plot > 0.3 && std::ranges::any_of(towns_, near))
            return {Mix(kRoof, kWall, (plot - 0.6) * 1.5), ground + 6 + 8 * plot, true};
        // The factor 5 gives woods a narrow edge: noise of 0 or less is meadow, 0.2 or more full
        // wood with trees 6 to 16 high.
        const double wood = std::clamp(5 * Noise(at, 500, 11), 0.0, 1.0), leaves = Noise(at, 25, 12);
        return {Mix(kMeadow, kWood, 0.15 + 0.7 * wood + 0.25 * leaves), ground + wood * (11 + 5 * leaves)};
    }

    const Seabed& seabed_;
    std::vector<Town> towns_;
};

QImage WithCaption(const QImage& picture, const std::string& title) {
    // Converted before it is measured, because the box's width counts one character per byte. The
    // box leaves 6 pixels beside the text and 4 above and below.
    const std::string caption = ToCodePage(title + " - an illustration, not a photograph");
    const BitmapFont& font = symbols::ChartFont(symbols::kLargeFont);
    Canvas canvas(picture.size());
    canvas.DrawImage({}, picture);
    canvas.FillRect({12, 12, static_cast<int>(caption.size()) * font.width + 12, font.height + 8}, colours::kWhite);
    canvas.DrawText({18, 16}, caption, font);
    return canvas.Image();
}

}  // namespace

void AddIllustrations(Chart& chart, const Waters& waters, const FeatureList& list, const Seabed& seabed) {
    const Landscape landscape(list, seabed);
    ForEntries(list, "photo", [&](const Entry& entry) {
        // The panorama is seen from a boat, so the position must be at sea. The first number goes
        // to AddPhoto as it is; the second is the bearing of the view.
        if (seabed.DistanceFromCoast(Project(entry.At())) <= 0) throw ChartError("it is taken from the land");
        const Bytes file =
            EncodeJpeg(WithCaption(landscape.Panorama(Project(entry.At()), entry.Number(1)), entry.Text(0)));
        // The port window offers photos only on a card whose picture folder holds a ".G1" file.
        const bool card = !waters.standsAlone;
        AddPhoto(chart,
                 {static_cast<int>(entry.Number(0)), entry.Text(0), entry.At(), entry.Number(1), file,
                  card ? ".G1" : ".jpg", entry.zoom},
                 card ? "image" : "Image");
    });
    std::vector<TopDownPicture> pictures;
    ForEntries(list, "picture", [&](const Entry& entry) {
        // The first point must be the south-west corner and the last the north-east one.
        const Region region{entry.At(), entry.points.back()};
        const QImage picture = WithCaption(landscape.FromAbove(region), "From above");
        pictures.push_back({entry.Text(0), region, picture.size(), EncodeJpeg(picture), kFinestViewZoom, kCoastStep});
    });
    if (!pictures.empty()) SetTopDownPictures(chart, pictures);
}

}  // namespace zarvo::chartmaker
