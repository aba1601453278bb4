/*
 * Carries out what the player does in a battle: answering, reporting a shown score, talking, and
 * sending phrases and emotes. Only the answer is awaited by its caller; the other requests are
 * started and forgotten, and carry the battle's token so that they end with it. The phrase and
 * emote panels return the choice through a callback, which looks the controller up again because
 * it may be gone by then.
 */
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "GameLauncher/Common/Emotion/SendChatCommand.h"
#include "GameLauncher/Service/Microphone.h"
#include "Tovrin/Scripts/FightContext/Command/FrameCommand/FrameCommands.h"
#include "Tovrin/Scripts/FightContext/Command/Request/FightRequestCommands.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameBridge/BridgeCommands.h"
#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/core/Json.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Tovrin {

// Repeats the request until the server settles it. Success and AlreadyAnswered both give true,
// AnswerTooEarly leads to another try, and any other failure gives false.
Task<bool> FightController::RequestCommitAnswerCommand(int commitAnswerId, int64_t answerDuration) {
    constexpr double RetrySeconds = 0.2;
    auto token = FightManager()->CancellationToken();
    // Held across the awaits, so each try, and the frame after it, uses the context the answer
    // began with.
    auto fight = FightManager::SongFightContext();
    while (true) {
        AddNoteRecord("CommitAnswerCommand");
        auto [cancelled, result] =
            co_await Quiet(fight->GetCommand<CommitAnswerCommand>(token)->Execute(commitAnswerId, answerDuration));
        if (result.IsSuccess()) {
            // Only a fresh success carries a result to put into a frame; AlreadyAnswered returns
            // without one.
            fight->GetCommand<CommitAnswerFrameCommand>()->Execute(commitAnswerId, result.Value());
            co_return true;
        }
        if (result.ErrorCode() == HttpErrorCode::AlreadyAnswered) co_return true;
        if (result.ErrorCode() != HttpErrorCode::AnswerTooEarly) break;
        // The tries are not counted. While the server keeps saying it is too early, the request
        // goes out at most about five times a second, until the battle's token is cancelled.
        co_await Wait::Seconds(RetrySeconds, token);
    }
    if (!token.IsCancelled()) Log::Error("CommitAnswerCommand 异常返回或取消, 尝试重新刷新答题阶段,Code");
    co_return false;
}

void FightController::RequestPlayerAnimFinishCommand(int64_t userId, std::optional<OnFinished> onFinished) {
    if (!onFinished || onFinished->isCallback == 0) return Log::Error("RequestPlayerAnimFinishCommand data error");
    AddNoteRecord("CommitEventFinishCommand");
    Forget(CommitEventFinish(userId, onFinished->callbackContext));
}

// The context is taken by value, because the caller forgets this coroutine and it may outlive the
// OnFinished that the string came from.
Task<> FightController::CommitEventFinish(int64_t userId, std::string context) {
    auto command =
        FightManager::SongFightContext()->GetCommand<CommitEventFinishCommand>(FightManager()->CancellationToken());
    auto result = co_await command->Execute(userId, context);
    if (!result.IsSuccess()) Log::Error("CommitEventFinishCommand 异常返回或取消");
}

void FightController::RequestSwitchVoiceCommand() {
    if (!FightManager()->IsGameOver()) Game::Service<Microphone>()->Switch();
}

void FightController::SendChatCommand() {
    Game::Command<OpenShortcutPanelCommand>()->Execute([](std::string shortcut, std::string groupName) {
        if (auto controller = Instance()) controller->ExecuteShowShortcut(shortcut, groupName);
    });
}

void FightController::ExecuteShowShortcut(const std::string& shortcut, const std::string& groupName) {
    // An empty choice, or one made after the battle has ended, is dropped before the click is
    // reported.
    if (shortcut.empty() || !FightManager()->IsRunning()) return;
    Json click(Json::Object{{"action", "tovrin_quicktext_click"}, {"text", shortcut}, {"type", groupName}});
    Game::Command<ReportBusinessCommand>()->Execute(click.Write());
    auto room = FightManager::RoomInfoModel();
    Forget(Game::Command<GameLauncher::SendChatCommand>(FightManager()->CancellationToken())
               ->Execute(room->RoomId(), room->RoomData().imGroupId, shortcut));
    // At once, for the host may never say that it has been sent.
    auto own = FightManager::ViewModel()->TopPanelData->GetPlayerInfoUiDataByUserId(room->UserId());
    // The player may have no entry in the top panel, and then only the message is sent.
    if (own) own->SetShortcut(shortcut);
}

void FightController::SendPostEmoteCommand() {
    Game::Command<OpenEmotionPanelCommand>()->Execute([](std::string emotion) {
        if (auto controller = Instance()) controller->ExecuteSendEmotion(emotion);
    });
}

void FightController::ExecuteSendEmotion(const std::string& emotion) {
    if (emotion.empty() || !FightManager()->IsRunning()) return;
    auto emote = ReadJson<std::optional<EmoteData>>(emotion);
    // JSON that yields no emote is dropped without a log.
    if (!emote) return;
    auto command = FightManager::SongFightContext()->GetCommand<PostEmoteCommand>(FightManager()->CancellationToken());
    Forget(command->Execute(emote->emoteId, FightManager::RoomInfoModel()->RoomId(), "tovrin", emote->type));
}

void FightController::ExecuteStartCountDownTimer() {
    using enum EnumStateMachineType;
    auto state = FightManager()->CurrentProgress();
    // Without a current state the optional is empty and equals neither value, so the countdown
    // does not start.
    if (state == FightAnswerQuestionsProgress || state == FightCommitAnswerWaitFinishProgress)
        FightManager::ViewModel()->TopPanelData->TimeCountDownUIData->StartCountdown();
}

// Unlike the start, this does not look at the state, so a countdown can also be stopped after its
// state has been left.
void FightController::ExecuteStopCountDownTimer() {
    FightManager::ViewModel()->TopPanelData->TimeCountDownUIData->StopCountdown();
}

} // namespace Tovrin
