#pragma once
#include "engine/motion/skeleton/Rig.h"
#include <functional>

namespace Engine {

// One figure's skin and present pose.
class Skeleton : public Shared {
public:
    struct BonePose {
        Vec2 move;
        float turn = 0;
        Vec2 scale{1, 1};
    };
    struct SlotPose {
        Color color;
        // Points into the rig.
        std::string_view attachment;
    };
    struct Pose {
        std::vector<BonePose> bones;
        std::vector<SlotPose> slots;
    };
    // An attachment as it is to be drawn, in the rig's space. The corners go clockwise from its top left.
    struct Piece {
        int slot;
        std::array<Vec2, 4> corners;
        Rect pixels;
        Color color;
    };

    // May be empty; the skeleton shows nothing then.
    const Held<Rig>& Data() const { return _rig; }
    // At rest, in the first skin.
    void SetData(Held<Rig> rig);
    // Raises an Error for a skin that the rig lacks.
    void SetSkin(const std::string& name);

    void SetToSetupPose();
    void SetSlotsToSetupPose();
    // What the animation does not move is at rest.
    void Show(const RigAnimation& animation, double time);
    const Pose& CurrentPose() const { return _pose; }
    // Moves the pose that share of the way towards another one of this rig.
    void Blend(const Pose& other, float share);

    // Back to front.
    void EachPiece(const std::function<void(const Piece&)>& draw) const;
    // Differs after any change of what it shows.
    unsigned Version() const { return _version; }

private:
    Held<Rig> _rig;
    int _skin = 0;
    Pose _pose;
    unsigned _version = 0;
    mutable std::vector<Matrix> _placed;
};

} // namespace Engine
