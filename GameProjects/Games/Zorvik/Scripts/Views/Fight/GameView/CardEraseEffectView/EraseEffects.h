#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Zorvik {

// Stands in for one card of the table while it bursts.
class EraseCardEffect : public Component {
public:
    // Its cell, 1 to 9 row by row.
    int CardFixedIndex = 0;
    FIELDS(CardFixedIndex, _cardImage, _cardText, _glow, _burst)

    void SetSyncGameCard(Ref<GameCard> source);
    // Whole again, and without particles.
    void ResetView();
    void HideCard() { _cardImage->Owner()->SetActive(false); }
    // The card swells, fades and is hidden.
    Sequence FadeTween(double seconds);
    void PlaySanlianGlow();
    void PlaySanlianLizi();

private:
    Ref<Image> _cardImage;
    Ref<Text> _cardText;
    Ref<ParticleSystem> _glow, _burst;
};

// The staff of light that strikes through one line of the table. It lies along its own x axis.
class EraseLineEffect : public Component {
public:
    // Rows 0 to 2, columns 3 to 5, 6 from the top left and 7 from the bottom left.
    int LineEraseType = 0;
    FIELDS(LineEraseType, _beam)

    void ResetView();
    void PlayAnimation();

private:
    Ref<Image> _beam;
};

} // namespace Zorvik
