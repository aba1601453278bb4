#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"

namespace Quillmarsh {

void PropActionBase::Run(Vec3 start, const std::vector<Vec3>& positions) {
    EndRun();
    OnRun(start, positions);
}

void PropActionBase::Stop() {
    EndRun();
    finishAct.clear();
    for (auto& callback : std::exchange(stopAct, {})) callback();
}

void PropActionBase::EndRun() {
    _run.Renew();
    PutIconAway();
}

void PropActionBase::Finish(ItemTypeEnum type) {
    stopAct.clear();
    for (auto& callback : std::exchange(finishAct, {})) callback(type);
}

void PropActionBase::FlyIcon(ItemTypeEnum type, Vec3 start, Vec3 end, Vec2 offset, UIFlyEfiice::Arrival onArrival) {
    tweenObj = UIFlyEfiice::Ins()->Fly(ItemDataHelper::ItemIconUrl(type), start, end, offset, std::move(onArrival));
}

void PropActionBase::PutIconAway() {
    auto flight = std::exchange(tweenObj, nullptr);
    if (!flight) return;
    if (auto flights = UIFlyEfiice::Ins())
        flights->StopFly(flight);
    else
        flight->Dispose();
}

Ref<PropsDrawPanel> PropActionBase::EffectLayer() {
    auto screen = LyricsFightController::LevelScreen();
    return screen && screen->View() ? screen->View()->PropsDrawPanel : nullptr;
}

} // namespace Quillmarsh
