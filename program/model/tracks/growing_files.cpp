#include "program/model/tracks/growing_files.h"

#include <algorithm>

#include "platform/core/files.h"

namespace zarvo::tracks {
namespace {

constexpr std::chrono::minutes kTriedAgainAfter{1};

}  // namespace

void GrowingFiles::File::Save() {
    write = files::SaveLater([this] { (void)files::Complete(path, contents, stored); });
    storedBefore = std::exchange(stored, contents.size());
}

void GrowingFiles::File::NoteOutcome(Stamp now) {
    const bool refused = !write->Failed().isEmpty();
    if (refused) stored = std::min(stored, storedBefore);
    refusedAt = refused ? std::optional(now) : std::nullopt;
    write.reset();
}

void GrowingFiles::Write(const QString& path, qint64 offset, const QByteArray& bytes, Stamp now) {
    auto file = std::ranges::find(files_, path, &File::path);
    if (file == files_.end()) file = files_.insert(file, File{.path = path});
    file->contents.replace(offset, bytes.size(), bytes);
    file->stored = std::min(file->stored, offset);
    Tend(now);
}

void GrowingFiles::Close() {
    for (File& file : files_) file.closed = true;
}

bool GrowingFiles::Delete(const QString& path) {
    std::erase_if(files_, [&](const File& file) { return file.path == path; });
    return files::Remove(path);
}

bool GrowingFiles::Has(const QString& path) const {
    return std::ranges::find(files_, path, &File::path) != files_.end();
}

void GrowingFiles::Tend(Stamp now) {
    for (File& file : files_) {
        if (file.write && file.write->AreDone()) file.NoteOutcome(now);
        const bool mayTry = !file.refusedAt || now - *file.refusedAt >= kTriedAgainAfter;
        if (!file.write && mayTry && file.IsDue()) file.Save();
    }
    std::erase_if(files_, [](const File& file) { return file.closed && !file.write && !file.IsDue(); });
}

bool GrowingFiles::Finish(Stamp now) {
    for (File& file : files_) {
        if (file.write) file.NoteOutcome(now);
        if (!file.IsDue()) continue;
        file.Save();
        file.NoteOutcome(now);
    }
    Tend(now);
    return std::ranges::none_of(files_, [](const File& file) { return file.refusedAt.has_value(); });
}

bool GrowingFiles::IsRefused(const char* extension) const {
    return std::ranges::any_of(files_,
                               [&](const File& file) { return file.refusedAt && file.path.endsWith(extension); });
}

}  // namespace zarvo::tracks
