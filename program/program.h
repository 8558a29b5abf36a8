// The one composition root: the platform's services, the controls and every room's shared state. Procedures
// take it as their first argument. To read a room's state, include its state.h.
#pragma once

#include <memory>
#include <typeindex>
#include <vector>

#include "platform/ui/controls.h"
#include "platform/ui/devices.h"
#include "program/upstairs.h"
#include "program/window/control_names.h"

namespace zarvo {

// clang-format off
namespace ais { struct State; }
namespace chart { struct State; }
namespace common { struct State; }
namespace help { struct State; }
namespace instruments { struct State; }
namespace marks { struct State; }
namespace menu { struct State; }
namespace mouse { struct State; }
namespace navigation { struct State; }
namespace panels { struct State; }
namespace routes { struct State; }
namespace settings { struct State; }
namespace shell { struct State; }
namespace tracks { struct State; }
// clang-format on

class Program {
    Devices devices_;
    struct States;
    std::unique_ptr<States> states_;

public:
    // Makes everything and registers every handler; shows nothing and reads no file.
    explicit Program(Devices devices);
    ~Program();
    const Upstairs upstairs;
    const Clock& clock;
    const Screen& screen;
    Waiter waiter;
    Controls ui;
    Pointer& pointer;
    Pictures& pictures;
    Sound& sound;
    Printer& printer;
    KeyLock& keyLock;
    SerialDevices& serialDevices;
    SerialPort gpsPort, autopilotPort, aisPort;

    // The display's timer; whoever stops it holds only the picture. Its gate is closed until the first chart is shown.
    Timer displayTimer;
    Timer gpsCheckTimer, reckoningTimer, holdTimer, taskSwitchTimer;

    ais::State& ais;
    chart::State& chart;
    common::State& common;
    help::State& help;
    instruments::State& instruments;
    marks::State& marks;
    menu::State& menu;
    mouse::State& mouse;
    navigation::State& navigation;
    panels::State& panels;
    routes::State& routes;
    settings::State& settings;
    shell::State& shell;
    tracks::State& tracks;

    // The desktop's own message box; waits for its button.
    void MessageBox(const QString& text, const QString& title = "Zarvo") {
        devices_.messageBoxes->Show(waiter, title, text, false);
    }
    // The same with OK and Cancel; true for OK.
    bool Confirm(const QString& text) { return devices_.messageBoxes->Show(waiter, "Zarvo", text, true); }

    // State that only one panel or gesture knows: one object of each type, made at first use (from `Program&` when
    // it can be) and destroyed in reverse order, before everything above.
    template <class T>
    T& Local() {
        if (void* found = FindLocal(typeid(T))) return *static_cast<T*>(found);
        std::shared_ptr<T> made;
        if constexpr (!std::is_aggregate_v<T> && std::is_constructible_v<T, Program&>)
            made = std::make_shared<T>(*this);
        else
            made = std::make_shared<T>();
        locals_.emplace_back(typeid(T), made);
        return *made;
    }

private:
    void* FindLocal(std::type_index type) const {
        for (const auto& [known, object] : locals_)
            if (known == type) return object.get();
        return nullptr;
    }

    std::vector<std::pair<std::type_index, std::shared_ptr<void>>> locals_;
};

}  // namespace zarvo
