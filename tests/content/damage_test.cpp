// Every byte of a directory and of a page is changed in turn. The answers may be anything; they must come.
#include "engine/content/pilotbook/page/page_document.h"
#include "tests/content/fixture.h"
#include "tests/content/one_of_everything.h"

namespace zarvo::test {
namespace {

using namespace chartmaker;

/// Counts the predictions that succeed.
void AskEverything(int& predictions) {
    for (int port = 1; port <= 2; ++port) {
        ASSERT_NE(klListPortServices(port), KL_EXCEPTION);
        klGetPortDetail(port, 0, Text(), Text());
        klListPortPhotos(port);
        klListPortPilotPages(port);
    }
    ASSERT_NE(klListSitesAt(256, 256, 0), KL_EXCEPTION);
    klListNearestPorts(256, 256, 1, 0);
    for (int station = 1; station <= 9; ++station) {
        const int result = (station <= 4 ? PredictTide : PredictCurrent)(station, "21 06 24", "000000", 24, 20);
        ASSERT_NE(result, KL_EXCEPTION);
        predictions += result == KL_OK;
    }
}

using Damage = ContentTest;

TEST_F(Damage, ToADirectoryNeverStopsTheEngine) {
    Chart chart("Test");
    const Bytes sound = EncodeDirectory(OneOfEverything());
    int predictions = 0;
    for (std::size_t at = 0; at < sound.size(); ++at) {
        SCOPED_TRACE(at);
        chart.directory = sound;
        chart.directory[at] ^= at % 3 == 0 ? 0xFF : at % 3 == 1 ? 0x04 : 0x40;
        chart.files[".bp3"] = chart.directory;
        ASSERT_EQ(Open(chart), KL_OK);
        AskEverything(predictions);
    }
    EXPECT_GT(predictions, 7 * std::ssize(sound)) << "one byte spoils few stations";
}

TEST_F(Damage, ToADirectoryFileLeavesTheCardItsChartsAndAllOtherSites) {
    Directory beside, other;
    for (const char* name : {"Cove", "Dock"}) beside.Add(name, PlaceKind::Port, {-1.1, 50.8});
    other.Add("Other", PlaceKind::Port, {-1.1, 50.8});
    const Bytes sound = EncodeDirectory(beside);
    klSetBaseChart(Write(Chart("World"), "world.kl2").c_str());
    Write(ChartWith(OneOfEverything()), "card/1.kl2");
    Write(ChartWith(other), "card/2.kl2");
    const auto portsWith = [&](const Bytes& damaged) {
        for (const char* file : {"card/1.bp2", "card/1.bp3"}) WriteFile(base.Path(file).toStdString(), damaged);
        EXPECT_EQ(qsiLoadCartridge(base.Path("card/").toUtf8()), KL_OK);
        return PortNames();
    };
    // Without its own file the chart has the ports of its embedded directory.
    EXPECT_THAT(portsWith({sound.begin(), sound.begin() + 100}), testing::ElementsAre("Bay", "Other"));
    for (std::size_t at = 0; at < sound.size(); ++at) {
        SCOPED_TRACE(at);
        EXPECT_THAT(portsWith({sound.begin(), sound.begin() + static_cast<std::ptrdiff_t>(at)}),
                    testing::Contains("Other"));
        Bytes changed = sound;
        changed[at] ^= 0xFF;
        const Names ports = portsWith(changed);
        EXPECT_FALSE(std::ranges::count(ports, "Bay") && std::ranges::count(ports, "Cove"))
            << "half a directory was kept";
    }
    EXPECT_EQ(fatalErrors, 0);
}

TEST_F(Damage, ToAPageNeverStopsItsLayout) {
    const std::string sound =
        "<H3><!-- Bay -->Bay &amp; &x;</H3><P ALIGN=center><FONT SIZE=4><A HREF=\"1.htm\">a b</A></FONT></P>"
        "<IMG WIDTH=999999999 HEIGHT=9><PRE>x\r\n\r\n</PRE><!-- END Bay -->";
    Canvas canvas({100, 100});
    for (std::size_t at = 0; at < sound.size(); ++at) {
        for (const char byte : {'\0', '<', '>', '&', '-', '9', '\x81'}) {
            engine::pilotbook::PageDocument page(std::string(sound).replace(at, 1, 1, byte), {100, 100});
            page.StepPageLink(engine::pilotbook::Seek::First);
            page.FindPageComment(engine::pilotbook::Seek::First, "END");
            page.DrawPage(canvas, 0, 100);
            ASSERT_GT(page.Layout().contentHeight, 0);
        }
    }
}

}  // namespace
}  // namespace zarvo::test
