#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/BroomAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/ChangeMusicAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/FrozenAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/GramophoneAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/MagnifierAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/MarkPenAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/TimeOverActions.h"

namespace Quillmarsh {

// Energy has no effect in a level: its shop uses it up.
class AddPowerAction : public PropActionBase {};
class InfinitePowerAction : public PropActionBase {};

// Holds the action of each kind of prop. Whether one may be used, and what it costs, is the controller's business.
class ProUsingHelper : public MonoSingletonInScene<ProUsingHelper> {
public:
    const Held<MarkPenAction> prop_mark = std::make_shared<MarkPenAction>();
    const Held<MagnifierAction> prop_magnif = std::make_shared<MagnifierAction>();
    const Held<BroomAction> prop_broom = std::make_shared<BroomAction>();
    const Held<GramophoneAction> prop_gramo = std::make_shared<GramophoneAction>();
    const Held<FrozenAction> prop_frozen = std::make_shared<FrozenAction>();
    const Held<ChangeMusicAction> prop_change = std::make_shared<ChangeMusicAction>();
    const Held<AddGameTimer> prop_addTime = std::make_shared<AddGameTimer>();
    const Held<JumpLevelAction> prop_jumpLevel = std::make_shared<JumpLevelAction>();
    const Held<AddPowerAction> prop_addPower = std::make_shared<AddPowerAction>();
    const Held<InfinitePowerAction> prop_infinitePower = std::make_shared<InfinitePowerAction>();

    static Ref<ProUsingHelper> Ins() { return Instance(); }

    // Both do nothing for a type without an action. Either callback may be empty.
    void Run(ItemTypeEnum type, Vec3 start = {}, const std::vector<Vec3>& positions = {});
    void AddFinishAndStopAction(ItemTypeEnum type, PropActionBase::FinishCallback finish,
                                PropActionBase::StopCallback stop);

    // Stops the six props of the bar, or all but the change of song. To stop one: prop_mark->Stop().
    void DisposeProp();
    void ChangeMusicDisposeProp();

private:
    void OnDestroy() override { DisposeProp(); }
    Held<PropActionBase> ActionOf(ItemTypeEnum type) const;
};

} // namespace Quillmarsh
