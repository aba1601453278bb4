/*
 * Finds the one action object that serves an item type, and passes runs, callbacks and stops on to
 * it. Energy types lead to two fixed members, and other props to an action made from their table
 * row when first asked for.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/ProUsingHelper.h"

namespace Quillmarsh {

void ProUsingHelper::Run(ItemTypeEnum type, Vec3 start, const std::vector<Vec3>& positions) {
    if (auto action = ActionOf(type)) action->Run(start, positions);
}

void ProUsingHelper::AddFinishAndStopAction(ItemTypeEnum type, PropActionBase::FinishCallback finish,
                                            PropActionBase::StopCallback stop) {
    auto action = ActionOf(type);
    if (!action) return;
    if (finish) action->finishAct.push_back(std::move(finish));
    if (stop) action->stopAct.push_back(std::move(stop));
}

void ProUsingHelper::DisposeProp() {
    ChangeMusicDisposeProp();
    prop_change->Stop();
}

void ProUsingHelper::ChangeMusicDisposeProp() {
    for (auto& prop : Prop::All())
        if (prop.HasKey() && prop.actsOn != PropTarget::Song) ActionOf(prop.type)->Stop();
}

Held<PropActionBase> ProUsingHelper::ActionOf(ItemTypeEnum type) {
    if (IsInfinitePowerItem(type)) return prop_infinitePower;
    if (IsPowerItem(type)) return prop_addPower;
    auto prop = Prop::Find(type);
    if (!prop) return nullptr;
    // The first request creates an empty entry, filled just below. Later ones get the same object,
    // with the callbacks it has gathered.
    auto& action = _actions[type];
    if (!action) {
        action = prop->newAction();
        action->row = *prop;
    }
    return action;
}

} // namespace Quillmarsh
