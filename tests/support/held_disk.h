// A disk that hangs until the test frees it, as it does during a backup.
#pragma once

#include <gtest/gtest.h>

#include <QString>
#include <future>
#include <thread>

#include "platform/core/files.h"

namespace zarvo::test {

/// A thread that writes to a path with this text waits. The test's own thread fails the test instead.
class HeldDisk {
public:
    explicit HeldDisk(const QString& part)
        : disk_([this, part, own = std::this_thread::get_id()](const QString& path) {
              if (!path.contains(part)) return false;
              const bool waits = std::this_thread::get_id() == own
                                     ? !isFree_
                                     : freed_.wait_for(kPatience) == std::future_status::timeout;
              if (waits) ADD_FAILURE() << "The test's own thread waits for the disk.";
              return false;
          }) {}
    ~HeldDisk() { Free(); }
    HeldDisk(const HeldDisk&) = delete;
    HeldDisk& operator=(const HeldDisk&) = delete;

    void Free() {
        if (!isFree_.exchange(true)) free_.set_value();
    }
    /// Frees it while the test's thread waits for it. Whoever wrongly doesn't wait is done by then.
    [[nodiscard]] std::future<void> FreeSoon() {
        return std::async(std::launch::async, [this] {
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
            Free();
        });
    }

private:
    static constexpr std::chrono::minutes kPatience{2};

    std::promise<void> free_;
    const std::shared_future<void> freed_{free_.get_future()};
    std::atomic<bool> isFree_ = false;
    files::FailingDisk disk_;
};

}  // namespace zarvo::test
