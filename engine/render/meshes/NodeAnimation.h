#pragma once
#include "engine/scene/Transform.h"

namespace Engine {

// Movements of a model's parts, which all its copies share.
class NodeClips : public Asset {
public:
    enum class Channel { Position, Rotation, Scale };

    struct Track {
        size_t node;
        Channel channel;
        // Jumps from key to key instead of gliding.
        bool stepped;
        // One value for each time, and at least one; the times rise.
        std::vector<float> times;
        std::vector<Vec4> values;
    };

    struct Clip {
        std::string name;
        float duration = 0;
        std::vector<Track> tracks;
    };

    std::vector<Clip> All;
};

// Poses a model by its clips. It has no clock: a state animator says which moment to show.
class NodeAnimation : public Component {
public:
    std::vector<std::string> ClipNames() const;
    // 0 for an unknown clip.
    float Duration(std::string_view clip) const;
    // Before the first key and after the last, those hold. Nothing for an unknown clip.
    void Sample(std::string_view clip, float seconds);

    Held<NodeClips> Clips;
    // What the tracks' numbers stand for.
    std::vector<Ref<Transform>> Nodes;
    FIELDS(Clips, Nodes)

private:
    const NodeClips::Clip* Find(std::string_view clip) const;
};

} // namespace Engine
