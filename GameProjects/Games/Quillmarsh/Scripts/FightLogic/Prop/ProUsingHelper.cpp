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
    using enum ItemTypeEnum;
    for (auto type : {MarkPen, Magnifier, Broom, Gramophone, Frozen}) ActionOf(type)->Stop();
}

Held<PropActionBase> ProUsingHelper::ActionOf(ItemTypeEnum type) const {
    using enum ItemTypeEnum;
    if (IsInfinitePowerItem(type)) return prop_infinitePower;
    switch (type) {
    case MarkPen: return prop_mark;
    case Magnifier: return prop_magnif;
    case Broom: return prop_broom;
    case Gramophone: return prop_gramo;
    case Frozen: return prop_frozen;
    case ChangeMusic: return prop_change;
    case AddTime: return prop_addTime;
    case SkipLevel: return prop_jumpLevel;
    case Power_1:
    case Power_5:
    case Power_30: return prop_addPower;
    default: return nullptr;
    }
}

} // namespace Quillmarsh
