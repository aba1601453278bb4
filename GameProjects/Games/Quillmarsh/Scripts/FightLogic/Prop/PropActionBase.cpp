/*
 * Carries what all props share in a run: Run ends the run before and then calls OnRun, and Finish
 * or Stop settles the callbacks. The icon's flight, the hold on the board and the cancellation
 * token belong to one run, and EndRun resets all three.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "foundation/Log.h"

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

Task<> PropActionBase::Explain(CancellationToken) {
    Log::Error(this, "未定义的道具引导:", row.type);
    return CompletedTask();
}

void PropActionBase::EndRun() {
    _run.Renew();
    HoldBoard(false);
    PutIconAway();
}

void PropActionBase::Finish() {
    stopAct.clear();
    // The list is emptied before the calls, so a callback may add new ones for a next run without
    // disturbing this loop.
    for (auto& callback : std::exchange(finishAct, {})) callback(row.type);
}

void PropActionBase::FlyIcon(Vec3 start, Vec3 end, Vec2 offset, UIFlyEfiice::Arrival onArrival) {
    tweenObj = UIFlyEfiice::Ins()->Fly(row.icon, start, end, offset, std::move(onArrival));
}

void PropActionBase::PutIconAway() {
    auto flight = std::exchange(tweenObj, nullptr);
    if (!flight) return;
    if (auto flights = UIFlyEfiice::Ins())
        flights->StopFly(flight);
    else
        flight->Dispose();
}

void PropActionBase::HoldBoard(bool isHeld) {
    // Sends only on a change, so ending a run that held nothing stays silent.
    if (std::exchange(_isBoardHeld, isHeld) != isHeld)
        DataEventListener::Hander()->Sender(CanSelectedWordData{.CanSelected = !isHeld});
}

Ref<LyricsView> PropActionBase::LevelView() {
    auto screen = LyricsFightController::LevelScreen();
    return screen ? screen->View() : nullptr;
}

Ref<PropsDrawPanel> PropActionBase::EffectLayer() {
    auto view = LevelView();
    return view ? view->PropsDrawPanel : nullptr;
}

} // namespace Quillmarsh
