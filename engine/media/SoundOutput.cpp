#include "engine/media/SoundOutput.h"
#include "engine/core/EngineLog.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <cmath>
#include <fcntl.h>
#include <limits>
#include <map>
#include <set>
#include <unistd.h>

namespace Engine {

namespace {

// Less than this is the device's usual lag; more means that frames have stalled.
constexpr double MaxDriftSeconds = 0.25;
// A change of gain takes effect within this.
constexpr double FadeSeconds = 0.05;

ALint SourceValue(ALuint source, ALenum name) {
    ALint value = 0;
    alGetSourcei(source, name, &value);
    return value;
}

class Device {
public:
    Device(ALCdevice* device, ALCcontext* context) : _device(device), _context(context) {
        alcMakeContextCurrent(context);
        _sweeping = frame.At(Stage::Destroy).Subscribe([this] { Sweep(); });
    }
    ~Device() {
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(_context);
        alcCloseDevice(_device);
    }

    // One that is pulled out stays so, also when it is plugged in again.
    bool IsConnected() const {
        ALCint connected = 0;
        alcGetIntegerv(_device, ALC_CONNECTED, 1, &connected);
        return connected;
    }

    // The system's stand-in for a missing device takes all sound, and nobody hears it.
    bool IsDummy() const {
        const char* name = alcGetString(_device, ALC_ALL_DEVICES_SPECIFIER);
        return name && std::string_view(name) == "Dummy Output";
    }

    // 0 when the device has no channel left.
    ALuint NewSource(const Held<AudioClip>& clip, double position) {
        ALuint source = 0;
        alGenSources(1, &source);
        if (!source) return 0;
        alSourcei(source, AL_BUFFER, ALint(BufferOf(clip)));
        alSourcei(source, AL_SAMPLE_OFFSET, ALint(position * clip->SampleRate()));
        // In mid-wave it would click, so it begins in silence and swells in the next frame.
        if (position > 0) _silent.insert(source);
        return source;
    }
    void SetGain(ALuint source, float gain) { alSourcef(source, AL_GAIN, _silent.contains(source) ? 0 : gain); }
    // It goes when it has ended, or after so many seconds.
    void LetGo(ALuint source, double seconds = std::numeric_limits<double>::infinity()) {
        _leaving.push_back({source, frame.RealTime() + seconds});
    }

private:
    struct Leaving {
        ALuint source;
        double until;
    };

    ALuint BufferOf(const Held<AudioClip>& clip) {
        ALuint& buffer = _buffers[clip->Weak()];
        if (buffer) return buffer;
        alGenBuffers(1, &buffer);
        alBufferData(buffer, clip->Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, clip->Samples().data(),
                     ALsizei(clip->Samples().size_bytes()), clip->SampleRate());
        return buffer;
    }

    void Sweep() {
        _silent.clear();
        std::erase_if(_leaving, [](auto& leaving) {
            if (SourceValue(leaving.source, AL_SOURCE_STATE) == AL_PLAYING && frame.RealTime() < leaving.until)
                return false;
            alDeleteSources(1, &leaving.source);
            return true;
        });
        std::erase_if(_buffers, [](auto& entry) {
            if (!entry.first.expired()) return false;
            // This fails, and is tried again, while a source still plays the buffer.
            alDeleteBuffers(1, &entry.second);
            return !alIsBuffer(entry.second);
        });
    }

    ALCdevice* _device;
    ALCcontext* _context;
    std::map<std::weak_ptr<AudioClip>, ALuint, std::owner_less<>> _buffers;
    std::vector<Leaving> _leaving;
    // The sources that have begun in mid-wave in this frame.
    std::set<ALuint> _silent;
    Subscription _sweeping;
};

// Without a sound card the drivers fill the terminal with complaints, and have no switch for that.
ALCdevice* OpenQuietly() {
    int terminal = dup(STDERR_FILENO), nowhere = open("/dev/null", O_WRONLY | O_CLOEXEC);
    if (terminal >= 0) dup2(nowhere, STDERR_FILENO);
    ALCdevice* hardware = alcOpenDevice(nullptr);
    dup2(terminal, STDERR_FILENO);
    close(terminal);
    close(nowhere);
    return hardware;
}

Device* device = nullptr;
int opening = 0;
Property<bool> hasDevice;
Subscriptions watching;

Device* OpenDefault() {
    ALCdevice* hardware = OpenQuietly();
    ALCcontext* context = hardware ? alcCreateContext(hardware, nullptr) : nullptr;
    if (context) return new Device(hardware, context);
    if (hardware) alcCloseDevice(hardware);
    return nullptr;
}

void Look() {
    if (device && device->IsConnected()) return;
    delete std::exchange(device, nullptr);
    device = OpenDefault();
    if (device) ++opening;
    hasDevice.Set(device && !device->IsDummy());
}

void Close() {
    watching.Dispose();
    delete std::exchange(device, nullptr);
    hasDevice.Set(false);
}

// In the clip, and at its end once the device has played it.
double HeardPosition(ALuint source, const AudioClip& clip) {
    bool playing = SourceValue(source, AL_SOURCE_STATE) == AL_PLAYING;
    return playing ? double(SourceValue(source, AL_SAMPLE_OFFSET)) / clip.SampleRate() : clip.Length();
}

} // namespace

void SoundOutput::Open() {
    // Looking in vain takes less than a millisecond.
    constexpr double SecondsBetweenLooks = 2;
    Close();
    watching += frame.At(Stage::Reset).Subscribe(Close);
    watching += Timer::Every(SecondsBetweenLooks, Look, Clock::Real);
    Look();
    if (!device) EngineLog::Warning("There is no sound device: playing in silence");
}

const Property<bool>& SoundOutput::HasDevice() { return hasDevice; }

void SoundChannel::Follow(const Held<AudioClip>& clip, double position, float gain, bool wraps) {
    if (!device) return;
    if (_opening != opening) _source = 0;
    double ahead = _source ? HeardPosition(_source, *clip) - position : 0;
    if (std::abs(std::remainder(ahead, clip->Length())) >= MaxDriftSeconds) Stop();

    bool starts = !_source;
    if (starts) {
        _source = device->NewSource(clip, position);
        _opening = opening;
        if (!_source) return;
    }
    device->SetGain(_source, gain);
    // The device may still be in the round before the last.
    alSourcei(_source, AL_LOOPING, wraps || (!starts && ahead > clip->Length() / 2));
    if (starts) alSourcePlay(_source);
}

void SoundChannel::Stop() {
    if (_source && device && _opening == opening) {
        // Cut off at once it would click.
        device->SetGain(_source, 0);
        device->LetGo(_source, FadeSeconds);
    }
    _source = 0;
}

void SoundChannel::RingOut() {
    if (_source && device && _opening == opening) {
        alSourcei(_source, AL_LOOPING, false);
        device->LetGo(_source);
    }
    _source = 0;
}

} // namespace Engine
