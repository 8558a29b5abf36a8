// The raw log: every read of the AIS port with its time, in "NPR\AIS_Test_<n>.txt", to see what a receiver delivers.
#include "platform/core/files.h"
#include "platform/core/late_saves.h"
#include "program/ais/input/input.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

struct RawLog {
    QByteArray waiting;  // for the disk to take what came before
    files::LateSaves writing;
};

void Write(Program& p) {
    RawLog& log = p.Local<RawLog>();
    const QByteArray due = std::exchange(log.waiting, {});
    if (due.isEmpty()) return;
    log.writing = files::SaveLater([&] { (void)files::Append(p.ais.rawLogFile, due); });
}

void StopLog(Program& p) {
    p.ais.rawLogOn = false;
    p.ui[ctl::AisLogIndicator].Hide();
}

void GiveUp(Program& p) {
    StopLog(p);
    common::ShowMessage(p, tr("The AIS data could not be saved."));
}

QString FreeLogName(const QString& folder) {
    for (int number = 1;; ++number) {
        QString name = folder + "AIS_Test_" + QString::number(number) + ".txt";
        if (!files::Exists(name)) return name;
    }
}

}  // namespace

void LogRawInput(Program& p, const QByteArray& bytes) {
    if (!p.ais.rawLogOn) return;
    const QByteArray time = p.clock.LocalTime().toString("HH:mm:ss").toLatin1();
    RawLog& log = p.Local<RawLog>();
    log.waiting += time + ";" + bytes + "\r\n";
    if (!log.writing.AreDone()) return;
    if (log.writing.Failed().isEmpty())
        Write(p);
    else
        GiveUp(p);
}

void AskToStopAisLog(Program& p) {
    if (common::AskYesNo(p, {.title = tr("Do you want to stop saving your AIS data to a text file?"), .once = true})) {
        Write(p);
        StopLog(p);
    }
}

void AskToLogRawInput(Program& p) {
    if (!p.ais.ReceiverOn()) return;
    if (p.ais.rawLogOn) return AskToStopAisLog(p);
    if (!common::Ask(p, tr("Do you want to save your AIS data to a text file?"),
                     tr("When you want to stop saving, press the Shift key and click the SAR mode button"))) {
        return;
    }
    if (!files::MakeFolder(p.shell.rawLogFolder)) return GiveUp(p);
    p.ais.rawLogFile = FreeLogName(p.shell.rawLogFolder);
    p.Local<RawLog>() = {};
    p.ais.rawLogOn = true;
    p.ui[ctl::AisLogIndicator].Move(p.ui[ctl::MoveBoatFrame].Right(), 0).Show().Raise();
}

}  // namespace zarvo::ais
