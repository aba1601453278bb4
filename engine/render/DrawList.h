#pragma once
#include "engine/render/Material.h"
#include <cstring>

namespace Engine {

// Flat triangles, ready for the device. It borrows its textures and materials.
struct DrawList {
    struct Vertex {
        Vec2 position, uv;
        // In 0..1 of the graphic's rectangle.
        Vec2 local;
        // Multiplied by its alpha; with alpha 0 the colour is added to what lies below.
        std::array<uint8_t, 4> color;
    };

    // A mask is a picture of the screen's size whose alpha says how much may be drawn there. Masks inside masks have
    // higher numbers; 0 is no mask.
    enum class Action : uint32_t { Draw, ClearMask, AddToMask, CutFromMask };

    // All that two runs of triangles must have in common to be drawn as one. It has no gaps, and is compared as bytes.
    struct State {
        Texture* texture = nullptr;
        const Material* material = nullptr;
        // Only with a material: the graphic's size, and the part of the texture that is its picture.
        Vec2 size;
        Rect region;
        // In world units.
        Rect clip;
        // The mask that limits it. An action on a mask works on the next one.
        uint32_t mask = 0;
        Action action = Action::Draw;

        bool operator==(const State& other) const { return std::memcmp(this, &other, sizeof(State)) == 0; }
    };
    static_assert(sizeof(State) == 2 * sizeof(void*) + sizeof(Vec2) + 2 * sizeof(Rect) + 2 * sizeof(uint32_t));

    struct Batch {
        State state;
        uint32_t firstIndex, indexCount;
    };

    // The part of the world that fills the picture, and the world's length of a layout unit.
    Rect view;
    float unit = 1;
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<Batch> batches;
};

} // namespace Engine
