#pragma once
#include "engine/core/OrderedMap.h"
#include "engine/core/Shared.h"
#include "engine/motion/Keyframes.h"

namespace Engine {

class Texture;

struct RigEvent {
    std::string name;
    double time = 0;
};

struct RigAnimation {
    // Each counts from the figure at rest.
    struct BoneKeys {
        int bone;
        Keyframes move, turn, scale;
    };
    struct SlotKeys {
        int slot;
        Keyframes color, alpha;
        // From which time on it shows which attachment.
        std::vector<std::pair<double, std::string>> show;
    };

    std::string name;
    double duration = 0;
    // The seconds in which the figure glides from its last pose into this animation.
    double mix = 0;
    std::vector<BoneKeys> bones;
    std::vector<SlotKeys> slots;
    // In the order of their times.
    std::vector<RigEvent> events;
};

// A jointed figure: what all skeletons that show it share. engine/motion/README.md has the file's form.
// Its space is that of the drawing: y points down, and angles turn clockwise.
class Rig : public Asset {
public:
    struct Bone {
        std::string name;
        // An earlier bone, or -1.
        int parent = -1;
        // The joint about which it turns.
        Vec2 at;
    };
    // A place in the order of drawing, back to front, that hangs on a bone and shows one attachment or none.
    struct Slot {
        std::string name;
        int bone = 0;
        std::string attachment;
    };
    // One part of the drawing: where it lies at rest, and its pixels in the atlas. Both count from the top left.
    struct Attachment {
        Rect place, pixels;
        FIELDS(place, pixels)
    };
    struct Skin {
        std::string name;
        OrderedMap<std::string, Attachment> attachments;
        FIELDS(name, attachments)
    };

    Rig() = default;
    // Reads all but the skins, which come of the drawing. Raises an Error that names the faulty place.
    explicit Rig(const Json& source);

    // Null when there is none.
    const RigAnimation* FindAnimation(std::string_view name) const;
    // The attachments that slots and animations name, each once.
    std::vector<std::string> AttachmentNames() const;

    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::vector<RigAnimation> animations;
    // A skeleton wears the first until told otherwise.
    std::vector<Skin> skins;
    Held<Texture> atlas;

private:
    RigAnimation ReadAnimation(const std::string& name, const Json& source, double usualMix) const;
};

} // namespace Engine
