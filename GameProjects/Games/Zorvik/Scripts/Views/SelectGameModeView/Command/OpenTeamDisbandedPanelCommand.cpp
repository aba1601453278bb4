/*
 * Builds a notice with a single button and has ZorvLobbyController open it for the select screen's
 * mediator.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/OpenTeamDisbandedPanelCommand.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

Task<EnumPopupOptionType> OpenTeamDisbandedPanelCommand::ExecuteCore() {
    auto screen = ViewHelper::GetMediator<SelectGameModeMediator>();
    if (!screen) return CompletedTask(EnumPopupOptionType::ExceptionCancellation);
    auto news = PopupOptionsData::SingleButton(Game::Text(LanguageKey::TeamDisbanded), "",
                                               Game::Text(LanguageKey::Confirm), false);
    // Only the task of the returned pair is used. It is passed on, not awaited, so this is a plain
    // function and the early exit above has to wrap its value in CompletedTask.
    return ZorvLobbyController::ExecutePopupOptionsViewCommand(true, news, screen).first;
}

} // namespace Zorvik
