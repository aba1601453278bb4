#include "standins/songbook/Singer.h"
#include "engine/core/Error.h"
#include "engine/core/Format.h"

namespace StandIns {

std::span<const Singer> Singers() {
    static constexpr Singer singers[] = {
        // Pure and round, with a wide vibrato.
        {1, "Carol", "雪球", "雪球", "캐럴", "snow", 74,
         "voice partials=1:1,2:.22,3:.06,4:.04 attack=.05 release=.05 vibrato=.38 bend=-.5 volume=.88"},
        // Bright and nearly straight; she scoops up to her notes.
        {2, "Medley", "花花", "花花", "메들리", "calico", 67,
         "voice partials=1:1,2:.8,3:.6,4:.2,5:.12,7:.16,8:.1 attack=.02 vibrato=.06 bend=-2.5 volume=1.5"},
        // Hollow, with breath in it.
        {3, "Biscuit", "饼干", "餅乾", "비스킷", "tabby", 61,
         "voice partials=1:1,2:.2,3:.6,4:.08,5:.25,7:.08 attack=.035 vibrato=.18 bend=-1.2 noise=.03 noise-pitch=9 "
         "volume=1.3"},
        // Deep and buzzing, which small loudspeakers need.
        {4, "Blues", "蓝调", "藍調", "블루스", "grey", 54,
         "voice partials=1:.8,2:1,3:.8,4:.6,5:.35,6:.2,8:.1,11:.1,13:.08 attack=.045 vibrato=.28 bend=-1.6 volume=1.9"},
    };
    return singers;
}

const Singer& SingerOf(int id) {
    if (id < Singer::Highest || id > Singer::Lowest) throw Error(Format("There is no singer {}", id));
    return Singers()[id - 1];
}

} // namespace StandIns
