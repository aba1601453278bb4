#include "standins/songbook/Singer.h"
#include "engine/core/Error.h"
#include "engine/core/Format.h"

namespace StandIns {

// A voice has no overtones of its own here: they follow from what it sings (Vowels.h).
std::span<const Singer> Singers() {
    static constexpr Singer singers[] = {
        // Pure and round, with a wide vibrato.
        {1, "Carol", "雪球", "雪球", "캐럴", "snow", 70,
         "voice attack=.05 release=.05 vibrato=.38 bend=-.5 volume=.82"},
        // Bright and nearly straight; she scoops up to her notes.
        {2, "Medley", "花花", "花花", "메들리", "calico", 67, "voice attack=.02 vibrato=.06 bend=-2.5 volume=.73"},
        // Hollow, with breath in it.
        {3, "Biscuit", "饼干", "餅乾", "비스킷", "tabby", 61,
         "voice attack=.035 vibrato=.18 bend=-1.2 noise=.03 noise-pitch=9 volume=.71"},
        // Deep and dark.
        {4, "Blues", "布鲁斯", "布魯斯", "블루스", "grey", 54, "voice attack=.045 vibrato=.28 bend=-1.6 volume=.79"},
    };
    return singers;
}

const Singer& SingerOf(int id) {
    if (id < Singer::Highest || id > Singer::Lowest) throw Error(Format("There is no singer {}", id));
    return Singers()[id - 1];
}

} // namespace StandIns
