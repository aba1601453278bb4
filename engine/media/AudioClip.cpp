/*
 * Turns sound files into 16-bit clips and clips back into files. Reading picks one of two
 * decoders: MP3 goes through mpg123, other formats through libsndfile. Both feed their blocks to a
 * Recording, which enforces the size limit and hands its samples over to the new clip. MemoryFile
 * lets libsndfile work on a string, for decoding bytes and for encoding.
 */
#include "engine/media/AudioClip.h"
#include "engine/core/Format.h"
#include <algorithm>
#include <fstream>
#include <mpg123.h>
#include <sndfile.h>
#include <sstream>

namespace Engine {

namespace {

using SoundFile = std::unique_ptr<SNDFILE, decltype(&sf_close)>;

constexpr sf_count_t FramesAtOnce = 4096;

// The library keeps a pointer to this object, so it must stay in place and outlive the handle from
// Open. Callers declare it before the handle, which is then destroyed first.
struct MemoryFile {
    std::string bytes;
    sf_count_t position = 0;

    SoundFile Open(int mode, SF_INFO& info) {
        static SF_VIRTUAL_IO calls{
            .get_filelen = [](void* file) { return Of(file).Size(); },
            .seek = [](sf_count_t offset, int whence, void* file) { return Of(file).Seek(offset, whence); },
            .read = [](void* into, sf_count_t count, void* file) { return Of(file).Read(into, count); },
            .write = [](const void* from, sf_count_t count, void* file) { return Of(file).Write(from, count); },
            .tell = [](void* file) { return Of(file).position; }};
        return {sf_open_virtual(&calls, mode, &info, this), sf_close};
    }

    static MemoryFile& Of(void* file) { return *static_cast<MemoryFile*>(file); }
    sf_count_t Size() const { return sf_count_t(bytes.size()); }

    sf_count_t Seek(sf_count_t offset, int whence) {
        sf_count_t origin = whence == SEEK_CUR ? position : whence == SEEK_END ? Size() : 0;
        // Clamping keeps the position between 0 and the size, which Read and Write rely on: copy
        // and replace throw for a position past the end. In 100 bytes, seeking 20 beyond SEEK_END
        // gives 100.
        return position = origin + std::clamp(offset, -origin, Size() - origin);
    }
    sf_count_t Read(void* into, sf_count_t count) {
        count = sf_count_t(bytes.copy(static_cast<char*>(into), count, position));
        position += count;
        return count;
    }
    sf_count_t Write(const void* from, sf_count_t count) {
        // Overwrites what lies under the block and appends the rest, so the library can go back
        // and fill in a header. With 10 bytes, position 8 and a count of 4, two are replaced and
        // the string grows to 12.
        bytes.replace(position, count, static_cast<const char*>(from), count);
        position += count;
        return count;
    }
};

// What has been decoded so far. Stereo that has grown too long for a clip goes on as mono.
class Recording {
public:
    explicit Recording(int channels) : _given(channels), _kept(channels) {}

    // Of whole frames.
    void Add(std::span<const int16_t> block) {
        // Mixing down halves what is held before the limit is tested again for the mono size. It
        // happens once at most, since _kept is 1 afterwards.
        if (_kept == 2 && _samples.size() + block.size() > AudioClip::MaxSamples) MixDown();
        if (_samples.size() + block.size() / _given * _kept > AudioClip::MaxSamples)
            throw Error("The sound is too long");
        if (_kept == _given)
            _samples.insert(_samples.end(), block.begin(), block.end());
        else
            for (size_t i = 0; i < block.size(); i += 2) _samples.push_back(Mean(&block[i]));
    }

    Held<AudioClip> Finish(int sampleRate) {
        if (_samples.empty()) throw Error("The sound is empty");
        _samples.shrink_to_fit();
        return std::make_shared<AudioClip>(std::move(_samples), _kept, sampleRate);
    }

private:
    static int16_t Mean(const int16_t* frame) { return int16_t((frame[0] + frame[1]) / 2); }

    void MixDown() {
        _kept = 1;
        // Works in place from the front: target i never lies beyond its source 2 * i, so no sample
        // is overwritten before it has been read.
        for (size_t i = 0; i < _samples.size() / 2; ++i) _samples[i] = Mean(&_samples[2 * i]);
        _samples.resize(_samples.size() / 2);
    }

