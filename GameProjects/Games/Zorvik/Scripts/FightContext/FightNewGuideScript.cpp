/*
 * Plays a fixed two-player fight against a boss by forging the events a server would send and
 * awaiting the screens' animations for them. Each step puts its data into the model first, then
 * shows it, and usually ends in Tell, after which the overlay or an OnClick handler leads to
 * NextStep. The learner's score splits the course: a pass lets the learner hit the boss, a fail
 * hands the turn to the partner, who then wins. The two branches meet again in GuideToEnd. The
 * script's token runs through the waits, and _singingTime limits each take.
 */
#include "GameLauncher/Command/TRTCCommand/Audio/AudioControlCommands.h"
#include "GameLauncher/Service/TRTCControlService.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/TableShowCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightNewGuideManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Command/GameAudioCommand/GameAudioCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/FightNewGuideMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingView.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"
#include "foundation/TimeHelper.h"

namespace Zorvik {

namespace {

using Records = GuideFightRecords;
using TakeResult = BroadcastMediator::SingResultType;

int GuideParameter(const char* key, int absent) {
    // The table holds floats and the cast drops the fraction, so the times below are whole
    // seconds: 7.9 becomes 7, then 7000 ms. The second argument applies when the key is missing.
    return int(Game::Model<Tables>()->TbGlobalConfig.ValueOr(key, float(absent)));
}

int64_t FirstPickMs() { return GuideParameter("G_005", 15) * 1000; }
int64_t SecondPickMs() { return GuideParameter("G_006", 10) * 1000; }
int64_t TurnMs() { return GuideParameter("G_008", 20) * 1000; }
int64_t ChoiceMs() { return GuideParameter("G_016", 10) * 1000; }
int64_t SingingMs() { return GuideParameter("G_030", 30) * 1000; }

// The learner is the model's first player and the partner its second. Both are looked up on each
// call, so they follow the model when it is filled anew.
Held<PlayerData> Learner() { return ZorvikFightModel::Ins()->FirstPlayerInfo; }
Held<PlayerData> Tutor() { return ZorvikFightModel::Ins()->SecondPlayerInfo; }

// Works on whatever has a startTime and an endTime, in milliseconds. With a turn of 20 seconds
// that starts at 1000000, endTime becomes 1020000.
template <class T> void StartClock(T& record, int64_t durationMs) {
    int64_t now = TimeHelper::TimestampMs();
    record.startTime = now;
    record.endTime = now + durationMs;
}

// It becomes the model's only event.
template <class T> Held<T> Forge(IMEventType kind, int64_t userId) {
    auto event = std::make_shared<T>();
    event->event = kind;
    event->userId = userId;
    // The event is handed over before its own fields are set. The caller gets a pointer to the
    // same object and fills in the rest, such as cards or snippetId, before showing it.
    ZorvikFightModel::Ins()->UpdateGameEvent(std::vector<Held<IM_EventInfo>>{event});
    return event;
}

// The taken cards are those already picked, and they decide what AvailableCards returns: none for
// the learner's pick, FirstCard for the partner's, and both once the partner has chosen.
Held<IM_PickCardStartEvent> ForgePick(int64_t userId, std::initializer_list<IM_CardInfo> taken, int64_t durationMs) {
    auto pick = Forge<IM_PickCardStartEvent>(IMEventType::pickCardStart, userId);
    pick->cards = Records::AvailableCards(taken);
    StartClock(*pick, durationMs);
    return pick;
}

Held<IM_PreparePlayCardEvent> ForgeTurn(int64_t userId) {
    auto turn = Forge<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard, userId);
    StartClock(*turn, TurnMs());
    return turn;
}

void RefreshTableAndSeats(CancellationToken token) {
    FightScreens::Table()->RefreshView(true);
    FightScreens::Seats()->RefreshView(token);
}

} // namespace

Task<> FightNewGuideManager::GuideGameStart() {
    // The countdowns stand still until the player sings.
    FightManager::Ins()->PauseGame({.isPauseTimeScale = false});
    // The pause above leaves the time scale alone, since the steps still have animations to play
    // and await during it.
    PlayBossMusic(ZorvikFightModel::Ins()->BossData->ConfigData().BossMusic);
    co_await Played(FightScreens::Game()->ShowGameView(_script.Token()));
    Tell(ELocalAudioName::VoiceAttackBoss, GuideGameViewStep);
}

