// The one way up: the few procedures of higher rooms that lower ones must call. `program.cpp` fills it in. A room above
// the target calls it directly. Add nothing here where moving a procedure will do.
#pragma once

namespace zarvo {

class Program;

// clang-format off
namespace common { enum class Switch; }
namespace menu { enum class Command; }
namespace shell { enum class Close; }
// clang-format on

struct Upstairs {
    void (&SettleLayout)(Program&);                  // scene; only for who needs a place at once
    void (&ShowDataBoxes)(Program&);                 // instruments
    void (&CloseSettings)(Program&);                 // settings
    void (&DrawTheChart)(Program&);                  // scene; rooms call it through chart
    void (&DoCommand)(Program&, menu::Command);      // menu
    void (&ToggleSwitch)(Program&, common::Switch);  // helm
    void (&EscapeAll)(Program&);                     // helm
    bool (&CloseProgram)(Program&, shell::Close);    // shell
};

}  // namespace zarvo
