/*
 * Drives the band of two seats, two hand cards, the HP and the turn's countdown from the fight
 * model. RefreshView first ends the former turn, then redraws everything, and then starts the
 * prompt if a turn is running. The countdown and the cats' shows share one cancellation source, so
 * starting a show also ends the countdown. EndTurn clears what a turn has put up, and it can be
 * reached from a refresh or from a cancelled token.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "GameLauncher/Views/UserProfileView/UserProfileView.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/PlayerBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/TimerCount.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskCommand.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerItem.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"

namespace Zorvik {

void PlayerMediator::Show(bool isShow, bool isResetShow) {
    SetVisible(isShow);
    // This undoes positions and alphas that an earlier tween has left behind.
    if (isResetShow) View()->ResetShowAll();
}

void PlayerMediator::RefreshView(CancellationToken token) {
    auto model = ZorvikFightModel::Ins();
    // The former turn's timer and cancel callback go before new ones are made, or they could still
    // act on the new turn.
    EndTurn();
    ResetUseProp();
    RefreshPlayerState();
    RefreshPlayerCard();
    View()->PlayerBlood->RefreshView(model->PlayerHp, model->LevelData->TeamMaxHp());
    // A snapshot may have skipped their revival.
    if (model->PlayerHp > 0)
        for (auto& seat : Seats()) seat->PlayerCat->StandUp();
    // With a cancelled token the seats and cards are still up to date, but no turn is started.
    if (token.IsCancelled()) return;

    // The countdown ends with the caller's token or with this mediator, whichever comes first.
    _linkCt = CancellationSource::Linked({token, Token()});
    _turnCancellation = _linkCt.Token().Register([this] { EndTurn(); });
    auto turn = model->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
    // A band without a prompt text shows no turn.
    if (turn && model->FightProcess == ZorvikProcess::PlayCard && View()->TextText_PlayCard) ShowTurn(*turn);
}

void PlayerMediator::RefreshPlayerState() {
    for (bool isFirst : {true, false}) View()->Seat(isFirst)->SetData(isFirst);
}

void PlayerMediator::RefreshPlayerCard() {
    auto model = ZorvikFightModel::Ins();
    for (bool isFirst : {true, false}) {
        auto& held = (isFirst ? model->FirstPlayerInfo : model->SecondPlayerInfo)->CurrentCard;
        // The data goes in before the card is shown. For an empty hand the card is hidden and
        // keeps its old data.
        if (held) View()->Card(isFirst)->SetData(*held, ZorvikShowCardType::HandCard);
        View()->Card(isFirst)->Owner()->SetActive(held.has_value());
    }
}

void PlayerMediator::ShowTurn(const IM_PreparePlayCardEvent& turn) {
    auto player = ZorvikFightModel::Ins()->GetPlayerData(turn.userId);
    // An unknown player is logged, and the prompt stays hidden as EndTurn left it.
    if (!player) return ZorvikFightLog::UserIdError(turn.userId);
    bool isOwn = player->IsSelf();
    auto prompt = View()->TextText_PlayCard;
    prompt->SetText(isOwn ? Game::Text(LanguageKey::YourTurn)
                          : Game::Text(LanguageKey::TurnOf, player->User().nickname));
    prompt->SetColor(isOwn ? ZorvikFightDefine::HighlightTextColor : Color{});
    View()->TextText_PlayCardTimecount->SetText("");

    // The times are copied, because this may run from a timer after the reference to the turn has
    // ended.
    auto startTimeCount = [this, isOwn, isFirst = player->IsFirst, start = turn.startTime, end = turn.endTime] {
        // A prop may have come into use during the delay, and ShowUseProp has then stopped the
        // float already.
        if (isOwn && !ZorvikFightModel::Ins()->IsUsingProp) View()->PlayCardFloatTween(isFirst);
        ShowGuideText(true);
        View()->TimerCount->ShowTimerCount(start, end, _linkCt.Token(), isOwn, View()->TextText_PlayCard->Owner());
    };
    // With a start of 1000 and an end of 16000, a clock of 17000 is logged and shows nothing, 5000
    // starts the count at once, and 400 waits 0.6 s.
    int64_t now = TimeHelper::TimestampMs();
    if (now >= turn.endTime)
        ZorvikFightLog::TimeoutError("出牌阶段", now, turn.endTime);
    else if (now >= turn.startTime)
        startTimeCount();
    else
        _turnStart = Timer::After(double(turn.startTime - now) / 1000, startTimeCount);
}

void PlayerMediator::EndTurn() {
    DisposeTimer();
    // The view may be gone by the time a cancelled token calls this.
    if (!View()) return;
    ShowGuideText(false);
    StopCardFloatTween();
}

void PlayerMediator::ShowGuideText(bool isShow) {
    if (auto prompt = View()->TextText_PlayCard) prompt->Owner()->SetActive(isShow);
}

void PlayerMediator::RefreshTimeCount(int seconds) {
    auto count = View()->TextText_PlayCardTimecount;
    if (!count) return;
    count->SetText(Format("{}s", seconds));
    count->Owner()->SetActive(true);
}

// Unlike EndTurn, this empties the seconds and leaves a floating card afloat.
void PlayerMediator::StopTimer() {
    DisposeTimer();
    if (auto count = View()->TextText_PlayCardTimecount) count->SetText("");
    ShowGuideText(false);
}

// Stops the running count, a start that is still waiting, and the callback on the token, so a
// later cancel no longer calls EndTurn. It also runs on destruction, so it must bear a missing
// view.
void PlayerMediator::DisposeTimer() {
    if (View() && View()->TimerCount) View()->TimerCount->DisposeTimerCount();
    _turnStart.Dispose();
    _turnCancellation.Dispose();
}

void PlayerMediator::SetInteractable() {
    for (auto& seat : Seats()) seat->SetInteractable(true);
}

// An id that sits on neither seat greys both, apart from offline players.
void PlayerMediator::SetNonInteractable(int64_t playerId) {
    for (auto& seat : Seats()) seat->SetInteractable(seat->UserId() == playerId);
}

void PlayerMediator::ShowUseProp(ZorvikPropType propType) {
    StopCardFloatTween();
    for (auto& seat : Seats()) seat->HideNoPlayBtn();
    // Other props are not aimed. For them the float and the pass key still go, but the prompt and
    // the hand stay as they are.
    if (propType != ZorvikPropType::hammer && propType != ZorvikPropType::eraser) return;

    auto own = ZorvikFightModel::Ins()->SelfPlayerInfo;
    if (auto prompt = View()->TextText_PlayCard)
        prompt->SetText(Game::Text(propType == ZorvikPropType::eraser ? LanguageKey::AimEraser : LanguageKey::AimHammer,
                                   own->GetPropData(propType)->Name()));
    View()->Seat(own->IsFirst)->ShowUseProp(propType);
    // The dimmed card takes no input until ResetUseProp, which RefreshView calls, restores it.
    DimCard(own->IsFirst, true);
}

void PlayerMediator::ResetUseProp() {
    for (bool isFirst : {true, false}) {
        View()->Seat(isFirst)->ResetUseProp();
        DimCard(isFirst, false);
    }
}

void PlayerMediator::DimCard(bool isFirst, bool isDimmed) {
    auto group = View()->Card(isFirst)->Group();
    // At 0.1 the card can still be made out.
    group->SetAlpha(isDimmed ? 0.1f : 1);
    EnableInput(group, !isDimmed);
}

void PlayerMediator::ResetGameCardDragState() {
    View()->FirstPlayerCard->IsDrag = View()->SecondPlayerCard->IsDrag = false;
}

// Plays one animation on the given seats and waits for the longest of them. The name and the seats
// are taken by value, since they must outlive the caller's temporaries while the coroutine is
// suspended.
Task<> PlayerMediator::PlayCats(std::string name, std::vector<Ref<PlayerItem>> seats, ECatAnimationType animation,
                                bool isLoop, CancellationToken token) {
    // Renewing the source ends the show or countdown that was using it.
    auto linked = _linkCt.Renew({token, Token()});
    // The mask is held by this local, so it is released however the coroutine ends.
    auto mask = GameMaskCommand::Hold(name);
    float seconds = 0;
    for (auto& seat : seats) {
        seat->PlayerCat->PlayAnimation(animation, isLoop);
        // With cats of 0.8 s and 1.1 s the wait is 1.1 s. For a looped animation it covers one
        // round, and the cats play on after it.
        seconds = std::max(seconds, seat->PlayerCat->GetAnimationDuration(animation));
    }
    co_await Quiet(Attach(Wait::Seconds(seconds, linked), linked));
}

Task<> PlayerMediator::ShowAttack(bool isFirst, CancellationToken token) {
    // The sound starts here, outside the wait, so cancelling the show does not stop it through
    // this token.
    PlaySound(ELocalAudioName::CatAttack);
    return PlayCats("ShowAttack", {View()->Seat(isFirst)}, ECatAnimationType::attack, false, token);
}

Task<> PlayerMediator::ShowHitted(CancellationToken token) {
    PlaySound(ELocalAudioName::CatHit);
    return PlayCats("ShowHitted", {View()->FirstPlayer, View()->SecondPlayer}, ECatAnimationType::hitted, false, token);
}

Task<> PlayerMediator::ShowDying(CancellationToken token) {
    return PlayCats("ShowDying", {View()->FirstPlayer, View()->SecondPlayer}, ECatAnimationType::fail, true, token);
}

Task<> PlayerMediator::ShowRevive(CancellationToken token) {
    auto linked = _linkCt.Renew({token, Token()});
    // An already cancelled token leaves before the mask and the sound.
    if (linked.IsCancelled()) co_return;
    auto mask = GameMaskCommand::Hold("ShowRevive");
    PlaySound(ELocalAudioName::Revive);
    std::vector<AnyTask> revivals;
    for (auto& seat : Seats()) revivals.push_back(seat->PlayerCat->PlayRevive(linked));
    // Both cats revive side by side, and the mask stays up until the slower one is done.
    co_await Quiet(Wait::All(revivals));
}

void PlayerMediator::ShowCatSprite() {
    for (auto& seat : Seats()) seat->PlayerCat->ShowSprite();
}

Task<> PlayerMediator::ShowCatEntranceBubble(CancellationToken token) {
    return Wait::All(
        {View()->FirstPlayer->ShowCatEntranceBubble(token), View()->SecondPlayer->ShowCatEntranceBubble(token)});
}

void PlayerMediator::ShowEmote(const IM_EMOTE& emote) {
    // While the band is hidden the emote is dropped, not kept for later.
    if (!IsShown()) return;
    for (auto& seat : Seats()) seat->ShowEmote(emote);
}

void PlayerMediator::ShowShortcut(const std::string& tip, int64_t userId) {
    if (!IsShown()) return;
    for (auto& seat : Seats()) seat->ShowShortcut(tip, userId);
}

void PlayerMediator::ShowVoiceEffect(bool isFirst, bool isShow) { View()->Seat(isFirst)->ShowVoiceEffect(isShow); }

Ref<GameCard> PlayerMediator::GetCardById(int cardId) const {
    for (bool isFirst : {true, false})
        if (View()->Card(isFirst)->CardId() == cardId) return View()->Card(isFirst);
    Log::Error(this, "GetCardById cardId:", cardId, "not find!");
    return {};
}

Ref<PlayerItem> PlayerMediator::GetPlayerUI(int64_t userId) const {
    for (auto& seat : Seats())
        if (seat->UserId() == userId) return seat;
    Log::Error(ViewObject()->Name(), "GetPlayerUI userId:", userId, "is not exist!");
    return {};
}

// Unlike GetPlayerUI, this logs nothing when the user has no seat here.
Ref<Transform> PlayerMediator::GetUserProfileRect(int64_t userId) const {
    if (!IsShown()) return {};
    for (auto& seat : Seats())
        if (seat->UserId() == userId && seat->UserProfileView) return seat->UserProfileView->GetTransform();
    return {};
}

} // namespace Zorvik
