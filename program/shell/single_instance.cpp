#include "program/shell/single_instance.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <QFile>
#include <QLocalSocket>
#include <cerrno>

#include "platform/core/log.h"

namespace zarvo::shell {
namespace {

// A file system that has no locks must not keep the program from starting.
bool TakeLock(int folder) { return ::flock(folder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK; }

QString SocketNameOf(int folder) {
    struct stat status{};
    ::fstat(folder, &status);
    return QString("zarvo-%1-%2").arg(status.st_dev).arg(status.st_ino);
}

}  // namespace

SingleInstance::SingleInstance(const QString& baseFolder)
    : folder_(::open(QFile::encodeName(baseFolder).constData(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)),
      first_(TakeLock(folder_)),
      socketName_(SocketNameOf(folder_)) {}

SingleInstance::~SingleInstance() {
    if (folder_ >= 0) ::close(folder_);
}

void SingleInstance::OnSecondStart(const std::function<void()>& handler) {
    // The connection is the whole message.
    QObject::connect(&server_, &QLocalServer::newConnection, [this, handler] {
        while (QLocalSocket* caller = server_.nextPendingConnection()) caller->deleteLater();
        handler();
    });
    server_.setSocketOptions(QLocalServer::AbstractNamespaceOption);
    if (!server_.listen(socketName_)) Log("a second start can't raise the window: " + server_.errorString());
}

void SingleInstance::ActivatePreviousInstance() const {
    constexpr int kPatienceMilliseconds = 1000;
    QLocalSocket socket;
    socket.setSocketOptions(QLocalSocket::AbstractNamespaceOption);
    socket.connectToServer(socketName_);
    socket.waitForConnected(kPatienceMilliseconds);
}

}  // namespace zarvo::shell
