#pragma once
#include "engine/render/DrawList.h"

namespace Engine {

class Canvas;
class CanvasGroup;
class Graphic;
class Transform;

// The graphics of a root canvas, or of one that overrides the sorting, laid out flat in the order of their drawing.
// Its pointers hold until the tree changes.
struct CanvasLayer {
    // A part of the tree with a group or a mask of its own. The first is the whole layer; parents come first.
    struct Scope {
        size_t parent = 0;
        CanvasGroup* group = nullptr;
        Transform* clipper = nullptr;
        // The number of shaped masks around it.
        uint8_t mask = 0;

        // What it comes to in this frame.
        float opacity = 1;
        Rect clip;
    };

    enum class Role : uint8_t {
        Drawn,
        DrawnWithHoles,
        // Takes touches only: the graphic of a mask that is not to be shown.
        Unseen,
        // Makes the mask of its scope.
        MaskShape,
    };

    struct Entry {
        Graphic* graphic;
        Transform* transform;
        uint32_t scope;
        Role role;
    };

    Canvas* root = nullptr;
    Canvas* canvas = nullptr;
    std::vector<Scope> scopes;
    std::vector<Entry> entries;
    DrawList list;
    // The run of the batcher that filled it; no two runs have the same number.
    uint64_t run = 0;
};

} // namespace Engine
