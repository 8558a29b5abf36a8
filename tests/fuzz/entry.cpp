// What libFuzzer calls. With "--seeds=FOLDER" the target's sound files are first written there as inputs.
#include <QDir>
#include <QTemporaryDir>
#include <cstdio>
#include <cstdlib>
#include <random>

#include "platform/core/files.h"
#include "platform/core/library.h"
#include "platform/core/paths.h"
#include "tests/fuzz/target.h"

namespace zarvo::fuzz {
namespace {

void Write(const QString& realPath, const QByteArray& bytes) {
    QDir().mkpath(QFileInfo(realPath).path());
    QFile file(realPath);
    Require(file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size(), "a file can be written");
}

struct Bench {
    Bench() {
        paths::SetBaseFolder(folder.path());
        sound = SoundFiles();
        for (const File& file : sound) Put(file);
    }

    QTemporaryDir folder;
    std::vector<File> sound;
};

const std::vector<File>& Sound() {
    static const Bench bench;
    return bench.sound;
}

}  // namespace

void Put(const File& file) { Write(paths::Resolve(file.name), file.bytes); }
File Written(const QString& name) { return {name, files::Read(name).value()}; }
File Shipped(const QString& name) { return {name, files::Read(Library::Folder() + '/' + name).value()}; }
std::string NativePath(const QString& name) { return paths::Resolve(name).toStdString(); }

void Require(bool claim, const char* what) {
    if (claim) return;
    std::printf("Not true: %s\n", what);
    std::fflush(stdout);
    std::abort();
}

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
    const QString option = "--seeds=";
    const std::vector<File>& sound = Sound();
    for (int i = 1; i < *count; ++i) {
        const QString argument = QFile::decodeName((*arguments)[i]);
        if (!argument.startsWith(option)) continue;
        for (std::size_t n = 0; n < sound.size(); ++n)
            Write(argument.mid(option.size()) + "/seed-" + QString::number(n), char(n) + sound[n].bytes);
    }
    return 0;
}

extern "C" std::size_t LLVMFuzzerMutate(std::uint8_t* input, std::size_t size, std::size_t room);

// Most of the files are reached by position, so most changes keep every other byte in its place.
extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* input, std::size_t size, std::size_t room, unsigned seed) {
    std::minstd_rand random(seed);
    const std::size_t length = std::size_t{1} << random() % 4;
    if (size <= length || random() % 3 == 0) return LLVMFuzzerMutate(input, size, room);
    LLVMFuzzerMutate(input + (random() % 32 == 0 ? 0 : random() % (size - length + 1)), length, length);
    return size;
}

extern "C" int LLVMFuzzerTestOneInput(const char* input, std::size_t size) {
    if (size == 0) return 0;
    const std::uint8_t choice = input[0];
    const File& sound = Sound()[choice % Sound().size()];
    const File file{sound.name, QByteArray(input + 1, qsizetype(size) - 1), choice / Sound().size()};
    Put(file);
    Try(file);
    Put(sound);
    return 0;
}

}  // namespace zarvo::fuzz
