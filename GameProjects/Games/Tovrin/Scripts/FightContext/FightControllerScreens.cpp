#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/FightContext/Command/ScreenCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/FightContext/FightController.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/PKView/PKMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/SpriteDetailsView/SpriteDetailsMediator.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include "kits/json/JsonExtension.h"

namespace Tovrin {

void FightController::OpenUserPanelCommand(int64_t userId) {
    AddNoteRecord("OpenUserPanelCommand");
    auto player = FightManager::RoomInfoModel()->FindUserInfoByUserId(userId);
    if (!player) return Log::Error("用户数据未找到:" + std::to_string(userId));
    Quiz::Command<GameLauncher::OpenUserPanelCommand>()->Execute(WriteJson(player->member.user));
}

void FightController::OpenSpriteDetailsViewCommand(int spriteId) {
    if (auto details = ViewHelper::LoadSubView<SongQuizMediator, SpriteDetailsMediator>(false))
        Forget(details->Show(spriteId, FightManager()->CancellationToken()));
}

void FightController::CloseSpriteDetailsViewCommand() { ViewHelper::Remove<SpriteDetailsMediator>(); }

void FightController::OpenSelectSpriteCommand() {
    AddNoteRecord("OpenSelectSpriteCommand");
    Quiz::Command<OpenSelectCharacterViewCommand>()->OpenView();
}

void FightController::CloseSelectSpriteCommand() {
    AddNoteRecord("CloseSelectSpriteCommand");
    Quiz::Command<OpenSelectCharacterViewCommand>()->CloseView();
}

Held<PKMediator> FightController::OpenShowElfBattlesCommand(bool isAutoShow) {
    AddNoteRecord("OpenShowElfBattlesCommand");
    auto versus = Quiz::Command<OpenPKViewCommand>()->Execute();
    if (versus) versus->SetVisible(isAutoShow);
    return versus;
}

void FightController::CloseShowElfBattlesCommand() {
    AddNoteRecord("CloseShowElfBattlesCommand");
    Quiz::Command<ClosePKViewCommand>()->Execute();
}

void FightController::OpenFightViewCommand(bool isAutoShow) {
    AddNoteRecord("OpenFightViewCommand");
    Quiz::Command<OpenSongQuizViewCommand>()->OpenView(isAutoShow);
}

void FightController::CloseFightViewCommand() {
    AddNoteRecord("CloseFightViewCommand");
    Quiz::Command<OpenSongQuizViewCommand>()->CloseView();
}

} // namespace Tovrin
