/*
 * Follows one try at a tune, where the number of notes sung is also the index of the next one.
 * Steps are judged against the tune's own notes, so a mistake does not carry over to the steps
 * after it.
 */
#include "standins/songpad/PadTake.h"
#include <algorithm>
#include <ranges>

namespace StandIns {

double PadTune::Seconds() const {
    int ms = 0;
    for (auto& note : notes) ms += note.ms;
    return ms / 1000.0;
}

PitchStep PadTake::RightStep() const {
    if (_sung.empty()) return PitchStep::Same;
    // Measured from the tune's previous note, even if another one sounded there.
    int rise = _tune.notes[_sung.size()].pitch - _tune.notes[_sung.size() - 1].pitch;
    return rise < 0 ? PitchStep::Lower : rise > 0 ? PitchStep::Higher : PitchStep::Same;
}

void PadTake::Sing(PitchStep step, bool hinted) {
    int pitch = _tune.notes[_sung.size()].pitch;
    if (_sung.empty() || step == RightStep())
        _sung.push_back({pitch, hinted ? Mark::Hinted : Mark::Right});
    else
        _sung.push_back({step > RightStep() ? pitch + 1 : pitch - 1, Mark::Wrong});
}

int PadTake::Score() const {
    int points = 0;
    // The first note is no step and earns nothing. Steps of 100, 0, 60 and 100 give 260 / 4 = 65,
    // rounded down where it does not divide.
    for (auto& note : _sung | std::views::drop(1))
        points += note.mark == Mark::Right ? 100 : note.mark == Mark::Hinted ? 60 : 0;
    return points / int(_tune.notes.size() - 1);
}

int PadTake::StepsRight() const {
    return std::ranges::count_if(_sung | std::views::drop(1), [](auto& note) { return note.mark != Mark::Wrong; });
}

} // namespace StandIns
