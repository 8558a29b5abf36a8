// An instrument at the far end of a serial cable, which is a pseudo-terminal.
#pragma once

#include <QByteArray>
#include <QString>
#include <mutex>
#include <thread>

namespace zarvo::test {

class Instrument {
public:
    Instrument();
    ~Instrument();

    /// What the program opens.
    const QString& Device() const { return device_; }
    /// Says this over and over from now on.
    void Repeat(const QByteArray& sentences);
    /// Takes the whole lines that the program has sent.
    QStringList TakeHeard();

private:
    void Listen();
    void Work(const std::stop_token& stop);

    int near_ = -1, far_ = -1;
    QString device_;
    std::mutex mutex_;
    QByteArray repeated_, heard_;
    std::jthread worker_;
};

}  // namespace zarvo::test
