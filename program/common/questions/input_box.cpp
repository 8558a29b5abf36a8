// The input box. The main window's panel holds the texts and the buttons that act on them; the
// user sees and types into its floating copy.
#include "platform/core/records.h"
#include "program/common/common.h"
#include "program/common/layout/chart_area.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/question_stack.h"
#include "program/common/questions/questions.h"
#include "program/model/marks/records.h"
#include "program/model/menu/state.h"
#include "program/model/routes/records.h"
#include "program/model/shell/state.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr QPoint kBoxFromPointer{0, -50};
constexpr QPoint kPointerInText{120, 6};

namespace copy = ctl::FormInputBox;

// The names that a field of a record takes, with its length. All others become names of files.
constexpr std::pair<const char*, int> kFieldLengths[] = {{menu::purpose::ChangeUserMarkName, marks::kTypeNameLength},
                                                         {menu::purpose::ChangeFrameName, kSlotText},
                                                         {menu::purpose::SaveSearch, marks::kSearchNameLength},
                                                         {menu::purpose::RenameWP, routes::kPointNameLength}};

int FieldLength(const QString& purpose) {
    const auto found = std::ranges::find(kFieldLengths, purpose, [](const auto& field) { return field.first; });
    return found == std::end(kFieldLengths) ? 0 : found->second;
}

QPoint BoxPlace(Program& p) {
    if (p.shell.starting || FollowsQuestion(p)) return p.ui[ctl::QuestionPanel].Place().topLeft();
    return PlaceAtPointer(p.pointer.Position(), kBoxFromPointer, p.ui[ctl::InputPanel].Size(), QuestionArea(p));
}

void OpenCopy(Program& p) {
    p.ui[copy::Window].Move(p.ui[ctl::InputPanel].Move(BoxPlace(p)).Place().topLeft()).Show().Raise();
    p.pointer.MoveTo(p.ui[copy::InputText].ScreenPlace().topLeft() + kPointerInText);
}

}  // namespace

void CopyInputTexts(Program& p) {
    p.ui[copy::InputPrompt].SetCaption(p.ui[ctl::InputPrompt].Caption());
    p.ui[copy::InputText].SetMaxBytes(FieldLength(p.common.inputPurpose)).SetText(p.ui[ctl::InputText].Text());
}

void ShowInputBox(Program& p, const Words& prompt, const QString& text, bool refresh) {
    p.common.inputDone = false;
    p.ui[ctl::InputPrompt].SetCaption(prompt.Pair());
    p.ui[ctl::InputText].SetMaxBytes(FieldLength(p.common.inputPurpose)).SetText(text.trimmed());
    if (IsUnattended(p)) {
        // The proposal is taken; if it is refused, there is nobody to correct it.
        p.ui[refresh ? ctl::InputCancelButton : ctl::InputOkButton].Press();
        return;
    }
    CopyInputTexts(p);
    if (!refresh) OpenCopy(p);
    p.ui[copy::InputText].SetFocus();
    p.ui[copy::InputText].SelectAll();
    MakeWayForPanel(p);
}

QString AskForText(Program& p, const QString& purpose, const Words& prompt, const QString& text) {
    p.common.inputPurpose = purpose;
    ShowInputBox(p, prompt, text);
    p.waiter.Until([&p] { return p.common.inputDone; });
    return p.ui[ctl::InputText].Text();
}

}  // namespace zarvo::common
