// Other programs, and waiting in real time.
#pragma once

#include <QProcess>
#include <chrono>
#include <functional>
#include <stdexcept>

namespace zarvo::test {

/// Each step of the voyage builds on the one before, so the first failure ends it.
struct Aground : std::runtime_error {
    explicit Aground(const QString& what) : std::runtime_error(what.toStdString()) {}
};

/// Throws when it doesn't come true in a time that is ample on a loaded machine.
void Await(const QString& what, const std::function<bool()>& done);

/// A running program. It ends with this object, and with the test's process however that ends.
class Process {
public:
    Process(const QString& program, const QStringList& arguments,
            const QProcessEnvironment& environment = QProcessEnvironment::systemEnvironment(),
            const QString& folder = {});
    ~Process();

    bool Running();
    /// Waits until its main thread has had nothing to do for so long, in all.
    void AwaitSleep(std::chrono::milliseconds time);
    QByteArray AwaitLine();
    /// What it has written since it was last asked.
    QByteArray TakeOutput();
    /// Throws unless it ends by itself, and well.
    void AwaitEnd();
    /// As the system does when it shuts down.
    void AskToEnd() { process_.terminate(); }
    /// It stays, but answers nobody any more.
    void Freeze();

private:
    QProcess process_;
};

}  // namespace zarvo::test
