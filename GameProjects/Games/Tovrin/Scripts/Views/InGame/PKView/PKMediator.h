#pragma once
#include "Tovrin/Scripts/Views/InGame/PKView/PKView.h"
#include "engine/motion/Sequence.h"

namespace Tovrin {

// The versus intro, between the sprite pick and the board.
//
// Both animations resume their caller inside the call that ends them, with true when they were cut short: by the token,
// by the other one or by hiding the screen. They are then in their end state.
class PKMediator : public MediatorOf<PKView> {
public:
    // A sprite's row may be empty.
    Task<bool> Show(User ownerData, Held<const ElfSpriteTable> ownerElfData, User enemyData,
                    Held<const ElfSpriteTable> enemyElfData, CancellationToken ct);
    // The screen is removed at its end.
    Task<bool> ShowFadeOutAnimate(CancellationToken ct);

private:
    void OnLoaded() override;
    void OnDisable() override { _animation.Cancel(); }
    Sequence FadeIn() const;
    Sequence FadeOut() const;

    float _elfUpOriginX = 0, _elfDownOriginX = 0;
    CancellationSource _animation;
};

} // namespace Tovrin
