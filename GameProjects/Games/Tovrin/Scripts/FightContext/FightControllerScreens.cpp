/*
 * Opens and closes the screens of a battle by handing the work to view commands or ViewHelper. No
 * screen is stored here, so closing goes by command or by mediator type. Apart from the sprite
 * details, each call leaves a note through AddNoteRecord.
 */
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "Tovrin/Scripts/FightContext/Command/ScreenCommands.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/Views/InGame/PKView/PKMediator.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "Tovrin/Scripts/Views/SpriteDetailsView/SpriteDetailsMediator.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include "kits/json/JsonExtension.h"

namespace Tovrin {

// Looks the id up among the room's players and hands that player's user data to the host as JSON.
// An unknown id is logged and opens no panel.
void FightController::OpenUserPanelCommand(int64_t userId) {
    AddNoteRecord("OpenUserPanelCommand");
    auto player = FightManager::RoomInfoModel()->FindUserInfoByUserId(userId);
    if (!player) return Log::Error("用户数据未找到:" + std::to_string(userId));
    Game::Command<GameLauncher::OpenUserPanelCommand>()->Execute(WriteJson(player->member.user));
}

void FightController::OpenSpriteDetailsViewCommand(int spriteId) {
    // The details are loaded as a sub view of the quiz board. If none comes back nothing is shown,
    // and the token ties a running Show to the battle.
    if (auto details = ViewHelper::LoadSubView<SongQuizMediator, SpriteDetailsMediator>())
        Forget(details->Show(spriteId, FightManager()->CancellationToken()));
}

void FightController::CloseSpriteDetailsViewCommand() { ViewHelper::Remove<SpriteDetailsMediator>(); }

void FightController::OpenSelectSpriteCommand() {
    AddNoteRecord("OpenSelectSpriteCommand");
    Game::Command<OpenSelectCharacterViewCommand>()->OpenView();
}

void FightController::CloseSelectSpriteCommand() {
    AddNoteRecord("CloseSelectSpriteCommand");
    Game::Command<OpenSelectCharacterViewCommand>()->CloseView();
}

Held<PKMediator> FightController::OpenShowElfBattlesCommand(bool isAutoShow) {
    AddNoteRecord("OpenShowElfBattlesCommand");
    auto versus = Game::Command<OpenPKViewCommand>()->Execute();
    // Applied on each call, so a first call with false loads the view hidden and a later one with
    // true reveals it. The caller may get an empty pointer if no view was opened.
    if (versus) versus->SetVisible(isAutoShow);
    return versus;
}

void FightController::CloseShowElfBattlesCommand() {
    AddNoteRecord("CloseShowElfBattlesCommand");
    Game::Command<ClosePKViewCommand>()->Execute();
}

void FightController::OpenFightViewCommand(bool isAutoShow) {
    AddNoteRecord("OpenFightViewCommand");
    // Here the command itself receives the visibility, whereas the versus view has it set after
    // opening.
    Game::Command<OpenSongQuizViewCommand>()->OpenView(isAutoShow);
}

void FightController::CloseFightViewCommand() {
    AddNoteRecord("CloseFightViewCommand");
    Game::Command<OpenSongQuizViewCommand>()->CloseView();
}

} // namespace Tovrin
