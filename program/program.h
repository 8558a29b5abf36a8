// The one composition root: the platform's services, the controls and every room's shared state. Procedures
// take it as their first argument.
#pragma once

#include <memory>
#include <typeindex>
#include <vector>

#include "platform/ui/controls.h"
#include "platform/ui/devices.h"
#include "program/model/ais/state.h"
#include "program/model/chart/state.h"
#include "program/model/common/state.h"
#include "program/model/help/state.h"
#include "program/model/instruments/state.h"
#include "program/model/marks/state.h"
#include "program/model/menu/state.h"
#include "program/model/mouse/state.h"
#include "program/model/navigation/state.h"
#include "program/model/panels/state.h"
#include "program/model/routes/state.h"
#include "program/model/settings/state.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/upstairs.h"
#include "program/window/control_names.h"

namespace zarvo {

class Program {
    Devices devices_;

public:
    // Makes everything and registers every handler; shows nothing and reads no file.
    explicit Program(Devices devices);
    ~Program();

    ais::State ais;
    chart::State chart;
    common::State common;
    help::State help;
    instruments::State instruments;
    marks::State marks;
    menu::State menu;
    mouse::State mouse;
    navigation::State navigation;
    panels::State panels;
    routes::State routes;
    settings::State settings;
    shell::State shell;
    tracks::State tracks;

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
    SerialPort gpsPort, autopilotPort, aisPort, aisTestPort;

    // The display's timer; whoever stops it holds only the picture. Its gate is closed until the first chart is shown.
    Timer displayTimer;
    Timer gpsCheckTimer, reckoningTimer, holdTimer, taskSwitchTimer;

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
    // A new one, if nobody has changed it yet.
    template <class T>
    const T& Local() const {
        return const_cast<Program*>(this)->Local<T>();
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
