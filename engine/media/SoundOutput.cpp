#include "engine/media/SoundOutput.h"
#include "engine/core/EngineLog.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <cmath>
#include <fcntl.h>
#include <map>
#include <unistd.h>

namespace Engine {

namespace {

// Less than this is the device's usual lag; more means that frames have stalled.
constexpr double MaxDriftSeconds = 0.25;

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
    ALuint Start(const Held<AudioClip>& clip) {
        ALuint source = 0;
        alGenSources(1, &source);
        if (source) alSourcei(source, AL_BUFFER, ALint(BufferOf(clip)));
        return source;
    }
    void RingOut(ALuint source) { _ringing.push_back(source); }

private:
    ALuint BufferOf(const Held<AudioClip>& clip) {
        ALuint& buffer = _buffers[clip->Weak()];
        if (buffer) return buffer;
        alGenBuffers(1, &buffer);
        alBufferData(buffer, clip->Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, clip->Samples().data(),
                     ALsizei(clip->Samples().size_bytes()), clip->SampleRate());
        return buffer;
    }

    void Sweep() {
        std::erase_if(_ringing, [](ALuint source) {
            if (SourceValue(source, AL_SOURCE_STATE) == AL_PLAYING) return false;
            alDeleteSources(1, &source);
            return true;
        });
        std::erase_if(_buffers, [](auto& entry) {
            if (!entry.first.expired()) return false;
            // This fails, and is tried again, while the buffer is still ringing out.
            alDeleteBuffers(1, &entry.second);
            return !alIsBuffer(entry.second);
        });
    }

    ALCdevice* _device;
    ALCcontext* _context;
    std::map<std::weak_ptr<AudioClip>, ALuint, std::owner_less<>> _buffers;
    std::vector<ALuint> _ringing;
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
    bool starts = !_source || _opening != opening;
    if (starts) {
        _source = device->Start(clip);
        _opening = opening;
        if (!_source) return;
    }
    alSourcef(_source, AL_GAIN, gain);

    bool playing = SourceValue(_source, AL_SOURCE_STATE) == AL_PLAYING;
    double heard = playing ? double(SourceValue(_source, AL_SAMPLE_OFFSET)) / clip->SampleRate() : clip->Length();
    // The device may still be in the round before the last.
    alSourcei(_source, AL_LOOPING, wraps || (playing && heard - position > clip->Length() / 2));
    if (!starts && std::abs(std::remainder(heard - position, clip->Length())) < MaxDriftSeconds) return;
    alSourcei(_source, AL_SAMPLE_OFFSET, ALint(position * clip->SampleRate()));
    if (!playing) alSourcePlay(_source);
}

void SoundChannel::Stop() {
    if (_source && device && _opening == opening) alDeleteSources(1, &_source);
    _source = 0;
}

void SoundChannel::RingOut() {
    if (_source && device && _opening == opening) {
        alSourcei(_source, AL_LOOPING, false);
        device->RingOut(_source);
    }
    _source = 0;
}

} // namespace Engine
