// The loudspeaker: PulseAudio, or PipeWire in its place, or else a bare sound card. Any call to a server may hang, so
// all are made on a thread of their own. Nothing is kept open between sounds: each finds the server and the default
// output of its moment. SDL is for bare cards alone: with a server it can end the program, or hang, when a sound or an
// output ends.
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
constexpr auto kTimeToSoundOut = 1s;  // an output may have to wake up, and lag behind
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

// What SDL makes of wave files.
pa_sample_format_t ServerFormat(SDL_AudioFormat format) {
    switch (format) {
        case AUDIO_U8: return PA_SAMPLE_U8;
        case AUDIO_S32: return PA_SAMPLE_S32LE;
        case AUDIO_F32: return PA_SAMPLE_FLOAT32LE;
        default: return PA_SAMPLE_S16LE;
    }
}

// Nothing without a server, or while it has no output.
pa_simple* PlayOnServer(const Wave& wave) {
    constexpr uint32_t kAny = -1;
    // PipeWire keeps back the last milliseconds of a stream until more comes.
    const QByteArray samples = wave.samples + QByteArray(2 * kBufferSamples, char(wave.format.silence));
    const auto size = uint32_t(samples.size());
    const pa_sample_spec format{ServerFormat(wave.format.format), uint32_t(wave.format.freq), wave.format.channels};
    // There is room for the whole sound at once, and the output need not think far ahead for it. One that does
    // all the same would by default wait for more than a short sound has.
    const pa_buffer_attr room{
        .maxlength = kAny, .tlength = size + 4 * kBufferSamples, .prebuf = size, .minreq = size / 2, .fragsize = kAny};
    pa_simple* stream =
        pa_simple_new(nullptr, "Zarvo", PA_STREAM_PLAYBACK, nullptr, "alarm", &format, nullptr, &room, nullptr);
    if (stream) pa_simple_write(stream, samples.data(), size, nullptr);
    return stream;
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

// One sound on an opening of the output of its own, so that a click does not cut an alarm short.
class Voice {
public:
    explicit Voice(const Wave& wave) : sound_(wave.sound), stream_(PlayOnServer(wave), pa_simple_free) {
        if (!stream_ && !CountServerOutputs()) PlayOnCard(wave);
        end_ = Steady::now() + wave.Length();
    }
    Voice(const Voice&) = delete;
    Voice& operator=(const Voice&) = delete;

    ~Voice() {
        if (device_ != 0) SDL_CloseAudioDevice(device_);
        if (started_) SDL_QuitSubSystem(SDL_INIT_AUDIO);  // counted: SDL lets go of the card with the last voice
    }

    bool Open() const { return stream_ || device_ != 0; }
    bool Plays(std::optional<SoundName> sound) const { return sound == sound_ && Steady::now() < end_; }
    bool Ended() const { return Steady::now() >= end_ + kTimeToSoundOut; }

private:
    void PlayOnCard(const Wave& wave) {
        started_ = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
        SDL_AudioSpec format = wave.format;
        format.samples = kBufferSamples;
        if (started_) device_ = SDL_OpenAudioDevice(nullptr, 0, &format, nullptr, 0);
        if (device_ == 0) return;
        SDL_QueueAudio(device_, wave.samples.data(), Uint32(wave.samples.size()));
        SDL_PauseAudioDevice(device_, 0);
    }

    std::optional<SoundName> sound_;
    std::unique_ptr<pa_simple, decltype(&pa_simple_free)> stream_;
    bool started_ = false;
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
        const std::optional<int> outputs = CountServerOutputs();
        if (outputs || !voices.empty()) {
            order.fault.set_value(outputs == 0 ? SoundFault::NoDevice : SoundFault::None);
            return true;
        }
        // A bare card that is silent is tried with silence: SDL 3 counts one also where there is none.
    }
    const bool playing = std::ranges::any_of(voices, [&](const Voice& voice) { return voice.Plays(order.wave.sound); });
    if (!playing && !voices.emplace_back(order.wave).Open()) {
        voices.pop_back();
        if (!voices.empty()) return false;
    }
    order.fault.set_value(voices.empty() || CountServerOutputs() == 0 ? SoundFault::NoDevice : SoundFault::None);
    return true;
}

void Work(const std::shared_ptr<Orders>& orders) {
    // Signals are for the window's thread.
    sigset_t all;
    sigfillset(&all);
    pthread_sigmask(SIG_BLOCK, &all, nullptr);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "alsa");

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
