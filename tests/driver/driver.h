// Runs a whole program off screen, in a temporary base folder and on a clock of its own, and works it as a user would.
//
// The program runs on a stack of its own. Every action returns when the program has nothing left to do or waits for
// something, so a test reads straight down: press, look at the question, answer. Short pauses pass by themselves;
// longer time passes only in `Run`. A handler that throws fails the test.
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "platform/ui/guarded.h"
#include "program/program.h"
#include "tests/driver/doubles.h"
#include "tests/support/support.h"

namespace zarvo::test {

enum class Modifier { None, Ctrl };
enum class PointerMoves { Refused, Granted };  ///< by the desktop

class Driver {
public:
    /// Installs the base folder and makes the program, but doesn't start it.
    explicit Driver(QSize screen = {1280, 800}, PointerMoves pointerMoves = PointerMoves::Refused);
    ~Driver();

    TemporaryBase base;
    FakeSerialDevices serial;
    Recorded recorded;  ///< sounds, prints, message boxes, key lock
    /// Called each second, also inside an action, before the serial devices speak. It must not work the program.
    std::function<void()> eachSecond;
    bool diskIsSlow = false;  ///< time doesn't wait for what a thread is saving

    Program& P() { return *program_; }
    Control& operator[](ControlId id) { return program_->ui[id]; }
    ManualClock& Time() { return *clock_; }

    /// Begins the start, and returns at its first question.
    void Launch();
    /// Starts, or goes on after `Launch`, and gets through the questions to a chart with nothing over it. In a fresh
    /// base folder that is the simulator on the demo chart, on the demo route; the AIS demo is stopped.
    void Start();
    /// Starts as a boat does that has been out before: with the sample card, and with the GPS that is talking on that
    /// port stored from the last run.
    void StartOnGps(int port);
    /// Drops the program as a power cut would, unless it has ended, and makes a new one in the same base folder.
    void Reboot();
    /// Declares the shipped sample card, before a start.
    void InsertSampleCard();
    bool Ended() const { return program_->waiter.Ended(); }

    /// Runs any code as a handler would run.
    void Do(std::function<void()> action);
    void Run(double seconds);
    /// False when it didn't come true in time.
    bool RunUntil(const std::function<bool()>& done, double limitSeconds = 60);

    /// As from code: the click handlers only.
    void Press(ControlId id);
    /// With the mouse, in the control's middle. Fails the test when something else lies there.
    void Click(ControlId id, MouseButton button = MouseButton::Left);
    /// Chooses that row alone. With Ctrl, in a list with `multi`, it turns the row over and keeps the others.
    void ClickRow(ControlId list, int row, Modifier modifier = Modifier::None);
    // Places are inside the main window; `On` makes one from a place inside a control.
    QPoint On(ControlId id, QPoint inside) { return (*this)[id].ScreenPlace().topLeft() + inside; }
    void MouseMove(QPoint screen);
    void MouseDown(QPoint screen, MouseButton button = MouseButton::Left);
    void MouseUp(QPoint screen);
    void ClickAt(QPoint screen, MouseButton button = MouseButton::Left);
    void Drag(QPoint from, QPoint to, MouseButton button = MouseButton::Left);
    void Key(KeyEvent key);
    void Key(int code) { Key(KeyEvent{.code = code}); }
    void Type(const QString& text);

    bool QuestionOpen();
    /// Title and text of the open question; empty without one.
    QString Question();
    /// Fails the test when no question is open.
    void Answer(bool yes);

    Colour Pixel(QPoint screen);
    /// Saves what the screen shows, for a person to look at.
    void Screenshot(const QString& realPath, QRect screen = {});

private:
    class Fiber;

    void MakeProgram();
    void DropProgram();
    void Idle(std::optional<Stamp> due, bool pause);

    FailureListener failures_{[](const char* what) { ADD_FAILURE() << "A handler failed: " << what; }};
    QSize screen_;
    PointerMoves pointerMoves_;
    ManualClock* clock_ = nullptr;
    std::unique_ptr<Program> program_;
    std::unique_ptr<Fiber> fiber_;
    Stamp runUntil_, pausesUntil_;
    std::function<bool()> stopWhen_;
};

}  // namespace zarvo::test
