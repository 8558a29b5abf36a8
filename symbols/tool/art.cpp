#include "symbols/tool/art.h"

#include <QDir>
#include <QPainter>
#include <QPainterPath>
#include <cmath>
#include <numbers>
#include <set>

#include "symbols/fonts/chart_fonts.h"
#include "symbols/tool/source_lines.h"

namespace zarvo::symbols {
namespace {

constexpr int kSamples = 5;  // A side of a pixel.
constexpr int kCoveredSamples = 11;
constexpr int kPatternSide = 105, kSymbolSide = 81;
constexpr double kSmallScale = 0.7;

/// Runs drawing commands. What they change holds until the end of the drawing that gave them.
class Draughtsman {
public:
    Draughtsman(const Art& art, QPainter& painter, QRect& frame) : art_(art), painter_(painter), frame_(frame) {}

    void Draw(const QString& name) {
        using Command = void (Draughtsman::*)(QStringList);
        static const std::map<QString, Command> kCommands{
            {"ink", &Draughtsman::Ink},       {"line", &Draughtsman::Line}, {"shape", &Draughtsman::Shape},
            {"circle", &Draughtsman::Circle}, {"dots", &Draughtsman::Dots}, {"text", &Draughtsman::Text},
            {"use", &Draughtsman::Use},       {"tile", &Draughtsman::Tile}, {"frame", &Draughtsman::Frame}};
        for (const QString& command : art_.Find(name).commands.split(';')) {
            const QStringList words = command.split(' ', Qt::SkipEmptyParts);
            const auto found = kCommands.find(words.value(0));
            if (found == kCommands.end() || words.size() < 2) Refuse(name + ": bad command \"" + command + '"');
            (this->*found->second)(words.mid(1));
        }
    }

private:
    static QPointF ToPoint(const QString& word) {
        return {ToNumber(word.section(',', 0, 0)), ToNumber(word.section(',', 1))};
    }

    /// On a pixel's centre, which keeps upright and level strokes sharp at any scale.
    QPointF Place(const QString& word) const {
        const QPointF at = origin_ + ToPoint(word) * scale_;
        return {std::round(at.x()), std::round(at.y())};
    }

    QColor Colour(const QString& name) const {
        if (name == "paint") return Colour(paint_);
        const auto found = art_.colours.find(name);
        return found != art_.colours.end() ? found->second : (Refuse("no colour \"" + name + '"'), QColor());
    }

    QPainterPath MakePath(const QStringList& words) const {
        QPainterPath path(Place(words.value(0)));
        for (int i = 1; i < words.size(); ++i) {
            if (words[i].startsWith('~')) {
                path.quadTo(origin_ + ToPoint(words[i].mid(1)) * scale_, Place(words.value(i + 1)));
                ++i;
            } else {
                path.lineTo(Place(words[i]));
            }
        }
        return path;
    }

    void FillAndStroke(const QPainterPath& path, QString fill) {
        if (fill == "paint") fill = paint_;
        const bool upright = fill.contains('|');
        const QStringList bands = fill == "none" ? QStringList() : fill.split(upright ? '|' : '/');
        const QRectF box = path.boundingRect();
        for (int i = 0; i < bands.size(); ++i) {
            const double share = static_cast<double>(i) / static_cast<double>(bands.size());
            QRectF rest = box;
            if (i > 0 && upright) rest.setLeft(std::floor(box.left() + box.width() * share) + 0.5);
            if (i > 0 && !upright) rest.setTop(std::floor(box.top() + box.height() * share) + 0.5);
            painter_.setClipRect(rest);
            painter_.fillPath(path, Colour(bands[i]));
        }
        painter_.setClipping(false);
        painter_.strokePath(path, pen_);
    }

    void Ink(QStringList words) {
        pen_.setStyle(words[0] == "none" ? Qt::NoPen : Qt::SolidLine);
        if (words[0] != "none") pen_.setColor(Colour(words[0]));
        pen_.setWidthF(ToNumber(words.value(1, "1")));
    }

    // NOLINTNEXTLINE(performance-unnecessary-value-param): all commands have one signature
    void Line(QStringList words) { painter_.strokePath(MakePath(words), pen_); }

    void Shape(QStringList words) {
        QPainterPath path = MakePath(words.mid(1));
        path.closeSubpath();
        FillAndStroke(path, words[0]);
    }

    void Circle(QStringList words) {
        const double radius = std::max(1.0, std::round(ToNumber(words.value(2)) * scale_));
        QPainterPath path;
        path.addEllipse(Place(words.value(1)), radius, radius);
        FillAndStroke(path, words[0]);
    }

    void Pixel(QPointF at) { painter_.fillRect(QRectF(at - QPointF(0.5, 0.5), QSizeF(1, 1)), pen_.color()); }

    void Dots(QStringList words) {
        const QPointF radii = ToPoint(words.value(1)) * scale_;
        const int count = static_cast<int>(ToNumber(words.value(2)));
        for (int i = 0; i < count; ++i) {
            const double angle = 2 * std::numbers::pi * i / count;
            Pixel(Place(words[0]) +
                  QPointF(std::round(radii.x() * std::cos(angle)), std::round(radii.y() * std::sin(angle))));
        }
    }

