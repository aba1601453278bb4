/*
 * Builds the card's movements: coming and going, the lift and sweep, the picking flight, and the
 * glow. Most methods return a tween for the caller to place or await, while the glow starts itself
 * and is ended by its token or by StopGlowAnimate. What matters is the target of each tween.
 * CancelAnimate kills whatever has the card as its target, so starting a glow also ends an image
 * tween, a sweep or a pick that is still running, but not the sequences that are bound to the
 * transform.
 */
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Material.h"
#include "engine/ui/graphics/Canvas.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

// Where a card begins its drop.
void PlaceUnseen(GameCard& card, Vec2 position, float scale) {
    card.Owner()->SetActive(true);
    card.GetTransform()->SetAnchoredPosition(position);
    card.GetTransform()->SetLocalScale({scale, scale, scale});
    card.Group()->SetAlpha(0);
}

} // namespace

Sequence GameCard::GetCardImageTween(const CardImageParam& target, double seconds, Ease ease) {
    auto bottom = Tweens::To(
        this, [this] { return ImageBottomUV(); }, [this](Vec4 uv) { SetImageBottomUV(uv); }, target.BottomUV, seconds);
    auto top = Tweens::To(
        this, [this] { return ImageTopUV(); }, [this](Vec4 uv) { SetImageTopUV(uv); }, target.TopUV, seconds);
    return Sequence::Create(this).Append(bottom.SetEase(ease)).Join(top.SetEase(ease));
}

// A card's coming and going has the transform for its target, so that a glow leaves it alone.
Sequence GameCard::ShowCardEraseDisableTween(double phaseStart) {
    // With the default of 0.2 the card swells until 0.32 and would be back at its size by 0.44,
    // but the fade ends at 0.4 and switches it off.
    double start = phaseStart < 0 ? 0.2 : phaseStart;
    return Sequence::Create(GetTransform())
        .Insert(start, Tweens::Scale(this, 1.15f, 0.12).SetEase(Ease::OutBack))
        .Insert(start + 0.12, Tweens::Scale(this, 1, 0.12).SetEase(Ease::OutBack))
        .Insert(start, Tweens::Fade(Group(), 0, 0.2).OnComplete([this] { Owner()->SetActive(false); }));
}

Sequence GameCard::ShowCardEraseEnableTween() {
    // A completion and no timed callback: a sequence that is cut short must bring the card back too.
    auto appear = Tweens::After(this, 0, [this] { PlaceUnseen(*this, AboveRest(2), 0.8f); });
    // The joined tweens start together with appear, at 1.4 seconds, and so from the place, scale
    // and alpha that it has just set. The slide is the longest and ends at 1.65.
    return Sequence::Create(GetTransform())
        .Insert(1.4, appear)
        .Join(Tweens::Slide(this, OriginParam.AnchorPos, 0.25).SetEase(Ease::OutCubic))
        .Join(Tweens::Scale(this, 1, 0.22).SetEase(Ease::OutBack))
        .Join(Tweens::Fade(Group(), 1, 0.2));
}

Sequence GameCard::ShowAddNewCardTween() {
    // A card that was never shown learns its place of rest only now.
    Owner()->SetActive(true);
    // AboveRest is worked out before PlaceUnseen runs, so the SetActive in there would come too
    // late for OriginParam. The card is placed at once and waits unseen for 0.1 seconds; the sound
    // follows at 0.45, when it has landed.
    PlaceUnseen(*this, AboveRest(3), 0.4f);
    return Sequence::Create(GetTransform())
        .Insert(0.1, Tweens::Slide(this, OriginParam.AnchorPos, 0.35).SetEase(Ease::OutCubic))
        .Join(Tweens::Scale(this, 1, 0.35).SetEase(Ease::OutBack))
        .Join(Tweens::Fade(Group(), 1, 0.25))
        .AppendCallback([] { PlaySound(ELocalAudioName::DrawCard); });
}

// Turns world units into canvas units. If one canvas unit were 0.01 world units, a height of 2
// would put the card 200 units above its rest.
Vec2 GameCard::AboveRest(float worldUnits) const {
    return OriginParam.AnchorPos + Vec2{0, worldUnits / Canvas::WorldUnitsPerUnit};
}

