#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"

namespace Quillmarsh {

// Closes the clouds over the screen, and behind them gives the level another song.
class ChangeMusicAction : public PropActionBase {
public:
    void Stop() override;
    // The tutorial has explained the prop before the clouds came.
    Task<> Explain(CancellationToken) override { return CompletedTask(); }

private:
    void OnRun(Vec3 start, const std::vector<Vec3>& positions) override;
    Task<> ChangeBehindClouds(CancellationToken token);
    Task<> ShowTip(CancellationToken token);
    // The clouds have closed.
    Task<> OnChangeMusicEvent(CancellationToken token);
    Task<> CloseCloudAnimation(CancellationToken token);

    bool _isCovering = false;
};

} // namespace Quillmarsh
