#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Puzzle.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"
#include "kits/touch/InputHelper.h"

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

Task<> PropActionBase::Explain(TutorialMediator::Data tip, Ref<Transform> lifted, CancellationToken token) {
    tip.IsHideHand = tip.IsShowClickContinueTip = tip.IsTipArcOuter = true;
    Puzzle::Command<OpenTutorialCommand>()->Execute(tip, {lifted}, LyricsFightController::LevelScreen());
    Subscription overlay([] { ViewHelper::Remove<TutorialMediator>(); });
    // The tap that has started the prop may be ending in this very frame.
    co_await Attach(Wait::NextFrame(token), token);
    co_await Attach(Wait::Until(InputHelper::IsTouchUp, token), token);
    co_await Puzzle::Command<RemoveTutorialCommand>(token)->Execute(true);
    token.ThrowIfCancelled();
}

} // namespace Quillmarsh
