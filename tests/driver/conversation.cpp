// What the driver knows of the program's start and of its questions.
#include "program/shell/shell.h"
#include "tests/driver/driver.h"

namespace zarvo::test {

void Driver::Launch() {
    Do([this] { shell::Start(P()); });
    RunUntil([this] { return QuestionOpen() || P().shell.gbStartupDone; });
}

void Driver::Start() {
    constexpr int kMostQuestions = 20;
    Launch();
    for (int asked = 0; asked < kMostQuestions && QuestionOpen(); ++asked) {
        Answer(true);
        RunUntil([this] { return QuestionOpen() || P().shell.gbStartupDone; });
    }
    if (!P().ui.Main().Visible()) P().ui.SetState(WindowState::FullScreen);
}

bool Driver::QuestionOpen() { return (*this)[ctl::FormYesNo::Window].Visible() || (*this)[ctl::FR_YesNo].Visible(); }

QString Driver::Question() {
    return QuestionOpen() ? (*this)[ctl::La_YesNoTitle].Caption() + '\n' + (*this)[ctl::La_YesNoText].Caption()
                          : QString();
}

void Driver::Answer(bool yes) {
    ASSERT_TRUE(QuestionOpen()) << "no question is open";
    Press(ctl::Com_YesNo[yes ? 2 : 3]);
}

}  // namespace zarvo::test
