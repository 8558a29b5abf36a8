#include "program/model/tracks/growing_files.h"

#include <algorithm>

#include "platform/core/files.h"

namespace zarvo::tracks {
namespace {

constexpr std::chrono::minutes kTriedAgainAfter{1};

}  // namespace

void GrowingFiles::File::Write() {
    const qint64 same = std::ranges::mismatch(contents, stored).in1 - contents.begin();
    written = contents;
    write = files::SaveBeside([&] { (void)files::Complete(path, written, same); });
}

void GrowingFiles::File::NoteOutcome(Stamp now) {
    if (write->Failed().isEmpty()) {
        stored = written;
        refusedAt.reset();
    } else {
        refusedAt = now;
    }
    write.reset();
}

void GrowingFiles::Store(const QString& path, const QByteArray& contents, Stamp now) {
    auto file = std::ranges::find(files_, path, &File::path);
    if (file == files_.end()) file = files_.insert(file, File{.path = path});
    file->contents = contents;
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
        if (!file.write && mayTry && file.contents != file.stored) file.Write();
    }
    std::erase_if(files_, [](const File& file) { return file.closed && !file.write && file.contents == file.stored; });
}

bool GrowingFiles::Finish(Stamp now) {
    for (File& file : files_) {
        if (file.write) file.NoteOutcome(now);
        if (file.contents == file.stored) continue;
        file.Write();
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
