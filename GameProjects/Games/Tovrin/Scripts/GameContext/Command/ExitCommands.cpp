/*
 * Handles the ways out of a game: its close, the player's wish to leave a battle, and messages of
 * rooms that are no longer the current one. CloseGameRequestCommand and the room guard look at the
 * battle before the match, since a battle has its own rules for leaving. Rooms are given up
 * through LeaveRoom, which starts the request without waiting and does nothing when there is no
 * MatchService.
 */
#include "Tovrin/Scripts/GameContext/Command/ExitCommands.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "GameLauncher/Common/MessageBox/StandardMessageBoxes.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Audio/PlayTRTCAudioService.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/GameContext/Match/MatchService.h"
#include "Tovrin/Scripts/GameContext/TovrinContext.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Scripts/Views/MatchView/MatchMediator.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {
namespace {

constexpr auto RoomGuardTag = "NotNowRoomIdExitPlayCommand";

// Returns false so that the guard can log, leave and refuse in one statement. The id is logged
// last, which is why the texts end in "roomId:".
template <class... Parts> bool RejectRoom(int roomId, const Parts&... why) {
    Log::Warning(RoomGuardTag, why..., roomId);
    LeaveRoom(roomId);
    return false;
}

std::string LeaveKeyText(int secondsLeft) {
    auto leave = Game::Text(LanguageKey::Leave);
    return secondsLeft >= 1 ? Format("{}({})", leave, secondsLeft) : leave;
}

// Serves as the message box's countdown callback. At 2 the key reads "Leave(2)" in English and
// stays locked; below 1 it shows the bare word, becomes opaque and accepts clicks.
void RefreshLeaveKey(MessageBoxBtnData& key, int secondsLeft) {
    key.text = LeaveKeyText(secondsLeft);
    if (secondsLeft >= 1) return;
    key.btnAndTextAlpha = 1;
    key.isEnableClick = true;
}

} // namespace

void LeaveRoom(int roomId, EnumQuitGameReasonType reason) {
    if (auto match = Game::Service<MatchService>()) Forget(match->DeletePlay(roomId, reason));
}

Task<> CloseBrokenGame() {
    // Taken before the message, so that a game which ended while the message was open is not
    // closed again.
    auto token = Game::Token();
    co_await Quiet(Launcher::Command<OpenGameExceptionCommand>(token)->Execute());
    if (!token.IsCancelled()) Launcher::Command<CloseGameCommand>()->Execute();
}

void CloseGameRequestCommand::ExecuteCore() {
    // Comes first, because the branches below return early.
    if (auto audio = Game::Service<PlayTRTCAudioService>()) audio->StopAllAudio();
    // A running battle is left through its controller, and the return keeps the match part from
    // leaving a second time.
    if (auto battle = FightManager::Instance(); battle && battle->IsRunning())
        return Forget(FightController::Instance()->DisposeController(EnumQuitGameReasonType::other, false));

    auto match = Game::Model<MatchModel>();
    if (!match || !ViewHelper::GetMediator<MatchMediator>()) return;
    // After a match there is a room to leave by its id; before it only the request in the queue
    // can be withdrawn.
    if (match->IsMatchSuccess().Value())
        LeaveRoom(match->MatchGroupData().roomId);
    else
        Forget(Game::Service<MatchService>()->DeleteMatchRequest());
}

Task<EMessageBoxClickType> ExitMidwayCommand::ExecuteCore() {
    constexpr int Countdown = 3;
    constexpr float WaitingAlpha = 0.6f;
    // Countdown feeds both the first text and the timer, so the label starts at the number that is
    // counted down from.
    return Context()->GetCommand<MessageBoxCommand>(Token())->OpenTwoBtnBoxAndFirstHaveCountdown(
        Game::Text(LanguageKey::ConfirmLeaving), LeaveKeyText(Countdown), Game::Text(LanguageKey::Cancel), false,
        WaitingAlpha, Countdown, RefreshLeaveKey);
}

// Tests the home screen, then the battle, then the match. A battle that passes its tests still
// needs the matched room to be the same, since only the last test returns true.
bool NotNowRoomIdExitPlayCommand::ExecuteCore(int roomId) {
    if (ViewHelper::GetMediator<HomeMediator>()) return RejectRoom(roomId, "当前在首页，退出前面对局roomId:");

    if (auto battle = FightManager::Instance(); battle && battle->IsGaming()) {
        auto room = battle->RoomInfoModel();
        if (!room || room->RoomId() != roomId)
            return RejectRoom(roomId, "当前在战斗中，roomId不对（", room ? std::to_string(room->RoomId()) : "",
                              "），退出前面对局roomId:");
        // The room is the battle's own at this point, so the message is dropped without
        // RejectRoom, which would give up the play in progress. The same holds for the background
        // below.
        if (auto resync = FightController::Instance()->SyncGameProcessor(); resync && resync->IsNetworkLoss)
            return false;
        if (auto game = Game::Context().As<TovrinContext>(); game && game->IsIOSBackground.Value()) {
            Log::Warning(RoomGuardTag, "fight in ios background!");
            return false;
        }
    }

    auto match = Game::Model<MatchModel>();
    if (match && match->IsMatchSuccess().Value() && match->MatchGroupData().roomId == roomId) return true;
    return RejectRoom(roomId, "当前在匹配中，roomId不对（", match ? std::to_string(match->MatchGroupData().roomId) : "",
                      "），退出前面对局roomId:");
}

} // namespace Tovrin
