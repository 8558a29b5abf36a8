// One copy of the program for each base folder.
#pragma once

#include <QLocalServer>
#include <QString>
#include <functional>

namespace zarvo::shell {

// The lock is the kernel's, on the folder itself: it goes with the process however that ends, and
// needs no right to write.
class SingleInstance {
public:
    explicit SingleInstance(const QString& baseFolder);
    ~SingleInstance();
    SingleInstance(const SingleInstance&) = delete;
    SingleInstance& operator=(const SingleInstance&) = delete;

    bool IsFirst() const { return first_; }
    // For the first copy: runs `handler` whenever a later one starts.
    void OnSecondStart(const std::function<void()>& handler);
    // For a later copy: asks the first one to come to the front.
    void ActivatePreviousInstance() const;

private:
    int folder_;
    bool first_;
    QString socketName_;
    QLocalServer server_;
};

}  // namespace zarvo::shell
