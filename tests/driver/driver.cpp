#include "tests/driver/driver.h"

#include <sanitizer/common_interface_defs.h>
#include <ucontext.h>

#include <QDirIterator>

#include "platform/core/files.h"
#include "platform/core/late_saves.h"

// The address sanitizer must be told when the stack changes; without it these are null.
#pragma weak __sanitizer_start_switch_fiber
#pragma weak __sanitizer_finish_switch_fiber

namespace zarvo::test {
namespace {

using namespace std::chrono_literals;

constexpr auto kPausesPassFor = 2s;
constexpr qint64 kLargestCopied = 16 << 10;

// Large shipped files are never written, so a link will do.
void Install(const TemporaryBase& base) {
    const QDir shipped(Shipped());
    for (QDirIterator entry(Shipped(), QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot,
                            QDirIterator::Subdirectories);
         entry.hasNext();) {
        const QFileInfo file = entry.nextFileInfo();
        const QString name = shipped.relativeFilePath(file.filePath()), target = base.Path() + '/' + name;
        if (file.isDir())
            QDir().mkpath(target);
        else if (file.size() > kLargestCopied || name.startsWith("Images/") || name.startsWith("Cursors/"))
            QFile::link(file.filePath(), target);
        else
            QFile::copy(file.filePath(), target);
    }
}

}  // namespace

/// A second stack on the same thread.
class Driver::Fiber {
public:
    explicit Fiber(std::function<void()> body) : body_(std::move(body)) {
        getcontext(&own_);
        own_.uc_stack = {stack_.get(), 0, kStackSize};
        own_.uc_link = &caller_;
        const auto address = reinterpret_cast<std::uintptr_t>(this);
        makecontext(&own_, reinterpret_cast<void (*)()>(&Enter), 2, unsigned(address >> 32), unsigned(address));
    }

    bool Inside() const { return inside_; }

    void Resume() {
        if (finished_) return;
        inside_ = true;
        Leave(&callerLocals_, own_.uc_stack.ss_sp, kStackSize);
        swapcontext(&caller_, &own_);
        Arrive(callerLocals_, nullptr, nullptr);
        inside_ = false;
    }

    void Yield() {
        Leave(&ownLocals_, callerStack_, callerStackSize_);
        swapcontext(&own_, &caller_);
        Arrive(ownLocals_, &callerStack_, &callerStackSize_);
    }

private:
    static constexpr std::size_t kStackSize = 16 << 20;

    static void Enter(unsigned high, unsigned low) {
        Fiber& self = *reinterpret_cast<Fiber*>(std::uintptr_t(high) << 32 | low);
        Arrive(nullptr, &self.callerStack_, &self.callerStackSize_);
        self.body_();
        self.finished_ = true;
        Leave(nullptr, self.callerStack_, self.callerStackSize_);
    }

    // The sanitizer keeps the local variables of a stack apart from it, until that stack is left for good.
    static void Leave(void** locals, const void* toStack, std::size_t size) {
        if (__sanitizer_start_switch_fiber) __sanitizer_start_switch_fiber(locals, toStack, size);
    }

    static void Arrive(void* locals, const void** fromStack, std::size_t* size) {
        if (__sanitizer_finish_switch_fiber) __sanitizer_finish_switch_fiber(locals, fromStack, size);
    }

