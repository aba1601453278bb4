/*
 * Slides the snail to a share of its way, singing until it arrives. A new song kills the slide
 * before it and goes on from where the snail is.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SingingSnail.h"
#include "engine/motion/Tweens.h"
#include <cmath>

namespace Quillmarsh {

void SingingSnail::ResetView() {
    Tweens::Kill(this);
    GetTransform()->SetAnchoredPosition({-Reach, GetTransform()->AnchoredPosition().y});
    Rest();
}

void SingingSnail::Sing(double seconds, float progress) {
    Tweens::Kill(this);
    Figure->Track()->Play("sing", true);
    Notes->Play();
    // With a Reach of 300, a progress of 0.75 leads to 150.
    Tweens::SlideX(this, std::lerp(-Reach, Reach, progress), seconds)
        .SetEase(Ease::InOutSine)
        .SetId(this)
        .OnComplete([this] { Rest(); });
}

void SingingSnail::Rest() {
    Figure->Track()->Play("idle", true);
    Notes->Stop();
}

} // namespace Quillmarsh
