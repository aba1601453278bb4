#pragma once
#include "engine/render/Sprite.h"
#include <map>

namespace Engine {

// The sprites that were packed together. Holding it keeps them loaded; each also has an address of its own.
class SpriteAtlas : public Asset {
public:
    std::map<std::string, Held<Sprite>> Sprites;
};

} // namespace Engine
