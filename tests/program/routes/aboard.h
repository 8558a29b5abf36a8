// A started program whose boat and route the test sets by hand.
#pragma once

#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "tests/driver/program_test.h"
#include "tests/program/routes/fixtures.h"

namespace zarvo::routes {

using testing::EndsWith;
using testing::HasSubstr;
using testing::StartsWith;

class Aboard : public test::ProgramTest {
protected:
    static constexpr int kGpsPort = 1;

    /// In the simulator, or on a GPS that says this each second.
    explicit Aboard(const QByteArray& gpsSays = {}) {
        if (gpsSays.isEmpty()) {
            d.Start();
        } else {
            d.serial[kGpsPort].repeated = gpsSays;
            d.StartOnGps(kGpsPort);
        }
        Route().showAutopilotMessages = false;
        d.Do([this] { ClearActiveRoute(d.P()); });
    }

    State& Route() { return d.P().routes; }

    void Activate(const QString& name, const RoutePoints& points, int next) {
        ASSERT_TRUE(store.Write(name, points));
        d.Do([&] { LoadRoute(d.P(), name); });
        Route().SetNext(next);
    }

    // Accepts what the name box proposes.
    void AcceptName() { d.Press(ctl::FormInputBox::OkButton); }

    RouteStore store{"C:\\Routes\\"};
};

}  // namespace zarvo::routes
