// The settings files and the texts of a card: read, and written again where the program writes them.
#include "platform/core/text.h"
#include "program/ais/input/settings_file.h"
#include "program/chart/cards/card_files.h"
#include "program/chart/layers/layer_set.h"
#include "program/instruments/boxes/config_files.h"
#include "program/marks/search/search_files.h"
#include "program/marks/store/type_names.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/main_settings.h"
#include "program/model/shell/panel_settings.h"
#include "program/panels/tides/time_offset.h"
#include "program/routes/autopilot/settings_file.h"
#include "tests/fuzz/target.h"

namespace zarvo::fuzz {
namespace {

using namespace shell;
using Bytes = const QByteArray&;

constexpr char kData[] = "DataEN\\", kCard[] = "SampleCard\\";
constexpr char kAisFile[] = "Ais.rek", kAutopilotFile[] = "autopilot.rek";

void TryLastPosition(Bytes bytes) {
    const LastPositionRecord record = DecodeLastPosition(bytes).value_or(LastPositionRecord());
    StoredGpsSettings(record);
    Require(DecodeLastPosition(EncodeLastPosition(record)).has_value(), "the last position comes back");
}

void TryMainSettings(Bytes bytes) {
    const QString defaults = EncodeMainSettings({});
    const QString again = EncodeMainSettings(DecodeMainSettings(DecodeSettingsText(bytes, defaults).value_or("")));
    Require(again.size() == defaults.size(), "the settings keep their places");
}

void TryPanelSettings(Bytes bytes) {
    EncodePanelSettings(DecodePanelSettings(DecodeSettingsText(bytes, EncodePanelSettings({})).value_or("")));
}

void TryAis(Bytes) {
    static ais::State state;
    ReadAisSettings(kAisFile, state);
    Require(WriteAisSettings(kAisFile, state), "the AIS settings are written");
}

void TryDataBoxes(Bytes) {
    instruments::DataBoxConfig config;
    ReadDataBoxFiles(kData, config);
    Require(WriteDataBoxFiles("Again\\", config).isEmpty(), "the data boxes are written");
}

void TryOffset(Bytes bytes) {
    const QStringList lines = text::Decode(bytes).split('\n');
    panels::OffsetTextsOf(panels::OffsetSeconds({lines.value(0), lines.value(1), lines.value(2)}));
}

void TryCard(Bytes) { chart::ReadListEntry(kCard, chart::ReadCardTag(kCard).value_or("")); }

struct Reader {
    File sound;
    void (*read)(Bytes);
};

std::vector<Reader> MakeReaders() {
    const QString typeNames = kData + marks::TypeNamesFile();
    Put({typeNames});
    Put({"Again/Insdata"});
    Require(WriteAisSettings(kAisFile, ais::State()) &&
                routes::WriteAutopilotSettings(kAutopilotFile, {1, "4800,N,8,1", "APB, XTE"}) &&
                marks::WriteTypeNames(kData, {"Mark", "Marina"}),
            "the settings are written");
    return {
        {{"SistePos.pos", EncodeLastPosition({1, 2, 3, 4, "Card", "Route", "Track", "38400,N,8,"})}, TryLastPosition},
        {{"FRM.rek", EncodeWindowRect({0, 0, 9000, 6000})}, [](Bytes b) { DecodeWindowRect(b); }},
        {{"Person.rek", EncodePersonToFind(marks::PersonToFind{"MOB_2026_06_15_1", {5'300'000, 60'400'000}, {}})},
         [](Bytes b) { DecodePersonToFind(b); }},
        {{"Anchor.rek", EncodeAnchor(Position{5'300'000, 60'400'000})}, [](Bytes b) { DecodeAnchor(b); }},
        {{"XTE.rek", EncodeLimitSetting({0, 0.1F, true})}, [](Bytes b) { DecodeLimitSetting(b, 10); }},
        {{"LineColors.rek", EncodeLineStyles(kDefaultLineStyles)}, [](Bytes b) { DecodeLineStyles(b); }},
        {{"OnOff.rek", EncodeOnOffFlags({})}, [](Bytes b) { DecodeOnOffFlags(b, {}); }},
        {{"String.rek", EncodeSettingsText(EncodeMainSettings({}))}, TryMainSettings},
        {{"String2.rek", EncodeSettingsText(EncodePanelSettings({}))}, TryPanelSettings},
        {Written(kAisFile), TryAis},
        {Written(kAutopilotFile), [](Bytes) { routes::ReadAutopilotSettings(kAutopilotFile); }},
        {Written(typeNames), [](Bytes) { marks::ReadTypeNames(kData); }},
        {Shipped("DataEN/Insdata"), TryDataBoxes},
        {Shipped("DataEN/InsRekkeTall"), TryDataBoxes},
        {Shipped("DataEN/InsRekkeFarge"), TryDataBoxes},
        {Shipped("DataEN/Rammesett1"), TryDataBoxes},
        {Shipped("DataEN/keywords_en.txt"), [](Bytes b) { marks::KeywordsOf(text::Decode(b).split('\n')); }},
        {{"Layer1.txt", text::Encode(chart::LayerLine({}, 2))},
         [](Bytes b) { chart::ParseLayerLine(text::Decode(b)); }},
        {{"offsetutc.txt", "-\n03\n30\n"}, TryOffset},
        {Shipped("SampleCard/.cardtag"), TryCard},
        {Shipped("SampleCard/cd.txt"), TryCard},
        {{"SampleCard/contents.txt", "Downloaded 202301151230 " + Shipped("SampleCard/contents.txt").bytes}, TryCard},
    };
}

const std::vector<Reader>& Readers() {
    static const std::vector<Reader> readers = MakeReaders();
    return readers;
}

}  // namespace

std::vector<File> SoundFiles() {
    std::vector<File> sound;
    for (const Reader& reader : Readers()) sound.push_back(reader.sound);
    return sound;
}

void Try(const File& file) {
    for (const Reader& reader : Readers()) {
        if (reader.sound.name == file.name) reader.read(file.bytes);
    }
}

}  // namespace zarvo::fuzz
