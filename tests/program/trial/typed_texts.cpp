#include "tests/program/trial/typed_texts.h"

#include "tests/program/tracks/fixtures.h"

namespace zarvo::test {

TypedTexts ReadTypedTexts(Driver& d) {
    const Program& p = d.P();
    const tracks::VoyageStore log = tracks::TestStore();
    TypedTexts texts;
    const auto note = [&texts](const char* kind, const QString& text) {
        if (!text.isEmpty()) texts[kind] << text;
    };
    for (const marks::MarkRecord& mark : p.marks.Marks()) {
        note("mark", mark.Name);
        for (const QString& comment : mark.Comments) note("comment", comment);
    }
    for (const QString& type : p.marks.markTypeNames) note("type", type);
    for (const marks::SavedSearchRecord& search : p.marks.savedSearches) {
        note("search", search.Name);
        for (const QString& word : search.Keywords) note("search's word", word);
    }
    for (const QString& word : d[ctl::Keyword1].Texts()) note("keyword", word);
    for (const QString& set : p.instruments.dataBoxSetNames[1]) note("data boxes", set);
    for (const routes::RoutePointRecord& point : p.routes.Points()) note("route point", point.Name);
    note("active route", p.routes.routeName);
    for (const QString& stem : log.LogStems())
        for (const tracks::LogbookRecord& entry : log.ReadLogbook(stem)) note("logbook", entry.Remark);
    return texts;
}

QStringList LostTexts(const TypedTexts& before, const TypedTexts& after) {
    QStringList lost;
    for (const auto& [kind, texts] : before) {
        const auto found = after.find(kind);
        QStringList left = found == after.end() ? QStringList() : found->second;
        for (const QString& text : texts)
            if (!left.removeOne(text)) lost << kind + " \"" + text + '"';
    }
    return lost;
}

}  // namespace zarvo::test
