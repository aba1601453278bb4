/*
 * Parses the newest message in a snapshot and hands its content to the Refresh overload for its
 * type. Every overload calls TakeState before it touches a screen, because the later steps read
 * the message's events back from the model and not from the message. Table phases then go through
 * ShowTable and challenge phases through ShowChallenge, which bring up the common view before the
 * cards of the phase are filled in. The returned time says until when the phase lasts. Work that
 * has to wait is detached under the token, so the refresh itself runs through without suspending.
 */
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/SnapshotRefresh.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/ChallengeShowCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/ZorvikFightBehavior.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveMediator.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/core/Json.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace {

// The info is taken by value because this coroutine is detached: it resumes after the refresh has
// returned and the parsed message is gone.
Task<> ShowSingerCardFromStartTime(IM_SingerProgressInfo info, CancellationToken token) {
    co_await WaitForServerTime(info.startTime, token);
    // The refresh is not awaited, so the card becomes visible in the same step and not after the
    // refresh has run its course.
    Forget(FightScreens::SingerCard()->RefreshView(info, token, false));
    FightScreens::SingerCard()->Show(true);
}

} // namespace

using PhaseEnd = SnapshotRefresh::PhaseEnd;

// The snapshot is held by reference and must outlive this object.
SnapshotRefresh::SnapshotRefresh(const GameSyncResponse& snapshot, CancellationToken token)
    : _snapshot(snapshot), _token(std::move(token)), _model(ZorvikFightModel::Ins()) {}

// Runs at most one Refresh, chosen by the action text. An empty snapshot message, a finished game
// and an unknown action all give no end time, and then the model and the screens stay as they are.
PhaseEnd SnapshotRefresh::RefreshViewByIMMsg() {
    if (_snapshot.latestIm.empty()) {
        ZorvikFightLog::Error("服务器快照接口下发的im消息为空！");
        return {};
    }
    auto message = Json::Parse(_snapshot.latestIm);
    std::string action = message["action"].AsText();
    // The content may come as an object or as JSON packed into a string, which needs a second
    // parse.
    Json content = message["content"].IsText() ? Json::Parse(message["content"].AsText()) : message["content"];

    using enum ZorvikFightBehavior;
    auto is = [&](ZorvikFightBehavior behavior) { return action == ActionOf(behavior); };
    if (is(GameStart)) return Refresh(content.As<IM_GameStartInfo>());
    // These three actions carry the same content and leave the same table. Which end time applies
    // is decided in ShowTable by the events, not by the action.
    if (is(RoundStart) || is(PickedCard) || is(PreparePlayCard)) return Refresh(content.As<IM_PreparePlayCardInfo>());
    if (is(SelectSnippet)) return Refresh(content.As<IM_SelectSnippetInfo>());
    if (is(StartSing)) return Refresh(content.As<IM_StartSingInfo>());
    if (is(SongquizProgress)) return Refresh(content.As<IM_SongquizProgressInfo>());
    if (is(SingerProgress)) return Refresh(content.As<IM_SingerProgressInfo>());
    if (is(PropUsed)) return Refresh(content.As<IM_PropUsedInfo>());
    if (is(ChallengeFinished)) return Refresh(content.As<IM_ChallengeFinishedInfo>());
    if (is(Dying)) return Refresh(content.As<IM_DyingInfo>());
    // A finished game is a known action with nothing to put on the table here, so it is passed
    // over without a log entry.
    if (!is(GameOver))
        ZorvikFightLog::Error("服务器下发了未知的IM消息：action: ", action, " imMsgStr:", _snapshot.latestIm);
    return {};
}

PhaseEnd SnapshotRefresh::Refresh(const IM_GameStartInfo& info) {
    _model->SetGameStartInfo(info);
    TakeState(info.baseInfo, info.events);
    _model->SetFightProcess(ZorvikProcess::GameStart);
    FightScreens::Open(_token);
    // The start carries no end time that is used here. Giving the present moment makes the next
    // message due at once.
    return TimeHelper::TimestampMs();
}

PhaseEnd SnapshotRefresh::Refresh(const IM_PreparePlayCardInfo& info) {
    TakeState(info.baseInfo, info.events);
    return ShowTable();
}

