#include "tests/voyage/process.h"

#include <sys/prctl.h>

#include <QDeadlineTimer>
#include <QFile>
#include <csignal>
#include <thread>

namespace zarvo::test {
namespace {

using namespace std::chrono_literals;

constexpr auto kPollInterval = 25ms;
constexpr int kPatienceMilliseconds = 50'000;
constexpr int kLastChanceMilliseconds = 3'000;

}  // namespace

void Await(const QString& what, const std::function<bool()>& done) {
    for (const QDeadlineTimer deadline(kPatienceMilliseconds); !done(); std::this_thread::sleep_for(kPollInterval))
        if (deadline.hasExpired()) throw Aground("waited in vain for " + what);
}

Process::Process(const QString& program, const QStringList& arguments, const QProcessEnvironment& environment,
                 const QString& folder) {
    process_.setProcessEnvironment(environment);
    process_.setWorkingDirectory(folder);
    process_.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    process_.setChildProcessModifier([] { ::prctl(PR_SET_PDEATHSIG, SIGKILL); });
    process_.start(program, arguments);
    if (!process_.waitForStarted(kPatienceMilliseconds)) throw Aground(program + ": " + process_.errorString());
}

Process::~Process() {
    AskToEnd();  // lets an X server take its socket away
    if (process_.waitForFinished(kLastChanceMilliseconds)) return;
    process_.kill();
    process_.waitForFinished();
}

bool Process::Running() { return !process_.waitForFinished(0) && process_.state() == QProcess::Running; }

void Process::AwaitSleep(std::chrono::milliseconds time) {
    Await(process_.program() + " to rest", [&] {
        QFile status(QString("/proc/%1/status").arg(process_.processId()));
        if (!Running() || !status.open(QIODevice::ReadOnly)) return true;
        if (status.readAll().contains("State:\tS")) time -= kPollInterval;
        return time < 0ms;
    });
}

QByteArray Process::AwaitLine() {
    while (!process_.canReadLine())
        if (!process_.waitForReadyRead(kPatienceMilliseconds)) throw Aground(process_.program() + " said nothing");
    return process_.readLine().trimmed();
}

QByteArray Process::TakeOutput() {
    process_.waitForReadyRead(0);
    return process_.readAll();
}

void Process::Freeze() {
    if (Running()) ::kill(pid_t(process_.processId()), SIGSTOP);
}

void Process::AwaitEnd() {
    process_.waitForFinished(kPatienceMilliseconds);
    if (Running()) throw Aground(process_.program() + " did not end");
    if (process_.exitStatus() != QProcess::NormalExit || process_.exitCode() != 0)
        throw Aground(process_.program() + " ended with " + QString::number(process_.exitCode()));
}

}  // namespace zarvo::test
