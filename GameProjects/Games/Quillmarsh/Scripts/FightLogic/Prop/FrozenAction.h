#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"

namespace Quillmarsh {

// Frosts the screen over, and then freezes the clock.
class FrozenAction : public PropActionBase {
public:
    // Frost that has set out always arrives, and always finishes.
    void Stop() override {}
    bool IsAtWork() const override;
    Task<> Explain(CancellationToken token) override;
    // Thaws the screen.
    void Hide();

private:
    void OnRun(Vec3 start, const std::vector<Vec3>& positions) override;
};

} // namespace Quillmarsh
