#include "tests/program/trial/fingerprint.h"

#include <QDirIterator>

namespace zarvo::test {
namespace {

std::size_t ControlsHash(Controls& ui) {
    std::size_t hash = ui.Focus() ? qHash(ui.Focus()->Name()) : 0;
    for (const auto& control : ui.All())
        if (control->Shown()) hash = qHashMulti(hash, control->Name(), control->ScreenPlace(), control->Caption());
    return qHashMulti(hash, ui.GetPointer().Position(), ui.Brightness());
}

std::size_t SentHash(const FakeSerialDevices& serial) {
    std::size_t hash = 0;
    for (const auto& [number, device] : serial.devices) hash = qHashMulti(hash, number, device.written);
    return hash;
}

}  // namespace

Fingerprints::Fingerprints() : file_(qEnvironmentVariable("ZARVO_FINGERPRINTS")) {
    if (file_.fileName().isEmpty()) return;
    EXPECT_TRUE(file_.open(QIODevice::WriteOnly));
}

void Fingerprints::NoteScreen(Driver& d, int action) {
    if (!file_.isOpen()) return;
    const QImage screen = d.P().ui.Grab();
    file_.write(QString::asprintf("%d controls %zx pixels %zx sounds %zx sent %zx\n", action, ControlsHash(d.P().ui),
                                  qHashBits(screen.constBits(), screen.sizeInBytes()),
                                  qHashBits(d.recorded.sounds.data(), d.recorded.sounds.size() * sizeof(SoundName)),
                                  SentHash(d.serial))
                    .toUtf8());
}

void Fingerprints::NoteFiles(const Driver& d) {
    if (!file_.isOpen()) return;
    QStringList names;
    for (QDirIterator entry(d.base.Path(), QDir::Files | QDir::NoSymLinks, QDirIterator::Subdirectories);
         entry.hasNext();)
        names << QDir(d.base.Path()).relativeFilePath(entry.next());
    names.sort();
    for (const QString& name : names)
        file_.write((name + ' ' + QString::number(qHash(d.base.Read(name)), 16) + '\n').toUtf8());
}

}  // namespace zarvo::test
