#pragma once
#include "engine/render/Sprite.h"
#include <functional>

namespace Engine {

// Sprites that stand in texts: by name in a sprite tag, or in place of a character. They keep their proportions among
// each other, and are centred on the line. After changing one that is in use, call TextSettings::Refresh.
class SpriteAsset : public Asset {
public:
    struct Entry {
        Held<Sprite> sprite;
        // Empty for the sprite's own name.
        std::string name;
        // What it stands for, if anything: a digit, an emoji.
        std::string character;
        FIELDS(sprite, name, character)
    };

    // A sprite as it is set, in ems.
    struct Glyph {
        Held<Sprite> sprite;
        Vec2 size;
        float advance = 0;
    };

    std::vector<Entry> Entries;
    // Between two sprites, in ems. Negative to let their rims overlap.
    float Spacing = 0;
    // Asked in order for what this one lacks.
    std::vector<Held<SpriteAsset>> Fallbacks;
    FIELDS(Entries, Spacing, Fallbacks)

    // The tallest sprite of an asset is one em high.
    std::optional<Glyph> FindName(std::string_view name) const;
    std::optional<Glyph> FindCharacter(std::string_view character) const;

private:
    std::optional<Glyph> Find(const std::function<bool(const Entry&)>& fits, int depth = 0) const;
};

} // namespace Engine
