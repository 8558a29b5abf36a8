#include <QAudioDevice>
#include <QMediaDevices>
#include <QSoundEffect>
#include <QUrl>

#include "platform/core/files.h"
#include "platform/core/log.h"
#include "platform/core/paths.h"
#include "platform/ui/devices/real.h"

namespace zarvo {
namespace {

// Each file has a voice of its own, so that a click does not cut an alarm short.
class Speaker : public Sound {
public:
    void Play(const QString& name, bool loop) override {
        const QString folder = paths::FolderOf(name);
        const QString file = (folder.isEmpty() ? "Sounds/" : folder) + paths::StemOf(name) + ".wav";
        if (!files::Exists(file)) return Log("no sound " + file);
        const bool mute = QMediaDevices::defaultAudioOutput().isNull();
        if (std::exchange(mute_, mute) != mute) {
            voices_.clear();  // they belong to the device that went
            if (mute) Log("there is no sound device: alarms are silent");
        }
        if (mute) return;
        QSoundEffect& voice = voices_[file.toLower()];
        if (voice.source().isEmpty()) voice.setSource(QUrl::fromLocalFile(paths::Resolve(file)));
        voice.setLoopCount(loop ? int(QSoundEffect::Infinite) : 1);
        if (!voice.isPlaying()) voice.play();
    }

    void Stop() override {
        for (auto& [file, voice] : voices_) voice.stop();
    }

private:
    std::map<QString, QSoundEffect> voices_;
    bool mute_ = false;
};

}  // namespace

std::unique_ptr<Sound> MakeSound() { return std::make_unique<Speaker>(); }

}  // namespace zarvo
