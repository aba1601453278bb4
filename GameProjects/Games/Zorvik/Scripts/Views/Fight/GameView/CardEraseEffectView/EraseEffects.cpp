/*
 * Drives the two parts of a burst: the copy of a card, which borrows its look from a table card
 * and then glows, swells and fades, and the beam that shoots through a line. Scale, alpha and
 * active state outlast a run, so each part has a reset that has to come before the next one. The
 * beam calls its own; the copy relies on its caller.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/CardEraseEffectView/EraseEffects.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void EraseCardEffect::SetSyncGameCard(Ref<GameCard> source) {
    auto from = source->GetTransform(), to = GetTransform();
    to->SetPosition(from->Position());
    to->SetLocalScale(from->LocalScale());
    to->SetSize(from->Size());
    _cardImage->SetSprite(source->Img_CardImg->GetSprite());
    _cardImage->SetMaterial(source->Img_CardImg->GetMaterial());
    _cardText->SetText(source->Text_CardName->GetText());
    _cardText->SetFontSize(source->Text_CardName->FontSize());
    _cardText->SetColor(source->Text_CardName->GetColor());
}

// Particles play when their object is switched on, and are cleared when it is switched off.
void EraseCardEffect::ResetView() {
    _glow->Owner()->SetActive(false);
    _burst->Owner()->SetActive(false);
    _cardImage->GetOrAdd<CanvasGroup>()->SetAlpha(1);
    _cardImage->GetTransform()->SetLocalScale({1, 1, 1});
    _cardImage->Owner()->SetActive(true);
}

void EraseCardEffect::PlaySanlianGlow() { _glow->Owner()->SetActive(true); }
void EraseCardEffect::PlaySanlianLizi() { _burst->Owner()->SetActive(true); }

Sequence EraseCardEffect::FadeTween(double seconds) {
    return Sequence::Create(this)
        .Append(Tweens::Scale(_cardImage, 1.3f, seconds))
        .Join(Tweens::Fade(_cardImage->GetOrAdd<CanvasGroup>(), 0, seconds).OnComplete([this] { HideCard(); }));
}

void EraseLineEffect::ResetView() {
    // PlayAnimation creates its sequence on this component, so killing by it ends a run that is
    // still going.
    Tweens::Kill(this);
    Owner()->SetActive(false);
}

void EraseLineEffect::PlayAnimation() {
    ResetView();
    Owner()->SetActive(true);
    _beam->GetTransform()->SetLocalScale({0, 0.4f, 1});
    _beam->SetAlpha(1);
    // Full length comes at 0.22 s and full thickness at 0.3 s. The second change of thickness
    // waits until 0.45 s, so the two never pull at the same scale.
    Sequence::Create(this)
        .Append(Tweens::ScaleX(_beam, 1, 0.22).SetEase(Ease::OutCubic))
        .Join(Tweens::ScaleY(_beam, 1, 0.3).SetEase(Ease::OutBack))
        .Insert(0.45, Tweens::ScaleY(_beam, 1.5f, 0.3))
        .Join(Tweens::Fade(_beam, 0, 0.3));
}

} // namespace Zorvik
