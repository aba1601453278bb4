#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include <deque>

namespace Zorvik {

// The copies that fly in place of hidden cards. It grows when all are out, and never shrinks.
class GameCardPool : public Component {
public:
    // A copy, which goes back when this is dropped.
    struct Rental {
        Ref<GameCard> Card;
        Subscription Return;

        GameCard* operator->() const { return &*Card; }
    };

    Ref<GameCard> CardTemplate;
    // Where copies fly unless the renter names a place.
    Ref<SceneObject> AnimatedCardLayer;
    FIELDS(CardTemplate, AnimatedCardLayer)

    // Active, and the image of the source.
    Ref<GameCard> Rent(Ref<GameCard> source, Ref<SceneObject> parent = {});
    Rental RentScoped(Ref<GameCard> source, Ref<SceneObject> parent = {});
    // Ends its tweens. Harmless for none, and for one that is back already.
    void Return(Ref<GameCard> copy);

private:
    // The active cards below it are its first stock.
    void Awake() override;
    Ref<GameCard> Take();

    std::deque<Ref<GameCard>> _idle;
};

} // namespace Zorvik
