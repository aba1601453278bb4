/*
 * Plays the screen's larger movements. A show starts with BeginShow, which ends the one before it
 * and holds the bottom mask for as long as the returned Show lives, so that value must stay in
 * scope to the end. Tweens run through PlayTogether, which comes back normally when the show is
 * cut. The lines after it therefore set the final visibility, whether the tweens ran, were cut or
 * were skipped. FadeOut differs: a cut on its way throws instead.
 */
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCardPool.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskCommand.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include "engine/motion/Tweens.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

// The copy takes the place, the size and the lettering of the card.
Sequence FlyOnto(Ref<GameCard> copy, Ref<GameCard> card, double seconds, Ease ease) {
    // Join starts each tween together with the move, so all four take the same time.
    return Sequence::Create()
        .Append(Tweens::Move(copy, card->GetTransform()->Position(), seconds).SetEase(ease))
        .Join(Tweens::Scale(copy, 1, seconds).SetEase(ease))
        .Join(Tweens::Resize(copy, card->GetTransform()->Size(), seconds).SetEase(ease))
        .Join(Tweens::FontSize(copy->Text_CardName, card->Text_CardName->FontSize(), seconds).SetEase(ease));
}

// Until the result is dropped.
Subscription HideCard(Ref<GameCard> card) {
    card->Owner()->SetActive(false);
    // The card may be gone by the time the result is dropped, hence the check.
    return Subscription([card] {
        if (card) card->Owner()->SetActive(true);
    });
}

} // namespace

// Renew ends the old show inside the call, which drops its tag, and only then is the new tag
// added. Held the other way round, a tag of the same name would already be in the set, and the old
// show's drop would erase the only entry. The returned token may be cancelled from the start, so
// callers test it.
GameMediator::Show GameMediator::BeginShow(std::string name, CancellationToken token) {
    // In this order, or a show of the same name would take the new one's tag with it.
    auto linked = _linkCt.Renew({token, _life});
    return {linked, GameMaskCommand::Hold(std::move(name))};
}

// Swallows a cut, so that the show's code runs on to its final state; a removed screen still
// throws, because its view must not be touched.
Task<> GameMediator::Step(Task<> step) {
    co_await Quiet(step);
    _life.ThrowIfCancelled();
}

Task<> GameMediator::PlayTogether(std::vector<Tween> tweens, CancellationToken token) {
    // Everything is inserted at 0, so the longest tween sets the length. Inactive tweens are left
    // out. On a cut, Finish puts the rest at their end values.
    auto together = Sequence::Create(View());
    for (auto& tween : tweens)
        if (tween.IsActive()) together.Insert(0, tween);
    return Step(together.Wait(token, OnCancel::Finish));
}

Task<> GameMediator::ShowGameView(CancellationToken token) {
    auto show = BeginShow("ShowGameView", token);
    if (show.token.IsCancelled()) co_return;
    auto view = View();
    PlayBossSound(ZorvikFightModel::Ins()->BossData->ConfigData().BossMusic, EBossAudioType::entrance);
    view->Boss->PlayAnimation(EBossAnimationType::entrance, false);
    co_await PlayTogether({view->ShowGameViewTween(), view->CardListView->ShowCardListTween()}, show.token);
    Vibrate();
    // Not awaited, but tied to the show's token: the next BeginShow cancels the bubbles too.
    Forget(view->Boss->ShowBossBubble(FightBossUI::EBossBubbleType::Entrance, show.token));
    Forget(_player->ShowCatEntranceBubble(show.token));
}

Task<> GameMediator::ShowSelectCardStartTween(bool isPlayTween, CancellationToken token) {
    auto show = BeginShow("ShowSelectCardStartTween", token);
    // The pick must be visible before its tween, and the seats are hidden only after theirs.
    _selectCard->Show(true, true);
    _selectCard->RefreshView(show.token);
    if (isPlayTween && !show.token.IsCancelled())
        co_await PlayTogether(
            {View()->PlayerView->PlayHideTweenOnDealCard(), View()->SelectCardView->PlayShowTweenOnDealCard()},
            show.token);
    _player->SetVisible(false);
    _selectCard->Show(true, true);
}

