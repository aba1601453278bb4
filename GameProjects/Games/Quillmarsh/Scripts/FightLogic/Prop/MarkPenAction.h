#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"

namespace Quillmarsh {

// Draws the line's path over the board, which takes no picks meanwhile. The drawing stays until Stop.
class MarkPenAction : public PropActionBase {
public:
    void Stop() override;
    bool IsAtWork() const override;
    Task<> Explain(CancellationToken token) override;

private:
    void OnRun(Vec3 start, const std::vector<Vec3>& positions) override;
    void PlayDrawMarkPenAnimation(Ref<FlyIconItem> icon, const std::vector<Vec3>& path);
};

} // namespace Quillmarsh
