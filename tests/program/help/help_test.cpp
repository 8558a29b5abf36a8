#include "program/help/help.h"

#include "platform/core/files.h"
#include "program/help/texts.h"
#include "tests/driver/driver.h"

namespace zarvo::test {

TEST(MouseHelp, EveryControlThatAUserWorksHasATextInBothLanguages) {
    Driver d;
    const auto texts = help::ReadControlHelp("Help/");
    for (const auto& control : d.P().ui.All()) {
        using enum ControlKind;
        constexpr ControlKind kWorked[] = {Button, Check, Option, Combo, Scroll, List, Tree};
        if (std::ranges::count(kWorked, control->Kind()) == 0) continue;
        const TextPair text = texts.value(control->Name());
        EXPECT_FALSE(text.english.isEmpty() || text.norwegian.isEmpty()) << control->Name().toStdString();
    }
    for (const QString& name : texts.keys()) EXPECT_TRUE(d.P().ui.Named(name).Exists()) << name.toStdString();
}

TEST(Tutorial, EveryPageIsThere) {
    const Driver d;
    const auto pages = help::ReadTutorial("Help/");
    EXPECT_EQ(pages.size(), help::kLastTutorialPage + 1);
    for (const help::TutorialPage& page : pages) {
        EXPECT_FALSE(page.text.english.isEmpty() || page.text.norwegian.isEmpty());
        EXPECT_TRUE(files::Exists("Help/" + page.picture)) << page.picture.toStdString();
    }
}

}  // namespace zarvo::test
