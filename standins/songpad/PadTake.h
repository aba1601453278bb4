#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "standins/StandInsModule.h"

namespace StandIns {

// Where a tune goes from one note to the next.
ENUM(PitchStep, Lower, Same, Higher)

// What a snippet's `midi` holds.
struct PadTune {
    struct Note {
        int pitch = 0, ms = 0;
        // Empty where the words are withheld, or a syllable is held.
        std::string word;
        FIELDS(pitch, ms, word)
    };

    // The hesitation after which the right key lights up.
    int hintMs = 0;
    std::vector<Note> notes;
    FIELDS(hintMs, notes)

    double Seconds() const;
};

// One try at a tune of at least two notes, sung a note at a time.
class PadTake {
public:
    enum class Mark { Right, Hinted, Wrong };
    struct Sung {
        // As it sounded.
        int pitch;
        Mark mark;
    };

    explicit PadTake(PadTune tune) : _tune(std::move(tune)) {}

    const PadTune& Tune() const { return _tune; }
    const std::vector<Sung>& Notes() const { return _sung; }
    bool IsOver() const { return _sung.size() == _tune.notes.size(); }

    // Only before the take is over. Any step sings the first note.
    PitchStep RightStep() const;
    void Sing(PitchStep step, bool hinted);

    // 0 to 100: the mean of all steps, of which those not reached are worth nothing.
    int Score() const;
    int StepsRight() const;

private:
    PadTune _tune;
    std::vector<Sung> _sung;
};

} // namespace StandIns
