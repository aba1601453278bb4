/*
 * Runs the masks that ask for a tap on a prop and then explain what it did. An explaining mask
 * animates in whenever it is enabled, while the tap mask starts once SetPropItem has placed the
 * key. Some texts come from the shared tutorial overlay, which PointAt opens and OnDisable
 * removes. Tweens are tied to the mask itself, so a hide can stop a show that is still running.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/GuideMaskPanel/ItemGuideMasks.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "framework/view/ViewHelper.h"

namespace Quillmarsh {

namespace {

constexpr double MaskFade = 0.4;

// The overlay's bubble alone: the masks do their own dimming.
void PointAt(Vec3 position, std::string tip) {
    Game::Command<OpenTutorialCommand>()->Execute({.IsHideMask = true,
                                                   .IsHideHand = true,
                                                   .TipWorldPos = position,
                                                   .Tip = std::move(tip),
                                                   .IsTipArcOuter = true,
                                                   .IsAutoCalcTipPos = true},
                                                  {}, LyricsFightController::LevelScreen());
}

void RemoveOverlay() { ViewHelper::RemoveSubView<LyricsMediator, TutorialMediator>(); }

} // namespace

void ItemMaskBase::PlayShowAnimate() {
    Sequence::Create(this)
        .Append(Tweens::Fade(GetOrAdd<CanvasGroup>(), 1, MaskFade).From(0.f))
        .Join(Tweens::Scale(TipTextFitterContent, 1, MaskFade).From(0.f).SetEase(Ease::OutBack));
}

// Kills the show first, or both would drive the same alpha and scale. A cancelled wait never gets
// to the switching off.
Task<> ItemMaskBase::PlayHideAnimate(CancellationToken token) {
    Tweens::Kill(this);
    co_await Sequence::Create(this)
        .Append(Tweens::Fade(GetOrAdd<CanvasGroup>(), 0, MaskFade))
        .Join(Tweens::Scale(TipTextFitterContent, 0, MaskFade).SetEase(Ease::InBack))
        .Wait(token, OnCancel::StopAndCancel);
    Owner()->SetActive(false);
}

void MarkPenPropMask::SetTipTextPosition(Vec3 position) {
    PointAt(position, Game::Text(LanguageKey::MagnifierDoes));
    // The overlay now carries the text, so two bubbles would show without this.
    TipTextFitterContent->Owner()->SetActive(false);
}

Task<> MarkPenPropMask::Hide(CancellationToken token) {
    // Not awaited, so the overlay goes while the mask fades.
    FadeOutTutorial(token);
    return PlayHideAnimate(token);
}

// Also covers a mask that is switched off without Hide, as the panel's ResetView does.
void MarkPenPropMask::OnDisable() { RemoveOverlay(); }

void ItemClickEffectMask::SetPropItem(Ref<PropItem> copy, ItemTypeEnum type, Vec3 position) {
    auto name = Game::Text(ItemDataHelper::GetItemLanguageID(type));
    PointAt(position, Game::Text(LanguageKey::PropUnlocked, "<color=#FF771C>" + name + "</color>"));
    _propItem = copy;
    copy->Owner()->SetParent(Owner());
    // Takes the hand's place among the siblings, next to the hand and not at the end.
    copy->Owner()->SetSiblingIndex(ClickEffectNode->Owner()->SiblingIndex());
    copy->GetTransform()->SetPosition(position);
    // Comes before the scale, which reads the local x set here: at 200 the hand is mirrored, at 0
    // or -200 it is not.
    ClickEffectNode->SetPosition(position);
    // The hand comes from the middle, where there is room for it.
    ClickEffectNode->SetLocalScale({ClickEffectNode->LocalPosition().x > 0 ? -1.f : 1.f, 1, 1});
    PlayShowAnimate();
}

// Fades to the alpha that Awake read from the image, not to 1. The hand appears after 0.4 + 0.5 =
// 0.9 seconds.
void ItemClickEffectMask::PlayShowAnimate() {
    Tweens::Kill(this);
    ClickEffectNode->Owner()->SetActive(false);
    Sequence::Create(this)
        .Append(Tweens::Fade(MaskImage, maskAlpha, MaskFade).From(0.f))
        .AppendInterval(0.5)
        .AppendCallback([this] { ClickEffectNode->Owner()->SetActive(true); });
}

// Leaves the object on and the copy alive; ResetView destroys the copy. SetId ties the image's
// fade to the mask, so that Kill finds it.
Task<> ItemClickEffectMask::PlayHideAnimate(CancellationToken token) {
    Tweens::Kill(this);
    ClickEffectNode->Owner()->SetActive(false);
    FadeOutTutorial(token);
    return Tweens::Fade(MaskImage, 0, MaskFade).SetId(this).Wait(token, OnCancel::StopAndCancel);
}

void ItemClickEffectMask::OnDisable() {
    Tweens::Kill(this);
    RemoveOverlay();
}

void ItemClickEffectMask::ResetView() {
    if (_propItem) Destroy(_propItem->Owner());
}

} // namespace Quillmarsh
