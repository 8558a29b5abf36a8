// Writes that nobody waits for: a thread does them, in the order in which they were begun.
//
// Until such a file is written it counts as there, and whoever reads, changes or deletes it waits for the thread, so
// that older bytes never replace newer ones.
#pragma once

#include <QStringList>
#include <functional>
#include <future>

namespace zarvo::files {

/// What becomes of them.
class LateSaves {
public:
    LateSaves() = default;  ///< none, so they are done
    explicit LateSaves(std::shared_future<QStringList> failed) : failed_(std::move(failed)) {}

    bool AreDone() const;
    /// The names that could not be written. Waits until they are done.
    QStringList Failed() const { return failed_.valid() ? failed_.get() : QStringList(); }

private:
    std::shared_future<QStringList> failed_;
};

/// While `writes` runs, `Save`, `SaveIfChanged`, `Append` and `Complete` only note their bytes and count as done. The
/// thread then does them.
LateSaves SaveLater(const std::function<void()>& writes);
/// Waits for all of them.
void FinishLateSaves();

/// For files.cpp: names that have been resolved to real paths.
namespace late {

/// False unless `SaveLater` is running; else `write` is left to the thread.
bool Takes(const QString& path, const QString& name, std::function<bool()> write);
bool Has(const QString& path);
void WaitFor(const QString& path);
/// The names of the files that are on their way into a folder.
QStringList FilesIn(const QString& folder);

}  // namespace late

}  // namespace zarvo::files
