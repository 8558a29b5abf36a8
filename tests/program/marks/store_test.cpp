#include <gmock/gmock.h>

#include "platform/core/files.h"
#include "platform/core/records.h"
#include "program/marks/store/mark_files.h"
#include "program/marks/store/older_files.h"
#include "program/marks/store/type_names.h"
#include "tests/support/support.h"

namespace zarvo::marks {
namespace {

using testing::ElementsAre;

MarkRecord Named(const QString& name) {
    MarkRecord mark;
    mark.Lon = 10'000'000;
    mark.Lat = 59'000'000;
    mark.Name = name;
    return mark;
}

QByteArray DatabaseRecord(const QString& name, const QString& notes = {}, int type = 0) {
    RecordWriter out;
    out.Int32(1).Int32(2).Single(0).Int32(Meters).FixedText(name, 33).FixedText(notes, 120).Int32(type).Int32(0);
    return out.Data();
}

struct MarkStore : testing::Test {
    MarkStore() {
        files::MakeFolder("WpMarks");
        files::MakeFolder("DataEN");
    }
    std::vector<MarkRecord> All() const { return folder.Read(folder.Files()); }

    test::TemporaryBase base;
    const MarkFolder folder{"C:\\WpMarks\\"};
    const QString data = "C:\\DataEN\\";
};

TEST_F(MarkStore, EveryFieldHasItsPlaceInTheFile) {
    MarkRecord mark = Named(".Bøye 7");
    mark.AlarmRadius = 0.5f;
    mark.RadiusUnit = 77;
    mark.Comments = {"one", "", "three", "", "five"};
    mark.Type = 200;
    mark.LabelDx = -3;
    mark.LabelDy = 4;
    mark.Pictures = {"a.jpg", "", "c.jpg"};
    mark.ShowName = true;
    ASSERT_TRUE(folder.Save(mark));

    const QByteArray bytes = base.Read("WpMarks/.Bøye 7.mxx");
    ASSERT_EQ(bytes.size(), 399);
    EXPECT_EQ(bytes.mid(8, 20).toHex(), "0000003f00000000000000004d0000002e42f879");
    EXPECT_EQ(bytes.mid(169, 5), "five ");
    EXPECT_EQ(bytes.mid(197, 13).toHex(), "c8000000fdffffff0400000061");
    EXPECT_EQ(bytes.mid(389).toHex(), "0000ffff000000000000");
    EXPECT_THAT(All(), ElementsAre(mark));
}

TEST_F(MarkStore, ADamagedFileIsSkippedAndKept) {
    base.Write("WpMarks/Good.mxx", EncodeMark(Named("Good")));
    base.Write("WpMarks/Short.mxx", EncodeMark(Named("Short")).left(398));
    base.Write("WpMarks/Noise.mxx", QByteArray(399, '\x7f'));
    ASSERT_EQ(All().size(), 1u);

    MarkRecord mark = Named("short");
    EXPECT_TRUE(folder.IsNameTaken(mark.Name, All()));
    EXPECT_FALSE(folder.Save(mark));
    EXPECT_EQ(base.Read("WpMarks/Short.mxx").size(), 398);
}

TEST_F(MarkStore, AMarkActsOnTheFileThatItCameFrom) {
    const QByteArray other = EncodeMark(Named("Other"));
    base.Write("WpMarks/Other.mxx", other);
    base.Write("WpMarks/Copy.mxx", other);
    MarkRecord copy = All()[0];
    EXPECT_EQ(copy.Name, "Copy") << "two of one name could not be told apart";
    copy.Name = "Other";
    copy.Lat += 1;
    ASSERT_TRUE(folder.Save(copy));
    EXPECT_FALSE(folder.SaveRenamed(copy));
    ASSERT_TRUE(folder.Delete(copy));
    EXPECT_THAT(folder.Files(), ElementsAre("Other.mxx"));
    EXPECT_EQ(base.Read("WpMarks/Other.mxx"), other);
}

TEST_F(MarkStore, TheFilesNameTellsWhatTheRecordHasNoRoomForOrHasLost) {
    MarkRecord mark = Named(QString(33, u'Ж'));
    ASSERT_TRUE(folder.Save(mark));
    EXPECT_EQ(DecodeMark(base.Read("WpMarks/" + mark.File))->Name, QString(16, u'Ж'));
    EXPECT_THAT(All(), ElementsAre(mark));

    base.Write("WpMarks/Ψαρά.mxx", EncodeMark(Named("????")));  // of an earlier version
    EXPECT_EQ(All().front().Name, "Ψαρά");

    const QString longest(33, u'R');
    base.Write("WpMarks/" + longest + "ocks.mxx", EncodeMark(Named(longest)));
    EXPECT_EQ(All().front().Name, longest) << "a name has no more letters";
}

TEST_F(MarkStore, OfSeveralFilesOfOneMarkEachGivesANameOfItsOwn) {
    const QByteArray rock = EncodeMark(Named("Rock"));
    const QString conflict = "Rock.sync-conflict-20261228-043300-AB";
    for (const QString& file : {QString("Rock"), QString("Rock (copy)"), conflict, conflict + "2", QString("._Rock")})
        base.Write("WpMarks/" + file + ".mxx", rock);
    QStringList names;
    for (const MarkRecord& mark : All()) names << mark.Name;
    const QString cut = conflict.left(33);
    EXPECT_THAT(names, testing::UnorderedElementsAre("Rock", "Rock (copy)", cut, cut.left(31) + " 2"));
    EXPECT_EQ(base.Read("WpMarks/Rock (copy).mxx"), rock);

    const QString longest(kMarkNameLength, 'x');
    const QStringList files{longest + " (copy).mxx", longest + ".mxx"};
    for (const QString& file : files) base.Write("WpMarks/" + file, EncodeMark(Named(longest)));
    EXPECT_EQ(folder.Read(files)[1].Name, longest) << "a copy has taken its name";
}

TEST_F(MarkStore, TheFolderIsMadeAnewWhenSomebodyHasMovedIt) {
    MarkRecord old = Named("Old"), fresh = Named("New");
    ASSERT_TRUE(folder.Save(old));
    files::RemoveFolder("WpMarks");
    EXPECT_TRUE(folder.Save(fresh) && folder.Save(old));
    EXPECT_EQ(All().size(), 2u);
}

TEST_F(MarkStore, RenamingMovesTheFileAlsoForAChangeOfCase) {
    MarkRecord mark = Named("buoy");
    ASSERT_TRUE(folder.Save(mark));
    for (const QString name : {"BUOY", "Pier"}) {
        mark.Name = name;
        ASSERT_TRUE(folder.SaveRenamed(mark));
        EXPECT_THAT(folder.Files(), ElementsAre(name + ".mxx"));
    }
}

TEST_F(MarkStore, TheOldestDatabaseBecomesNumberedMarksInOneStart) {
    RecordWriter out;
    int slot = 0;
    for (int type : {0, 5, 9}) {
        out.PadTo(128 * slot++).Int32(1).Int32(2).Single(0.25f).FixedText(QString(80, 'n'), 80).Int32(type);
    }
    base.Write("DataEN/Marks.rek", out.Data());
    ImportLegacyMarks(data);
    LoadMarks(data, folder);

    const auto marks = folder.Read({"No name.mxx", "No name 2.mxx", "No name 3.mxx"});
    ASSERT_EQ(marks.size(), 3u);
    EXPECT_THAT((std::array{marks[0].Type, marks[1].Type, marks[2].Type}), ElementsAre(8, 13, 15));
    const QString line(24, 'n');
    EXPECT_THAT(marks[2].Comments, ElementsAre(line, line, line, line.left(8), ""));
    EXPECT_EQ(marks[2].AlarmRadius, 0.25f);
    EXPECT_THAT(files::List(data), ElementsAre());
}

TEST_F(MarkStore, AConversionOverwritesNothingAndKeepsWhatItCouldNotWrite) {
    const QString longName(33, 'x');
    base.Write("WpMarks/" + longName + ".mxx", "mine");
    base.Write("DataEN/Mark.rek", DatabaseRecord("a/b", "Notater") + DatabaseRecord("Unlucky") +
                                      DatabaseRecord("why?") + DatabaseRecord(longName.toUpper()) + DatabaseRecord("") +
                                      "torn");
    {
        const files::FailingDisk disk("Unlucky");
        LoadMarks(data, folder);
    }
    EXPECT_THAT(folder.Files(),
                ElementsAre("Waypoint 1.mxx", "Waypoint 2.mxx", QString(31, 'X') + " 2.mxx", longName + ".mxx"));
    EXPECT_EQ(All()[0].Comments[0], "");
    EXPECT_EQ(base.Read("DataEN/Mark.rek"), DatabaseRecord("Unlucky"));
}

TEST_F(MarkStore, TypeNamesThatAShortFileLacksAreBuiltIn) {
    TypeNames names = ReadTypeNames(data);
    names[0] = "Favourite harbours";
    names[1] = "Lost";
    ASSERT_TRUE(WriteTypeNames(data, names));
    const QByteArray bytes = base.Read("DataEN/NMrksEn.rek");
    EXPECT_EQ(bytes.size(), 1936);

    base.Write("DataEN/NMrksEn.rek", bytes.left(130));
    names = ReadTypeNames(data);
    EXPECT_EQ(names[0], "Favourite harbou");
    EXPECT_EQ(names[1], "Marina");
}

}  // namespace
}  // namespace zarvo::marks
