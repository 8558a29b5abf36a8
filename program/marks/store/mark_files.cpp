#include "program/marks/store/mark_files.h"

#include <algorithm>
#include <cmath>

#include "platform/core/files.h"
#include "platform/core/log.h"
#include "platform/core/paths.h"
#include "platform/core/records.h"
#include "program/model/common/free_names.h"
#include "program/model/common/recorded_names.h"
#include "program/model/common/units.h"

namespace zarvo::marks {
namespace {

constexpr int kRadiusUnitOffset = 20;  // eight unused bytes lie before it

// Two marks of one name could not be told apart.
void GiveEachItsName(std::vector<MarkRecord>& marks) {
    QHash<QString, int> marksOf;
    for (const MarkRecord& mark : marks) ++marksOf[mark.Name.toCaseFolded()];
    const auto keepsName = [&](const MarkRecord& mark) {
        return marksOf[mark.Name.toCaseFolded()] == 1 || SameName(mark.File, MarkFileName(mark.Name));
    };
    std::vector<MarkRecord*> others;
    common::FreeNames names(kMarkNameLength);
    for (MarkRecord& mark : marks) {
        if (keepsName(mark))
            names.Block(mark.Name);
        else
            others.push_back(&mark);
    }
    for (MarkRecord* mark : others) mark->Name = names.Take(paths::StemOf(mark->File));
}

bool IsOnEarth(Position place) {
    return std::abs(ToDegrees(place.lat)) <= common::kMostLatitude &&
           std::abs(ToDegrees(place.lon)) <= common::kFullCircle;
}

}  // namespace

QByteArray EncodeMark(const MarkRecord& mark) {
    RecordWriter out;
    out.Int32(mark.Lon).Int32(mark.Lat).Single(mark.AlarmRadius).PadTo(kRadiusUnitOffset).Int32(mark.RadiusUnit);
    out.FixedText(mark.Name, kMarkNameLength);
    for (const QString& comment : mark.Comments) out.FixedText(comment, kCommentLength);
    out.Int32(mark.Type).Int32(mark.LabelDx).Int32(mark.LabelDy);
    for (const QString& picture : mark.Pictures)
        out.FixedText(common::RecordedForm(picture, kPictureNameLength), kPictureNameLength);
    out.Flag(mark.ShowComments).Flag(mark.ShowName).Flag(mark.TransparentText).PadTo(kMarkRecordSize);
    return out.Data();
}

std::optional<MarkRecord> DecodeMark(const QByteArray& bytes) {
    if (bytes.size() < kMarkRecordSize) return std::nullopt;
    RecordReader in(bytes);
    MarkRecord mark;
    mark.Lon = in.Int32();
    mark.Lat = in.Int32();
    mark.AlarmRadius = in.Single();
    in.Seek(kRadiusUnitOffset);
    mark.RadiusUnit = in.Int32();
    mark.Name = in.FixedText(kMarkNameLength).trimmed();
    for (QString& comment : mark.Comments) comment = in.FixedText(kCommentLength).trimmed();
    mark.Type = in.Int32();
    mark.LabelDx = in.Int32();
    mark.LabelDy = in.Int32();
    for (QString& picture : mark.Pictures) {
        const bool unset = bytes[in.Offset()] == '\0';
        picture = in.FixedText(kPictureNameLength).trimmed();
        if (unset) picture.clear();
    }
    mark.ShowComments = in.Flag();
    mark.ShowName = in.Flag();
    mark.TransparentText = in.Flag();
    if (!std::isfinite(mark.AlarmRadius)) mark.AlarmRadius = 0;
    return IsOnEarth(mark.Place()) ? std::optional(mark) : std::nullopt;
}

QString MarkFileName(const QString& markName) { return markName.trimmed() + ".mxx"; }

bool SameName(const QString& a, const QString& b) { return a.compare(b, Qt::CaseInsensitive) == 0; }

MarkFolder MarkFolder::ListedOnce() const {
    MarkFolder folder(folder_);
    folder.listed_.emplace();
    for (const QString& file : Files()) folder.listed_->insert(file.toCaseFolded());
    return folder;
}

QStringList MarkFolder::Files() const { return files::ListWithHidden(folder_, "*.mxx"); }

std::vector<MarkRecord> MarkFolder::Read(const QStringList& fileNames, QStringList* unread) const {
    std::vector<MarkRecord> marks;
    marks.reserve(fileNames.size());
    for (const QString& file : fileNames) {
        const auto path = paths::Inside(folder_, file);
        auto mark = DecodeMark(path ? files::Read(*path, 0, kMarkRecordSize).value_or(QByteArray()) : QByteArray());
        if (!mark) {
            Log("Skipped the damaged mark file " + file);
            if (unread) *unread << file;
            continue;
        }
        mark->File = file;
        const QString stem = paths::StemOf(file);
        if (stem.size() <= kMarkNameLength && common::RecordedForms(stem, kMarkNameLength).contains(mark->Name))
            mark->Name = stem;
        marks.push_back(std::move(*mark));
    }
    GiveEachItsName(marks);
    return marks;
}

bool MarkFolder::HasFileFor(const QString& markName) const {
    const QString file = MarkFileName(markName);
    return paths::IsPlainName(file) &&
           (listed_ ? listed_->contains(file.toCaseFolded()) : files::Exists(folder_ + file));
}

bool MarkFolder::IsNameTaken(const QString& name, std::span<const MarkRecord> marks, const MarkRecord* own) const {
    const auto holdsName = [&](const MarkRecord& mark) { return &mark != own && SameName(mark.Name, name); };
    const bool ownFile = own && SameName(own->File, MarkFileName(name));
    return std::any_of(marks.begin(), marks.end(), holdsName) || (!ownFile && HasFileFor(name));
}

QString MarkFolder::FreeName(const QString& base, std::span<const MarkRecord> marks) const {
    for (int number = 1;; ++number) {
        QString name = base + " " + QString::number(number);
        if (!HasFileFor(name) && !IsNameTaken(name, marks)) return name;
    }
}

bool MarkFolder::Save(MarkRecord& mark) const {
    mark.Refused = true;
    if (!files::MakeFolder(folder_)) return false;  // somebody may have moved it to another PC
    if (mark.File.isEmpty()) {
        const QString file = MarkFileName(mark.Name);
        if (mark.Name.trimmed().isEmpty() || HasFileFor(mark.Name) || !files::SaveNew(folder_, file, EncodeMark(mark)))
            return false;
        mark.File = file;
    } else if (!files::Save(folder_ + mark.File, EncodeMark(mark))) {
        return false;
    }
    mark.Refused = false;
    return true;
}

bool MarkFolder::SaveAgain(MarkRecord& mark) const {
    if (mark.File.isEmpty() && !HasFileFor(mark.Name)) mark.File = MarkFileName(mark.Name);
    const auto path = paths::Inside(folder_, mark.File);
    if (!path) return false;
    const QByteArray bytes = EncodeMark(mark);
    mark.Refused = files::Read(*path) != bytes;
    return !mark.Refused || (files::MakeFolder(folder_) && files::Save(*path, bytes));
}

bool MarkFolder::SaveRenamed(MarkRecord& mark) const {
    if (!Save(mark)) return false;
    const QString file = MarkFileName(mark.Name);
    if (file == mark.File) return true;
    if (!paths::IsPlainName(file)) return false;

    // A name is found in any letter case, so a change of case alone goes by way of another name.
    const QStringList steps = SameName(file, mark.File) ? QStringList{"~" + file, file} : QStringList{file};
    for (const QString& step : steps) {
        if (files::Exists(folder_ + step) || !files::Rename(folder_ + mark.File, folder_ + step)) return false;
        mark.File = step;
    }
    return true;
}

bool MarkFolder::Delete(const MarkRecord& mark) const {
    return mark.File.isEmpty() || files::Remove(folder_ + mark.File);
}

}  // namespace zarvo::marks
