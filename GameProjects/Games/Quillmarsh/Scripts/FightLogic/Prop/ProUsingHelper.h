#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/BroomAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/ChangeMusicAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/FrozenAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/GramophoneAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/MagnifierAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/MarkPenAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/TimeOverActions.h"
#include <map>

namespace Quillmarsh {

// Energy has no effect in a level: its shop uses it up.
class AddPowerAction : public PropActionBase {};
class InfinitePowerAction : public PropActionBase {};

// Holds the action of each prop. Whether one may be used, and what it costs, is the controller's business.
class ProUsingHelper : public MonoSingletonInScene<ProUsingHelper> {
    std::map<ItemTypeEnum, Held<PropActionBase>> _actions;

public:
    // For whoever asks something of one in particular.
    const Held<MarkPenAction> prop_mark = ActionOf(ItemTypeEnum::MarkPen).As<MarkPenAction>();
    const Held<MagnifierAction> prop_magnif = ActionOf(ItemTypeEnum::Magnifier).As<MagnifierAction>();
    const Held<BroomAction> prop_broom = ActionOf(ItemTypeEnum::Broom).As<BroomAction>();
    const Held<GramophoneAction> prop_gramo = ActionOf(ItemTypeEnum::Gramophone).As<GramophoneAction>();
    const Held<FrozenAction> prop_frozen = ActionOf(ItemTypeEnum::Frozen).As<FrozenAction>();
    const Held<ChangeMusicAction> prop_change = ActionOf(ItemTypeEnum::ChangeMusic).As<ChangeMusicAction>();
    const Held<AddGameTimer> prop_addTime = ActionOf(ItemTypeEnum::AddTime).As<AddGameTimer>();
    const Held<JumpLevelAction> prop_jumpLevel = ActionOf(ItemTypeEnum::SkipLevel).As<JumpLevelAction>();
    const Held<AddPowerAction> prop_addPower = std::make_shared<AddPowerAction>();
    const Held<InfinitePowerAction> prop_infinitePower = std::make_shared<InfinitePowerAction>();

    static Ref<ProUsingHelper> Ins() { return Instance(); }

    // Empty for an item that is neither a prop nor energy.
    Held<PropActionBase> ActionOf(ItemTypeEnum type);
    // Does nothing for a type without an action.
    void Run(ItemTypeEnum type, Vec3 start = {}, const std::vector<Vec3>& positions = {});
    // Does nothing for a type without an action. Either callback may be empty.
    void AddFinishAndStopAction(ItemTypeEnum type, PropActionBase::FinishCallback finish,
                                PropActionBase::StopCallback stop);

    // Stops all props that have a key, or all but the change of song. To stop one: prop_mark->Stop().
    void DisposeProp();
    void ChangeMusicDisposeProp();

private:
    void OnDestroy() override { DisposeProp(); }
};

} // namespace Quillmarsh
