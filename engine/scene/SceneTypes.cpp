/*
 * Builds the list on the first call, then shares it.
 */
#include "engine/scene/SceneTypes.h"
#include "engine/scene/audio/AudioSource.h"

namespace Engine {

const TypeList& SceneTypes() {
    static const TypeList types{
        Types<AudioSource>(),
    };
    return types;
}

} // namespace Engine
