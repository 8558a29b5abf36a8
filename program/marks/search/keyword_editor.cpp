// The keywords that the three boxes of the search offer, and their editor.
#include "platform/core/files.h"
#include "program/common/shorthands.h"
#include "program/marks/internal.h"
#include "program/marks/search/search_files.h"
#include "program/marks/search/search_panel.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

// Those that were asked about last: a search that only runs again doesn't ask anew.
struct Offered {
    QStringList keywords;
};

QString FilePath(const Program& p) { return p.shell.dataFolder + KeywordFile(); }

QStringList KnownKeywords(const Program& p) { return p.ui[ctl::Keyword1].Texts(); }

void OfferKeywords(Program& p, const QStringList& keywords) {
    for (ControlId box : kKeywordBoxes) p.ui[box].Clear().SetItems(keywords);
}

void Open(Program& p) {
    QString text;
    for (const QString& keyword : KnownKeywords(p)) text += keyword + "\n";
    p.ui[ctl::KeywordText].SetText(text);
    p.ui[ctl::KeywordEditor].Show().Raise();
}

void Close(Program& p) { p.ui[ctl::KeywordEditor].Hide(); }

QStringList EditedKeywords(const Program& p) { return KeywordsOf(p.ui[ctl::KeywordText].Text().split('\n')); }

void Save(Program& p) {
    const QStringList keywords = EditedKeywords(p);
    if (!files::SaveLines(FilePath(p), keywords)) return common::TellNotSaved(p, KeywordFile());
    OfferKeywords(p, keywords);
    Close(p);
}

}  // namespace

void LoadKeywords(Program& p) {
    if (const auto lines = files::ReadLines(FilePath(p))) OfferKeywords(p, KeywordsOf(*lines));
}

void CloseUnchangedKeywords(Program& p) {
    if (EditedKeywords(p) == KnownKeywords(p)) Close(p);
}

void OfferToKeepKeywords(Program& p) {
    const QStringList added = NewKeywords(TypedKeywords(p), KnownKeywords(p));
    if (std::exchange(p.Local<Offered>().keywords, added) == added || added.isEmpty() ||
        !common::Ask(p, tr("You have typed new keywords in this search? Do you want to save them in the list?"))) {
        return;
    }
    if (!AppendKeywords(FilePath(p), added)) {
        p.Local<Offered>() = {};
        return common::TellNotSaved(p, KeywordFile());
    }
    for (ControlId box : kKeywordBoxes) {
        for (const QString& keyword : added) p.ui[box].Add(keyword);
    }
}

void ConnectKeywordEditor(Program& p) {
    p.ui[ctl::EditKeywordsButton].OnClick([&p] { Open(p); });
    p.ui[ctl::SaveKeywordsButton].OnClick([&p] { Save(p); });
    p.ui[ctl::CancelKeywordsButton].OnClick([&p] { Close(p); });
}

}  // namespace zarvo::marks
