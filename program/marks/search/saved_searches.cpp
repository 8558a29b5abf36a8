// Searches that are saved under a name, chosen again and deleted.
#include <algorithm>

#include "platform/core/text.h"
#include "program/common/questions/name_box.h"
#include "program/common/shorthands.h"
#include "program/marks/internal.h"
#include "program/marks/search/search_files.h"
#include "program/marks/search/search_panel.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

using Searches = std::vector<SavedSearchRecord>;

QString FilePath(const Program& p) { return p.shell.dataFolder + kSavedSearchFile; }

QString ChosenName(const Program& p) { return p.ui[ctl::SavedSearches].Text().trimmed(); }

Searches::iterator Find(Searches& searches, const QString& name) {
    return std::find_if(searches.begin(), searches.end(), [&](const auto& search) { return search.Name == name; });
}

void ListSearches(Program& p, Searches searches) {
    p.marks.savedSearches = std::move(searches);
    Control& box = p.ui[ctl::SavedSearches].Clear();
    for (const SavedSearchRecord& search : p.marks.savedSearches) box.Add(search.Name);
}

// The list changes only when the file does.
bool Store(Program& p, const Searches& searches) {
    const bool written = WriteSavedSearches(FilePath(p), searches);
    if (written) {
        ListSearches(p, searches);
    } else {
        common::TellNotSaved(p, kSavedSearchFile);
    }
    return written;
}

void Choose(Program& p) {
    const auto found = Find(p.marks.savedSearches, ChosenName(p));
    if (found == p.marks.savedSearches.end()) return;
    const SavedSearchRecord search = *found;
    for (int type = 0; type < kMarkTypeCount; ++type)
        p.ui[ctl::SearchedMarkTypes[type]].Quietly()->SetChecked(search.Types[type]);
    for (int box = 0; box < kKeywordCount; ++box) p.ui[kKeywordBoxes[box]].Quietly()->SetText(search.Keywords[box]);
    p.ui[search.FromBoat ? ctl::SearchFromBoat : ctl::SearchFromChart].Quietly()->SetChecked();
    p.ui[search.SortByDistance ? ctl::SortByDistance : ctl::SortByName].Quietly()->SetChecked();
    p.ui[ctl::SearchRadius].Quietly()->SetText(SavedRadiusText(search.Radius));
    Search(p);
}

void TellAlreadySaved(Program& p) { common::Tell(p, tr("This search is already saved.")); }

void OfferToSave(Program& p) {
    const auto types = TickedTypes(p);
    if (std::find(types.begin(), types.end(), true) == types.end()) return;
    const QString name = ChosenName(p);
    if (p.ui[ctl::SavedSearches].Texts().contains(name)) return TellAlreadySaved(p);
    if (!common::Ask(p, tr("Do you want to save this search for re-use?"))) return;
    common::AskForName(p, {.prompt = tr("Type a name that describes this search"),
                           .proposal = name,
                           .bytes = kSearchNameLength,
                           .onOk = [&p](const QString& typed) { SaveSearchAs(p, typed); }});
}

void OfferToDelete(Program& p) {
    const QString name = ChosenName(p);
    if (name.isEmpty() || !common::Ask(p, tr("Remove from the list?\n\n'%1'").arg(name))) return;
    Searches searches = p.marks.savedSearches;
    if (const auto found = Find(searches, name); found != searches.end()) searches.erase(found);
    if (Store(p, searches) && !searches.empty()) p.ui[ctl::SavedSearches].SetIndex(0);
}

}  // namespace

void LoadSavedSearches(Program& p) { ListSearches(p, ReadSavedSearches(FilePath(p))); }

void SaveSearchAs(Program& p, const QString& name) {
    Searches searches = p.marks.savedSearches;
    if (searches.size() >= kMostSavedSearches) {
        common::Tell(p, tr("The search was not saved. The list is full."));
        return;
    }
    const QString stored = text::FitField(name, kSearchNameLength).trimmed();  // as the file will give it back
    if (Find(searches, stored) != searches.end()) return TellAlreadySaved(p);
    searches.push_back({.Name = stored,
                        .Types = TickedTypes(p),
                        .Radius = SavedRadius(p.ui[ctl::SearchRadius].Text()),
                        .FromBoat = p.ui[ctl::SearchFromBoat].Checked(),
                        .SortByDistance = p.ui[ctl::SortByDistance].Checked(),
                        .Keywords = TypedKeywords(p)});
    if (Store(p, searches)) p.ui[ctl::SavedSearches].SetText(searches.back().Name);
}

void ConnectSavedSearches(Program& p) {
    p.ui[ctl::SavedSearches].OnClick([&p] { Choose(p); });
    p.ui[ctl::SaveSearchButton].OnClick([&p] { OfferToSave(p); });
    p.ui[ctl::DeleteSearchButton].OnClick([&p] { OfferToDelete(p); });
}

}  // namespace zarvo::marks
