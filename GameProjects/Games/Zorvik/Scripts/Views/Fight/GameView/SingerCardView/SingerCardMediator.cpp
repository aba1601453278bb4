/*
 * Runs the singer card from the draw to the result. RefreshRandomSingers and
 * PlayRandomSingersTween fill and spin the roulette; RefreshView then shows the singing page and
 * may be called again, and SetResult goes through it once more. A refresh renews _linkCt, which
 * retires the end timer, ribbons and give-up answer of the one before. _recognitionStatus tells
 * RefreshView whether listening has to begin, and _cardUpdateEvent holds the counts shown last,
 * against which new songs are found.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardMediator.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/ScrollRouletteAnim.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardPlayer.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include <algorithm>

namespace Zorvik {

namespace {

// The config row with the seconds that SetResult lingers after a give-up.
constexpr auto GiveUpWaitTimeKey = "G_026";
constexpr double SingerTipSeconds = 5;

// Without an update it is 0, so in the first one all songs count as new.
int SongCount(const Held<IM_SingerCardUpdateEvent>& update, const Held<PlayerData>& player) {
    return update ? update->GetSuccessCount(player->UserId()) : 0;
}

Held<IM_SingerCardUpdateEvent> SingerUpdateOfFrame() {
    return ZorvikFightModel::Ins()->GetEventInfo<IM_SingerCardUpdateEvent>(IMEventType::singerCardUpdate);
}

} // namespace

void SingerCardMediator::OnDisable() {
    if (auto bar = FightScreens::Bar()) bar->RecoveryMicOff();
    ChallengeMediatorBase::OnDisable();
    // None makes the next RefreshView listen again.
    EndRecognizing(ERecognitionStatus::None);
    for (auto* running : {&_tipTimer, &_endTimer, &_selfVoiceOpenWatch}) running->Dispose();
    if (View()) View()->StopAnimate();
}

void SingerCardMediator::OnDestroy() {
    ChallengeMediatorBase::OnDestroy();
    // Before the cleanup, so that what After has scheduled does nothing. OnDisable's steps run
    // from here too, even if they have run before.
    _linkCt.Cancel();
    OnDisable();
}

void SingerCardMediator::RefreshRandomSingers(Held<IM_RandomSingerEvent> eventInfo, const IM_SingerProgressInfo& info,
                                              CancellationToken token) {
    auto link = _linkCt.Renew({token, Token()});
    _data = info;
    // Otherwise the last singer's counts would be compared with those of the next.
    _cardUpdateEvent = nullptr;
    View()->Singing->SetActive(false);
    View()->RandomSinger->SetActive(true);
    // The end is put before the start, which leaves no time to count.
    int64_t now = TimeHelper::TimestampMs();
    ChallengeMediatorBase::RefreshView({.title = Game::Text(LanguageKey::SongsBySomebody, info.successTotalSongNum),
                                        .startTime = now,
                                        .endTime = now - 1,
                                        .isHighlightText = true,
                                        .isShowTimecount = false},
                                       link);

    std::vector<SingerData> entries;
    if (eventInfo)
        for (const auto& singer : eventInfo->singers) entries.push_back({singer.name.GetTip(), singer.singerId});
    // Without entries SetTextData keeps what the roulette showed before.
    if (entries.empty()) Log::Error(this, "构建歌手轮盘数据错误, 长度为0, 请检查IM_SingerProgressInfo下发的数据.");
    View()->ScrollRouletteAnim->SetTextData(std::move(entries));
}

Task<> SingerCardMediator::PlayRandomSingersTween(int64_t singerId, CancellationToken token, bool isPlayTween) {
    PlaySound(ELocalAudioName::ChooseSinger);
    auto roulette = View()->ScrollRouletteAnim;
    double seconds = roulette->PlaySpinTo(singerId, isPlayTween);
    if (seconds <= 0) co_return;
    // Inside the cancellation: by the time the wait notices it, a snapshot may have filled the roulette anew.
    auto stop = token.Register([roulette] {
        if (roulette) roulette->StopAndReset();
    });
    co_await Wait::Seconds(seconds, token);
}

// No coroutine: the page is done when the call returns, and the task stands for the ribbons alone.
// The info is a copy, so SetResult can hand in _data itself.
Task<> SingerCardMediator::RefreshView(IM_SingerProgressInfo info, CancellationToken token,
                                       bool isShowBroadcastMediator) {
    auto model = ZorvikFightModel::Ins();
    auto link = _linkCt.Renew({token, Token()});
    _data = std::move(info);
    View()->RandomSinger->SetActive(false);
    View()->Singing->SetActive(true);
    ChallengeMediatorBase::RefreshView({.title = Game::Text(LanguageKey::SongsBy, _data.singer.name.GetTip()),
                                        .startTime = _data.startTime,
                                        .endTime = _data.endTime,
                                        .isHighlightText = true},
                                       link);
    PanelOf(true)->SetClickGiveUpEvent([this] { Forget(OnClickGiveUpBtn()); });

    // Kept for ShowNewSongs, as the next line may replace it. A frame without an update leaves the
    // last one in place.
    auto before = _cardUpdateEvent;
    if (auto update = SingerUpdateOfFrame()) _cardUpdateEvent = update;
    // This and the give-up button may end the listening, so both come before the status is read.
    UpdateSongProgress(_cardUpdateEvent, token);
    UpdateGiveUpBtn(_data.giveUpUserIds);

    double secondsLeft = TimeHelper::MillisecondsUntil(_data.endTime) / 1000.0;
    // Asked once, for NoteTurn remembers the turn and would deny it the second time.
    bool isNewTurn = NoteTurn();
    // A card that was hidden meanwhile has handed the microphone back.
    bool isNewlyShown = isNewTurn || _recognitionStatus == ERecognitionStatus::None;
    bool isWon = _recognitionStatus == ERecognitionStatus::Success;
    // Once listening has begun, later refreshes of the turn leave the microphone as the player has
    // set it.
    if (isNewlyShown && secondsLeft > 0 && !_isOwnGiveUp && !isWon) FightScreens::Bar()->ForceSetMicOn(true);
    View()->FirstPlayer->SetData(model->FirstPlayerInfo->User(), _cardUpdateEvent, Self(), isNewTurn);
    View()->SecondPlayer->SetData(model->SecondPlayerInfo->User(), _cardUpdateEvent, Self(), isNewTurn);

    // Kept across refreshes, which would otherwise restart the rhythm of the tips.
    if (!_tipTimer) {
        ShowTip();
        _tipTimer = Timer::Every(SingerTipSeconds, [this] { ShowTip(); });
    }
    if (_recognitionStatus == ERecognitionStatus::None) BeginRecognizing();
    // Set anew, as the end may have moved. With the time up there is none.
    _endTimer = secondsLeft > 0 ? After(secondsLeft, [this] { OnTimeEnd(); }) : Subscription();
    return isShowBroadcastMediator ? ShowNewSongs(before) : CompletedTask();
}

Ref<SingerCardPlayer> SingerCardMediator::PanelOf(bool isOwn) const {
    // If the own player is second, IsSelf is false: PanelOf(false) gives FirstPlayer and
    // PanelOf(true) SecondPlayer.
    return ZorvikFightModel::Ins()->FirstPlayerInfo->IsSelf() == isOwn ? View()->FirstPlayer : View()->SecondPlayer;
}

bool SingerCardMediator::NoteTurn() {
    auto model = ZorvikFightModel::Ins();
    if (_round == model->Round() && _currentChallengePlayerId == model->CurrentChallengePlayerId) return false;
    _round = model->Round();
    _currentChallengePlayerId = model->CurrentChallengePlayerId;
    return true;
}

void SingerCardMediator::UpdateSongProgress(const Held<IM_SingerCardUpdateEvent>& update, CancellationToken token) {
    int target = update ? update->songNumOfSuccess : 0;
    int passed = update ? update->GetSuccessCount() : 0;
    if (target == 0) {
        Log::Warning(this, "updateProgress IM_SingerCardUpdateEvent songNumOfSuccess is 0!");
        target = _data.successTotalSongNum;
    }
    // Without the check for 0, a missing target would count as reached with no song.
    if (target > 0 && passed >= target) EndRecognizing(ERecognitionStatus::Success);
    ZorvikFightModel::Ins()->SetChallengeProcess(ZorvikChallengeProcess::ProcessUpdate);
    UpdateProgress(View()->ProgressList, target, passed, token);
}

void SingerCardMediator::UpdateGiveUpBtn(const std::vector<int64_t>& giveUpUserIds) {
    // Taken from the list handed in, so a refresh whose list lacks the own id turns the flag off
    // again.
    _isOwnGiveUp = std::ranges::count(giveUpUserIds, Game::UserId()) > 0;
    auto text =
        Game::Text(_isOwnGiveUp ? LanguageKey::GivenUpCount : LanguageKey::GiveUpCount, int(giveUpUserIds.size()), 2);
    PanelOf(true)->SetGiveUpBtnText(text, _isOwnGiveUp);
    if (_isOwnGiveUp) EndRecognizing(ERecognitionStatus::GiveUp);
}

Task<> SingerCardMediator::OnClickGiveUpBtn() {
    if (_isOwnGiveUp) co_return View()->ShowToast(Game::Text(LanguageKey::AlreadyGivenUp));
    // The token of the refresh in which the click fell. If another comes during the request, its
    // list counts and the answer is dropped.
    auto link = _linkCt.Token();
    auto result = co_await Fight::Command<DeleteChallengeCommand>(link)->Execute();
    if (!result.IsSuccess() || link.IsCancelled() || !Visible()) co_return;
    // A copy, so _data keeps the list that was received. With the mate already on it, the button
    // goes from 1 to 2.
    auto userIds = _data.giveUpUserIds;
    userIds.push_back(Game::UserId());
    UpdateGiveUpBtn(userIds);
}

// Compares the counts before and after the refresh. Without a new update both are the same object
// and no ribbon shows.
Task<> SingerCardMediator::ShowNewSongs(Held<IM_SingerCardUpdateEvent> before) {
    auto model = ZorvikFightModel::Ins();
    auto hasNewSong = [&](auto& player) { return SongCount(_cardUpdateEvent, player) > SongCount(before, player); };
    std::vector<AnyTask> ribbons;
    if (hasNewSong(model->SelfPlayerInfo))
        ribbons.push_back(
            FightScreens::Banners()->ShowSingResult(SingResultType::SingingWin, Game::UserId(), _linkCt.Token()));
    if (hasNewSong(model->MemberPlayerInfo))
        ribbons.push_back(PanelOf(false)->ShowMemberResult(SingResultType::SingingWin, _linkCt.Token()));
    return Wait::All(std::move(ribbons));
}

void SingerCardMediator::ShowTip() {
    // The index just grows, so the tips go on across turns: with 4 tips, index 5 shows the second.
    View()->ShowTip(Game::Text(LanguageKey::SingerTips[_tipIndex++ % LanguageKey::SingerTips.size()]));
}

// Compares the frame with what is still shown; after RefreshView the two are the same and nobody
// seems to have risen. From 2:1 to 2:2 the mate wins in spite of the tie. Without an update in the
// frame both counts are 0 and the first player is the answer.
int64_t SingerCardMediator::GetSuccessUserId() const {
    auto model = ZorvikFightModel::Ins();
    auto self = model->SelfPlayerInfo, mate = model->MemberPlayerInfo;
    int own = SongCount(SingerUpdateOfFrame(), self), mates = SongCount(SingerUpdateOfFrame(), mate);
    bool ownRose = own > SongCount(_cardUpdateEvent, self), matesRose = mates > SongCount(_cardUpdateEvent, mate);
    if (ownRose != matesRose) return (ownRose ? self : mate)->UserId();
    if (own != mates) return (own > mates ? self : mate)->UserId();
    return model->FirstPlayerInfo->UserId();
}

Task<> SingerCardMediator::SetResult(CancellationToken token) {
    auto model = ZorvikFightModel::Ins();
    FightScreens::Bar()->RecoveryMicOff();
    View()->FirstPlayer->SetResult();
    View()->SecondPlayer->SetResult();

    bool haveGivenUp = bool(model->GetEventInfo(IMEventType::singerCardGiveUp));
    // Both ids, so that the refresh below shows 2 of 2, whatever the last message held.
    if (haveGivenUp) _data.giveUpUserIds = {model->FirstPlayerInfo->UserId(), model->SecondPlayerInfo->UserId()};
    Forget(RefreshView(_data, token, false));
    if (!haveGivenUp) co_return;

    auto* linger = Game::Model<Tables>()->TbGlobalConfig.GetOrDefault(GiveUpWaitTimeKey);
    if (!linger)
        Log::Error(this, "SetResult GIVE_UP_WAIT_TIME_KEY:", GiveUpWaitTimeKey, "not find!");
    else if (linger->Values > 0)
        co_await Quiet(Wait::Seconds(linger->Values, token));
}

// Takes the token at scheduling, so the next refresh silences the action even if the timer still
// fires.
Subscription SingerCardMediator::After(double seconds, std::function<void()> action) {
    return Timer::After(seconds, [action, link = _linkCt.Token()] {
        if (!link.IsCancelled()) action();
    });
}

} // namespace Zorvik
