/*
 * Builds the motions that a screen's parts share: a slide home with a fade, and a jolt that dies
 * down.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/Common/StageMotion.h"
#include "engine/io/Random.h"
#include "engine/motion/Tweens.h"
#include <cmath>
#include <numbers>

namespace Zorvik {

SlidingPart::SlidingPart(Ref<Component> part)
    : Rect(part->GetTransform()), Group(part->GetOrAdd<CanvasGroup>()), Home(Rect->AnchoredPosition()) {}

void SlidingPart::Rest() const {
    Rect->SetAnchoredPosition(Home);
    Group->SetAlpha(1);
}

Sequence SlidingPart::Enter(Vec2 offset, double seconds, Ease ease, double fadeSeconds) const {
    return Sequence::Create()
        .Append(Tweens::Slide(Rect, Home, seconds).From(Home + offset).SetEase(ease))
        .Join(Tweens::Fade(Group, 1, fadeSeconds).From(0));
}

Sequence Jolt(Ref<Transform> part, Vec2 rest, float amplitude) {
    constexpr int Jerks = 12;
    // The twelve jerks and the way back make 13 equal steps of about 0.031 s, 0.4 s together.
    constexpr double Step = 0.4 / (Jerks + 1);
    // Starts from rest, so that an earlier jolt which was cut short leaves no offset.
    part->SetAnchoredPosition(rest);
    auto jolt = Sequence::Create(part);
    for (int jerk = 0; jerk < Jerks; ++jerk) {
        float angle = Random::Common().Range(0.f, 2 * std::numbers::pi_v<float>);
        // Falls evenly from the whole amplitude to 0 at the last jerk: with an amplitude of 22,
        // the second reaches 20.
        float reach = amplitude * (1 - float(jerk) / (Jerks - 1));
        Vec2 to = rest + Vec2{std::cos(angle), std::sin(angle)} * reach;
        jolt.Append(Tweens::Slide(part, to, Step).SetEase(Ease::Linear));
    }
    return jolt.Append(Tweens::Slide(part, rest, Step).SetEase(Ease::OutCubic));
}

} // namespace Zorvik