    void Text(QStringList words) {
        const BitmapFont& font = ChartFont(kNormalFont);
        const QByteArray text = words.mid(1).join(' ').toLatin1();
        const int halfWidth = static_cast<int>(text.size()) * font.width / 2;
        const QPointF corner = Place(words[0]) + QPointF(1 - halfWidth, -5);
        for (int x = 0; x < text.size() * font.width; ++x) {
            const int glyph = static_cast<unsigned char>(text[x / font.width]);
            for (int y = 0; y < font.height; ++y) {
                if (font.rows[glyph * font.height + y] >> (x % font.width) & 1) Pixel(corner + QPointF(x, y));
            }
        }
    }

    void Use(QStringList words) {
        Draughtsman inner = *this;
        for (const QString& word : words.mid(1)) {
            if (word.contains(',')) {
                inner.origin_ = Place(word);
            } else if (word.startsWith('*')) {
                inner.scale_ *= ToNumber(word.mid(1));
            } else {
                inner.paint_ = word == "paint" ? paint_ : word;
            }
        }
        inner.Draw(words[0]);
    }

    /// From one step outside the pattern, so that what sticks out at one edge comes in at the other.
    void Tile(QStringList words) {
        const QPoint step = ToPoint(words.value(1)).toPoint();
        if (step.x() < 1 || step.y() < 1) Refuse("a tile needs a step");
        for (int y = -step.y(); y <= kPatternSide; y += step.y()) {
            for (int x = -step.x(); x <= kPatternSide; x += step.x()) {
                Draughtsman inner = *this;
                inner.origin_ = QPointF(x, y) + ToPoint(words.value(2, "0,0"));
                inner.Draw(words[0]);
            }
        }
    }

    void Frame(QStringList words) { frame_ = QRect(ToPoint(words[0]).toPoint(), ToPoint(words.value(1)).toPoint()); }

    const Art& art_;
    QPainter& painter_;
    QRect& frame_;
    QPointF origin_;
    double scale_ = 1;
    QString paint_ = "black";
    QPen pen_{Qt::black, 1, Qt::SolidLine, Qt::SquareCap, Qt::RoundJoin};
};

QRgb Reduce(const QImage& samples, int x, int y) {
    int covered = 0, red = 0, green = 0, blue = 0;
    for (int i = 0; i < kSamples * kSamples; ++i) {
        const QRgb sample =
            reinterpret_cast<const QRgb*>(samples.scanLine(y * kSamples + i / kSamples))[x * kSamples + i % kSamples];
        if (qAlpha(sample) != 0) ++covered, red += qRed(sample), green += qGreen(sample), blue += qBlue(sample);
    }
    if (covered < kCoveredSamples) return kKeyColour;
    const QRgb mean = qRgb(red / covered, green / covered, blue / covered);
    return mean == kKeyColour ? mean + 1 : mean;
}

}  // namespace

Art::Art(const QString& folder) {
    std::set<int> numbers;
    const auto add = [&](const QString& name, const Drawing& drawing) {
        if (!drawings.emplace(name, drawing).second) Refuse("the name is taken");
        if (drawing.number != 0 && !numbers.insert(drawing.number).second) Refuse("the number is taken");
    };
    for (const QFileInfo& file : QDir(folder).entryInfoList({"*.txt"})) {
        ForSourceLines(file.filePath(), [&](const QString& line) {
            const QStringList head = line.section(':', 0, 0).split(' ', Qt::SkipEmptyParts);
            const QString name = head.value(head.size() - 1), body = line.section(':', 1).trimmed();
            const auto number = [&head](int i) { return static_cast<int>(ToNumber(head.value(i))); };
            if (head.value(0) == "colour") {
                colours[name] = QColor(QRgb{body.toUInt(nullptr, 16)});
                return;
            }
            add(name, {head.value(0) == "part" ? 0 : number(1), head.value(0) == "pattern", body});
            if (head.size() == 4)
                add(name + "-small", {number(2), false, QString("use %1 *%2").arg(name).arg(kSmallScale)});
        });
    }
}

const Art::Drawing& Art::Find(const QString& name) const {
    const auto found = drawings.find(name);
    if (found == drawings.end()) Refuse("no drawing \"" + name + '"');
    return found->second;
}

Picture Render(const Art& art, const QString& name) {
    const bool pattern = art.Find(name).pattern;
    const int side = pattern ? kPatternSide : kSymbolSide;
    const QPoint origin = pattern ? QPoint() : QPoint(side / 2, side / 2);
    QImage samples(side * kSamples, side * kSamples, QImage::Format_ARGB32_Premultiplied);
    samples.fill(Qt::transparent);
    QRect frame;
    {
        QPainter painter(&samples);
        painter.scale(kSamples, kSamples);
        painter.translate(origin + QPointF(0.5, 0.5));
        Draughtsman(art, painter, frame).Draw(name);
    }
    QImage image(side, side, QImage::Format_RGB32);
    QRect used(origin, QSize(1, 1));
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) {
            image.setPixel(x, y, Reduce(samples, x, y));
            if (image.pixel(x, y) != kKeyColour) used |= QRect(x, y, 1, 1);
        }
    }
    if (pattern) return {image, {}};
    if (!frame.isNull()) used = frame.translated(origin);
    return {image.copy(used), origin - used.topLeft()};
}

}  // namespace zarvo::symbols
