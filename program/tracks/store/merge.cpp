#include "program/tracks/store/merge.h"

#include <algorithm>

#include "platform/core/files.h"
#include "program/tracks/store/labels.h"

namespace zarvo::tracks {

MergeResult MergeTrackFiles(const VoyageStore& store, const QString& first, const QString& second) {
    TrackPoints points;
    for (const QString& source : {first, second}) {
        if (!files::Read(store.TrackPath(source))) return MergeResult::NotRead;
        const TrackPoints part = store.ReadTrack(source, kLongTrackCapacity + 1);
        points.insert(points.end(), part.begin(), part.end());
    }
    const QByteArray bytes = EncodeTrack(points);

    const QString prefix = MergePrefix();
    const QString sources = ' ' + SourcesLabel(first, second);
    const QStringList stems = store.TrackStems();
    int number = 1;
    for (const QString& stem : stems) {
        if (!stem.startsWith(prefix.left(2))) continue;
        ++number;
        if (stem.endsWith(sources) && files::Read(store.TrackPath(stem)) == bytes) {
            return MergeResult::AlreadyMerged;
        }
    }

    // One that has been deleted leaves a gap, and the number alone tells them apart in titles.
    const auto isTaken = [&](const QString& stem) {
        return stem.startsWith(prefix + QString::number(number) + ' ', Qt::CaseInsensitive);
    };
    while (std::ranges::any_of(stems, isTaken)) ++number;
    const QString path = store.TrackPath(prefix + QString::number(number) + sources);
    if (std::ssize(points) > kLongTrackCapacity) return MergeResult::TooBig;
    return files::Save(path, bytes) ? MergeResult::Saved : MergeResult::NotSaved;
}

}  // namespace zarvo::tracks
