#pragma once
#include <vector>

namespace StandIns {

// When things happen in a recording, in milliseconds from its beginning.
struct Timing {
    // The silence with which every recording begins, and the time after its last note in which it dies away.
    static constexpr int LeadInMs = 250, TailMs = 700;

    struct Span {
        int startMs, endMs;
    };
    // From each sung line's first note to the end of its last: the take's lines, then those of the take that follows.
    std::vector<Span> lines;
    int lengthMs = 0;
};

} // namespace StandIns