    std::function<void()> body_;
    std::unique_ptr<char[]> stack_{new char[kStackSize]};
    ucontext_t own_{}, caller_{};
    void *ownLocals_ = nullptr, *callerLocals_ = nullptr;
    const void* callerStack_ = nullptr;
    std::size_t callerStackSize_ = 0;
    bool inside_ = false, finished_ = false;
};

Driver::Driver(QSize screen, PointerMoves pointerMoves) : screen_(screen), pointerMoves_(pointerMoves) {
    Install(base);
    QDir::setCurrent(base.Path());  // where the magnetic model is looked for
    MakeProgram();
}

Driver::~Driver() {
    DropProgram();
    QDir::setCurrent(Shipped());
}

void Driver::MakeProgram() {
    Devices devices = FakeDevices(serial, recorded);
    clock_ = static_cast<ManualClock*>(devices.clock.get());
    devices.screen.size = screen_;
    devices.movesPointer = pointerMoves_ == PointerMoves::Granted;
    devices.idle = [this](std::optional<Stamp> due, bool pause) { Idle(due, pause); };
    runUntil_ = pausesUntil_ = {};
    program_ = std::make_unique<Program>(std::move(devices));
    fiber_ = std::make_unique<Fiber>([this] { program_->waiter.Until([] { return false; }); });
}

void Driver::DropProgram() {
    program_->waiter.End();
    fiber_->Resume();
    program_.reset();
}

void Driver::Reboot() {
    const QDateTime time = clock_->LocalTime();
    {
        const files::FailingDisk powerCut([](const QString&) { return true; });
        DropProgram();
    }
    MakeProgram();
    clock_->SetLocalTime(time.addSecs(60));
}

void Driver::InsertSampleCard() {
    base.Write("DataEN/cards.txt", "SampleCard\n");
    paths::ScanCards();
}

void Driver::Idle(std::optional<Stamp> due, bool pause) {
    if (!diskIsSlow) files::FinishLateSaves();
    Stamp until = std::max(runUntil_, pause ? pausesUntil_ : Stamp());
    if (!fiber_->Inside()) {
        // A procedure that the test called directly is waiting; only time can help it.
        if (!due || *due > pausesUntil_ + 24h * 7) {
            ADD_FAILURE() << "This waits for an answer: call it through Driver::Do.";
            return program_->waiter.End();
        }
        until = *due;
    } else if (clock_->Now() >= until || (stopWhen_ && stopWhen_())) {
        return fiber_->Yield();
    }
    const Stamp nextSecond = std::chrono::floor<std::chrono::seconds>(clock_->Now()) + 1s;
    clock_->Advance(std::max(std::min({due.value_or(until), until, nextSecond}) - clock_->Now(), 0ms));
    if (clock_->Now() != nextSecond) return;
    if (eachSecond) eachSecond();
    serial.SecondPassed();
}

void Driver::Do(std::function<void()> action) {
    program_->waiter.Post(std::move(action));
    pausesUntil_ = clock_->Now() + kPausesPassFor;
    fiber_->Resume();
}

void Driver::Run(double seconds) { RunUntil({}, seconds); }

bool Driver::RunUntil(const std::function<bool()>& done, double limitSeconds) {
    stopWhen_ = done;
    pausesUntil_ = runUntil_ = clock_->Now() + std::chrono::round<Milliseconds>(Seconds(limitSeconds));
    fiber_->Resume();
    stopWhen_ = {};
    runUntil_ = {};
    return done && done();
}

void Driver::Press(ControlId id) {
    Do([this, id] { (*this)[id].Press(); });
}

void Driver::Click(ControlId id, MouseButton button) {
    const Control& control = (*this)[id];
    const QPoint middle = control.ScreenPlace().center();
    const Control* hit = program_->ui.At(middle);
    ASSERT_TRUE(hit && hit->IsInside(control)) << control.Name().toStdString() << " can't be clicked; there is "
                                               << (hit ? hit->Name().toStdString() : "nothing");
    ClickAt(middle, button);
}

void Driver::ClickRow(ControlId list, int row, Modifier modifier) {
    Control& control = (*this)[list];
    ASSERT_TRUE(control.Shown() && row < control.Count())
        << control.Name().toStdString() << " doesn't show row " << row;
    const QPoint middle = control.ScreenPlace().center();
    MouseDown(middle);
    Do([&control, row, modifier] {
        const bool chosen = modifier == Modifier::None || !control.Selected(row);
        if (modifier == Modifier::None)
            for (const int other : control.SelectedRows()) control.Quietly()->SetSelected(other, false);
        control.Quietly()->SetSelected(row, chosen);
        if (control.Index() != row) control.Quietly()->SetIndex(row);  // a single choice stays chosen
        control.Press();
    });
    MouseUp(middle);
}

void Driver::MouseMove(QPoint screen) {
    Do([this, screen] { P().ui.MouseMove({.button = P().pointer.Held(), .screen = screen}); });
}
void Driver::MouseDown(QPoint screen, MouseButton button) {
    Do([this, screen, button] { P().ui.MouseDown({.button = button, .screen = screen}); });
}
void Driver::MouseUp(QPoint screen) {
    Do([this, screen] { P().ui.MouseUp({.button = P().pointer.Held(), .screen = screen}); });
}

void Driver::ClickAt(QPoint screen, MouseButton button) {
    MouseMove(screen);
    MouseDown(screen, button);
    MouseUp(screen);
}

void Driver::Drag(QPoint from, QPoint to, MouseButton button) {
    constexpr int kSteps = 4;
    MouseMove(from);
    MouseDown(from, button);
    for (int step = 1; step <= kSteps; ++step) MouseMove(from + (to - from) * step / kSteps);
    MouseUp(to);
}

void Driver::Key(KeyEvent key) {
    Do([this, key] { P().ui.TypeKey(key); });
    Do([this, key] { P().ui.KeyUp(key); });
}

void Driver::Type(const QString& text) {
    for (const QChar c : text) {
        const bool ownCode = c.unicode() < 128 && (c.isLetterOrNumber() || c == u' ');
        Key({.code = ownCode ? c.toUpper().unicode() : 0, .shift = c.isUpper(), .text = c});
    }
}

Colour Driver::Pixel(QPoint screen) { return P().ui.Grab({screen, QSize(1, 1)}).pixel(0, 0) & colours::kWhite; }
void Driver::Screenshot(const QString& realPath, QRect screen) { P().ui.Grab(screen).save(realPath); }

}  // namespace zarvo::test
