#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Transform.h"

namespace Zorvik {

// Swings a reward that waits to be claimed, every three seconds, for as long as it is enabled.
class TaskClaimHintShakeAnim : public Component {
public:
    // Its pivot must be its centre.
    Ref<Transform> claimSlice;
    FIELDS(claimSlice)

    void StartShakeLoop();
    void StopShakeLoop() { _loopSequence.Kill(); }
    void ResetToIdle();

private:
    void Awake() override;
    void OnEnable() override { StartShakeLoop(); }
    void OnDisable() override;

    Sequence _loopSequence;
    Vec3 _sliceOriginRot;
};

} // namespace Zorvik
