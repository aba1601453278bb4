#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/CardEraseEffectView/CardEraseEffectView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// Bursts lines of the table with copies of its cards. The table hides the cards themselves.
class CardEraseEffectMediator : public MediatorOf<CardEraseEffectView> {
public:
    // The table's cards, row by row.
    void SetGameCardData(const std::vector<Ref<GameCard>>& gameCardList) {
        auto& copies = View()->Cards;
        for (size_t i = 0; i < std::min(copies.size(), gameCardList.size()); ++i)
            copies[i]->SetSyncGameCard(gameCardList[i]);
    }
    // Answers the seconds until the cards are gone.
    double PlayEraseEffect(const std::vector<int>& eliminateTypes) { return View()->PlayEraseEffect(eliminateTypes); }

private:
    void OnLoaded() override { View()->StopAndResetEffect(); }
    void OnDisable() override {
        if (View()) View()->StopAndResetEffect();
    }
};

} // namespace Zorvik
