#pragma once
#include "engine/scene/Transform.h"
#include <map>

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

// Poses a model by its clips. It has no clock: a state animator says which moments to show.
class NodeAnimation : public Component {
public:
    struct Moment {
        std::string clip;
        double seconds;
    };

    std::vector<std::string> ClipNames() const;
    // 0 for an unknown clip.
    float Duration(std::string_view clip) const;
    // Later moments cover earlier ones, and what none moves any more goes back to where it was. Before a clip's first
    // key and after its last, those hold. An unknown clip moves nothing.
    void Show(const std::vector<Moment>& moments);

    Held<NodeClips> Clips;
    // What the tracks' numbers stand for.
    std::vector<Ref<Transform>> Nodes;
    FIELDS(Clips, Nodes)

private:
    struct Pose {
        Vec3 position, angles, scale;
    };

    const NodeClips::Clip* Find(std::string_view clip) const;
    static void Move(Pose& pose, const NodeClips::Track& track, float seconds);

    // Of the nodes that are moved: where they were before, by their number.
    std::map<size_t, Pose> _rest;
};

} // namespace Engine