Task<> FightNewGuideManager::GuideFirstPlayerPickCard() {
    auto token = _script.Token();
    // Set before the first wait, so that a player who leaves during the banner is already reported
    // at this stage. The later steps do the same.
    _trackerGameStage = "选择手牌（先手）";
    co_await Played(
        FightScreens::Banners()->ShowRoundBroadcast(BroadcastMediator::RoundBroadcastType::RoundStart, token, 0));
    auto pick = ForgePick(Learner()->UserId(), {}, FirstPickMs());
    co_await Played(Fight::Command<PickCardStartShowCommand>(token)->Execute(pick, true));
    Vibrate();
    Tell(ELocalAudioName::VoiceHandSel, GuideFirstPickCardStep);
}

Task<> FightNewGuideManager::OnClickSelectCardBtn(Ref<GameCard> card, OpenDetails openCardDetails) {
    // Only FirstCard can be picked, because the records of the later steps are built on it. Other
    // cards and taps at the wrong moment get a finished task, so the caller can await the result
    // either way.
    if (!IsAt(GuideFirstPickCardStep) || card->CardId() != Records::FirstCard.cardId) return CompletedTask();
    _overlay->EndCurrentGuide();
    // The confirm step waits for the details to appear. The callback holds the overlay itself and
    // not this manager.
    return openCardDetails([overlay = _overlay] { overlay->StartGuide(GuideFirstConfirmCardStep); });
}

void FightNewGuideManager::OnClickConfirmSelectCardBtn() {
    if (!IsAt(GuideFirstConfirmCardStep)) return;
    FightScreens::Details()->Close();
    // The learner's card is stored before the partner's pick is forged, and the same card is then
    // listed as taken.
    Learner()->UpdateCard(Records::FirstCard);
    auto pick = ForgePick(Tutor()->UserId(), {Records::FirstCard}, SecondPickMs());
    // Not awaited, so the partner's step begins while the pick is still being shown.
    Forget(Fight::Command<PickCardStartShowCommand>(_script.Token())->Execute(pick, false));
    NextStep();
}

Task<> FightNewGuideManager::GuideSecondPlayerPickCard() {
    _trackerGameStage = "选择手牌（后手）";
    Tell(ELocalAudioName::VoiceWaitMate, GuideSecondPickCardStep);
    // Stands in for the partner's thinking time. No tap is needed here: the step calls NextStep
    // itself.
    co_await Wait::RealSeconds(3, _script.Token());
    Tutor()->UpdateCard(Records::SecondCard);
    // Forged again with both cards taken, so that the refreshed screen shows the partner's choice
    // as gone too.
    ForgePick(Tutor()->UserId(), {Records::FirstCard, Records::SecondCard}, SecondPickMs());
    FightScreens::Pick()->RefreshView(_script.Token());
    NextStep();
}

Task<> FightNewGuideManager::GuideFirstPlayerPlayCard() {
    _trackerGameStage = "出牌阶段（先手）";
    co_await ShowTurn(Learner()->UserId(), true);
    Vibrate();
    // ShowTurn has already forged a turn, but its clock ran during the animation. A second one
    // gives the learner the full time, 20 seconds by default, and the seats are refreshed to take
    // it up.
    ForgeTurn(Learner()->UserId());
    FightScreens::Seats()->RefreshView(_script.Token());
    Tell(ELocalAudioName::VoiceSwapCard, GuideFirstPlayCardStep);
}

void FightNewGuideManager::OnClickTableCardBtn(Ref<GameCard> card) {
    // Only the centre card is accepted, as ShowMove plays onto it whatever was tapped.
    if (!IsAt(GuideFirstPlayCardStep) || card->CardId() != Records::CenterCard.cardId) return;
    Forget(card->OpenCardDetails(true));
    _overlay->StartGuide(GuideFirstConfirmCardStep);
}

void FightNewGuideManager::OnClickConfirmPlayCardBtn() {
    // GuideFirstConfirmCardStep serves both the pick and the play, so this test cannot tell them
    // apart. The screens must call the handler that fits: this one forges nothing, while
    // OnClickConfirmSelectCardBtn would store the card and forge a pick again.
    if (!IsAt(GuideFirstConfirmCardStep)) return;
    FightScreens::Details()->Close();
    NextStep();
}

Task<> FightNewGuideManager::GuideFirstPlayerChallenge() {
    auto token = _script.Token();
    auto game = FightScreens::Game();
    _trackerGameStage = "唱卡挑战（先手）";
    // The base info comes from the record of the coming snippet choice, and is in the model before
    // the card starts to move.
    ZorvikFightModel::Ins()->UpdateGameDataInfo(_records->GetFirstSelectSnippetInfo().baseInfo);
    co_await Played(
        game->PlayOrReturnCardToHandTween(Records::FirstCard.cardId, Records::CenterCard.cardId, true, token));
    co_await ShowMove(Learner(), Records::FirstCard);
    co_await Played(FightScreens::Table()->ShowListCardTripleTween(token));
    co_await Played(game->View()->ShowCardDetailsShowTween().Wait(token, OnCancel::Finish));
    Tell(ELocalAudioName::VoiceTripleAchieve, GuideFirstChallengeCardStep);
}

