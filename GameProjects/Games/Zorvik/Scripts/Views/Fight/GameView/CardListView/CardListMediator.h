#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class CardEraseEffectMediator;

// Shows the fight model's table, and plays what happens on it.
class CardListMediator : public MediatorOf<CardListView> {
public:
    // Row by row.
    const std::vector<Ref<GameCard>>& GameCardList() const { return _gameCardList; }
    // A miss is logged, and gives none.
    Ref<GameCard> GetCardById(int cardId) const;

    void Show(bool isShow, bool isResetShow);
    // A hand that is not interactable is dim, and takes no touches.
    void SetInteractable(bool isInteractable);
    // Without the flag, hidden cards stay hidden until they are dealt.
    void RefreshView(bool isShowCard);

    // The hint under the table: to aim a prop, and, once in a player's life, how to play a card.
    void ShowUseProp();
    void ShowFirstPlayCardGuide();
    // Hides it, unless a prop is armed.
    void ResetPlayCardGuide();

    // For the length of the own turn. The hint ends with the glow.
    void PlayAllCardGlowAnimate(CancellationToken token);
    void StopAllCardGlowAnimate();

    // Each of these holds the bottom mask, and ends its forerunner. Cancelled, it jumps to its end and ends normally.
    // The cards of the complete lines bob.
    Task<> ShowListCardTripleTween(CancellationToken token);
    // The lines of the model's last scan burst.
    Task<> ShowCardEraseTween(int combo, CancellationToken token);
    // Only the first card is struck.
    Task<> ShowHammerEraseTween(std::vector<int> erasedCardIds, CancellationToken token);
    Task<> ShowEraserEraseTween(std::vector<int> erasedCardIds, CancellationToken token);
    Task<> ShowAddNewCardsTween(std::vector<ZorvikCardInfo> newCards, CancellationToken token);
    // This one runs beside the others.
    Task<> ShowCardEraseComboTween(int combo, CancellationToken token);

private:
    void OnLoaded() override;
    void OnDestroy() override { _linkCt.Cancel(); }

    std::vector<Ref<GameCard>> CardsWithIds(const std::vector<int>& cardIds) const;
    // Ends the running animation, and gives the cards for the next: none when that is cancelled already.
    std::vector<Ref<GameCard>> BeginAnimation(const std::vector<int>& cardIds, const CancellationToken& token);
    Task<> Play(std::string maskTag, Sequence animation);

    std::vector<Ref<GameCard>> _gameCardList;
    Held<CardEraseEffectMediator> _cardEraseEffectMediator;
    CancellationSource _linkCt;
};

} // namespace Zorvik
