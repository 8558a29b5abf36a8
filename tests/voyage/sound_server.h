// A PulseAudio of the test's own, whose output leads nowhere but can be listened to.
#pragma once

#include <QTemporaryDir>
#include <optional>

#include "tests/voyage/process.h"

namespace zarvo::test {

class SoundServer {
public:
    SoundServer();

    /// Without PulseAudio the program finds an output that takes every sound, and nobody can listen.
    static bool Installed();

    /// The environment of a program that is to play on it.
    QProcessEnvironment ForClient(QProcessEnvironment environment) const;

    void Start();
    void Stop() { server_.reset(); }
    void Freeze() { server_->Freeze(); }
    /// As when one loudspeaker is pulled out, and then another plugged in.
    void ReplaceOutput();

    /// Listens from now on, until the output has been loud for so long in all.
    void AwaitSound(const QString& what, std::chrono::seconds time) const;

private:
    QString Socket() const { return folder_.filePath("socket"); }
    QProcessEnvironment OwnEnvironment() const;
    void Command(const QStringList& arguments) const;
    void AddOutput();

    QTemporaryDir folder_;
    std::optional<Process> server_;
    QString output_ = "speaker";
};

}  // namespace zarvo::test
