#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"

namespace Quillmarsh {

// Frosts the screen over. Its finish is where the clock is to be frozen.
class FrozenAction : public PropActionBase {
public:
    // Frost that has set out always arrives, and always finishes.
    void Stop() override {}
    // Thaws the screen.
    void Hide();

private:
    void OnRun(Vec3 start, const std::vector<Vec3>& positions) override;
};

} // namespace Quillmarsh