Task<> GameMediator::ShowSelectCardEndTween(bool isPlayTween, CancellationToken token) {
    auto show = BeginShow("ShowSelectCardEndTween", token);
    _player->Show(true, true);
    if (isPlayTween && !show.token.IsCancelled())
        co_await PlayTogether({_selectCard->SelectCardExitTween(), View()->PlayerView->PlayShowTweenOnDealCard()},
                              show.token);
    _selectCard->Show(false, false);
    _player->Show(true, true);
}

Task<> GameMediator::ShowChallengeStartTween(CancellationToken token) {
    auto show = BeginShow("ShowChallengeStartTween", token);
    FightScreens::Details()->Close();
    if (!show.token.IsCancelled()) {
        // If this is cut, the steps below still run and PlayTogether jumps straight to the end, so
        // the challenge is ready either way.
        co_await Step(_cardList->ShowListCardTripleTween(show.token));
        auto challenge = FightScreens::Challenge();
        challenge->SetInteractable(true);
        challenge->RefreshView(show.token);
        co_await PlayTogether({View()->ShowCardDetailsShowTween(), View()->ShowCardDetailsHideTween(-1),
                               challenge->View()->ShowViewTween(-1)},
                              show.token);
    }
    FightScreens::Details()->Close();
    _cardList->Show(false, false);
    _player->SetVisible(false);
}

Task<> GameMediator::ShowChallengeEndTween(CancellationToken token) {
    auto show = BeginShow("ShowChallengeEndTween", token);
    auto challenge = FightScreens::Challenge();
    // Table and seats are shown first, since their tween plays beside the challenge's leaving.
    _cardList->Show(true, true);
    _player->Show(true, true);
    if (!show.token.IsCancelled())
        co_await PlayTogether({challenge->View()->HideViewTween(), View()->ShowPlayerAndTableTween()}, show.token);
    FightScreens::Details()->Close();
    challenge->Show(false);
    _cardList->Show(true, true);
    _player->Show(true, true);
}

Task<> GameMediator::PlayOrReturnCardToHandTween(std::optional<int> handCardId, std::optional<int> sharedCardId,
                                                 bool isPlay, CancellationToken token) {
    // Checked before BeginShow, so a call without ids leaves the running show alone.
    if (!handCardId || !sharedCardId) {
        auto text = [](std::optional<int> id) { return id ? std::to_string(*id) : ""; };
        Log::Error(this, "ReturnCardToHandTween handCardId:", text(handCardId), " or sharedCardId:", text(sharedCardId),
                   "is null!");
        co_return;
    }
    auto show = BeginShow("PlayOrReturnCardToHandTween", token);
    if (show.token.IsCancelled()) co_return;
    auto handCard = _player->GetCardById(*handCardId), tableCard = _cardList->GetCardById(*sharedCardId);
    if (!handCard || !tableCard) co_return;

    // Copies are rented while the cards still show, then the cards are hidden. Destruction runs
    // backwards: the cards reappear before the copies go back to the pool, also when the screen's
    // removal throws.
    auto handCopy = GameCardPool()->RentScoped(handCard), tableCopy = GameCardPool()->RentScoped(tableCard);
    auto handHidden = HideCard(handCard), tableHidden = HideCard(tableCard);
    PlaySound(ELocalAudioName::CardExchange);
    double seconds = isPlay ? 0.5 : 0.4;
    Ease ease = isPlay ? Ease::OutExpo : Ease::OutCubic;
    co_await PlayTogether(
        {FlyOnto(handCopy.Card, tableCard, seconds, ease), FlyOnto(tableCopy.Card, handCard, seconds, ease)},
        show.token);
}

Task<> GameMediator::FadeOut(CancellationToken token) {
    auto show = BeginShow("FadeOut", token);
    auto content = View()->SafeAreaCanvasGroup;
    if (!content) Log::Error(this, "FadeOut SafeAreaCanvasGroup is null!");
    if (content && !show.token.IsCancelled()) {
        _player->ShowCatSprite();
        co_await PlayTogether({Tweens::Fade(content, 0, 0.4).From(1), View()->Boss->DoFade(0, 0.4, Ease::OutQuad)},
                              show.token);
        // Without this, a show that cuts the fade would find the screen hidden. A token cancelled
        // beforehand skips the fade and hides at once.
        show.token.ThrowIfCancelled();
    }
    SetVisible(false);
}

} // namespace Zorvik
