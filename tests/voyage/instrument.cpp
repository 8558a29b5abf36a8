#include "tests/voyage/instrument.h"

#include <fcntl.h>
#include <pty.h>
#include <sys/ioctl.h>
#include <unistd.h>

#include "tests/voyage/process.h"

namespace zarvo::test {

using namespace std::chrono_literals;

Instrument::Instrument() {
    termios raw{};
    ::cfmakeraw(&raw);
    if (::openpty(&far_, &near_, nullptr, &raw, nullptr) != 0) throw Aground("no pseudo-terminal is to be had");
    for (const int end : {far_, near_}) ::fcntl(end, F_SETFD, FD_CLOEXEC);
    ::fcntl(far_, F_SETFL, O_NONBLOCK);
    device_ = ::ttyname(near_);
    worker_ = std::jthread([this](const std::stop_token& stop) { Work(stop); });
}

Instrument::~Instrument() {
    worker_ = {};
    ::close(near_);
    ::close(far_);
}

void Instrument::Repeat(const QByteArray& sentences) {
    const std::lock_guard lock(mutex_);
    repeated_ = sentences;
}

QStringList Instrument::TakeHeard() {
    const std::lock_guard lock(mutex_);
    Listen();
    const QByteArray lines = heard_.left(heard_.lastIndexOf('\n') + 1);
    heard_.remove(0, lines.size());
    return QString::fromLatin1(lines).split("\r\n", Qt::SkipEmptyParts);
}

void Instrument::Listen() {
    char bytes[4096];
    for (ssize_t count; (count = ::read(far_, bytes, sizeof bytes)) > 0;) heard_.append(bytes, count);
}

void Instrument::Work(const std::stop_token& stop) {
    for (; !stop.stop_requested(); std::this_thread::sleep_for(400ms)) {
        const std::lock_guard lock(mutex_);
        Listen();
        // A cable keeps nothing for a listener who comes later.
        int unread = 0;
        if (::ioctl(near_, FIONREAD, &unread) == 0 && unread > 0) ::tcflush(near_, TCIFLUSH);
        [[maybe_unused]] const ssize_t sent = ::write(far_, repeated_.constData(), repeated_.size());
    }
}

}  // namespace zarvo::test
