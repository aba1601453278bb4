/*
 * Leads the player back into a running fight: fetches its room, hands that to EnterFightCommand
 * together with the question for another try, and has the fight fetch its snapshot once it
 * listens. The loading overlay is held throughout, except while a question is open.
 */
#include "Zorvik/Scripts/GameContext/Command/ReEnterFightCommand.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Service/FightResponses.h"
#include "Zorvik/Scripts/GameContext/Command/EnterFightCommand.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveCommands.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

Task<> ReEnterFightCommand::ExecuteCore(int roomId) {
    bool isBack = false;
    // Runs on every way out, also on a cancellation, which the catch below does not take. After a
    // success the id stays, for the snapshot is still to come. Once the game's own token is
    // cancelled, the model is not touched.
    Subscription forget([&] {
        if (!isBack && !Game::Token().IsCancelled()) Game::Model<ZorvHomeModel>()->ReEnterFightRoomId = 0;
    });
    _loading.emplace(this);
    try {
        isBack = co_await ReEnter(roomId);
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
}

Task<bool> ReEnterFightCommand::ReEnter(int roomId) {
    auto room = co_await FetchRoom(roomId);
    while (!room) {
        if (!co_await AskWhetherToRetry("请求战斗同步接口")) co_return false;
        room = co_await FetchRoom(roomId);
    }
    // Once its frames run, a break makes the fight fetch the snapshot.
    auto arrive = [](CancellationToken) {
        // Success here means only that the snapshot has been asked for, not that it has come.
        FightManager::Ins()->Resync();
        return CompletedTask(true);
    };
    // Without the command's token, which is the home's: a snapshot that comes sooner takes the home away.
    co_return co_await Game::Command<EnterFightCommand>()->Execute(
        {*room, [this](std::string step) { return AskWhetherToRetry(step); }, arrive});
}

Task<std::optional<FightRoom>> ReEnterFightCommand::FetchRoom(int roomId) {
    auto fight = co_await Context()->GetCommand<GetSyncGameCommand>(Token())->Execute(roomId);
    if (fight.IsSuccess()) {
        auto& room = fight.Value().room;
        co_return FightRoom{roomId, room.imGroupId, room.trtcRoomId, Game::Model<ZorvHomeModel>()->TrtcConfig()};
    }
    // Another try could not help with a saved fight. The throw leaves the loop in ReEnter, where
    // an empty result would lead to the question.
    if (fight.ErrorCode() == HttpErrorCode::GameIsSave) {
        TellInLobby(PopupSaveMediator::EType::SaveSuccess);
        throw CancelledError();
    }
    Game::ToastText(fight.Error());
    co_return std::nullopt;
}

Task<bool> ReEnterFightCommand::AskWhetherToRetry(std::string step) {
    Log::Warning(_LOG_TAG, step, "failed!");
    _loading.reset();
    auto click = co_await Context()->GetCommand<OpenReEnterFightFailedCommand>(Token())->Execute(true);
    // Not reached when the question is cancelled, so the overlay then stays down.
    _loading.emplace(this);
    // Only the first button gives up; any other click value counts as a wish to try again.
    co_return click != EMessageBoxClickType::ClickBtn1;
}

Task<EMessageBoxClickType> OpenReEnterFightFailedCommand::ExecuteCore(bool isShowRetryBtn) {
    MessageBoxData box{.showTip =
                           Game::Text(isShowRetryBtn ? LanguageKey::CouldNotReEnter : LanguageKey::CannotReEnter),
                       .priority = EMessageBoxPriority::Warning,
                       .isHandleAndroidBackPressed = false};
    box.btn1 = MessageBoxBtnData{CommonLanguages::Get(isShowRetryBtn ? ELanguageKey::Quit : ELanguageKey::Confirm),
                                 EMessageBoxBtnStyle::Dark};
    // Without this button the first one reads Confirm instead of Quit, and is the only one to
    // press.
    if (isShowRetryBtn)
        box.btn2 = MessageBoxBtnData{CommonLanguages::Get(ELanguageKey::Retry), EMessageBoxBtnStyle::Light};
    return Context()->GetCommand<MessageBoxCommand>(Token())->Execute(box, nullptr);
}

} // namespace Zorvik
