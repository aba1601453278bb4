/*
 * Runs one guide step: Show picks the layout for the guide type, points the guide at its target,
 * starts the animation and polls until a tap on the copy sets _isClicked. Where a copy is lifted,
 * the target itself is hidden meanwhile and gets its former state back at the end. PointAt must
 * come before FitBubble, which measures the text that PointAt sets.
 */
#include "Tovrin/Scripts/Views/Common/GuideView/GuideMediator.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/assets/Assets.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/controls/Button.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

GuideMediator::GuideConfig GuideMediator::GetGuideConfig(EGuideType guideType) {
    switch (guideType) {
    case EGuideType::HomeClickMatch: return {{182.4f, -68.9f}, {0, 170}, Game::Text(LanguageKey::TapToFindRival)};
    case EGuideType::MatchClickConfirm: return {{145.9f, -74.4f}, {0, 160}, Game::Text(LanguageKey::TapToAccept)};
    case EGuideType::GameClickAnswer: return {.HandPos = {224, -49}, .IsOnlyShowHand = true};
    default: return {};
    }
}

Task<> GuideMediator::Show(EGuideType guideType, Ref<SceneObject> highlightObj, std::function<void()> clickEvent,
                           CancellationToken ct) {
    auto life = Token();
    auto step = _step.Renew({ct, life});
    auto config = GetGuideConfig(guideType);
    _guideType = guideType;
    _isClicked = false;

    bool lifts = highlightObj && !config.IsOnlyShowHand;
    // Read before LiftCopy switches the target off, so that a target which was hidden to begin
    // with stays hidden afterwards.
    bool wasActive = lifts && highlightObj->ActiveSelf();
    if (highlightObj) PointAt(highlightObj, lifts ? LiftCopy(highlightObj, clickEvent) : nullptr, config);
    if (!config.IsOnlyShowHand) FitBubble();
    Forget(View()->PlayGuideAnimate(config.IsOnlyShowHand, step));
    co_await Quiet(Wait::Until([this] { return _isClicked; }, step));

    // The wait is quiet, so a cancellation also gets here and the target is restored. It is tested
    // again because it may have gone in the meantime.
    if (lifts && highlightObj) highlightObj->SetActive(wasActive);
    if (guideType != EGuideType::HomeClickMatch && !life.IsCancelled()) ViewHelper::Remove(Self());
}

Ref<SceneObject> GuideMediator::LiftCopy(Ref<SceneObject> target, std::function<void()> clickEvent) {
    // Hidden before copying, so that the copy starts inactive too and shows itself only once it
    // has its layer and size.
    target->SetActive(false);
    auto copy = Instantiate(target, ViewObject());
    // Taking GuideParent's index pushes GuideParent one up, which leaves the copy directly beneath
    // hand and prompt.
    copy->SetSiblingIndex(View()->GuideParent->Owner()->SiblingIndex());
    copy->GetTransform()->SetSize(target->GetTransform()->Size());
    copy->SetActive(true);
    if (auto key = copy->GetInChildren<Button>(Search::IncludeInactive))
        Keep(key->Clicked.Subscribe([this, clickEvent] {
            _isClicked = true;
            if (clickEvent) clickEvent();
        }));
    return copy;
}

void GuideMediator::PointAt(Ref<SceneObject> target, Ref<SceneObject> copy, const GuideConfig& config) {
    auto view = View();
    view->Hand->GetTransform()->SetAnchoredPosition(config.HandPos);
    view->PromptContent->SetAnchoredPosition(config.PromptContentPos);
    view->PromptText->SetText(config.PromptTip);
    // The target may still be moving, so copy and guide follow it. The guide goes to the middle of
    // the rect, not to the pivot: with the pivot on the left edge of a rect 100 wide, the local
    // centre is x = 50.
    view->UpdateEvent = [view, target, copy] {
        if (!target) return;
        auto place = target->GetTransform();
        if (copy) copy->GetTransform()->SetPosition(place->Position());
        Vec2 centre = place->LocalRect().Center();
        view->GuideParent->SetPosition(place->ToWorld({centre.x, centre.y, 0}));
    };
    // Called once by hand, so that the guide is in place before the next frame's update.
    view->UpdateEvent();
}

void GuideMediator::FitBubble() {
    auto view = View();
    bool isOneLine = view->PromptText->PreferredHeight() < 80;
    auto bubble = Assets::Load<Sprite>(isOneLine ? "pelorin_img_guide_prompt@2x" : "pelorin_img_guide_prompt2@2x");
    view->PromptBG->SetSprite(bubble.Get<Sprite>());
    view->PromptBG->SetNativeSize();
}

} // namespace Tovrin
