// The base of fixtures that hold a whole program: its driver, and its texts in the form that matchers take.
#pragma once

#include <string>

#include "tests/driver/driver.h"

namespace zarvo::test {

class ProgramTest : public testing::Test {
protected:
    explicit ProgramTest(QSize screen = {1280, 800}) : d(screen) {}

    std::string Question() { return d.Question().toStdString(); }
    bool Asks(const QString& text) { return d.Question().contains(text); }
    std::string Caption(ControlId id) { return d[id].Caption().toStdString(); }

    Driver d;
};

}  // namespace zarvo::test
