// The AIS step of the navigation cycle, and the life of the target table.
#include <QScopedValueRollback>

#include "aisparser/aisparser.h"
#include "platform/core/files.h"
#include "program/ais/ais.h"
#include "program/ais/input/demo_feed.h"
#include "program/ais/input/input.h"
#include "program/ais/panels/panels.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/ports.h"
#include "program/common/questions/questions.h"
#include "program/model/ais/sentences.h"
#include "program/model/ais/table.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

constexpr double kLongestSilence = 1800;  // seconds

struct ReadState {
    bool askingToRerun = false;
    Stamp readAt;
};

// Gives the decoder's handle back also when the program goes without its shutdown.
struct DecoderOwner {
    explicit DecoderOwner(Program& program) : p(program) {}
    ~DecoderOwner() { CloseAisDecoder(p); }
    Program& p;
};

StaticCache Cache(const Program& p) { return StaticCache(p.shell.aisCacheFolder); }

void Handle(Program& p, const QString& text) {
    HandleAisSentences(p.ais, text, {p.clock, Cache(p), p.navigation.Boat()});
    RenewAisList(p);
}

void ReadPort(Program& p) {
    TellOfLostReceiver(p);
    if (!p.aisPort.IsOpen()) return;
    Stamp& readAt = p.Local<ReadState>().readAt;
    const Stamp readBefore = std::max(std::exchange(readAt, p.clock.Now()), p.ais.lastInputAt);
    const QByteArray bytes = common::ReadNews(p, p.aisPort, readBefore, p.ais.unfinishedLine);
    if (!bytes.isEmpty() || p.ais.lastInputAt == Stamp{}) p.ais.lastInputAt = p.clock.Now();
    if (!bytes.isEmpty()) {
        LogRawInput(p, bytes);
        Handle(p, QString::fromLatin1(bytes));
    } else if (p.clock.SecondsSince(p.ais.lastInputAt) > kLongestSilence && !p.ais.slotOfMmsi.empty()) {
        ClearAisTargets(p);
    }
}

void EndReplay(Program& p) {
    const QScopedValueRollback asking(p.Local<ReadState>().askingToRerun, true);
    p.ais.currentDemoChunk = 0;
    p.ais.unfinishedLine.clear();
    if (p.ui[ctl::AisWatchPanel].Visible()) CloseAisWatchPanel(p);
    const bool again =
        common::AskYesNo(p, {.title = tr("The AIS simulation has come to the end. Do you want to run it again?"),
                             .automatic = common::AutomaticYes::After20Seconds,
                             .asked = common::Asked::ByItself});
    if (common::HasEnded(p)) return;
    if (!again) p.ais.demoFeedOn = false;
    ClearAisTargets(p);
}

void PlayDemo(Program& p) {
    State& ais = p.ais;
    if (std::exchange(ais.skipCycle, false)) return;
    if (++ais.currentDemoChunk >= std::ssize(ais.demoChunks)) return EndReplay(p);
    Handle(p, ais.demoChunks[ais.currentDemoChunk]);
}

}  // namespace

void OpenAisDecoder(Program& p) {
    p.Local<DecoderOwner>();
    p.ais.decoderHandle = aisparser::InitAisparser();
}

void CloseAisDecoder(Program& p) { aisparser::CloseAisparser(std::exchange(p.ais.decoderHandle, 0)); }

void ReadAisInput(Program& p) {
    if (!p.ais.InputOn() || p.Local<ReadState>().askingToRerun) return;
    if (p.ais.ReceiverOn())
        ReadPort(p);
    else
        PlayDemo(p);
}

void LoadAisDemo(Program& p) {
    const QByteArray file = files::Read(p.shell.baseFolder + "aisdemo.txt", 0, kLongestDemoFile).value_or(QByteArray());
    p.ais.demoChunks = CutDemoFeed(QString::fromLatin1(file));
    ClearAisTargets(p);
}

void AgeAisTargets(Program& p) {
    DropSilentTargets(p.ais, Cache(p), p.clock.Now());
    UpdateTargetList(p);
}

void SaveAllAisStatic(const Program& p) {
    const StaticCache cache = Cache(p);
    for (const AisTargetRecord& target : p.ais.targets) cache.SaveAisStatic(target);
}

void ClearAisTargets(Program& p) {
    DropAllTargets(p.ais, Cache(p));
    p.ais.Deselect();
    UpdateTargetList(p);
    p.ui[ctl::AisWatchPanel].Hide();
    CloseAisAlarm(p);
    chart::DrawTheChart(p);
}

}  // namespace zarvo::ais