Tween GameCard::ShowTripleActivateTween() {
    PlaySweepTween();
    // A tenth of the card's height: 20 for a card of 200. Four loops of half a second go up and
    // down twice, so the card ends where it began, after the same 2 seconds as the sweep.
    float lift = GetTransform()->Size().y / 10;
    return Tweens::SlideY(this, OriginParam.AnchorPos.y + lift, 0.5)
        .SetEase(Ease::InOutSine)
        .SetLoops(4, LoopType::Yoyo);
}

Tween GameCard::PlaySweepTween() {
    if (!CardSweep) {
        Log::Warning(Owner()->Name(), "PlaySweepTween CardSweep is null!");
        return {};
    }
    CardSweep->Owner()->SetActive(true);
    // The sweep is hidden in OnKill and not on completion, so that it also goes when CancelAnimate
    // cuts it short.
    return Tweens::MaterialFloat(CardSweep->GetMaterial(), "_SweepPos", 1.3f, 1)
        .From(-0.3f)
        .SetEase(Ease::Linear)
        .SetLoops(2)
        .SetTarget(this)
        .OnKill([this] { CardSweep->Owner()->SetActive(false); });
}

Sequence GameCard::PickTween(Vec3 worldPosition, Vec2 size) {
    auto hide = [this] { Owner()->SetActive(false); };
    auto flight = Sequence::Create(this)
                      .Append(Tweens::Move(this, worldPosition, 0.5).SetEase(Ease::OutExpo))
                      .Join(Tweens::Resize(this, size, 0.5).SetEase(Ease::InOutCubic).OnComplete(hide));
    // The card vanishes halfway through its flight of 0.5 seconds. The completion above hides it
    // as well, for a flight that is finished early and may skip its timed callbacks.
    return flight.InsertCallback(0.25, hide);
}

void GameCard::PlayGlowAnimate(CancellationToken token) {
    if (!HasGlowLayers()) return;
    // Must come before SetGlowActive(true): killing a fade-out that is still running switches the
    // layers off through its OnKill.
    CancelAnimate();
    _isPlayGlowAnimate = true;
    SetGlowActive(true);
    CardGlowOuter->SetAlpha(0.08f);
    CardGlowInner->SetAlpha(0.08f);
    Sequence::Create(this)
        .Append(Tweens::Fade(CardGlowOuter, 0.65f, 0.85).SetEase(Ease::InOutSine))
        .Join(Tweens::Fade(CardGlowInner, 0.35f, 0.85).SetEase(Ease::InOutSine))
        .SetLoops(Tween::Forever, LoopType::Yoyo);
    _glowCancellation = token.Register([card = Ref(this)] {
        if (card) card->StopGlowAnimate(false);
    });
}

void GameCard::StopGlowAnimate(bool fadeOut) {
    if (!HasGlowLayers()) return;
    _isPlayGlowAnimate = false;
    // With both layers off there is no glow to end, and CancelAnimate would only kill other tweens
    // of the card.
    if (!CardGlowOuter->Owner()->ActiveSelf() && !CardGlowInner->Owner()->ActiveSelf()) return;
    CancelAnimate();
    if (!fadeOut) return SetGlowActive(false);
    Sequence::Create(this)
        .Append(Tweens::Fade(CardGlowOuter, 0, 0.4).SetEase(Ease::InOutSine))
        .Join(Tweens::Fade(CardGlowInner, 0, 0.4).SetEase(Ease::InOutSine))
        .OnKill([this] { SetGlowActive(false); });
}

bool GameCard::HasGlowLayers() const {
    if (CardGlowOuter && CardGlowInner) return true;
    Log::Warning(Owner()->Name(), "PlayGlowAnimate CardGlowOuter or CardGlowInner is null!");
    return false;
}

void GameCard::SetGlowActive(bool active) {
    for (auto& layer : {CardGlowOuter, CardGlowInner})
        if (layer) layer->Owner()->SetActive(active);
}

void GameCard::CancelAnimate() {
    _glowCancellation.Dispose();
    Tweens::Kill(this);
}

} // namespace Zorvik
