#pragma once
#include "engine/motion/skeleton/SkeletonTrack.h"
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

// A rig's figure in the interface, with the drawing's origin at the pivot and one layout unit for each of its units.
// The rectangle only says where it takes touches. It moves in scaled time while it is enabled.
class SkeletonGraphic : public Graphic {
public:
    // Skeleton and track stay the same for the component's whole life.
    const Held<Skeleton>& GetSkeleton();
    const Held<SkeletonTrack>& Track();
    // Clears the track, and shows the rig at rest in its first skin.
    void SetRig(Held<Rig> rig);

    bool StartingLoop() const { return _startingLoop; }
    // Shows changes of track or skeleton now, instead of after the next animation step.
    void UpdateNow() { Step(0); }

    FIELDS_OF(Graphic, _rig, _skin, _startingAnimation, _startingLoop)

protected:
    void OnEnable() override;
    void OnDisable() override { _stepping.Dispose(); }
    void BuildMesh(MeshBuilder& mesh) override;

private:
    void Step(double seconds);

    Held<Rig> _rig;
    std::string _skin, _startingAnimation;
    bool _startingLoop = true;

    Held<Skeleton> _skeleton;
    Held<SkeletonTrack> _track;
    unsigned _shownVersion = 0;
    Subscription _stepping;
};

} // namespace Engine
