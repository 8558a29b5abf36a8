#include "platform/core/late_saves.h"

#include <QScopedValueRollback>
#include <algorithm>
#include <vector>

#include "platform/core/log.h"
#include "platform/core/paths.h"

namespace zarvo::files {
namespace {

struct Write {
    QString path, name;
    std::function<bool()> run;
};

struct Batch {
    QStringList paths;
    LateSaves writes;
};

struct Thread {
    std::vector<Write>* noted = nullptr;  // while writes are only noted
    std::vector<Batch> batches;           // those that may still be under way, oldest first
};

Thread& TheThread() {
    static Thread thread;
    return thread;
}

const std::vector<Batch>& Unfinished() {
    std::vector<Batch>& batches = TheThread().batches;
    std::erase_if(batches, [](const Batch& batch) { return batch.writes.AreDone(); });
    return batches;
}

bool IsFor(const Batch& batch, const QString& path) { return batch.paths.contains(path, Qt::CaseInsensitive); }

bool Succeeds(const Write& write) {
    try {
        return write.run();
    } catch (const std::exception& error) {
        Log(QString("could not save %1: %2").arg(write.name, error.what()));
        return false;
    }
}

QStringList DoAll(const std::vector<Write>& writes) {
    QStringList failed;
    for (const Write& write : writes)
        if (!Succeeds(write)) failed << write.name;
    return failed;
}

}  // namespace

bool LateSaves::AreDone() const {
    return !failed_.valid() || failed_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

LateSaves SaveLater(const std::function<void()>& writes) {
    std::vector<Write> noted;
    {
        const QScopedValueRollback noting(TheThread().noted, &noted);
        writes();
    }
    if (noted.empty()) return {};
    QStringList paths;
    for (const Write& write : noted) paths << write.path;
    const std::vector<Batch>& unfinished = Unfinished();  // asked once, for one may end at any time
    LateSaves before = unfinished.empty() ? LateSaves() : unfinished.back().writes;
    auto work = [before = std::move(before), noted = std::move(noted)]() mutable {
        // Neither the writes before nor the bytes are kept any longer than they are needed.
        (void)std::exchange(before, {}).Failed();
        return DoAll(std::exchange(noted, {}));
    };
    LateSaves begun(std::async(std::launch::async, std::move(work)).share());
    TheThread().batches.push_back({paths, begun});
    return begun;
}

void FinishLateSaves() {
    for (const Batch& batch : std::exchange(TheThread().batches, {})) (void)batch.writes.Failed();
}

namespace late {

bool Takes(const QString& path, const QString& name, std::function<bool()> write) {
    if (!TheThread().noted) return false;
    TheThread().noted->push_back({path, name, std::move(write)});
    return true;
}

bool Has(const QString& path) {
    return std::ranges::any_of(Unfinished(), [&](const Batch& batch) { return IsFor(batch, path); });
}

void WaitFor(const QString& path) {
    for (const Batch& batch : Unfinished())
        if (IsFor(batch, path)) (void)batch.writes.Failed();
}

QStringList FilesIn(const QString& folder) {
    QStringList names;
    for (const Batch& batch : Unfinished()) {
        for (const QString& path : batch.paths)
            if (paths::FolderOf(path).compare(folder + '/', Qt::CaseInsensitive) == 0) names << paths::FileNameOf(path);
    }
    names.removeDuplicates();
    return names;
}

}  // namespace late

}  // namespace zarvo::files
