/*
 * Keeps the time of one play and lets the channel follow it. Play subscribes Advance to the
 * frame's input stage; each advance moves fade and position, lets Wrap begin another round, and
 * ends in Sound, which passes position and gain to the channel, or in Finish. Callbacks run last
 * in Play and Finish, when the state is settled, because they may start another play or destroy
 * the voice.
 */
#include "engine/media/Voice.h"
#include "engine/core/Geometry.h"
#include "engine/tasks/Frame.h"
#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// Sixty sixtieths must make a second.
constexpr double Rounding = 1e-9;

float Ramp(double seconds, double length) { return length > 0 ? Clamp01(float(seconds / length)) : 1; }

} // namespace

void Voice::Play(Held<AudioClip> clip, Playback playback, std::function<void(bool)> onEnd) {
    double length = clip->Length();
    playback.start = std::clamp(playback.start, 0.0, length);
    if (playback.end <= playback.start || playback.end > length) playback.end = length;

    // The old play is told last, since its callback may do anything to this voice.
    auto replaced = std::exchange(_onEnd, std::move(onEnd));
    _channel.Stop();
    _clip = std::move(clip);
    _playback = playback;
    _position = playback.start;
    _played = 0;
    _paused = false;
    _ticking = frame.At(Stage::Input).Subscribe([this] { Advance(frame.RealDeltaTime()); });
    _shutdown = frame.At(Stage::TearDown).Subscribe([this] { Stop(); });
    Sound();
    if (replaced) Guard([&] { replaced(false); });
}

void Voice::Stop() {
    if (Active()) Finish(false);
}

void Voice::Pause() {
    _paused = Active();
    _channel.Stop();
}

void Voice::Resume() {
    _paused = false;
    Sound();
}

void Voice::Seek(double seconds) {
    _position = std::clamp(seconds, _playback.start, _playback.end);
    _channel.Stop();
    Sound();
}

void Voice::SetRepeats(int repeats) {
    _playback.repeats = repeats;
    Sound();
}

void Voice::SetVolume(float volume) {
    _volume = Clamp01(volume);
    _fadeLeft = 0;
    Sound();
}

void Voice::FadeTo(float volume, double seconds) {
    if (seconds <= 0) return SetVolume(volume);
    _fadeTarget = Clamp01(volume);
    _fadeLeft = seconds;
}

float Voice::Gain() const {
    if (!Playing()) return 0;
    float out = _playback.repeats > 0 ? 1 : Ramp(_playback.end - _position, _playback.fadeOut);
    return _volume * Ramp(_played, _playback.fadeIn) * out;
}

void Voice::Advance(double seconds) {
    if (_paused) return;
    // Taking the share of the time left makes the fade linear: from 1 to 0.5 in 0.5 seconds, steps
    // of 0.25 take 0.25 / 0.5 and then 0.25 / 0.25 of the way, giving 0.75 and 0.5.
    if (_fadeLeft > 0) _volume = Lerp(_volume, _fadeTarget, Ramp(seconds, _fadeLeft));
    _fadeLeft -= seconds;
    _played += seconds;
    _position += seconds;
    Wrap();
    if (_position + Rounding < _playback.end) return Sound();
    // Set exactly, because Finish compares it with the clip's length.
    _position = _playback.end;
    Finish(true);
}

void Voice::Wrap() {
    double length = _playback.end - _playback.start;
    if (_playback.repeats <= 0 || length <= 0 || _position + Rounding < _playback.end) return;
    // A long step may pass several rounds: in a part from 0.1 to 0.2 with two repeats, position
    // 0.35 passes two and lands on 0.15. With one repeat it would land on 0.25, beyond the end,
    // and Advance would finish.
    double rounds = std::min<double>(std::floor((_position + Rounding - _playback.start) / length), _playback.repeats);
    // Rounding can count a round just before its end, which would put the position slightly before
    // the start.
    _position = std::max(_playback.start, _position - rounds * length);
    if (_playback.repeats != Playback::Endless) _playback.repeats -= int(rounds);
    // Sound asks the channel to wrap only for a whole clip, so a shorter part is stopped here and
    // taken up again from its new position.
    if (length < _clip->Length()) _channel.Stop();
}

void Voice::Finish(bool finished) {
    bool heardOut = finished && _position == _clip->Length();
    heardOut ? _channel.RingOut() : _channel.Stop();
    _clip = nullptr;
    _paused = false;
    _ticking.Dispose();
    _shutdown.Dispose();
    if (auto onEnd = std::exchange(_onEnd, nullptr)) Guard([&] { onEnd(finished); });
}

void Voice::Sound() {
    if (!Playing() || _position >= _playback.end) return;
    bool wholeClip = _playback.end - _playback.start == _clip->Length();
    _channel.Follow(_clip, _position, Gain(), wholeClip && _playback.repeats > 0);
}

} // namespace Engine
