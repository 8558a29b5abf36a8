#include "program/program.h"

#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/helm/helm.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/mouse/mouse.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/routes/routes.h"
#include "program/scene/scene.h"
#include "program/settings/settings.h"
#include "program/shell/shell.h"
#include "program/tracks/tracks.h"
#include "program/window/control_tables.h"

namespace zarvo {
namespace {

// Milliseconds.
constexpr int kNavigationTick = 250, kPortTestTick = 500, kHeldButtonTick = 300, kTaskSwitchTick = 1000;

}  // namespace

Program::Program(Devices devices)
    : devices_(std::move(devices)),
      upstairs{.SettleLayout = zarvo::scene::SettleLayout,
               .ShowDataBoxes = zarvo::instruments::ShowDataBoxes,
               .CloseSettings = zarvo::settings::CloseSettings,
               .DrawTheChart = zarvo::scene::DrawTheChart,
               .DoCommand = zarvo::menu::DoCommand,
               .ToggleSwitch = zarvo::helm::ToggleSwitch,
               .EscapeAll = zarvo::helm::EscapeAll,
               .CloseProgram = zarvo::shell::CloseProgram},
      clock(*devices_.clock),
      screen(devices_.screen),
      waiter(clock, devices_.idle),
      ui(ControlTables(), screen, devices_.movesPointer, clock),
      pointer(ui.GetPointer()),
      pictures(ui.GetPictures()),
      sound(*devices_.sound),
      printer(*devices_.printer),
      keyLock(*devices_.keyLock),
      serialDevices(*devices_.serial),
      gpsPort(serialDevices, waiter),
      autopilotPort(serialDevices, waiter),
      aisPort(serialDevices, waiter),
      aisTestPort(serialDevices, waiter),
      displayTimer(waiter, kNavigationTick),
      gpsCheckTimer(waiter, kPortTestTick),
      reckoningTimer(waiter, kHeldButtonTick),
      holdTimer(waiter, kHeldButtonTick),
      taskSwitchTimer(waiter, kTaskSwitchTick) {
    displayTimer.SetGate(false);
    ui.OnSettle([this] { scene::SettleLayout(*this); });
    for (const auto connect : {helm::Connect, shell::Connect, chart::Connect, mouse::Connect, navigation::Connect,
                               menu::Connect, routes::Connect, marks::Connect, ais::Connect, instruments::Connect,
                               tracks::Connect, panels::Connect, settings::Connect, help::Connect})
        connect(*this);
}

Program::~Program() {
    while (!locals_.empty()) {
        const auto last = std::move(locals_.back());
        locals_.pop_back();
    }
}

}  // namespace zarvo