    std::vector<int16_t> _samples;
    int _given, _kept;
};

bool IsMp3(const SF_INFO& info) { return (info.format & SF_FORMAT_TYPEMASK) == SF_FORMAT_MPEG; }

// Padding between this tag and the first frame hides an MP3 from libsndfile.
bool HasMp3Tag(std::string_view bytes) { return bytes.starts_with("ID3"); }

// Not through libsndfile, which guesses a missing length from the first frame's bit rate and stops reading there.
Held<AudioClip> ReadMp3(std::string_view bytes) {
    std::unique_ptr<mpg123_handle, decltype(&mpg123_delete)> owner(mpg123_new(nullptr, nullptr), mpg123_delete);
    mpg123_handle* decoder = owner.get();
    mpg123_param(decoder, MPG123_ADD_FLAGS, MPG123_QUIET | MPG123_GAPLESS, 0);
    // No limit on how far to search for the next frame, so junk between frames does not end the
    // sound.
    mpg123_param(decoder, MPG123_RESYNC_LIMIT, -1, 0);
    mpg123_open_feed(decoder);
    mpg123_feed(decoder, reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size());

    long rate = 0;
    int channels = 0, encoding = 0;
    if (mpg123_getformat(decoder, &rate, &channels, &encoding) != MPG123_OK || encoding != MPG123_ENC_SIGNED_16)
        throw Error("The data is no sound in a known format");
    // Later frames of another format are converted to the first one's.
    mpg123_format_none(decoder);
    mpg123_format(decoder, rate, channels, encoding);

    Recording recording(channels);
    std::vector<int16_t> block(FramesAtOnce * channels);
    // The bytes were fed in one go, so a request for more data means the end. That or an error
    // ends the loop, after the samples decoded so far have been added.
    for (int result = MPG123_OK; result == MPG123_OK || result == MPG123_NEW_FORMAT;) {
        size_t size = 0;
        result = mpg123_read(decoder, block.data(), block.size() * sizeof(int16_t), &size);
        recording.Add(std::span(block).first(size / sizeof(int16_t)));
    }
    return recording.Finish(int(rate));
}

// Reads to the real end, since the length in a header may be a guess or a lie. Reads floats, since lossy formats
// overshoot full scale, which the library's own conversion wraps around.
Held<AudioClip> ReadClip(const SoundFile& file, const SF_INFO& info) {
    if (!file) throw Error("The data is no sound in a known format");
    int channels = std::min(info.channels, 2);
    Recording recording(channels);
    // The block keeps the file's own channel count as its stride, while at most two channels are
    // copied out of it.
    std::vector<float> block(FramesAtOnce * info.channels);
    std::vector<int16_t> samples;
    for (sf_count_t frames; (frames = sf_readf_float(file.get(), block.data(), FramesAtOnce)) > 0;) {
        samples.clear();
        for (sf_count_t frame = 0; frame < frames; ++frame) {
            for (int channel = 0; channel < channels; ++channel) {
                float sample = block[frame * info.channels + channel] * 32768;
                // 1.0 becomes 32768 and is cut to 32767; -1.2 becomes about -39322 and is cut to
                // -32768. The comparison is written so that NaN fails it and also yields -32768,
                // because converting NaN to an integer is undefined.
                samples.push_back(int16_t(sample > -32768 ? std::min(sample, 32767.f) : -32768));
            }
        }
        recording.Add(samples);
    }
    return recording.Finish(info.samplerate);
}

int FormatCode(AudioFormat format) {
    switch (format) {
    case AudioFormat::Ogg: return int(SF_FORMAT_OGG) | SF_FORMAT_VORBIS;
    case AudioFormat::Mp3: return int(SF_FORMAT_MPEG) | SF_FORMAT_MPEG_LAYER_III;
    default: return int(SF_FORMAT_WAV) | SF_FORMAT_PCM_16;
    }
}

} // namespace

AudioClip::AudioClip(std::vector<int16_t> samples, int channels, int sampleRate)
    : _samples(std::move(samples)), _channels(channels), _sampleRate(sampleRate) {
    // The channel count is tested first, so the remainder never divides by zero. The size comes
    // from _samples, as the parameter has been moved from.
    if (channels < 1 || channels > 2 || sampleRate <= 0 || _samples.size() % channels)
        throw Error(
            Format("A sound cannot have {} samples in {} channels at {} Hz", _samples.size(), channels, sampleRate));
}

Held<AudioClip> AudioClip::Decode(std::string_view bytes) {
    MemoryFile memory{std::string(bytes)};
    SF_INFO info{};
    SoundFile file = memory.Open(SFM_READ, info);
    // Without a handle only the tag can still point to MP3; otherwise ReadClip gets the null
    // handle and throws.
    return (file ? IsMp3(info) : HasMp3Tag(bytes)) ? ReadMp3(bytes) : ReadClip(file, info);
}

Held<AudioClip> AudioClip::Load(const std::string& path) {
    SF_INFO info{};
    SoundFile file(sf_open(path.c_str(), SFM_READ, &info), sf_close);
    if (file && !IsMp3(info)) return ReadClip(file, info);
    std::ostringstream bytes;
    bytes << std::ifstream(path, std::ios::binary).rdbuf();
    if (!file && !HasMp3Tag(bytes.view())) throw Error(Format("{} is missing, or no sound in a known format", path));
    return ReadMp3(bytes.view());
}

std::string AudioClip::Encode(AudioFormat format) const {
    MemoryFile memory;
    SF_INFO info{.samplerate = _sampleRate, .channels = _channels, .format = FormatCode(format)};
    SoundFile file = memory.Open(SFM_WRITE, info);
    if (!file) throw Error(Format("A sound of {} Hz cannot be written as {}", _sampleRate, format));
    // In blocks, since the Vorbis encoder takes what it is given on the stack; as floats, since the MP3 encoder garbles
    // stereo that is given as integers.
    sf_command(file.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);
    for (auto rest = Samples(); !rest.empty();) {
        // Counts samples, not frames, but in whole frames, as the library demands: a stereo block
        // holds up to 8192.
        auto count = std::min<sf_count_t>(std::ssize(rest), FramesAtOnce * _channels);
        std::vector<float> block;
        for (int16_t sample : rest.first(count)) block.push_back(sample / 32768.f);
        if (sf_write_float(file.get(), block.data(), count) != count) throw Error(sf_strerror(file.get()));
        rest = rest.subspan(count);
    }
    // Closing completes the file, including lengths in the header that were unknown until now, so
    // the bytes can be taken only afterwards.
    file.reset();
    return std::move(memory.bytes);
}

} // namespace Engine
