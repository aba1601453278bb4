/*
 * Opens the save pop-up over a fight or the lobby, and closes it again. Opening settles the parent
 * and the token to load it with, and leaves the rest to the mediator's Show; closing starts its
 * way out.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveCommands.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void OpenPopupSaveViewCommand::ExecuteCore(PopupSaveMediator::EType type, Held<BaseMediator> parent,
                                           EPauseReason reason, int64_t endTime) {
    // The caller's parent counts only for a new pop-up; an open one stays where it is.
    if (auto open = ViewHelper::GetMediator<PopupSaveMediator>()) parent = open->Parent();
    auto game = FightScreens::Game();
    bool isInFight = game && (parent == game || parent == game->Parent());
    // A pause is one of the whole fight, also while a card covers the table.
    if (isInFight) parent = game->Parent();
    // Over a fight the pop-up is loaded with the token of that play; over the lobby there is no
    // play to bind it to, and the token is empty.
    auto openedFor = isInFight ? FightManager::Ins()->PlayToken() : CancellationToken();
    Guard([&] {
        auto popup = ViewHelper::LoadSubView<PopupSaveMediator>(parent, {.token = openedFor});
        if (popup) popup->Show(type, reason, endTime);
    });
}

void TellInLobby(PopupSaveMediator::EType news) {
    if (auto lobby = ViewHelper::GetMediator<MainSceneViewMediator>())
        Game::Command<OpenPopupSaveViewCommand>()->Execute(news, lobby, EPauseReason::none, 0);
}

void ClosePopupSaveViewCommand::ExecuteCore() {
    if (auto popup = ViewHelper::GetMediator<PopupSaveMediator>())
        Guard([&] { popup->FadeOutAndHide(); });
    else
        Log::Warning("ClosePopupSaveViewCommand", "PopupSaveMediator is null!");
}

} // namespace Zorvik
