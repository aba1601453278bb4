#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"

namespace Quillmarsh {

class ProblemLyricItem;

// Sweeps across the line panel, and uncovers the hidden words as it passes them.
class BroomAction : public PropActionBase {
public:
    void Stop() override;
    bool IsAtWork() const override;
    Task<> Explain(CancellationToken token) override;

private:
    void OnRun(Vec3 start, const std::vector<Vec3>& positions) override;
    std::vector<Vec3> SweepPoints() const;
    void PlayBroomClearAnimation(Ref<FlyIconItem> icon, const std::vector<Vec3>& points);
    void PlaySweepAnimation(float x);

    // The slots that the broom has not passed yet.
    std::vector<Ref<ProblemLyricItem>> _problemLyricItems;
    int _lineNumber = 0;
};

} // namespace Quillmarsh
