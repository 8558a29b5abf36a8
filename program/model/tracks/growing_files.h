// The files of the recordings, which only grow. A thread writes them, and nobody waits for it: what the disk has not
// taken stays here, and is tried again each minute.
#pragma once

#include <optional>
#include <vector>

#include "platform/core/clock.h"
#include "platform/core/late_saves.h"

namespace zarvo::tracks {

class GrowingFiles {
public:
    // From now on the file is to hold these bytes at the offset, which is at most its end.
    void Write(const QString& path, qint64 offset, const QByteArray& bytes, Stamp now);
    // Nothing more comes for any file.
    void Close();
    // Deletes it. False when it is still there.
    bool Delete(const QString& path);
    bool Has(const QString& path) const;

    // Notes what has become of the writes, and begins those that are due. To be called each second.
    void Tend(Stamp now);
    // Tries all that is missing at once, and waits for it. False when the disk has refused some.
    bool Finish(Stamp now);
    // Whether the disk has refused the latest write of a file with this extension.
    bool IsRefused(const char* extension) const;

private:
    struct File {
        QString path;
        QByteArray contents;
        qint64 stored = 0;        // so many bytes the disk has, or is being given
        qint64 storedBefore = 0;  // so many it has if it refuses them
        std::optional<files::LateSaves> write;
        std::optional<Stamp> refusedAt;
        bool closed = false;

        bool IsDue() const { return stored < contents.size(); }
        void Save();
        void NoteOutcome(Stamp now);
    };

    std::vector<File> files_;
};

}  // namespace zarvo::tracks
