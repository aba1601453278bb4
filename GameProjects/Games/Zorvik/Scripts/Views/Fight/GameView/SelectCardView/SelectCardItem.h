#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"

namespace GameLauncher {
class CommonUserPortraitView;
}

namespace Zorvik {

// One of the three cards on offer.
class SelectCardItem : public Component {
public:
    Ref<GameCard> Card;
    // Of the player who has taken it.
    Ref<GameLauncher::CommonUserPortraitView> CommonUserPortraitView;
    // The light behind a card that the player can take, and the shade over any other.
    Ref<SceneObject> Bg, Mask;
    FIELDS(Card, CommonUserPortraitView, Bg, Mask)

    Ref<CanvasGroup> Group() const { return GetOrAdd<CanvasGroup>(); }
    // Somebody holds it, as of the last refresh.
    bool IsSelect() const { return _isSelect; }
    void SetCard(const IM_CardInfo& card, bool isTurn);
    void RefreshCardIsSelect();
    // A card that is taken is a little smaller.
    void UpdateScaleBySelect();
    // Ends when the card is back in its place. `fadeInEvent` runs as the details open.
    Task<> OpenCardDetails(std::function<void()> fadeInEvent = {});

private:
    void Awake() override;
    void OnClickSelectCardItemBtn();

    bool _isTurn = false, _isSelect = false;
};

} // namespace Zorvik
