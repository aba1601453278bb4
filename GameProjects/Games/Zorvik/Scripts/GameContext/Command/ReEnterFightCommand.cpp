#include "Zorvik/Scripts/GameContext/Command/ReEnterFightCommand.h"
#include "GameLauncher/Command/IMCommand/IMGroupCommands.h"
#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Service/FightResponses.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/VoiceRoom.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveCommands.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

Task<> ReEnterFightCommand::ExecuteCore(int roomId) {
    bool isAllSuccess = false;
    Subscription cleanUp([&] {
        if (!isAllSuccess) Undo();
    });
    try {
        isAllSuccess = co_await ReEnter(roomId);
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
}

Task<bool> ReEnterFightCommand::ReEnter(int roomId) {
    if (!co_await RunTask([this, roomId] { return FetchRoom(roomId); }, "请求战斗同步接口")) co_return false;
    if (!co_await RunTask([this] { return JoinGroup(); }, "加IM群组")) co_return false;
    if (!co_await RunTask([this] { return JoinVoiceRoom(); }, "进TRTC房间")) co_return false;
    co_return co_await StartFight(roomId);
}

Task<bool> ReEnterFightCommand::RunTask(std::function<Task<bool>()> step, std::string tip) {
    auto token = Token();
    while (true) {
        if (!_loading) _loading.emplace(this);
        if (co_await step()) co_return true;
        Log::Warning(_LOG_TAG, tip, "failed!");
        _loading.reset();
        auto click = co_await Context()->GetCommand<OpenReEnterFightFailedCommand>(token)->Execute(true);
        if (click == EMessageBoxClickType::ClickBtn1) co_return false;
    }
}

Task<bool> ReEnterFightCommand::FetchRoom(int roomId) {
    auto fight = co_await Context()->GetCommand<GetSyncGameCommand>(Token())->Execute(roomId);
    if (fight.IsSuccess()) {
        _hasRoom = true;
        _imGroupId = fight.Value().room.imGroupId;
        _trtcRoomId = fight.Value().room.trtcRoomId;
        co_return true;
    }
    if (fight.ErrorCode() == HttpErrorCode::GameIsSave) {
        TellInLobby(PopupSaveMediator::EType::SaveSuccess);
        throw CancelledError();
    }
    Game::ToastText(fight.Error());
    co_return false;
}

Task<bool> ReEnterFightCommand::JoinGroup() {
    co_return (co_await Context()->GetCommand<JoinIMGroupCommand>(Token())->Execute(_imGroupId)).code == 0;
}

Task<bool> ReEnterFightCommand::JoinVoiceRoom() {
    co_return co_await EnterVoiceRoom(_trtcRoomId, Game::Model<ZorvHomeModel>()->TrtcConfig(), Token()) == 0;
}

Task<bool> ReEnterFightCommand::StartFight(int roomId) {
    // The fight asks for this room's snapshot, and leaves this group at its end.
    auto match = Game::Model<MatchModel>();
    auto success = match->MatchSuccessData();
    success.roomId = roomId;
    success.imGroupId = _imGroupId;
    success.trtcRoomId = _trtcRoomId;
    match->SetFightRoom(success);

    // It lasts as long as the fight. Once its frames run, a break makes it fetch the snapshot.
    auto fight = Game::Command<StartZorvikFightCommand>()->Execute();
    // Not with the command's token, which is the home's: a snapshot that comes sooner takes the home away.
    co_await Wait::Seconds(0.55, Game::Token());
    if (fight.Finished() || !Fight::Context()) co_return false;
    FightManager::Ins()->Resync();
    co_return true;
}

void ReEnterFightCommand::Undo() {
    if (Game::Token().IsCancelled()) return;
    Game::Model<ZorvHomeModel>()->ReEnterFightRoomId = 0;
    if (!_hasRoom) return;
    Forget(Game::Command<QuitIMGroupCommand>()->Execute(_imGroupId));
    Forget(Game::Command<ExitTRTCCommand>()->Execute());
    Forget(Game::Command<CloseZorvikFightCommand>()->Execute({.isBackToHome = false}));
}

Task<EMessageBoxClickType> OpenReEnterFightFailedCommand::ExecuteCore(bool isShowRetryBtn) {
    MessageBoxData box{.showTip =
                           Game::Text(isShowRetryBtn ? LanguageKey::CouldNotReEnter : LanguageKey::CannotReEnter),
                       .priority = EMessageBoxPriority::Warning,
                       .isHandleAndroidBackPressed = false};
    box.btn1 = MessageBoxBtnData{CommonLanguages::Get(isShowRetryBtn ? ELanguageKey::Quit : ELanguageKey::Confirm),
                                 EMessageBoxBtnStyle::Dark};
    if (isShowRetryBtn)
        box.btn2 = MessageBoxBtnData{CommonLanguages::Get(ELanguageKey::Retry), EMessageBoxBtnStyle::Light};
    return Context()->GetCommand<MessageBoxCommand>(Token())->Execute(box, nullptr);
}

} // namespace Zorvik
