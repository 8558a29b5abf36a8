// The program's own engine, whose messages are told as the program's own.
#include "program/chart/engine.h"
#include "program/common/shorthands.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

// A notice waits, and the navigation cycle calls the engine meanwhile, so a message is shown only
// after the engine's call has returned. What it says while one is up is dropped.
class ProgramEngine : Engine::Listener {
public:
    explicit ProgramEngine(Program& p) : p_(p) { engine.ReportTo(*this); }

    Engine engine;

private:
    void Tell(const QString& caption, const QString& text) override {
        if (std::exchange(telling_, true)) return;
        p_.waiter.Post([this, caption, text] {
            common::Tell(p_, caption, text);
            telling_ = false;
            if (fatal_) p_.upstairs.CloseProgram(p_, shell::Close::Forced);
        });
    }

    void GiveUp() override { fatal_ = true; }

    Program& p_;
    bool telling_ = false;
    bool fatal_ = false;
};

}  // namespace

Engine& TheEngine(Program& p) { return p.Local<ProgramEngine>().engine; }
const Engine& TheEngine(const Program& p) { return p.Local<ProgramEngine>().engine; }

}  // namespace zarvo::chart
