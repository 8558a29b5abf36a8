#include "program/marks/search/search_panel.h"

#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/marks/internal.h"
#include "program/marks/store/mark_store.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

// The file of each row of the result list: copied files can hold marks of one name.
struct ResultFiles {
    QStringList files;
};

void TickTypes(Program& p, bool ticked) {
    for (Control* box : p.ui.Elements(ctl::SearchedMarkTypes)) box->Quietly()->SetChecked(ticked);
}

// A name that was typed for a new one stays.
void ForgetSavedSearch(Program& p) {
    Control& box = p.ui[ctl::SavedSearches];
    if (box.Index() >= 0) box.SetText("");
}

void ResetKeywords(Program& p) {
    for (ControlId box : kKeywordBoxes) p.ui[box].SetText("");
}

void SearchAgain(Program& p) {
    if (p.marks.waypointSearchActive) Search(p);
}

void RenewRadiusText(Program& p) {
    const QString origin = p.ui[ctl::SearchFromBoat].Checked() ? tr(" from boat position") : tr(" from chart center");
    p.ui[ctl::SearchRadiusText].SetCaption("< " + SavedRadiusText(SearchRadius(p.ui[ctl::SearchRadius].Text())) +
                                           origin);
}

// Keywords start no search by themselves, so the advanced part has the Search button.
void ShowAdvancedPart(Program& p, bool shown) {
    p.ui.Show({ctl::AdvancedSearchFrame, ctl::SearchButton}, shown);
    p.ui[ctl::SearchResultHint].Show(!shown);  // a small screen has no room for it
    p.ui[ctl::AdvancedSearchButton].SetCaption(shown ? tr("Simple search") : tr("Advanced search"));
    if (!shown) TickTypes(p, true);
}

void ToggleAdvancedPart(Program& p) {
    if (p.ui[ctl::AdvancedSearchFrame].Visible())
        StartSimpleSearch(p);
    else
        ShowAdvancedPart(p, true);
}

void AllOff(Program& p) {
    TickTypes(p, false);
    ForgetSavedSearch(p);
    ResetKeywords(p);
    p.ui[ctl::SearchResultList].Clear();
    chart::DrawTheChart(p);
}

void AllOn(Program& p) {
    TickTypes(p, true);
    ForgetSavedSearch(p);
    SearchAgain(p);
    chart::DrawTheChart(p);
}

SearchCriteria ReadCriteria(const Program& p) {
    return {
        .types = TickedTypes(p),
        .origin = p.ui[ctl::SearchFromBoat].Checked() ? p.navigation.Boat()
                                                      : chart::PixelToPosition(p, chart::ChartCentre(p)),
        .radius = SearchRadius(p.ui[ctl::SearchRadius].Text()),
        .keywords = TypedKeywords(p),
        .order = p.ui[ctl::SortByDistance].Checked() ? SearchOrder::ByDistance
                 : p.ui[ctl::SortByName].Checked()   ? SearchOrder::ByName
                                                     : SearchOrder::AsCollected,
    };
}

void DrawSearchedTypes(Program& p, const SearchCriteria& criteria) {
    if (std::exchange(p.marks.typesSearched, criteria.types) != criteria.types) p.chart.InvalidatePicture();
    chart::DrawTheChart(p);
}

}  // namespace

std::array<bool, kMarkTypeCount> TickedTypes(const Program& p) {
    std::array<bool, kMarkTypeCount> types{};
    for (int type = 0; type < kMarkTypeCount; ++type) types[type] = p.ui[ctl::SearchedMarkTypes[type]].Checked();
    return types;
}

Keywords TypedKeywords(const Program& p) {
    Keywords keywords;
    for (int box = 0; box < kKeywordCount; ++box) keywords[box] = p.ui[kKeywordBoxes[box]].Text().trimmed();
    return keywords;
}

void SearchWaypoints(Program& p) {
    Control& list = p.ui[ctl::SearchResultList].Clear();
    const SearchCriteria criteria = ReadCriteria(p);
    DrawSearchedTypes(p, criteria);
    const auto hits = FindHits(p.marks.Marks(), criteria);
    if (!hits) {
        common::Tell(p,
                     tr("This search gets more than 500 hits. Please narrow the search by type of mark or distance."));
        return;
    }
    QStringList names;
    QStringList& files = p.Local<ResultFiles>().files = {};
    for (const MarkRecord* hit : *hits) {
        names += hit->Name.toUpper();
        files += hit->File;
    }
    list.SetItems(names);
    OfferToKeepKeywords(p);
}

void RenameResultRow(Program& p, const QString& file, const MarkRecord& mark) {
    QStringList& files = p.Local<ResultFiles>().files;
    const qsizetype row = files.indexOf(file);
    if (row < 0 || row >= std::ssize(p.ui[ctl::SearchResultList].Items())) return;
    files[row] = mark.File;
    p.ui[ctl::SearchResultList].SetItem(int(row), mark.Name.toUpper());
}

void Search(Program& p) {
    p.marks.waypointSearchActive = true;
    RenewRadiusText(p);
    SearchWaypoints(p);
}

int MarkOfResultRow(const Program& p, int row) {
    const int index = FindMarkByFile(p, p.Local<ResultFiles>().files.value(row));
    return index != 0 ? index : FindMarkByName(p, p.ui[ctl::SearchResultList].Item(row));
}

void StartSimpleSearch(Program& p) {
    CloseUnchangedKeywords(p);
    ShowAdvancedPart(p, false);
    p.ui[ctl::SavedSearches].SetText("");
    ResetKeywords(p);
    Search(p);
}

void ConnectSearchPanel(Program& p) {
    p.ui[ctl::SearchButton].OnClick([&p] { Search(p); });
    p.ui[ctl::AdvancedSearchButton].OnClick([&p] { ToggleAdvancedPart(p); });
    p.ui[ctl::SearchNoTypesButton].OnClick([&p] { AllOff(p); });
    p.ui[ctl::SearchAllTypesButton].OnClick([&p] { AllOn(p); });
    p.ui[ctl::ResetKeywordsButton].OnClick([&p] { ResetKeywords(p); });

    const auto forget = [&p] { ForgetSavedSearch(p); };
    const auto searchAgain = [&p] { SearchAgain(p); };
    for (Control* type : p.ui.Elements(ctl::SearchedMarkTypes)) type->OnClick(forget).OnClick(searchAgain);
    // Also the one that is chosen already: the boat or the chart may have moved.
    for (ControlId option : {ctl::SearchFromBoat, ctl::SearchFromChart, ctl::SortByDistance, ctl::SortByName})
        p.ui[option].OnClick(forget).OnMouseUp(common::AnyMouse(searchAgain));
    Control& radius = p.ui[ctl::SearchRadius].OnClick(searchAgain);
    radius.OnKeyDown([&p, &radius](const KeyEvent& event) {
        if (event.code != key::kEnter) return;
        radius.SetText(SavedRadiusText(SearchRadius(radius.Text())));
        SearchAgain(p);
    });
    for (ControlId box : kKeywordBoxes) {
        p.ui[box].OnKeyDown([&p](const KeyEvent& event) {
            if (event.code == key::kEnter) Search(p);
        });
    }
    for (ControlId box : {ctl::Keyword1, ctl::Keyword2, ctl::Keyword3, ctl::SearchRadius})
        p.ui[box].OnClick(forget).OnChange(forget);
}

}  // namespace zarvo::marks
