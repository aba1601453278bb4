#pragma once
#include "Tovrin/Scripts/Views/InGame/PKView/PKView.h"
#include "engine/motion/Sequence.h"

namespace Tovrin {

// The versus intro, between the sprite pick and the board.
//
// An animation resumes its caller inside the call that ends it, with true when it was cut short: by the token, by the
// other animation or by hiding the screen. It is then in its end state.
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
