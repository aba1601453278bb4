/*
 * Fills both halves of the versus screen and plays its entrance and exit as tween sequences. Show
 * and ShowFadeOutAnimate renew one shared cancellation source, so starting either ends the other.
 * Both sequences work from the resting x positions read at load, so an animation that is cut short
 * cannot shift the places to which the sprites return.
 */
#include "Tovrin/Scripts/Views/InGame/PKView/PKMediator.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "engine/motion/Tweens.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {
namespace {
constexpr float ElfSlideDistance = 500, VersusStepSeconds = 0.3;
}

void PKMediator::OnLoaded() {
    // Must be read before a tween moves the sprites, or a displaced x would become the resting
    // one.
    _elfUpOriginX = View()->ElfUp->GetTransform()->AnchoredPosition().x;
    _elfDownOriginX = View()->ElfDown->GetTransform()->AnchoredPosition().x;
}

Task<bool> PKMediator::Show(User ownerData, Held<const ElfSpriteTable> ownerElfData, User enemyData,
                            Held<const ElfSpriteTable> enemyElfData, CancellationToken ct) {
    auto view = View();
    view->PlayerUp->Show(Self(), true, ownerData, ownerElfData ? ownerElfData->Name() : "");
    view->PlayerDown->Show(Self(), false, enemyData, enemyElfData ? enemyElfData->Name() : "");
    view->ElfUp->Show(ownerElfData ? ownerElfData->Code : "");
    view->ElfDown->Show(enemyElfData ? enemyElfData->Code : "");

    auto token = _animation.Renew({ct});
    PlaySound(EAudioName::PkPage_Success);
    view->Particle->Play();
    // Cancelling brings the sequence to its end and lets this wait return normally, so the token
    // has to be asked whether it was cut short.
    co_await FadeIn().Wait(token, OnCancel::Finish);
    co_return token.IsCancelled();
}

Task<bool> PKMediator::ShowFadeOutAnimate(CancellationToken ct) {
    // A local token, which can still be asked after the wait, when the mediator itself may be
    // going.
    auto life = Token();
    auto token = _animation.Renew({ct});
    co_await FadeOut().Wait(token, OnCancel::Finish);
    // Read before the removal: that can disable the screen, and OnDisable cancels this same
    // source, so a full run would be reported as cut short.
    bool wasCancelled = token.IsCancelled();
    // If the wait ended because the screen was already being removed, it is not removed a second
    // time.
    if (!life.IsCancelled()) ViewHelper::Remove(Self());
    co_return wasCancelled;
}

Sequence PKMediator::FadeIn() const {
    // The sprites arrive at 0.3 s; the players start at 0.4 s and are fully visible at 0.7 s.
    constexpr float Step = VersusStepSeconds, PlayersAt = Step + 0.1f;
    auto view = View();
    // The sprites come from opposite sides: with a resting x of 120, the upper one starts at -380
    // and the lower one at 620.
    return Sequence::Create(view)
        .Insert(0, Tweens::Fade(view->ParticleCanvasGroup, 1, Step).From(0.f))
        .Insert(0, Tweens::Fade(view->ElfUp->CanvasGroup(), 1, Step).From(0.f))
        .Insert(0, Tweens::Fade(view->ElfDown->CanvasGroup(), 1, Step).From(0.f))
        .Insert(0, Tweens::SlideX(view->ElfUp, _elfUpOriginX, Step).From(_elfUpOriginX - ElfSlideDistance))
        .Insert(0, Tweens::SlideX(view->ElfDown, _elfDownOriginX, Step).From(_elfDownOriginX + ElfSlideDistance))
        .Insert(PlayersAt, Tweens::Fade(view->PlayerUp->CanvasGroup(), 1, Step).From(0.f))
        .Insert(PlayersAt, Tweens::Fade(view->PlayerDown->CanvasGroup(), 1, Step).From(0.f));
}

Sequence PKMediator::FadeOut() const {
    // Centre, particles and players are gone at 0.2 s, while sprites and halves take 0.3 s, which
    // is the length of the whole exit.
    constexpr float Step = VersusStepSeconds, Quick = 0.2;
    auto view = View();
    auto steps = Sequence::Create(view)
                     .Insert(0, Tweens::Fade(view->BGCenter, 0, Quick))
                     .Insert(0, Tweens::Fade(view->ParticleCanvasGroup, 0, Quick))
                     .Insert(0, Tweens::Fade(view->PlayerUp->CanvasGroup(), 0, Quick))
                     .Insert(0, Tweens::Fade(view->PlayerDown->CanvasGroup(), 0, Quick))
                     .Insert(0, Tweens::Fade(view->ElfUp->CanvasGroup(), 0, Step))
                     .Insert(0, Tweens::Fade(view->ElfDown->CanvasGroup(), 0, Step))
                     .Insert(0, Tweens::SlideX(view->ElfUp, _elfUpOriginX - ElfSlideDistance, Step))
                     .Insert(0, Tweens::SlideX(view->ElfDown, _elfDownOriginX + ElfSlideDistance, Step));
    for (auto& half : {view->BgUp, view->BgDown})
        steps.Insert(0, Tweens::ScaleY(half, 0, Step)).Insert(0, Tweens::Fade(half, 0, Step));
    steps.OnComplete([] { PlaySound(EAudioName::Normal_Transition); });
    return steps;
}

} // namespace Tovrin
