#pragma once
#include <string>
#include <vector>

// content/README.md describes how scores are written.
namespace Engine {

struct Instrument {
    struct Partial {
        float ratio, gain;
    };
    // Without any it is noise alone.
    std::vector<Partial> partials;

    // In seconds. After the attack the level falls towards `sustain`, to a third of the way in each `decay`.
    float attack = 0.004, decay = 0.3, sustain = 0, release = 0.08;
    // How much faster than the first the higher partials die away.
    float damping = 0;
    // In semitones: how far the pitch wavers, how far two voices lie apart, and where a note slides in from.
    float vibrato = 0, chorus = 0, bend = 0;
    // A band of noise at `noisePitch` times the note's frequency, which lasts about `noiseDecay`, or as the note does.
    float noise = 0, noisePitch = 1, noiseDecay = 0;
    // The note that "x" stands for.
    float pitch = 60;
    float volume = 1, pan = 0;
};

struct Note {
    // In seconds.
    double start, length;
    // 60 is the middle C. It glides from the one to the other.
    float pitch, endPitch;
    float strength;
};

struct Score {
    struct Track {
        std::string name;
        Instrument instrument;
        std::vector<Note> notes;
        double end = 0, noteBeats = 1;
    };

    // Empty for the one sound of a file that names none.
    std::string name;
    std::vector<Track> tracks;
    double tempo = 120;
    // Samples in a second. Fewer are made sooner, and sound duller.
    int rate = 44100;
    // The share of the room, and the loudest sample.
    float reverb = 0.15, level = 0.7;
    // Exactly as long as its longest track, with what rings on beyond that laid over its beginning.
    bool loops = false;
    // All lines that it depends on.
    std::string text;
};

// Raises a SourceError.
std::vector<Score> ReadScores(const std::string& text);

// Pieces of a score, for music that is written otherwise; each raises an Error. "F#4" is 66, "3/4" is 0.75, and an
// instrument is one that every score knows, with any properties: "pluck volume=.3".
int ReadPitch(std::string_view text);
double ReadBeats(std::string_view text);
Instrument ReadInstrument(std::string_view text);

} // namespace Engine
