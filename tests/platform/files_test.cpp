#include "platform/core/files.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <QDir>
#include <QTimeZone>

#include "platform/core/late_saves.h"
#include "platform/core/records.h"
#include "tests/support/held_disk.h"
#include "tests/support/support.h"

namespace zarvo::test {

TEST(Paths, TheBaseFolderIsTheProgramsUnlessTheCurrentOneHasData) {
    const TemporaryBase base;
    const QString before = QDir::currentPath();
    for (const char* file : {"program/DataEN/x", "boat/dataen/x", "home/x"}) base.Write(file, "");
    for (const auto& [current, chosen] : {std::pair{"/boat", "/boat"}, {"/home", "/program"}}) {
        QDir::setCurrent(base.Path() + current);
        paths::EnterBaseFolder(base.Path() + "/program");
        EXPECT_EQ(paths::BaseFolder(), QDir(base.Path() + chosen).canonicalPath());
        EXPECT_EQ(QDir::currentPath(), paths::BaseFolder());
    }
    QDir::setCurrent(before);
}

TEST(Paths, FindsANameInAnyLetterCaseOnAnyDrive) {
    const TemporaryBase base;
    base.Write("DataEN/SistePos.pos", "x");
    base.Write("Card/contents.txt", "y");
    base.Write("DataEN/cards.txt", "missing\r\nCard\r\n");
    EXPECT_EQ(paths::Resolve("dataen\\SISTEPOS.POS"), base.Path() + "/DataEN/SistePos.pos");
    EXPECT_EQ(paths::Resolve("c:\\DATAEN\\New.rek"), base.Path() + "/DataEN/New.rek");
    base.Write("AisBase/2570.REK", "z");
    EXPECT_EQ(files::Read("aisbase\\2570.rek"), "z");
    const char card = paths::ScanCards().back();
    EXPECT_EQ(files::Read(card + QString(":\\CONTENTS.TXT")), "y");
    EXPECT_EQ(paths::Resolve(char(card + 1) + QString(":\\contents.txt")), "");
}

TEST(Paths, BothSpellingsOfAnAccentAreOneName) {
    const TemporaryBase base;
    const QString composed = "\u00C5lesund.rou", apart = "A\u030Alesund.rou";
    base.Write("Routes/" + apart, "x");
    EXPECT_EQ(files::Read("routes\\" + composed.toLower()), "x");
    EXPECT_EQ(files::List("Routes", "*.rou"), QStringList{composed});
    EXPECT_TRUE(files::Save("Routes\\" + composed, "y"));
    EXPECT_EQ(base.Read("Routes/" + apart), "y");
    ASSERT_TRUE(QFile::copy(base.Path("Routes/" + apart), base.Path("Routes") + '/' + composed));
    EXPECT_EQ(files::List("Routes", "*.rou"), QStringList{composed});
    base.Write("Routes/\u00D6land.rou", "z");
    EXPECT_EQ(files::Read("Routes\\O\u0308land.rou"), "z");
}

// One on a server that is out of reach never answers, so none but these may be asked.
TEST(Paths, CardsAreRemovableMediaOfThisPc) {
    EXPECT_EQ(paths::RemovableMedia("/dev/sda2 / ext4 rw 0 0\n"
                                    "proc /proc proc rw 0 0\n"
                                    "/dev/sdc1 /run/media/skipper/CHARTS vfat rw 0 0\n"
                                    "//home/charts /media/skipper/share cifs rw 0 0\n"
                                    "home:/charts /media/skipper/nfs nfs4 rw 0 0\n"
                                    "skipper@home: /media/skipper/ssh fuse.sshfs rw 0 0\n"
                                    "/dev/fuse /media/skipper/fuse fuse rw 0 0\n"
                                    "/dev/sdb1 /media/skipper/Sea\\040card fuseblk rw 0 0\n"),
              (QStringList{"/media/skipper/Sea card", "/run/media/skipper/CHARTS"}));
}

TEST(Paths, ANameFromOutsideStaysInItsFolder) {
    for (const char* name : {"..\\x", "a/../../x", "/etc/passwd", "\\x", "D:x", ""})
        EXPECT_FALSE(paths::Inside("C:\\Pictures", name)) << name;
    EXPECT_EQ(paths::Inside("C:\\Pictures", "a..b.jpg"), "C:\\Pictures\\a..b.jpg");
    EXPECT_EQ(paths::Resolve("C:\\..\\x"), "");
}

TEST(Files, AWriteThatFailsHalfWayLeavesTheOldFile) {
    const TemporaryBase base;
    ASSERT_TRUE(files::Save("a.rek", "old!"));
    const files::FailingDisk disk("a.rek");
    EXPECT_FALSE(files::Save("a.rek", "new contents"));
    EXPECT_FALSE(files::Append("a.rek", "more"));
    EXPECT_EQ(base.Read("a.rek"), "old!");
    EXPECT_EQ(files::List("C:\\"), QStringList{"a.rek"});
}

TEST(Files, AReadOnlyFileGivesWayWhereItsFolderAllowsIt) {
    const TemporaryBase base;
    QFile::setPermissions(base.Path(), QFile::Permissions(0x7777));
    for (const char* name : {"a.rek", "b.rek"}) {
        base.Write(name, "old");
        QFile::setPermissions(base.Path(name), QFile::ReadOwner | QFile::ReadGroup | QFile::ReadOther);
    }
    const auto write = [] {
        constexpr uid_t kNobody = 65534;
        if (::geteuid() == 0 && ::setuid(kNobody) != 0) ::_exit(2);  // root may write to any file
        ::_exit(files::Save("a.rek", "new") && files::Append("b.rek", "er") ? 0 : 1);
    };
    EXPECT_EXIT(write(), testing::ExitedWithCode(0), "");
    EXPECT_EQ(base.Read("a.rek"), "new");
    EXPECT_EQ(base.Read("b.rek"), "older");
    EXPECT_EQ(files::List("C:\\"), (QStringList{"a.rek", "b.rek"}));
}

TEST(Files, WhoUsesAFileThatIsOnItsWayWaitsForItAndNobodyElseDoes) {
    const TemporaryBase base;
    const std::pair<const char*, std::function<void()>> laterUses[] = {
        {"new", [] { EXPECT_TRUE(files::Save("A.REK", "new")); }},
        {"first", [] { EXPECT_TRUE(files::SaveIfChanged("a.rek", "first")); }},
        {"", [] { EXPECT_TRUE(files::Remove("a.rek")); }},
        {"later", [] { EXPECT_EQ(files::Read("a.rek"), "later"); }}};
    for (const auto& [left, use] : laterUses) {
        HeldDisk disk("a.rek");
        base.Write("a.rek", "first");
        const files::LateSaves saves = files::SaveLater([] { EXPECT_TRUE(files::SaveIfChanged("a.rek", "later")); });
        EXPECT_TRUE(files::Save("b.rek", "other"));
        EXPECT_FALSE(saves.AreDone());
        const auto freeing = disk.FreeSoon();
        use();
        files::FinishLateSaves();
        EXPECT_EQ(base.Read("a.rek"), left);
    }
}

TEST(Files, OneThatIsOnItsWayCountsAsThere) {
    const TemporaryBase base;
    base.Write("Routes/B.rou", "");
    HeldDisk disk("a.rou");
    files::SaveLater([] { EXPECT_TRUE(files::Save("Routes\\a.rou", "")); });
    EXPECT_TRUE(files::Exists("routes\\A.ROU"));
    EXPECT_EQ(files::List("Routes", "*.rou"), (QStringList{"a.rou", "B.rou"}));
    EXPECT_EQ(files::List("Routes", "*.txt"), QStringList());
}

TEST(Files, LateSavesKeepTheirOrderAndSayWhichFailed) {
    const TemporaryBase base;
    base.Write("b.rek", "old!");
    const auto save = [](const char* bytes) {
        return files::SaveLater([=] {
            for (const char* name : {"a.rek", "b.rek", "c.rek"}) EXPECT_TRUE(files::SaveIfChanged(name, bytes));
        });
    };
    {
        const files::FailingDisk disk("b.rek");
        EXPECT_EQ(save("new contents").Failed(), QStringList{"b.rek"});
        EXPECT_EQ(base.Read("b.rek"), "old!");
        EXPECT_EQ(base.Read("c.rek"), "new contents");
    }
    HeldDisk disk("a.rek");
    save("newer");
    const files::LateSaves last = save("newest");
    disk.Free();
    EXPECT_EQ(last.Failed(), QStringList());
    for (const char* name : {"a.rek", "b.rek", "c.rek"}) EXPECT_EQ(base.Read(name), "newest");
}

TEST(Files, AGrowingFileGetsWhatItLacks) {
    const TemporaryBase base;
    EXPECT_TRUE(files::Complete("Tracks\\a.ntr", "one", 0));
    EXPECT_TRUE(files::Complete("Tracks\\a.ntr", "onetwo", 3));
    base.Write("Tracks/a.ntr", "on");  // as a power cut may leave it
    EXPECT_TRUE(files::Complete("Tracks\\a.ntr", "onetwothree", 6));
    EXPECT_EQ(base.Read("Tracks/a.ntr"), "onetwothree");
}

TEST(Records, AreLittleEndianAndReadWithinBounds) {
    const QDateTime noon(QDate(1900, 1, 1), QTime(12, 0), QTimeZone::utc());
    const QByteArray bytes = RecordWriter().Int16(-2).FixedText("å", 3).Text("ab").VariantDate(noon).Data();
    EXPECT_EQ(bytes.toHex(), "feffe520200200616207000000000000000440");

    RecordReader in(bytes);
    EXPECT_EQ(in.Int16(), -2);
    EXPECT_EQ(in.FixedText(3), "å");
    EXPECT_EQ(in.Text(), "ab");
    EXPECT_EQ(in.VariantDate(), noon);
    EXPECT_TRUE(in.Ok());

    RecordReader torn(QByteArray::fromHex("ffff61"));
    EXPECT_EQ(torn.Text(), "");
    EXPECT_FALSE(torn.Ok());
}

}  // namespace zarvo::test
