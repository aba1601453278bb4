#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class SharedCardsView : public BaseView {
public:
    std::vector<Ref<GameCard>> Cards;
    FIELDS(Cards)
};

// Notes where the cards of its view stand when it loads.
class SharedCardsMediator : public MediatorOf<SharedCardsView> {
public:
    // One for each card, then the neutral one.
    const std::vector<CardImageParam>& CardImageParams() const { return _cardImageParams; }

private:
    void OnLoaded() override {
        for (auto& card : View()->Cards) _cardImageParams.push_back(card->ImageParam());
        _cardImageParams.push_back(CardImageParam::Normal());
    }
    void OnDestroy() override { _cardImageParams.clear(); }

    std::vector<CardImageParam> _cardImageParams;
};

} // namespace Zorvik