Task<> FightNewGuideManager::GuideFirstSelectSnippet() {
    auto token = _script.Token();
    auto table = FightScreens::Game()->View();
    auto challenge = FightScreens::Challenge();
    // The offer is filled in first, while the challenge is still unseen. Then the card details
    // fade out and the challenge fades in together, both inserted at time 0.
    OfferSnippets(_records->GetFirstSelectSnippetInfo(), ChoiceMs());
    challenge->SetInteractable(true);
    challenge->RefreshView(token);
    co_await Played(Sequence::Create(table)
                        .Insert(0, table->ShowCardDetailsHideTween(0))
                        .Insert(0, challenge->View()->ShowViewTween(0.5))
                        .Wait(token, OnCancel::Finish));

    // Undone in OnSubmitSingScore.
    FightScreens::ChallengeSeats()->SetNonInteractable(Learner()->UserId());
    FightScreens::Table()->Show(false, false);
    FightScreens::Seats()->Show(false, false);
    // Paused for the singing. ReturnToTable resumes it on the way back.
    Game::Command<PauseBgmCommand>()->Execute();
    Tell(ELocalAudioName::VoiceSongSel, GuideFirstSelectSnippetStep);
}

Task<> FightNewGuideManager::OnClickSelectSnippetBtn(IM_SingSnippetInfo snippet) {
    if (!IsAt(GuideFirstSelectSnippetStep)) co_return;
    auto token = _script.Token();
    // Ending the guide also makes IsAt false, so a second tap on a snippet is ignored.
    _overlay->EndCurrentGuide();
    co_await ShowChosenSnippet(Learner()->UserId(), snippet.snippet.snippetId);

    FightManager::Ins()->ResumeGame();
    auto turn = _records->GetFirstStartSingInfo();
    // The record supplies the turn, but the learner sings the snippet that was tapped.
    turn.singSnippet = snippet;
    ZorvikFightModel::Ins()->UpdateGuideVocals(turn.singUserId, turn.guideProp);
    // Raised before the singing screen is shown, because a score may come in during its animation.
    // In that case the flag is down again after the wait and the method stops there.
    _isScoreDue = true;
    co_await ShowSinging(turn);
    if (!_isScoreDue) co_return;

    Vibrate();
    PlaySound(ELocalAudioName::VoiceAcapella);
    _overlay->ShowOperationMask(false);
    // The singing card submits the take when the time is up, and its score must not lose the race against this 0.
    constexpr double ScoringSeconds = 3;
    // With the default of 30 seconds this waits 33, counted from the end of the animation. A score
    // that comes earlier cancels _singingTime and with it this wait.
    co_await Played(Wait::Seconds(double(SingingMs()) / 1000 + ScoringSeconds, _singingTime.Renew({token})));
    // Runs only into effect if no score has come: 0 is below PassingScore and counts as a failed
    // take.
    Forget(OnSubmitSingScore(0));
}

Task<> FightNewGuideManager::OnSubmitSingScore(int score) {
    // The first score wins. The exchange lowers the flag in the same step as it reads it, so a
    // late score or the timeout's 0 finds it down and gets a finished task. A score that nobody
    // waits for is dropped likewise.
    if (_script.IsCancelled() || !std::exchange(_isScoreDue, false)) return CompletedTask();
    _trackerGameStage = "挑战结果展示（先手）";
    _singingTime.Cancel();
    FightManager::Ins()->PauseGame({.isPauseTimeScale = false});
    _overlay->ShowOperationMask(true);
    FightScreens::ChallengeSeats()->SetInteractable();
    // The limit itself passes: 50 is a success, 49 is not. The result is kept because
    // GuideBossAction and GuideToEnd branch on it.
    _isFirstChallengeSuccess = score >= PassingScore;
    FightScreens::Singing()->View()->HideLyrics();
    return _isFirstChallengeSuccess ? ShowPassedTake() : ShowFailedTake();
}

