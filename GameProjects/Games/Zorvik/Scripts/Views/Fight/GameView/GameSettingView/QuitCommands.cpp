/*
 * Handles the end of a fight by leaving: tells the server, asks the player to confirm, and
 * announces a partner who has left. Both pop-ups go through ZorvLobbyController, which hands back
 * the pending choice and the pop-up itself. The partner's notice also uses the latter, to update
 * its caption and to press its key when time runs out.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/QuitCommands.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include <cmath>

namespace Zorvik {

Task<CommonResult<>> QuitGameCommand::Request(EDeletePlayReason reason) {
    // Getting past this wait is what counts as success; an exception skips the line below.
    co_await FightApiService::QuitGame(ZorvikFightModel::Ins()->RoomId(), reason);
    co_return Success();
}

Task<EnumPopupOptionType> OpenForceGameExitPanelCommand::ExecuteCore(Held<BaseMediator> parent) {
    PopupOptionsData question{.TitleText = Game::Text(LanguageKey::LeaveFight),
                              .MessageText = Game::Text(LanguageKey::EndsUnsaved),
                              .IconPath = "marrow_beck_pve_panel_img_archive4",
                              .LeftButtonText = Game::Text(LanguageKey::Leave),
                              .RightButtonText = Game::Text(LanguageKey::PlayOn),
                              .AllowClickMaskClose = true,
                              .OpenedFor = FightManager::Ins()->PlayToken()};
    return Attach(ZorvLobbyController::ExecutePopupOptionsViewCommand(true, question, parent).first, Token());
}

Task<EnumPopupOptionType> OpenTeammateLeftCommand::ExecuteCore(Held<BaseMediator> parent) {
    int seconds = CountdownSeconds();
    // Reads seconds by reference, so each call gives the current number: with 10 left the caption
    // ends in "(10)".
    auto caption = [&] { return Format("{}({})", Game::Text(LanguageKey::GotIt), seconds); };
    PopupOptionsData news{.TitleText = Game::Text(LanguageKey::PartnerHasLeft),
                          .MessageText =
                              Game::Text(LanguageKey::DuetTakesTwo) + "\n" + Game::Text(LanguageKey::EndsUnsaved),
                          .IconPath = "marrow_beck_pve_panel_img_archive5",
                          .IsSingleButtonStyle = true,
                          .CenterButtonText = caption()};
    auto showing = ZorvLobbyController::ExecutePopupOptionsViewCommand(true, news, parent);
    auto choice = showing.first;
    auto popup = showing.second;
    // The callback refers to locals of this coroutine, so the ticker must not outlive them.
    auto ticker = Timer::Every(1, [&] {
        // From 3 the caption goes to 2, 1 and 0, and a late tick leaves it at 0.
        seconds = std::max(seconds - 1, 0);
        popup->SetCenterBigButtonText(caption());
    });

    // The order matters: index 0 is the player's choice, index 1 the countdown, which the check
    // below relies on. A choice that comes back as cancelled becomes a CancelledError, so callers
    // do not take it for a confirmation.
    std::vector<AnyTask> endings{choice, Wait::Seconds(seconds, Token())};
    if (co_await Wait::Any(endings) == 1)
        popup->ExecuteButtonClick(EnumPopupOptionType::Center);
    else if (choice.Result() == EnumPopupOptionType::ExceptionCancellation)
        throw CancelledError();
    co_return EnumPopupOptionType::Center;
}

int OpenTeammateLeftCommand::CountdownSeconds() {
    // Rounded to the nearest whole second, so 9.9999 gives 10 and not 9.
    if (auto row = Game::Model<Tables>()->TbGlobalConfig.GetOrDefault(_TEAMMATE_RUNAWAY_LEFT_TIME_KEY))
        return int(std::lrint(row->Values));
    // With 0 the countdown has nothing to wait for, so the notice is confirmed without a tap.
    Log::Error(_LOG_TAG, "TbGlobalConfig not find key", _TEAMMATE_RUNAWAY_LEFT_TIME_KEY, "!");
    return 0;
}

} // namespace Zorvik
