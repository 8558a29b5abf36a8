// The loudspeaker, through SDL. Any call to a sound server may hang, so all are made on a thread of their own. Nothing
// is kept open between sounds: each finds the server and the default output of its moment.
#include <SDL.h>
#include <pulse/pulseaudio.h>
#include <pulse/simple.h>

#include <array>
#include <condition_variable>
#include <csignal>
#include <list>
#include <mutex>
#include <string_view>
#include <thread>

#include "platform/core/files.h"
#include "platform/core/log.h"
#include "platform/ui/devices/real.h"
#include "platform/ui/sounds.h"

namespace zarvo {
namespace {

using namespace std::chrono_literals;
using Steady = std::chrono::steady_clock;

constexpr auto kLookInterval = 20ms;
constexpr auto kTimeToSoundOut = 300ms;  // after the output has taken the last sample
constexpr auto kLongestStall = 3s;
constexpr auto kPatienceAtEnd = 500ms;
constexpr Uint16 kBufferSamples = 1024;

struct Wave {
    std::optional<SoundName> sound;  // none: silence, to try the output
    SDL_AudioSpec format{.freq = 22050, .format = AUDIO_S16, .channels = 1};
    QByteArray samples;

    std::chrono::milliseconds Length() const {
        return 1000ms * samples.size() / (format.freq * format.channels * SDL_AUDIO_BITSIZE(format.format) / 8);
    }
};

std::optional<Wave> ReadWave(SoundName sound) {
    const QString file = QString("Sounds/") + kSounds[int(sound)].file + ".wav";
    const QByteArray bytes = files::Read(file).value_or(QByteArray());
    Wave wave{sound};
    Uint8* samples = nullptr;
    Uint32 size = 0;
    if (SDL_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1, &wave.format, &samples, &size)) {
        wave.samples = QByteArray(reinterpret_cast<const char*>(samples), size);
        SDL_FreeWAV(samples);
    }
    if (!wave.samples.isEmpty()) return wave;
    Log("no sound " + file);
    return std::nullopt;
}

// A sound server without a sound card takes every sound, and drops it.
bool HasOnlyAStandIn() {
    const char* name = SDL_GetNumAudioDevices(0) == 1 ? SDL_GetAudioDeviceName(0, 0) : nullptr;
    return name && std::string_view(name) == "Dummy Output";
}

// True when PulseAudio runs without any output, as after the only loudspeaker has been pulled out. SDL would crash.
bool LacksOutput() {
    constexpr pa_sample_spec kAnyFormat{.format = PA_SAMPLE_S16LE, .rate = 22050, .channels = 1};
    int error = PA_OK;
    pa_simple* stream =
        pa_simple_new(nullptr, "Zarvo", PA_STREAM_PLAYBACK, nullptr, "test", &kAnyFormat, nullptr, nullptr, &error);
    if (stream) pa_simple_free(stream);
    return error == PA_ERR_NOENTITY;
}

// The outputs of PulseAudio that can be heard; nothing without such a server.
std::optional<int> CountServerOutputs() {
    const std::unique_ptr<pa_mainloop, decltype(&pa_mainloop_free)> loop(pa_mainloop_new(), pa_mainloop_free);
    const std::unique_ptr<pa_context, decltype(&pa_context_unref)> server(
        pa_context_new(pa_mainloop_get_api(loop.get()), "Zarvo"), pa_context_unref);
    const auto state = [&server] { return pa_context_get_state(server.get()); };
    const auto goOn = [&] { return PA_CONTEXT_IS_GOOD(state()) && pa_mainloop_iterate(loop.get(), 1, nullptr) >= 0; };
    if (pa_context_connect(server.get(), nullptr, PA_CONTEXT_NOFLAGS, nullptr) < 0) return std::nullopt;
    while (state() != PA_CONTEXT_READY) {
        if (!goOn()) return std::nullopt;
    }

    int outputs = 0;
    const auto count = [](pa_context*, const pa_sink_info* output, int, void* outputs) {
        if (!output || std::string_view(output->name) == "auto_null") return;  // a stand-in
        const pa_sink_port_info* port = output->active_port;
        if (!port || port->available != PA_PORT_AVAILABLE_NO) ++*static_cast<int*>(outputs);
    };
    pa_operation* listing = pa_context_get_sink_info_list(server.get(), count, &outputs);
    while (pa_operation_get_state(listing) == PA_OPERATION_RUNNING && goOn()) {
    }
    pa_operation_unref(listing);
    pa_context_disconnect(server.get());
    return outputs;
}

bool HasOutput() {
    if (const std::optional<int> outputs = CountServerOutputs()) return *outputs > 0;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    const bool found = SDL_GetNumAudioDevices(0) > 0;
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return found;
}

// One sound on an opening of the output of its own, so that a click does not cut an alarm short.
class Voice {
public:
    explicit Voice(const Wave& wave)
        : sound_(wave.sound), started_(!LacksOutput() && SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
        SDL_AudioSpec format = wave.format;
        format.samples = kBufferSamples;
        if (started_) device_ = SDL_OpenAudioDevice(nullptr, 0, &format, nullptr, 0);
        if (!Open()) return;
        SDL_QueueAudio(device_, wave.samples.data(), Uint32(wave.samples.size()));
        SDL_PauseAudioDevice(device_, 0);
        end_ = Steady::now() + wave.Length() + kLongestStall;
    }
    Voice(const Voice&) = delete;
    Voice& operator=(const Voice&) = delete;

