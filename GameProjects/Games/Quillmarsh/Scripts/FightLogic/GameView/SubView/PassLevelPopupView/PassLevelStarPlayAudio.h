#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Quillmarsh {

// The row of stars. Those that were earned drop into it one by one, each with a sound and a buzz.
class PassLevelStarPlayAudio : public Component {
public:
    // Hidden until they are earned. Each has its sparks at the same place in the other list.
    std::vector<Ref<Transform>> ShowStars;
    std::vector<Ref<ParticleSystem>> Sparks;
    FIELDS(ShowStars, Sparks)

    // A rating outside 1 to 3 lights none.
    void Play(int rating);

private:
    void StarDownEffice(int star);
};

} // namespace Quillmarsh
