#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"

namespace Quillmarsh {

// The ways on after the time has run out. They do not call back.

// Sets the clock to the item's seconds, and plays on.
class AddGameTimer : public PropActionBase {
    void OnRun(Vec3 start, const std::vector<Vec3>& positions) override;
};

// Counts the level as passed, pays all but its postcard, and goes back to the home.
class JumpLevelAction : public PropActionBase {
    void OnRun(Vec3 start, const std::vector<Vec3>& positions) override;
};

} // namespace Quillmarsh