PhaseEnd SnapshotRefresh::Refresh(const IM_PropUsedInfo& info) {
    TakeState(info.baseInfo, info.events);
    // A user who is not among the players is skipped, but the table is still shown with the state
    // taken above.
    if (PlayerOfEvent(info.userId)) _model->SyncEvents(info.userId);
    if (_model->GetEventInfo(IMEventType::swapCardUsed)) FightScreens::Seats()->ResetGameCardDragState();
    return ShowTable();
}

// A failed challenge gives the played card back to its owner. That happens in the model before
// ShowTable, so the table is drawn with the card already returned and no flight is needed.
PhaseEnd SnapshotRefresh::Refresh(const IM_ChallengeFinishedInfo& info) {
    TakeState(info.baseInfo, info.events);
    if (!info.IsSuccess()) _model->PlayCardRollback(info.userId, info.playerOrgCard);
    _model->SyncEvents(info.userId);
    return ShowTable();
}

PhaseEnd SnapshotRefresh::Refresh(const IM_DyingInfo& info) {
    TakeState(info.baseInfo, info.events);
    // The end time that ShowTable finds is dropped, since the wait for a revive has its own. The
    // process is set afterwards, so that WaitRevive is the one that stays.
    ShowTable();
    _model->SetFightProcess(ZorvikProcess::WaitRevive);
    auto panel = ViewHelper::LoadSubView<WaitReviveMediator>(FightScreens::Game());
    panel->RefreshView(info);
    panel->RefreshPlayerGold(_snapshot.playersGold);
    return info.endTime;
}

// Chooses between two cards. A move that opens a challenge with a sing card shows the sing card;
// another opening move, or progress in a running challenge, shows the challenge card. With
// neither, no card is brought up.
PhaseEnd SnapshotRefresh::Refresh(const IM_SelectSnippetInfo& info) {
    TakeState(info.baseInfo, info.events);
    ShowChallenge(true);
    bool hasProgress = bool(_model->GetEventInfo(IMEventType::challengeCardUpdate));
    if (hasProgress) _model->SetChallengeProcess(ZorvikChallengeProcess::ProcessUpdate);

    auto play = _model->GetEventInfo<IM_PlayCardFinishedEvent>(IMEventType::playCardFinished);
    // OpensChallenge has found the same event, so play is not null here. The move must carry its
    // card, or value() throws.
    if (OpensChallenge() && play->playedCard.value().cardType == ZorvikCardType::sing) {
        FightScreens::SingCard()->RefreshView(info, _token);
        FightScreens::SingCard()->Show(true);
        FightScreens::ChallengeSeats()->SetNonInteractable(_model->CurrentChallengePlayerId);
    } else if (OpensChallenge() || hasProgress) {
        FightScreens::ChallengeCard()->RefreshView(info, _token, true);
        FightScreens::ChallengeCard()->Show(true);
    }
    // Without an end time the phase counts as over now, and the next message is due at once.
    return info.endTime.value_or(TimeHelper::TimestampMs());
}

PhaseEnd SnapshotRefresh::Refresh(const IM_StartSingInfo& info) {
    // A take that is under way goes on.
    bool isSameTurn = IsSameTurn(info.baseInfo);
    // This must follow the comparison above. TakeState hands the new base info to the model, and
    // after it the turn would be compared with itself.
    TakeState(info.baseInfo, info.events);
    _model->UpdateGuideVocals(info.singUserId, info.guideProp);
    ShowChallenge(!isSameTurn);
    _model->SetChallengeProcess(ZorvikChallengeProcess::Singing);
    // Either card may have been up before the singing began, so both are hidden without asking
    // which.
    FightScreens::SingCard()->Show(false);
    FightScreens::ChallengeCard()->Show(false);
    FightScreens::Singing()->RefreshView(info, _token);
    FightScreens::Singing()->Show(true);
    FightScreens::ChallengeSeats()->SetNonInteractable(info.singUserId);
    return info.endTime;
}

