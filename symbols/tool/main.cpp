// Build tool: make_symbols SYMBOLS-FOLDER int|us SOURCE.cpp SHEET.png writes a set's tables and bitmaps as C++, and a
// contact sheet of its bitmaps. A table is the set's own file followed by the common file of the same name.
#include <QTextStream>
#include <iostream>

#include "engine/catalogue/catalogue.h"
#include "platform/core/canvas.h"
#include "symbols/fonts/chart_fonts.h"
#include "symbols/tool/art.h"
#include "symbols/tool/source_lines.h"

namespace zarvo::symbols {
namespace {

struct Table {
    const char* name;
    const char* rowType;
    /// A letter a column: C classes, K one class or any, a attribute, v value, c colour, b bitmap, z zoom range.
    const char* columns;
};

constexpr Table kTables[] = {
    {"selectors", "SelectorRow", "Caaaaaa"}, {"lines", "LineRule", "Cvvvvvcvvzv"},
    {"areas", "AreaRule", "Cvvvvvcvvcb"},    {"lights", "LightRule", "vvvvKbz"},
    {"sectors", "LightRule", "vvvvKbzvc"},   {"points", "PointRule", "Cvvvvvvvbvz"},
    {"services", "ServiceRule", "vbz"},      {"outdoor", "OutdoorRule", "Cvvvbz"},
};

class SetMaker {
public:
    SetMaker(const QString& folder, const QString& set)
        : rules_(folder + "/rules/"), set_(set), art_(folder + "/art") {}

    QString Source() {
        QString source;
        QTextStream out(&source);
        out << "#include \"symbols/library/tables.h\"\nnamespace zarvo::symbols {\nnamespace {\n";
        WritePalette(out);
        QString members = QString(set_ == "int" ? "true" : "false") + ", palette, ";
        for (const Table& table : kTables) members += (WriteTable(out, table) ? table.name : "{}") + QString(", ");
        WriteArtwork(out);
        out << "}\nconstinit const SymbolSet kSet{" << members << "artwork};\n}\n";
        return source;
    }

    /// Each bitmap over shallow water's blue, with its number.
    QImage Sheet() const {
        constexpr int kWidth = 900, kGap = 6, kCaption = 10, kLeastWidth = 26;
        Canvas sheet(QSize(kWidth, 2000));
        sheet.Pixels().fill(qRgb(222, 247, 252));
        QPoint at(kGap, kGap);
        int bottom = 0;
        for (const auto& [number, picture] : pictures_) {
            if (at.x() + std::max(picture.image.width(), kLeastWidth) > kWidth) at = {kGap, bottom + kGap};
            sheet.DrawText(at, std::to_string(number), ChartFont(kSmallFont));
            QImage keyed = picture.image;
            keyed.setAlphaChannel(picture.image.createMaskFromColor(kKeyColour, Qt::MaskOutColor));
            sheet.DrawImage(at + QPoint(0, kCaption), keyed);
            bottom = std::max(bottom, at.y() + kCaption + keyed.height());
            at.rx() += std::max(keyed.width(), kLeastWidth) + kGap;
        }
        return sheet.Pixels().copy(0, 0, kWidth, bottom + kGap);
    }

private:
    static int Known(int code, const QString& word) { return code != 0 ? code : (Refuse("unknown name " + word), 0); }
    static int ClassOf(const QString& word) { return Known(catalogue::FindClassCode(word.toStdString()), word); }

