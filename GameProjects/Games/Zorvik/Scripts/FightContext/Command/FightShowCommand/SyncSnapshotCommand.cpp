/*
 * Fetches a snapshot, checks that the fight is still on, and applies it to the model, the screens
 * and the message order. Fetch repeats the request while newer messages have come in, and Apply
 * then does its work in one go without suspending. The order inside Apply matters: the model and
 * the screens come first, then the expected message number, then the pause or resume, and last the
 * report that the events have been shown. Failures are turned into results in ExecuteCore and do
 * not leave it as exceptions of the handled kinds.
 */
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/SyncSnapshotCommand.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/SnapshotRefresh.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightConnection.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveCommands.h"
#include "foundation/Log.h"
#include "kit/net/HttpRequestException.h"
#include <algorithm>

namespace Zorvik {

namespace {

// Bounds the repeats in Fetch, so that a steady stream of messages cannot keep it going. The third
// snapshot is taken even if it is behind.
constexpr int MaxFetchesForNewest = 3;

// For a fight that is re-entered, or whose first message was lost.
void StartFromSnapshot(const GameSyncResponse& snapshot) {
    // Nothing can be started without base info. The error ends in the last handler of ExecuteCore,
    // which marks the snapshot as unusable.
    if (!snapshot.baseInfo) throw Error("服务器下发的baseinfo数据异常！");
    auto model = ZorvikFightModel::Ins();
    // The events are left empty here. They come with the latest message, which SnapshotRefresh
    // applies afterwards.
    model->SetGameStartInfo({*snapshot.baseInfo, {}, snapshot.configId, snapshot.levelId, snapshot.players});
    model->UpdateGameDataInfo(*snapshot.baseInfo);
    model->SetFightProcess(ZorvikProcess::GameStart);
    // After a restart no lobby screen has started it.
    PlayBossMusic(model->BossData->ConfigData().BossMusic);
}

// What was being shown when the frames broke off stands on the screen now.
void ReportAllShown() {
    // Must run after the refresh, so that the events it has put into the model are reported too.
    // Of the erase waves only the last one is reported.
    auto messages = FightMessageModel::Ins();
    auto model = ZorvikFightModel::Ins();
    for (auto& [kind, event] : model->CurrentEventCache) messages->ReportShown(event->callbackParams);
    auto& waves = model->CardEraseEventList;
    if (!waves.empty()) messages->ReportShown(waves.back()->callbackParams);
}

// Takes the gold of the own user from the list and passes the present dried fish value back
// unchanged. Without an entry for the user the shop keeps what it has.
void TakeOwnGold(const std::vector<PlayerGold>& playersGold) {
    auto own = std::ranges::find(playersGold, Game::UserId(), &PlayerGold::userId);
    auto shop = Game::Model<ShopModel>();
    if (own != playersGold.end()) shop->UpdateCurrencyRes(own->goldNum, shop->DriedFish().Value());
}

} // namespace

Task<CommonResult<int>> SyncSnapshotCommand::ExecuteCore() {
    LoadingHold loading(this);
    if (!FightManager::Ins()) co_return Failure(HttpErrorCode::GameIsOver, "游戏已结束！");
    try {
        FightManager::Ins()->RecordSyncSnapshotCancellationToken();
        auto snapshot = co_await Fetch();
        Token().ThrowIfCancelled();
        auto manager = FightManager::Ins();
        // The fight can have ended, been left or timed out during the fetch, so this is asked
        // after the await and before anything is written.
        if (manager->Connection()->IsReconnectTimeout() || manager->HasQuit() ||
            FightMessageModel::Ins()->GameOverInfo())
            co_return Failure(-1, "游戏已结束！");
        // Message numbers below 1 give no point to go on from. Such a snapshot is turned down
        // before the model is touched.
        if (snapshot.maxMsgSeq < 1) co_return Failure(-1, "服务器消息序列同步失败！");
        Apply(snapshot);
        co_return Success(snapshot.maxMsgSeq);
    } catch (const HttpOperationCanceledException& handled) {
        co_return Failure(handled.Errno(), handled.Message());
    } catch (const HttpRequestException& error) {
        // A finished game is told to the player, a saved one passes silently, and other codes are
        // logged. The caller gets the failure in all three cases.
        if (error.Errno() == HttpErrorCode::GameIsOver)
            Game::ToastText(error.Error());
        else if (error.Errno() != HttpErrorCode::GameIsSave)
            ZorvikFightLog::Error("Errno: ", error.Errno(), " Error: ", error.Error());
        co_return Failure(error);
    } catch (const std::exception& error) {
        // Errors raised while the snapshot is applied end here, and the flag lets the caller tell
        // them from a failed request.
        Log::Exception(error);
        _wasUnusable = true;
        co_return Failure(-1, error.what());
    }
}

// A snapshot that a message has overtaken would undo that message: a pause that is over would begin again.
Task<GameSyncResponse> SyncSnapshotCommand::Fetch() {
    auto messages = FightMessageModel::Ins();
    auto api = Fight::Service<FightApiService>();
    std::string playId = ZorvikFightModel::Ins()->PlayId();
    auto& seat = Game::Model<SeatModel>()->Fight();
    // The room is a fallback for when no play is known yet. With a play id, or without a seat, it
    // is 0.
    int roomId = playId.empty() && seat ? seat->roomId : 0;
    for (int fetches = 1;; ++fetches) {
        auto snapshot = co_await Attach(api->SyncGamePlay(playId, roomId), Token());
        // The newest number is read after each fetch, since messages go on arriving meanwhile.
        // With 12 as the newest and 10 in the snapshot it is fetched again; with 12 in both it is
        // taken.
        bool isOvertaken = snapshot.maxMsgSeq < messages->NewestMsgSeq();
        if (!isOvertaken || messages->GameOverInfo() || fetches == MaxFetchesForNewest) co_return snapshot;
    }
}

// Builds the fight from the snapshot if the model has no play yet, and otherwise only renews the
// data of the players it knows. The message is then applied in the same way for both.
void SyncSnapshotCommand::Apply(const GameSyncResponse& snapshot) {
    auto manager = FightManager::Ins();
    auto model = ZorvikFightModel::Ins();
    if (model->PlayId().empty()) {
        StartFromSnapshot(snapshot);
    } else {
        for (auto& info : snapshot.players) {
            if (auto player = PlayerOfEvent(info.user.userId)) player->SetData(info);
        }
    }
    if (!FightScreens::Game()) {
        // The screens run under the manager's token and not this command's, so they go on after
        // the command has finished.
        FightScreens::Open(manager->Token());
        FightScreens::LeaveHome();
    }
    FightScreens::CloseSelectScreen();

    model->BossRoundInitDeductedTotalHp = snapshot.bossInitDeductTotalHp;
    auto phaseEnd = SnapshotRefresh(snapshot, manager->Token()).RefreshViewByIMMsg();
    // Before the pause, which this would end.
    auto messages = FightMessageModel::Ins();
    messages->ExpectMessagesAfter(snapshot.maxMsgSeq);
    // With 42 as the snapshot's last number, the order goes on after 42 and the next message is
    // due by the end of the phase. If the phase has no end, no time is set.
    if (phaseEnd) messages->ExpectNextMessageBy(snapshot.maxMsgSeq, *phaseEnd);
    // Cleared only once the refresh has gone through. If that throws, the room to re-enter is
    // still remembered.
    Game::Model<ZorvHomeModel>()->ReEnterFightRoomId = 0;

    if (snapshot.pause) {
        manager->IMMsgPause(*snapshot.pause);
    } else {
        // Without a pause in the snapshot the game is resumed and the save popup closed, whether
        // or not a pause was being shown here.
        manager->ResumeGame();
        Game::Command<ClosePopupSaveViewCommand>()->Execute();
    }
    TakeOwnGold(snapshot.playersGold);
    ReportAllShown();
}

} // namespace Zorvik
