/*
 * Steers the life of one fight: pausing, resuming, recovering by snapshot, and leaving. Resync and
 * ResyncAfterSkip both end in BreakFrames, which stops the frame processor unless the fight is
 * disposed, quit, timed out or a guide. Pausing freezes the time scale, so the timers here run on
 * the real clock. The flags _isQuit, _isQuitSuccess and _isDisposed keep repeated calls from doing
 * the work twice. FightConnection belongs to this class and must be unregistered on each way out.
 */
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "GameLauncher/Command/TRTCCommand/Acr/AcrCommands.h"
#include "GameLauncher/Command/TRTCCommand/MidiScore/MidiScoreCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightConnection.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/QuitCommands.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveCommands.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveMediator.h"
#include "engine/core/Json.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include "fightsync/Contexts/ControlCommands.h"
#include "fightsync/Contexts/FightModel.h"
#include "fightsync/Core/FightProcessor.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include "framework/mvs/BaseContext.h"
#include "framework/view/ViewHelper.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/bridge/im/TIMTBSProcessService.h"

namespace Zorvik {

namespace {

void OpenSavePopup(PopupSaveMediator::EType type, EPauseReason reason, int64_t endTime) {
    Game::Command<OpenPopupSaveViewCommand>()->Execute(type, FightScreens::Game(), reason, endTime);
}

// The lobby is told after the closing has finished, so that the lobby's message does not appear
// over the fight.
Task<> GoHomeSaved() {
    co_await Game::Command<CloseZorvikFightCommand>()->Execute({});
    TellInLobby(PopupSaveMediator::EType::SaveSuccess);
}

} // namespace

Held<FightManager> FightManager::Ins() {
    auto fight = ZorvikFightContext::Ins();
    return fight ? fight->FightManager() : nullptr;
}

FightManager::FightManager(Held<BaseContext> game) : _game(game), _connection(std::make_shared<FightConnection>(game)) {
    auto& seat = _game->GetModel<SeatModel>()->Fight();
    // Stored now, so that leaving later names this fight's room even if the seat has changed.
    // Without a seat it is 0.
    _roomId = seat ? seat->roomId : 0;
}

void FightManager::Dispose() {
    if (std::exchange(_isDisposed, true)) return;
    // Both timers end in a resync, which must not start while the fight is being taken down.
    _skipTimer.Dispose();
    _pauseDeadline.Dispose();
    // First, or a frame whose animation ends with its screen would go on to the next.
    if (auto fight = Fight::Context(); fight && fight->Cancellation()) fight->Cancellation()->Cancel();
    // The microphone closes before its key goes, which would tell the player so over whatever comes next.
    _connection->UnregisterNetListener();
    Guard(FightScreens::CloseAllViews);
}

void FightManager::RecordCancellationToken(CancellationToken token) {
    // The new token is in place before the snapshot's work is cancelled, so code that reacts to
    // the cancel does not pick up a dead token.
    _token = std::move(token);
    _snapshotViews.Cancel();
}

// Comes from the source that RecordCancellationToken cancels, so a snapshot's animations last
// until the next frame takes over.
void FightManager::RecordSyncSnapshotCancellationToken() { _token = _snapshotViews.Renew({Fight::Token()}); }

void FightManager::ShowGameMask(bool isShow, const std::string& tag, MaskType maskType) {
    // A mask is lowered by the same tag and type that raised it.
    if (auto masks = Fight::Model<GameMaskModel>())
        isShow ? masks->AddTag(tag, maskType) : masks->RemoveTag(tag, maskType);
}

void FightManager::Resync() {
    // The server has no snapshot of a fight that is over, and its refusal would close the settlement.
    if (auto messages = FightMessageModel::Ins(); messages && !messages->GameOverInfo()) BreakFrames();
}

void FightManager::ResyncAfterSkip() {
    // Zero seconds still puts the work off until the current message is done, and a new call
    // replaces a waiting one. It calls BreakFrames directly, since Resync does nothing once the
    // game-over info is noted, and a refused end is just such a case.
    _skipTimer = Timer::After(0, [this] { Self()->BreakFrames(); }, Clock::Real);
}

void FightManager::BreakFrames() {
    if (_isDisposed || _isQuitSuccess || _connection->IsReconnectTimeout() || ZorvikFightModel::Ins()->IsNewGuide)
        return;
    auto frames = Fight::Model<TBS::FightModel>();
    // With no processor, or with the frames completed, there is nothing to stop.
    if (frames->FightProcessor && !frames->IsCompleted()) Fight::Command<TBS::StopFrameProsstorCommand>()->Execute();
}

void FightManager::PauseGame(FightPause how) {
    _isPauseTime = true;
    ZorvikFightModel::Ins()->GamePause();
    if (how.isPauseTimeScale) frame.SetTimeScale(0);
    _game->GetService<TIMTBSProcessService>()->SetPause();
}

void FightManager::ResumeGame(FightResume how) {
    // After a reconnect timeout the fight stays paused until it closes, whatever message arrives.
    if (_connection->IsReconnectTimeout())
        return Log::Warning(ZorvikFightLog::Tag, "ResumeGame m_isReconnectTimeout:true not resume!");
    _isPauseTime = false;
    _pauseDeadline.Dispose();
    // Set to 1 even if the pause had left the scale alone.
    frame.SetTimeScale(1);
    if (how.isSyncSnapshot) Resync();
}

void FightManager::IMMsgPause(const IM_GamePauseInfo& pause) {
    PauseGame();
    // An end 10 seconds away waits 10000 ms plus the grace; one that has passed counts as 0 and
    // waits for the grace alone.
    int64_t waitMs = std::max<int64_t>(TimeHelper::MillisecondsUntil(pause.endTime), 0) + FightMessageModel::GraceMs;
    // On the real clock, as PauseGame has just set the time scale to 0. ResumeGame and ShowSaved
    // drop it.
    _pauseDeadline = Timer::After(double(waitMs) / 1000, [this] { Self()->Resync(); }, Clock::Real);

    using enum PopupSaveMediator::EType;
    // The other player gets a popup, to answer a save request or to wait for someone offline. The
    // one who caused the pause keeps an open popup, and just its end time is updated.
    if (pause.promoterUserId != Game::UserId())
        OpenSavePopup(pause.reason == EPauseReason::archive ? AcceptOrRejectSave : MemberOffline, pause.reason,
                      pause.endTime);
    else if (auto popup = ViewHelper::GetMediator<PopupSaveMediator>())
        popup->RefreshWaitInviteResultTime(pause.endTime);
}

void FightManager::ShowSaved() {
    // The fight is over, so the snapshot that this timer would ask for is no longer wanted.
    _pauseDeadline.Dispose();
    // A fight that is saved while it is being entered again has no screen yet.
    if (!FightScreens::Game()) return Forget(GoHomeSaved());
    OpenSavePopup(PopupSaveMediator::EType::SaveSuccess, EPauseReason::none, 0);
}

void FightManager::StopAllGameShow() {
    _play.Cancel();
    ZorvikFightModel::Ins()->GamePause();
    AppBridgeService::CloseAllDialogs();
}

Task<bool> FightManager::Quit(std::optional<EDeletePlayReason> forceQuitReason) {
    // A call made while another waits for the server gets false; one made after a successful quit
    // gets true.
    if (std::exchange(_isQuit, true)) co_return _isQuitSuccess;
    // Runs on leaving the method by whatever path. After a failure _isQuit falls back to false, so
    // the player can try again; after a success it stays true.
    Subscription mayTryAgain([this] { _isQuit = _isQuitSuccess; });
    if (forceQuitReason) {
        // Without a reason the server is not asked, and the quit cannot fail here.
        auto ended = co_await Fight::Command<QuitGameCommand>()->Execute(*forceQuitReason);
        if (!ended.IsSuccess()) {
            ZorvikFightLog::Error("Quit reason:", *forceQuitReason, " request delete play failed!");
            co_return false;
        }
    }
    // Set before the clean-up, so that a resync arriving during it is turned away by BreakFrames.
    _isQuitSuccess = true;
    _connection->UnregisterNetListener();
    ExitTRTC();
    co_return true;
}

void FightManager::ExitTRTC() {
    _game->GetCommand<StopMidiRecognitionCommand>()->Execute();
    _game->GetCommand<StopAcrRecognitionCommand>()->Execute({});
    ExitIMGroup();
}

void FightManager::ExitIMGroup() { _game->GetModel<SeatModel>()->LeaveFight(_roomId); }

void FightManager::TrackPlaycardType(int handCardId, int targetCardId, bool isDrag, bool isDragPlayCard) {
    auto model = ZorvikFightModel::Ins();
    // The guide's plays are not reported. Elsewhere SelfPlayerInfo must be set, as it is read
    // without a check.
    if (model->IsNewGuide) return;
    Json report(Json::Object{
        {"userId", std::to_string(model->SelfPlayerInfo->UserId())},
        {"action", "marrowbeckPve_playcardType"},
        {"cardId", std::to_string(handCardId)},
        {"targetCardId", std::to_string(targetCardId)},
        {"isDrag", isDrag ? "1" : "0"},
        {"playId", model->PlayId()},
        {"type", isDragPlayCard ? "拖动出牌" : "点击出牌"},
    });
    _game->GetCommand<ReportBusinessCommand>()->Execute(report.Write());
}

} // namespace Zorvik
