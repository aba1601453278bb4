#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"

namespace Quillmarsh {

// Closes the clouds over the screen, behind which the level gets another song.
class ChangeMusicAction : public PropActionBase {
public:
    // Called once, when the clouds have closed. Whoever has then loaded a song, or not, calls CloseCloudAnimation. It
    // is not called when the last line was matched meanwhile: the clouds then part by themselves.
    std::function<void()> OnChangeMusicEvent;

    // Parts the clouds, and then finishes. It does nothing unless they are closed.
    void CloseCloudAnimation();
    void Stop() override;

private:
    void OnRun(Vec3 start, const std::vector<Vec3>& positions) override;
    Task<> CoverScreen(CancellationToken token);
    Task<> UncoverScreen(CancellationToken token);

    bool _isCovering = false;
};

} // namespace Quillmarsh
