/*
 * Brings the fight model's table onto the screen and plays what clears and refills it. Nearly all
 * the animations take one path: BeginAnimation ends the one before and picks cards by id, a
 * sequence is built over them, and Play holds a mask until it is over. The combo banner stays off
 * that path, so it neither ends the others nor is ended by them. ShowListCardTripleTween makes the
 * model scan for lines and ShowCardEraseTween uses the cached result, so the scan has to come
 * first.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardEraseEffectView/CardEraseEffectMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskCommand.h"
#include "engine/motion/Tweens.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include <algorithm>

namespace Zorvik {

void CardListMediator::OnLoaded() {
    _gameCardList = View()->Cards();
    _cardEraseEffectMediator =
        ViewHelper::ConnectMediator<CardEraseEffectMediator>(Self(), View()->CardEraseEffectView);
}

Ref<GameCard> CardListMediator::GetCardById(int cardId) const {
    auto cards = CardsWithIds({cardId});
    if (!cards.empty()) return cards.front();
    Log::Error("CardListMediator", "GetCardById cardId:", cardId, "not find!");
    return {};
}

// The result follows the order of the table, not that of cardIds, and names a card once even if
// its id is repeated. Ids that no card bears are passed over.
std::vector<Ref<GameCard>> CardListMediator::CardsWithIds(const std::vector<int>& cardIds) const {
    auto cards = _gameCardList;
    std::erase_if(cards, [&](auto& card) { return !std::ranges::count(cardIds, card->CardId()); });
    return cards;
}

void CardListMediator::Show(bool isShow, bool isResetShow) {
    SetVisible(isShow);
    if (isResetShow) View()->ResetShowAll();
}

void CardListMediator::SetInteractable(bool isInteractable) {
    auto group = View()->Group();
    EnableInput(group, isInteractable);
    group->SetAlpha(isInteractable ? 1 : 0.5f);
}

void CardListMediator::RefreshView(bool isShowCard) {
    size_t cell = 0;
    for (auto& row : ZorvikFightModel::Ins()->CardTable) {
        for (auto& info : row) {
            // The counter moves on for empty cells too, which keeps cards and cells in step. A
            // table with more cells than there are cards makes at() throw.
            auto card = _gameCardList.at(cell++);
            // The cells are empty until the server has sent a table.
            if (info.CardId() != 0) card->SetData(info, ZorvikShowCardType::ListCard);
            if (isShowCard) card->Show();
        }
    }
}

void CardListMediator::ShowUseProp() { View()->ShowGuideTip(Game::Text(LanguageKey::TapCardToClear)); }

void CardListMediator::ShowFirstPlayCardGuide() {
    auto model = ZorvikFightModel::Ins();
    // While IsNewGuide is set the exchange is not reached, so the hint is not used up. Otherwise
    // it sets the flag and yields the old value: false the first time, which shows the hint, and
    // true from then on.
    if (model->IsNewGuide || std::exchange(model->LocalSaveData.isShowPlayCardGuide, true)) return;
    View()->ShowGuideTip(Game::Text(LanguageKey::DragCardIn));
}

void CardListMediator::ResetPlayCardGuide() {
    if (!std::ranges::count(ZorvikFightModel::Ins()->CurrentUsePropStateCache, true))
        View()->PlayCardGuide->SetActive(false);
}

void CardListMediator::PlayAllCardGlowAnimate(CancellationToken token) {
    if (token.IsCancelled()) return;
    for (auto& card : _gameCardList) card->PlayGlowAnimate(token);
}

void CardListMediator::StopAllCardGlowAnimate() {
    for (auto& card : _gameCardList) card->StopGlowAnimate(true);
    View()->PlayCardGuide->SetActive(false);
}

std::vector<Ref<GameCard>> CardListMediator::BeginAnimation(const std::vector<int>& cardIds,
                                                            const CancellationToken& token) {
    // Either the caller's token or the mediator's own can end the new animation. The renewal comes
    // before the search, so even a call whose ids match nothing ends the running one.
    if (_linkCt.Renew({token, Token()}).IsCancelled()) return {};
    return CardsWithIds(cardIds);
}

// Tag and sequence are taken by value because the coroutine lives on after the call that passed
// them. The mask is a local, so it is let go on whichever way the wait ends.
Task<> CardListMediator::Play(std::string maskTag, Sequence animation) {
    auto mask = GameMaskCommand::Hold(maskTag);
    co_await animation.Wait(_linkCt.Token(), OnCancel::Finish);
}

Task<> CardListMediator::ShowListCardTripleTween(CancellationToken token) {
    auto model = ZorvikFightModel::Ins();
    model->CalAndCacheEarseCardList();
    auto cards = BeginAnimation(model->CardEarseIdList, token);
    if (cards.empty()) return CompletedTask();

    PlaySound(ELocalAudioName::CardActivate);
    auto bobbing = Sequence::Create(View());
    for (auto& card : cards) bobbing.Insert(0, card->ShowTripleActivateTween());
    return Play("ShowListCardTripleTween", bobbing);
}

Task<> CardListMediator::ShowCardEraseTween(int combo, CancellationToken token) {
    auto model = ZorvikFightModel::Ins();
    auto cards = BeginAnimation(model->CardEarseIdList, token);
    if (cards.empty()) return CompletedTask();

    // Three lines and more share one sound.
    PlaySound(combo == 1 ? ELocalAudioName::Single : combo == 2 ? ELocalAudioName::Double : ELocalAudioName::Triple);
    // The copies must take their look and start before the real cards are switched off below, so
    // that one replaces the other within a single call.
    _cardEraseEffectMediator->SetGameCardData(_gameCardList);
    double seconds = _cardEraseEffectMediator->PlayEraseEffect(model->CardEarseTypeListCache);
    for (auto& card : cards) card->Owner()->SetActive(false);
    // The burst runs on the effect view's own sequence. This empty one only lasts as long, 0.5 s
    // for a known line, to keep the mask up; cancelling it cuts the wait and not the burst.
    return Play("ShowCardEraseTween", Sequence::Create(View()).AppendInterval(seconds));
}

Task<> CardListMediator::ShowCardEraseComboTween(int combo, CancellationToken token) {
    if (token.IsCancelled()) co_return;
    // The banner of the wave before must let go of the mask first.
    Tweens::Complete(View()->Combo);
    auto mask = GameMaskCommand::Hold("ShowCardEraseComboTween");
    co_await View()->ShowComboTween(combo).Wait(token, OnCancel::Finish);
}

Task<> CardListMediator::ShowHammerEraseTween(std::vector<int> erasedCardIds, CancellationToken token) {
    if (erasedCardIds.size() > 1) erasedCardIds.resize(1);
    auto cards = BeginAnimation(erasedCardIds, token);
    if (cards.empty()) return CompletedTask();

    auto card = cards.front();
    return Play("ShowHammerEraseTween", Sequence::Create(View())
                                            .Append(View()->ShowHammerTween(card->GetTransform()->Position()))
                                            .Join(card->ShowCardEraseDisableTween()));
}

Task<> CardListMediator::ShowEraserEraseTween(std::vector<int> erasedCardIds, CancellationToken token) {
    auto cards = BeginAnimation(erasedCardIds, token);
    if (cards.empty()) return CompletedTask();

    auto rubbing = Sequence::Create(View()).Append(View()->ShowEraserTween(cards.front()->GetTransform()->Position()));
    // Leaves 0.1 s after the eraser has faded in. Each rub lasts as long as the step to the next:
    // three cards are rubbed at 0.2, 0.4 and 0.6 s, and the eraser leaves at 0.8 s.
    double time = 0.2;
    for (auto& card : cards) {
        rubbing.Insert(time, View()->ShowEraserMoveTween(card->GetTransform()->Position()))
            .InsertCallback(time, [] { PlaySound(ELocalAudioName::PropEraser); })
            .Insert(time, card->ShowCardEraseDisableTween(0));
        time += 0.2;
    }
    return Play("ShowEraserEraseTween", rubbing.Insert(time, View()->HideEraserTween()));
}

// The table's cards must bear the new ids before this is called, since they are looked up by id;
// otherwise nothing is dealt.
Task<> CardListMediator::ShowAddNewCardsTween(std::vector<ZorvikCardInfo> newCards, CancellationToken token) {
    std::vector<int> ids;
    for (auto& info : newCards) ids.push_back(info.CardId());
    auto cards = BeginAnimation(ids, token);
    if (cards.empty()) return CompletedTask();

    auto deal = Sequence::Create(View());
    for (size_t i = 0; i < cards.size(); ++i) deal.Insert(0.1 * double(i), cards[i]->ShowAddNewCardTween());
    return Play("ShowAddNewCardsTween", deal);
}

} // namespace Zorvik
