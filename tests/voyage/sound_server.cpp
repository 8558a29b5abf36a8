#include "tests/voyage/sound_server.h"

#include <QFile>
#include <QStandardPaths>
#include <thread>

namespace zarvo::test {
namespace {

// The recording has one unsigned byte a sample.
constexpr int kSamplesPerSecond = 8000, kSilence = 128, kLoud = 8;

bool IsLoud(char sample) { return std::abs(uchar(sample) - kSilence) >= kLoud; }

}  // namespace

QProcessEnvironment SoundServer::ForClient(QProcessEnvironment environment) const {
    for (const QString& name : environment.keys())
        if (name.startsWith("PULSE_") || name.startsWith("SDL_")) environment.remove(name);
    environment.insert("PULSE_SERVER", "unix:" + Socket());
    environment.insert("PULSE_COOKIE", folder_.filePath("cookie"));
    if (!Installed()) environment.insert("SDL_AUDIODRIVER", "dummy");
    return environment;
}

SoundServer::SoundServer() {
    if (Installed()) Start();
}

bool SoundServer::Installed() {
    return std::ranges::none_of(std::array{"pulseaudio", "pactl", "parec"},
                                [](const char* name) { return QStandardPaths::findExecutable(name).isEmpty(); });
}

// Nothing of the user's own sound server is read or touched.
QProcessEnvironment SoundServer::OwnEnvironment() const {
    QProcessEnvironment environment = ForClient({});
    environment.insert("PATH", qEnvironmentVariable("PATH"));
    for (const char* name : {"HOME", "XDG_RUNTIME_DIR"}) environment.insert(name, folder_.path());
    environment.insert("DBUS_SESSION_BUS_ADDRESS", "disabled:");
    return environment;
}

void SoundServer::Start() {
    QFile::remove(Socket());
    server_.emplace("pulseaudio",
                    QStringList{"-n", "--daemonize=no", "--exit-idle-time=-1", "--use-pid-file=no", "--realtime=no",
                                "--high-priority=no", "--disable-shm", "--log-target=file:" + folder_.filePath("log"),
                                "--load=module-native-protocol-unix auth-anonymous=1 socket=" + Socket()},
                    OwnEnvironment());
    Await("the sound server", [this] { return QFile::exists(Socket()); });
    AddOutput();
}

void SoundServer::Command(const QStringList& arguments) const {
    Process("pactl", arguments, OwnEnvironment()).AwaitEnd();
}

// Without rewinds it does not think two seconds ahead.
void SoundServer::AddOutput() { Command({"load-module", "module-null-sink", "sink_name=" + output_, "norewinds=1"}); }

void SoundServer::ReplaceOutput() {
    constexpr std::chrono::seconds kWithoutAny{2};
    Command({"unload-module", "module-null-sink"});
    std::this_thread::sleep_for(kWithoutAny);
    output_ += "_new";
    AddOutput();
}

void SoundServer::AwaitSound(const QString& what, std::chrono::seconds time) const {
    Process recorder("parec",
                     {"--device=" + output_ + ".monitor", "--format=u8", "--channels=1",
                      "--rate=" + QString::number(kSamplesPerSecond), "--latency-msec=100"},
                     OwnEnvironment());
    qint64 loud = 0;
    Await(what, [&] {
        loud += std::ranges::count_if(recorder.TakeOutput(), IsLoud);
        return loud >= time.count() * kSamplesPerSecond;
    });
}

}  // namespace zarvo::test