    ~Voice() {
        if (Open()) SDL_CloseAudioDevice(device_);
        if (started_) SDL_QuitSubSystem(SDL_INIT_AUDIO);  // counted: SDL lets go of the server with the last voice
    }

    bool Open() const { return device_ != 0; }
    bool Plays(std::optional<SoundName> sound) const { return sound == sound_ && SDL_GetQueuedAudioSize(device_) > 0; }

    /// To be asked every now and then.
    bool Ended() {
        if (SDL_GetQueuedAudioSize(device_) == 0) end_ = std::min(end_, Steady::now() + kTimeToSoundOut);
        return Steady::now() >= end_ || SDL_GetAudioDeviceStatus(device_) != SDL_AUDIO_PLAYING;
    }

private:
    std::optional<SoundName> sound_;
    bool started_;
    SDL_AudioDeviceID device_ = 0;
    Steady::time_point end_;
};

enum class Task { Play, LookForOutput };

struct Order {
    Task task;
    Wave wave;
    std::promise<SoundFault> fault;
};

// What the two threads share.
class Orders {
public:
    /// One for the same sound that is still waiting is dropped, so that none pile up before a server that hangs.
    std::future<SoundFault> Add(Task task, Wave wave = {}) {
        const std::lock_guard lock(mutex_);
        waiting_.remove_if([&](Order& order) {
            if (order.task != task || order.wave.sound != wave.sound) return false;
            order.fault.set_value(SoundFault::NoDevice);
            return true;
        });
        changed_.notify_one();
        return waiting_.emplace_back(Order{task, std::move(wave), {}}).fault.get_future();
    }

    void Close() {
        const std::lock_guard lock(mutex_);
        closed_ = true;
        changed_.notify_one();
    }

    /// Waits for orders, or only for a moment, and moves them to the list. False after `Close`.
    bool Take(std::list<Order>& taken, bool briefly) {
        std::unique_lock lock(mutex_);
        const auto news = [this] { return closed_ || !waiting_.empty(); };
        if (briefly)
            changed_.wait_for(lock, kLookInterval, news);
        else
            changed_.wait(lock, news);
        taken.splice(taken.end(), waiting_);
        return !closed_;
    }

private:
    std::mutex mutex_;
    std::condition_variable changed_;
    std::list<Order> waiting_;
    bool closed_ = false;
};

// False when the order must wait: a bare sound card may take only one sound at a time.
bool Serve(Order& order, std::list<Voice>& voices) {
    if (order.task == Task::LookForOutput) {
        order.fault.set_value(HasOutput() ? SoundFault::None : SoundFault::NoDevice);
        return true;
    }
    const bool playing = std::ranges::any_of(voices, [&](const Voice& voice) { return voice.Plays(order.wave.sound); });
    if (!playing && !voices.emplace_back(order.wave).Open()) {
        voices.pop_back();
        if (!voices.empty()) return false;
    }
    order.fault.set_value(voices.empty() || HasOnlyAStandIn() ? SoundFault::NoDevice : SoundFault::None);
    return true;
}

void Work(const std::shared_ptr<Orders>& orders) {
    // Signals are for the window's thread.
    sigset_t all;
    sigfillset(&all);
    pthread_sigmask(SIG_BLOCK, &all, nullptr);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "pulseaudio,pipewire,alsa");
    SDL_SetHint(SDL_HINT_APP_NAME, "Zarvo");

    std::list<Voice> voices;
    for (std::list<Order> due; orders->Take(due, !voices.empty());) {
        voices.remove_if([](Voice& voice) { return voice.Ended(); });
        due.remove_if([&voices](Order& order) { return Serve(order, voices); });
    }
}

// The files are read once: an alarm must not need a disk that may have died under way.
class Speaker : public Sound {
public:
    Speaker() {
        for (std::size_t i = 0; i < std::size(kSounds); ++i) waves_[i] = ReadWave(SoundName(i));
        std::packaged_task work(Work);
        workEnded_ = work.get_future();
        worker_ = std::thread(std::move(work), orders_);
    }

    // A server that hangs must not keep the program from ending.
    ~Speaker() override {
        orders_->Close();
        if (workEnded_.wait_for(kPatienceAtEnd) == std::future_status::ready)
            worker_.join();
        else
            worker_.detach();
    }

    void Play(SoundName sound) override {
        if (const std::optional<Wave>& wave = WaveOf(sound)) orders_->Add(Task::Play, *wave);
    }

    std::future<SoundFault> Check() override {
        if (WaveOf(SoundName::Alarm) && WaveOf(SoundName::Notify)) return orders_->Add(Task::Play);
        std::promise<SoundFault> fault;
        fault.set_value(SoundFault::NoFile);
        return fault.get_future();
    }

    std::future<SoundFault> LookForOutput() override { return orders_->Add(Task::LookForOutput); }

private:
    const std::optional<Wave>& WaveOf(SoundName sound) const { return waves_[std::size_t(sound)]; }

    std::array<std::optional<Wave>, std::size(kSounds)> waves_;
    std::shared_ptr<Orders> orders_ = std::make_shared<Orders>();
    std::future<void> workEnded_;
    std::thread worker_;
};

}  // namespace

std::unique_ptr<Sound> MakeSound() { return std::make_unique<Speaker>(); }

}  // namespace zarvo
