#include "GameProjects/Games/Tovrin/Scripts/FightContext/FightController.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Match/MatchService.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

void FightController::TryGetIsRunning() {
    Log::Error(
        Format("战斗框架开启状态:{} 正在游戏中状态:{}", FightManager()->IsRunning(), FightManager()->IsGaming()));
}

void FightController::TryReSyncGameConnect() {
    if (_syncGameProcessor) _syncGameProcessor->TryReSyncGameContinueConnect(true);
}

void FightController::TryRequestModifySeasonExp() {
    if (ModifySeasonUserId == 0 || ModifySeasonExp == 0) Log::Error("参数不能为空");
    Forget(Quiz::Service<MatchService>()->RequestModifySeasonExp(ModifySeasonUserId, ModifySeasonExp, Token()));
}

void FightController::EnterReplayTestModel() {
    FightManager()->IsReplayTestModel = true;
    Quiz::Command<OpenMatchViewCommand>()->Execute(false);
    ViewHelper::Remove<HomeMediator>();
}

void FightController::TryRequestReplay() {
    if (PlaybackReplayPlayId.empty()) Log::Error("PlaybackReplayPlayId 参数不能为空");
    EnterReplayTestModel();
    Forget(Quiz::Service<MatchService>()->RequestReplay(PlaybackReplayPlayId, Token()));
}

} // namespace Tovrin
