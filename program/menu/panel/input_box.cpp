// OK and Cancel of the name box: the name is checked, the box closed, and its purpose carried out.
#include "program/chart/chart.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/panel/menu_panel.h"
#include "program/model/shell/state.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"

namespace zarvo::menu {
namespace {

void RenameMarkType(Program& p, const QString& name) { marks::RenameMarkType(p, p.marks.selectedMarkType, name); }

void RenameDataBoxSet(Program& p, const QString& name) {
    p.ui[ctl::DataBoxSetName].SetCaption(name.toUpper());
    if (const int set = p.instruments.dataBoxSet; set >= 1 && set <= instruments::kDataBoxSets) {
        p.instruments.dataBoxSetNames[int(p.ui.GetLanguage())][set] = name.toUpper();
    }
    if (!instruments::SaveDataBoxConfig(p).isEmpty()) common::TellNotSaved(p, name);
}

// A man-overboard search that began while the box was open has put the route aside.
template <auto Change>
void ChangeRoute(Program& p, const QString& name) {
    if (p.marks.mobActive)
        common::TellNotSaved(p, name);
    else
        Change(p, name);
}

// The marks' export reads the box itself.
constexpr struct {
    const char* purpose;
    void (*carryOut)(Program&, const QString& name);
} kPurposes[] = {
    {purpose::ChangeNameOfRoute, ChangeRoute<routes::RenameRoute>},
    {purpose::ChangeUserMarkName, RenameMarkType},
    {purpose::ChangeFrameName, RenameDataBoxSet},
    {purpose::SaveRoute, ChangeRoute<routes::SaveRouteAs>},
    {purpose::SaveSearch, marks::SaveSearchAs},
    {purpose::RenameWP, ChangeRoute<routes::RenameRoutePoint>},
};

routes::RouteStore Routes(const Program& p) { return routes::RouteStore(p.shell.routeFolder); }

std::optional<TextPair> Refusal(Program& p, const QString& name) {
    if (QString bad; !common::IsValidFileName(name, bad)) {
        if (bad.isEmpty()) return TextPair{"Navnfeltet er tomt. Prøv igjen", "The name field is empty. Try again."};
        return TextPair{"Tegnet ' ", "The character ' "} + bad +
               TextPair{" ' er ikke tillatt. Korriger navnet.", " ' is not allowed. Please correct the name."};
    }
    const bool renamesRoute = p.common.inputPurpose == purpose::ChangeNameOfRoute;
    if ((renamesRoute || p.common.inputPurpose == purpose::SaveRoute) && routes::IsOwnName(name)) {
        return TextPair{"Zarvo erstatter selv ruten med dette navnet. Velg et annet navn.",
                        "Zarvo itself replaces the route of this name. Type a new name."};
    }
    if (renamesRoute && Routes(p).Has(name)) {
        return TextPair{"En annen rute bruker dette navnet. Velg et annet navn.",
                        "This name is occupied by another route. Type a new name."};
    }
    return std::nullopt;
}

bool WouldReplaceAnotherRoute(Program& p, const QString& name) {
    return p.common.inputPurpose == purpose::SaveRoute && Routes(p).Has(name) &&
           (!p.routes.IsStoredAs(name) || routes::IsProtectedRoute(name));
}

// After a no, the box is open as it was.
bool AskToReplaceRoute(Program& p, const QString& name) {
    const QString prompt = p.ui[ctl::InputPrompt].Caption();
    const TextPair question = TextPair{"Erstatte ruten '", "Replace the route '"} + name + "'?";
    if (common::Ask(p, question)) return true;
    if (!p.common.inputDone) common::ShowInputBox(p, prompt, name, true);
    return false;
}

void CloseBox(Program& p) {
    p.chart.InvalidatePicture();
    p.ui[ctl::FormInputBox::Window].Unload();
    common::WaitSeconds(p, common::kMomentSeconds);
    chart::DrawTheChart(p);
    p.common.inputDone = true;
}

void Accept(Program& p) {
    QString name = p.ui[ctl::InputText].Text().trimmed();
    const QString purpose = p.common.inputPurpose;
    if (purpose == purpose::SaveRoute && common::IsUnattended(p)) name = Routes(p).FreeName(name);  // no one to ask
    if (const auto refusal = Refusal(p, name)) return common::ShowInputBox(p, *refusal, name, true);
    if (WouldReplaceAnotherRoute(p, name) && !AskToReplaceRoute(p, name)) return;
    CloseBox(p);
    for (const auto& known : kPurposes) {
        if (purpose == known.purpose) known.carryOut(p, name);
    }
}

void Click(Program& p, bool ok) {
    if (common::IsQuestionShown(p)) return;
    common::PlaySound(p, SoundName::Shutter);
    if (ok) return Accept(p);
    CloseBox(p);
}

}  // namespace

void ConnectInputBox(Program& p) {
    for (Control* button : p.ui.Elements(ctl::InputBoxButtons)) {
        button->OnClick([&p, button] { Click(p, button->Id() == ctl::InputOkButton); });
        button->OnGotFocus([&p] { common::SetPointerShape(p, common::kHandBlack); });
        button->OnHover([&p, button] {
            help::ShowDefaultMouseHelp(p);
            button->SetFocus();
        });
    }
}

}  // namespace zarvo::menu
