#include "program/panels/printing/print_layout.h"

#include "platform/core/text.h"

namespace zarvo::panels {
namespace {

constexpr int kLeftColumn = 20;
constexpr int kRemarkColumn = 6;
constexpr int kTitleLine = 4;
constexpr int kHeadingLine = 7;
// A page is counted off in rows, remarks and the gaps between groups.
constexpr int kCountAtTop = 6;
constexpr int kCountOfFullPage = 58;
constexpr int kPageNumberWidth = 3;

struct Layout {
    QString title;
    int pageNumberColumn;
    std::vector<int> columns;
    QList<QStringList> headings;
    int groupCount;  // rows of a group, and the empty line after it
};

class Typesetter {
public:
    Typesetter(const Layout& layout, const Paper& paper) : layout_(layout), paper_(paper) {}

    std::vector<PrintedPage> Set(const QList<QStringList>& rows) {
        for (const QStringList& row : rows) SetRowAndRemark(row, Wrapped(row.value(layout_.columns.size()).trimmed()));
        return std::move(pages_);
    }

private:
    void SetRowAndRemark(const QStringList& cells, const QStringList& remark) {
        // Remarks take more lines than they count for, so the paper may end before the count does.
        const bool fits = line_ + 1 + remark.size() < paper_.lines;
        if (pages_.empty() || count_ > kCountOfFullPage || !fits) StartPage();
        SetRow(cells);
        ++count_;
        if (!remark.isEmpty()) {
            for (const QString& part : remark) {
                Put(kRemarkColumn, part);
                NewLine();
            }
            NewLine();
            ++count_;
        }
        if ((count_ - kCountAtTop + 1) % layout_.groupCount == 0) {
            NewLine();
            ++count_;
        }
    }

    void StartPage() {
        pages_.emplace_back();
        line_ = kTitleLine;
        Put(0, layout_.title);
        Put(layout_.pageNumberColumn, QString::number(pages_.size()).rightJustified(kPageNumberWidth));
        NewLine(kHeadingLine - kTitleLine);
        for (const QStringList& heading : layout_.headings) SetRow(heading);
        NewLine();
        count_ = kCountAtTop;
    }

    void SetRow(const QStringList& cells) {
        for (size_t i = 0; i < layout_.columns.size(); ++i) Put(layout_.columns[i], cells.value(i).trimmed());
        NewLine();
    }

    // A text whose column is already passed goes to the following line.
    void Put(int offset, const QString& text) {
        if (text.isEmpty()) return;
        const int column = kLeftColumn + offset;
        if (reached_ > column) NewLine();
        pages_.back().push_back({line_, column, text});
        reached_ = column + paper_.widthOf(text);
    }

    void NewLine(int lines = 1) {
        line_ += lines;
        reached_ = 0;
    }

    QStringList Wrapped(QString text) const {
        const int room = paper_.columns - kLeftColumn - kRemarkColumn;
        QStringList lines;
        while (!text.isEmpty()) {
            qsizetype length = text.size();
            while (length > 1 && paper_.widthOf(text.left(length)) > room) --length;
            const qsizetype blank = text.lastIndexOf(' ', length);
            if (length < text.size() && blank > 0) length = blank;
            lines << text.left(length);
            text = text.mid(length).trimmed();
        }
        return lines;
    }

    const Layout& layout_;
    const Paper& paper_;
    std::vector<PrintedPage> pages_;
    int line_ = 0;
    int count_ = 0;
    double reached_ = 0;
};

}  // namespace

std::vector<PrintedPage> LayOutLogbook(const QList<QStringList>& rows, const QString& title, const Paper& paper) {
    const QString heading = tr("No,TIME,LATITUDE,LONGITUDE,COG,SOG,W_D,W_S,DIST,ACC");
    // "11:30 PM" needs two columns more, which the latitude can spare.
    const bool twelveHours = rows.value(0).value(1).endsWith('M');
    const Layout layout{.title = "Zarvo  - " + title,
                        .pageNumberColumn = 73,
                        .columns = {0, 6, twelveHours ? 16 : 14, 30, 49, 56, 63, 73, 80, 87},
                        .headings = {heading.split(',')},
                        .groupCount = 7};
    return Typesetter(layout, paper).Set(rows);
}

std::vector<PrintedPage> LayOutRouteTable(const QList<QStringList>& rows, const QString& routeName, float knots,
                                          const Paper& paper) {
    const QString name = routeName.toUpper();
    const QString title = tr("Route '%1' (Speed %2 knots)").arg(name, text::Fixed(knots, 1, 4));
    const QString upper = tr("RP,ROUTE,COURSE,DISTANCE,TIME,DISTANCE,TIME");
    const QString lower = tr(",NAME,FROM LAST,FROM LAST,FROM LAST,ACC,ACC");
    const Layout layout{.title = title,
                        .pageNumberColumn = 84,
                        .columns = {0, 5, 25, 40, 55, 70, 85},
                        .headings = {upper.split(','), lower.split(',')},
                        .groupCount = 6};
    return Typesetter(layout, paper).Set(rows);
}

}  // namespace zarvo::panels