Task<> FightNewGuideManager::ShowPassedTake() {
    auto token = _script.Token();
    RefreshTableAndSeats(token);
    // Not awaited, since the banner has to be still on screen when time is stopped below.
    Forget(FightScreens::Banners()->ShowChallengeResult(true, token, TakeResult::SingingWin, Learner()->UserId()));
    // Time stands still with the banner at its best, until Next.
    co_await Pause(1.62);
    // GuideBossAction sets the scale back to 1 as its first act after a pass. Waits that follow
    // the scaled time would not end before that.
    frame.SetTimeScale(0);
    Tell(ELocalAudioName::VoiceChallengeSuccess, GuideChallengeSuccessStep);
}

Task<> FightNewGuideManager::ShowFailedTake() {
    auto token = _script.Token();
    auto player = Learner();
    co_await Played(
        FightScreens::Banners()->ShowChallengeResult(false, token, TakeResult::SingingFail, player->UserId()));
    co_await ReturnToTable();
    // The play is taken back in the model first, because the rollback returns the id of the hand
    // card that the tween needs. The tween then runs as in GuideFirstPlayerChallenge, but with
    // false for the way back.
    auto handCardId = ZorvikFightModel::Ins()->PlayCardRollback(player->UserId(), Records::FirstCard);
    co_await Played(
        FightScreens::Game()->PlayOrReturnCardToHandTween(handCardId, Records::FirstCard.cardId, false, token));
    RefreshTableAndSeats(token);
    Tell(ELocalAudioName::VoiceChallengeFail, GuideChallengeFailedStep);
}

Task<> FightNewGuideManager::GuideBossAction() {
    if (_isFirstChallengeSuccess) {
        frame.SetTimeScale(1);
        // Time runs again, and the banner gets half a second to go on before the table returns.
        co_await Pause(0.5);
        co_await ReturnToTable();
        co_await ShowLineBurst(true);
        // Told before the hit is shown, so the voice and the blood change go together.
        Tell(ELocalAudioName::VoiceBossStun, GuideBossHittedStep);
        co_await ShowBossHit(true);
    } else {
        _trackerGameStage = "出牌阶段（后手）";
        co_await ShowTurn(Tutor()->UserId(), false);
        FightScreens::Boss()->SetDefaultAnimation(EBossAnimationType::readytoattack);
        Tell(ELocalAudioName::VoiceBossEnrage, GuideBossAttackStep);
    }
}

// The boss is hit once on either path: after a pass it already happened in GuideBossAction, and
// after a fail the partner's move brings it about here.
Task<> FightNewGuideManager::GuideToEnd() {
    FightManager::Ins()->ResumeGame();
    if (!_isFirstChallengeSuccess) {
        co_await PartnerPlays();
        co_await PartnerSings();
        co_await ReturnToTable();
        RefreshTableAndSeats(_script.Token());
        co_await ShowLineBurst(false);
        co_await ShowBossHit(false);
    }
    co_await Played(FightScreens::ShowBossBeaten(_script.Token()));
    // Must be set before closing, as both the report and the closing command read it.
    _isFinishNewGuide = true;
    CloseNewGuide();
}

Task<> FightNewGuideManager::PartnerPlays() {
    auto token = _script.Token();
    // The turn shown in GuideBossAction has been standing until the player pressed Next, so the
    // partner gets a fresh clock.
    ForgeTurn(Tutor()->UserId());
    FightScreens::Seats()->RefreshView(token);
    co_await Pause(2);

    _trackerGameStage = "唱卡挑战（后手）";
    auto offer = _records->GetSecondSelectSnippetInfo();
    ZorvikFightModel::Ins()->UpdateGameDataInfo(offer.baseInfo);
    co_await ShowMove(Tutor(), Records::SecondCard);
    // The countdown is already running while the challenge opens.
    OfferSnippets(offer, ChoiceMs() + 5000);
    co_await Played(FightScreens::Game()->ShowChallengeStartTween(token));
    Game::Command<PauseBgmCommand>()->Execute();
    FightScreens::ChallengeSeats()->SetNonInteractable(Tutor()->UserId());
    co_await Pause(2);
}

Task<> FightNewGuideManager::PartnerSings() {
    auto token = _script.Token();
    auto turn = _records->GetSecondStartSingInfo();
    co_await ShowChosenSnippet(turn.singUserId, turn.singSnippet.snippet.snippetId);
    co_await ShowSinging(turn);
    Tutor()->IsVoiceOpen = true;
    co_await Pause(1);

    FightScreens::Challenge()->ShowVoiceEffect(false, true);
    // A recording whose end is never told stops with the time for singing.
    auto take = _singingTime.Renew({token});
    auto recording = Game::Command<PlayTRTCAudioCommand>(take)->Execute(
        turn.singSnippet.snippet.exampleAudio, TRTCControlService::EType::Net, {.endTime = turn.originalPlayDuration});
    co_await Shown(Wait::Any({recording, Wait::Seconds(double(SingingMs()) / 1000, take)}), token);
    _singingTime.Cancel();
    FightScreens::Challenge()->ShowVoiceEffect(false, false);

    _trackerGameStage = "挑战结果展示（后手）";
    Tutor()->IsVoiceOpen = false;
    FightScreens::Singing()->View()->HideLyrics();
    // No score is computed for the partner, whose take is shown as a win.
    co_await Played(FightScreens::Banners()->ShowChallengeResult(true, token, TakeResult::SingingWin, turn.singUserId));
}

