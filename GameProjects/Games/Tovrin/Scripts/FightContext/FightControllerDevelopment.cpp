/*
 * Lets developers inspect, resync and replay battles, with input taken from the controller's
 * public fields. A replay first switches to replay mode and the match view, then asks the match
 * service for the recorded battle.
 */
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchService.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

void FightController::TryGetIsRunning() {
    Log::Error(
        Format("战斗框架开启状态:{} 正在游戏中状态:{}", FightManager()->IsRunning(), FightManager()->IsGaming()));
}

void FightController::TryReSyncGameConnect() {
    // There is no processor between battles, and the call then does nothing.
    if (_syncGameProcessor) _syncGameProcessor->TryReSyncGameContinueConnect();
}

void FightController::TryRequestModifySeasonExp() {
    if (ModifySeasonUserId == 0 || ModifySeasonExp == 0) Log::Error("参数不能为空");
    Forget(Game::Service<MatchService>()->RequestModifySeasonExp(ModifySeasonUserId, ModifySeasonExp, Token()));
}

void FightController::EnterReplayTestModel() {
    // Set before the match view opens, and it stays set until DisposeController clears it.
    FightManager()->IsReplayTestModel = true;
    Game::Command<OpenMatchViewCommand>()->Execute(false);
    ViewHelper::Remove<HomeMediator>();
}

void FightController::TryRequestReplay() {
    if (PlaybackReplayPlayId.empty()) Log::Error("PlaybackReplayPlayId 参数不能为空");
    EnterReplayTestModel();
    // Uses the controller's own token, for the battle's is renewed only when a battle starts.
    Forget(Game::Service<MatchService>()->RequestReplay(PlaybackReplayPlayId, Token()));
}

} // namespace Tovrin
