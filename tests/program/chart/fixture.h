// A started program with the boat lying still, and the means to set its view and watch its engine.
#pragma once

#include "program/chart/chart.h"
#include "program/chart/engine/exports.h"
#include "program/common/common.h"
#include "tests/driver/program_test.h"

namespace zarvo::test {

inline constexpr Position kDemoPlace{-1156598, 50747811};

class ChartFixture : public ProgramTest {
protected:
    void Start() {
        d.Start();
        d.Do([this] {
            P().navigation.simulatedSpeed = P().navigation.boatSog = 0;
            P().navigation.SetBoat(kDemoPlace);
        });
    }

    Program& P() { return d.P(); }
    chart::EngineExports& Exports() { return chart::TheEngine(P()).Exports(); }

    void View(Position centre, double range) {
        d.Do([&] {
            P().chart.chartRange = range;
            P().chart.fullRedrawDue = true;
            chart::CentreChart(P(), centre);
        });
    }
    void Redraw() {
        d.Do([this] { chart::DrawTheChart(P()); });
    }

    QPoint PixelOf(Position place) { return chart::PositionToPixel(P(), place); }
    Position PlaceAt(QPoint pixel) { return chart::PixelToPosition(P(), pixel); }
    QPoint Screen(QPoint pixel) { return d.On(ctl::ChartPicture, pixel); }
    QImage Picture() { return chart::ChartCanvas(P()).Image().copy(); }

    // From now on, counts the calls of an export.
    template <class Export>
    static void Count(Export& function, int& calls) {
        function = [real = function, &calls](auto... arguments) {
            ++calls;
            return real(arguments...);
        };
    }
};

}  // namespace zarvo::test