Task<> FightNewGuideManager::ShowTurn(int64_t userId, bool isPlayTween) {
    return Played(Fight::Command<PreparePlayCardShowCommand>(_script.Token())->Execute(ForgeTurn(userId), isPlayTween));
}

// Onto the centre, where it completes a line.
Task<> FightNewGuideManager::ShowMove(Held<PlayerData> player, IM_CardInfo card) {
    auto move = Forge<IM_PlayCardFinishedEvent>(IMEventType::playCardFinished, player->UserId());
    // Set for both moves of the script, as each one completes a line.
    move->eraseTrigger = 1;
    move->playedCard = card;
    move->targetCard = Records::CenterCard;
    co_await Played(Fight::Command<PlayCardFinishedShowCommand>(_script.Token())->Execute(move));
    FightScreens::Game()->RefreshCardDetailsInfo(card);
    // From here the model is in the challenge, with this player as its singer. ReturnToTable
    // clears the player again.
    ZorvikFightModel::Ins()->SetFightProcess(ZorvikProcess::Challenge);
    ZorvikFightModel::Ins()->CurrentChallengePlayerId = player->UserId();
}

// On the challenge's screen, which is not seen yet.
void FightNewGuideManager::OfferSnippets(IM_SelectSnippetInfo offer, int64_t durationMs) {
    // The offer is a copy, so the clock is set on it and not on the stored record.
    StartClock(offer, durationMs);
    FightScreens::Challenge()->Show(true);
    FightScreens::SingCard()->Show(true);
    FightScreens::SingCard()->RefreshView(offer, _script.Token());
}

Task<> FightNewGuideManager::ShowChosenSnippet(int64_t userId, int snippetId) {
    // The event goes in first, because SetResult is told neither the player nor the snippet.
    Forge<IM_SnippetSelectedEvent>(IMEventType::snippetSelected, userId)->snippetId = snippetId;
    FightScreens::SingCard()->SetResult();
    return Pause(1);
}

Task<> FightNewGuideManager::ShowSinging(IM_StartSingInfo turn) {
    auto token = _script.Token();
    // The clock starts before the two tweens, so their length is taken from the time for singing
    // that the screen is given.
    StartClock(turn, SingingMs());
    turn.guidePropFree.availableNum = GuideParameter("G_031", 2);
    co_await Played(FightScreens::SingCard()->HideTween(token));
    FightScreens::Singing()->RefreshView(turn, token);
    co_await Played(FightScreens::Singing()->ShowTween(token));
}

Task<> FightNewGuideManager::ReturnToTable() {
    // Counterpart to the PauseBgm calls before each challenge. Both the music and the model are
    // reset at once on the call, and only the tween is left to await.
    Game::Command<ResumeBgmCommand>()->Execute();
    ZorvikFightModel::Ins()->ResetCurrentChallengePlayerId();
    return Played(FightScreens::Game()->ShowChallengeEndTween(_script.Token()));
}

Task<> FightNewGuideManager::ShowLineBurst(bool isFirst) {
    // The list of cards to erase is worked out before the tween that erases them. The attack
    // follows once the line is gone.
    ZorvikFightModel::Ins()->CalAndCacheEarseCardList();
    co_await Played(FightScreens::Table()->ShowCardEraseTween(1, _script.Token()));
    co_await Played(FightScreens::Seats()->ShowAttack(isFirst, _script.Token()));
}

Task<> FightNewGuideManager::ShowBossHit(bool isFirst) {
    auto boss = ZorvikFightModel::Ins()->BossData;
    // A copy from before the damage, since the tween needs the old state while the model already
    // holds the new one.
    auto before = *boss;
    boss->BossDeductHp(PlayerData::GetCardBaseDamage(ZorvikCardType::sing));
    return Played(
        FightScreens::Game()->ShowBossBloodChangeTween(before, {{ZorvikCardType::sing, 0}}, isFirst, _script.Token()));
}

} // namespace Zorvik