    QString Cell(char column, const QString& word) {
        if (word == "*") return "kAny";
        if (word == "." && column != 'v') return "0";
        switch (column) {
            case 'K': return QString::number(ClassOf(word));
            case 'a': return QString::number(Known(catalogue::FindAttributeCode(word.toStdString()), word));
            case 'c': return QString::number(Known(static_cast<int>(palette_.indexOf(word)) + 1, word) - 1);
            case 'z':
                return QString("%1, %2").arg(ToNumber(word.section("..", 0, 0))).arg(ToNumber(word.section("..", 1)));
            case 'b': {
                const int number = Known(art_.Find(word).number, word);
                if (!pictures_.contains(number)) pictures_[number] = Render(art_, word);
                return QString::number(number);
            }
            default:
                return word == "+"   ? "kPresent"
                       : word == "-" ? "kAbsent"
                       : word == "." ? "0"
                                     : QString::number(ToNumber(word));
        }
    }

    void WritePalette(QTextStream& out) {
        out << "constexpr PaletteColour palette[kPaletteSize] = {\n";
        ForSourceLines(rules_ + "palette.txt", [&](const QString& line) {
            const QStringList words = line.split(' ');
            if (ToNumber(words[0]) != static_cast<double>(palette_.size())) Refuse("out of order");
            palette_ << words.value(1);
            out << '{' << words.value(set_ == "us" && words.size() > 3 ? 3 : 2) << "},\n";
        });
        out << "};\n";
    }

    /// False for a table without rows.
    bool WriteTable(QTextStream& out, const Table& table) {
        const std::string_view columns = table.columns;
        std::multimap<int, QString> rows;
        for (const QString& folder : {set_, QString("common")}) {
            ForSourceLines(rules_ + folder + '/' + table.name + ".txt", [&](const QString& line) {
                const QStringList words = line.split(' ');
                if (words.size() != std::ssize(columns)) Refuse("wrong number of columns");
                const bool byClass = columns[0] == 'C';
                QString cells;
                for (int i = byClass ? 1 : 0; i < words.size(); ++i) cells += Cell(columns[i], words[i]) + ", ";
                if (!byClass) rows.emplace(0, cells);
                for (const QString& name : byClass ? words[0].split(',') : QStringList()) {
                    rows.emplace(ClassOf(name), QString("%1, ").arg(ClassOf(name)) + cells);
                }
            });
        }
        if (rows.empty()) return false;
        out << "constexpr " << table.rowType << ' ' << table.name << "[] = {\n";
        for (const auto& row : rows) out << '{' << row.second << "},\n";
        out << "};\n";
        return true;
    }

    void WriteArtwork(QTextStream& out) const {
        for (const auto& [number, picture] : pictures_) {
            const QImage& image = picture.image;
            out << "constexpr std::uint32_t pixels" << number << "[] = {\n";
            for (int y = 0; y < image.height(); ++y) {
                for (int x = 0; x < image.width(); ++x) out << image.pixel(x, y) << ',';
                out << '\n';
            }
            out << "};\nconstexpr Artwork art" << number << "{{" << image.width() << ", " << image.height()
                << ", pixels" << number << "}, " << picture.anchor.x() << ", " << picture.anchor.y() << "};\n";
        }
        out << "constexpr const Artwork* artwork[] = {\n";
        for (int number = 0; number <= pictures_.rbegin()->first; ++number) {
            out << (pictures_.contains(number) ? QString("&art%1,\n").arg(number) : "nullptr,");
        }
        out << "};\n";
    }

    QString rules_, set_;
    Art art_;
    QStringList palette_;
    std::map<int, Picture> pictures_;  ///< Those that the rules name.
};

}  // namespace
}  // namespace zarvo::symbols

int main(int argc, char** argv) {
    using namespace zarvo::symbols;
    try {
        if (argc != 5) Refuse("usage: make_symbols SYMBOLS-FOLDER int|us SOURCE.cpp SHEET.png");
        SetMaker maker(argv[1], argv[2]);
        const QByteArray source = maker.Source().toUtf8();
        QFile file(argv[3]);
        if (!file.open(QIODevice::WriteOnly) || file.write(source) != source.size() || !file.flush() ||
            !maker.Sheet().save(argv[4])) {
            Refuse("cannot write the results");
        }
    } catch (const std::runtime_error& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