// The quiz card is filled first, then the progress and the answer are laid over it if their events
// came with the message.
PhaseEnd SnapshotRefresh::Refresh(const IM_SongquizProgressInfo& info) {
    TakeState(info.baseInfo, info.events);
    ShowChallenge(true);
    auto quiz = FightScreens::QuizCard();
    quiz->Show(true);
    quiz->RefreshView(info, _token);
    if (auto update = _model->GetEventInfo<IM_SongquizCardUpdateEvent>(IMEventType::songquizCardUpdate))
        Fight::Command<SongquizCardUpdateShowCommand>()->Execute(update, _token, OpensChallenge());
    FightScreens::ChallengeSeats()->SetNonInteractable(_model->CurrentChallengePlayerId);

    auto answer = _model->GetEventInfo<IM_SongquizAnnounceAnswerEvent>(IMEventType::songquizAnnounceAnswer);
    if (answer) Fight::Command<SongquizAnnounceAnswerCommand>()->Execute(answer);
    using enum IM_SongquizProgressReasonType;
    // Only a played card or a new subject starts a guess. For other reasons the phase lasts as
    // long as the announced answer, and without an answer there is no end time to give.
    if (info.reason != playedCard && info.reason != subjectStart)
        return answer ? PhaseEnd(answer->endTime) : std::nullopt;
    _model->SetChallengeProcess(ZorvikChallengeProcess::SongGuessing);
    return info.endTime;
}

PhaseEnd SnapshotRefresh::Refresh(const IM_SingerProgressInfo& info) {
    bool isSameTurn = IsSameTurn(info.baseInfo);
    TakeState(info.baseInfo, info.events);
    ShowChallenge(!isSameTurn);
    // Until the start time the roulette has its turn. With a start at 5000 and a clock at 3000 it
    // is shown now, and the singer card is filled 2000 ms later by the detached task below. With
    // the clock at 5000 or more the roulette is left out.
    if (TimeHelper::TimestampMs() < info.startTime) {
        auto roulette = _model->GetEventInfo<IM_RandomSingerEvent>(IMEventType::randomSinger);
        if (OpensChallenge()) {
            FightScreens::SingerCard()->Show(true);
            FightScreens::SingerCard()->RefreshRandomSingers(roulette, info, _token);
        }
        if (roulette) Forget(Fight::Command<RandomSingerShowCommand>(_token)->Execute(roulette, info, false));
    }
    Forget(ShowSingerCardFromStartTime(info, _token));
    return info.endTime;
}

// The players come from the snapshot itself, while the base info and the events come from its
// latest message. A prop that was in use is given up, as the new state replaces what it was being
// applied to.
void SnapshotRefresh::TakeState(const IM_GameDataInfo& baseInfo, const std::vector<std::string>& events) {
    _model->UpdateGameDataInfo(baseInfo);
    _model->UpdateGameEvent(events);
    _model->UpdatePlayerState(_snapshot.players);
    _model->IsUsingProp = false;
}

// A turn is the same when play, round and acting user all agree: round 3 of another user is a new
// turn. A model without a round yet gives false, but the incoming info must have one, or value()
// throws.
bool SnapshotRefresh::IsSameTurn(const IM_GameDataInfo& baseInfo) const {
    auto& shown = _model->BaseInfo.play.round;
    auto& round = baseInfo.play.round.value();
    return _model->PlayId() == baseInfo.play.playId && shown && shown->roundId == round.roundId &&
           shown->actionUserId == round.actionUserId;
}

// Reads the events taken last, so it holds for the message that brings the move with trigger 1. A
// later message of the same challenge without that event gives false.
bool SnapshotRefresh::OpensChallenge() const {
    auto play = _model->GetEventInfo<IM_PlayCardFinishedEvent>(IMEventType::playCardFinished);
    return play && play->eraseTrigger == 1;
}

// The end time is looked for in a fixed order: a turn goes before a pick, and a pick before a
// finished round. If a message has both a turn and a pick, the turn's end counts. A finished round
// has no end of its own and gives the present moment.
PhaseEnd SnapshotRefresh::ShowTable() {
    _model->ResetCurrentChallengePlayerId();
    Forget(FightScreens::SyncGameView(_token));
    if (auto turn = _model->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard)) return turn->endTime;
    if (auto pick = _model->GetEventInfo<IM_PickCardStartEvent>(IMEventType::pickCardStart)) return pick->endTime;
    if (_model->GetEventInfo(IMEventType::roundOver)) return TimeHelper::TimestampMs();
    return {};
}

// TakeState must have run, as the challenge player is worked out from the model. Callers read
// CurrentChallengePlayerId after this call to block that player's seat. With false, the views that
// are up are not closed first.
void SnapshotRefresh::ShowChallenge(bool isCloseAllView) {
    _model->UpdateCurrentChallengePlayerId();
    _model->SetFightProcess(ZorvikProcess::Challenge);
    FightScreens::SyncChallengeView(_token, isCloseAllView);
}

} // namespace Zorvik
