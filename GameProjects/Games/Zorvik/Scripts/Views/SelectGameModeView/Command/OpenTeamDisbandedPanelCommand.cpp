#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Command/OpenTeamDisbandedPanelCommand.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "GameProjects/Games/Zorvik/Scripts/LanguageKey.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

Task<EnumPopupOptionType> OpenTeamDisbandedPanelCommand::ExecuteCore() {
    constexpr auto TeamDisbanded = "112";
    auto screen = ViewHelper::GetMediator<SelectGameModeMediator>();
    if (!screen) return CompletedTask(EnumPopupOptionType::ExceptionCancellation);
    auto news = PopupOptionsData::SingleButton(Band::Text(TeamDisbanded), "", Band::Text(LanguageKey::Confirm), false);
    return ZorvLobbyController::ExecutePopupOptionsViewCommand(true, news, screen).first;
}

} // namespace Zorvik
