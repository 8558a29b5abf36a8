// The process's one connection to the window system, and the requests to end that come from outside.
#pragma once

#include <QSize>
#include <functional>
#include <memory>

namespace zarvo {

class Application {
public:
    /// Where the desktop's scaling leaves less than `leastScreen`, the program is scaled less.
    Application(int& argc, char** argv, QSize leastScreen = {});
    ~Application();

    /// Called from the event loop after a termination signal, and at the end of the desktop session.
    void OnTermination(const std::function<void()>& handler);

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};

}  // namespace zarvo
