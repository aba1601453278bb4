#pragma once
#include "Tovrin/Scripts/Tools/Components/SliderCountdown.h"
#include "Tovrin/Scripts/Views/Common/UserPortraitView/UserPortraitMediator.h"
#include "Tovrin/Scripts/Views/MatchView/MatchElfAnimate.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"

namespace Tovrin {

// Three layers that follow each other: the search, the rival that was found, and the confirmation.
class MatchView : public BaseView {
public:
    Ref<CanvasGroup> MatchingCanvasGroup;
    Ref<Image> MatchingImage;
    Ref<Text> MatchingTime, MatchTip;
    Ref<Button> CancelMatchBtn;
    Ref<Tovrin::MatchElfAnimate> MatchElfAnimate;

    Ref<SceneObject> MatchSuccess;
    Ref<CanvasGroup> MatchSuccessImage, PlayerParentCanvasGroup;
    Ref<UserPortraitView> OwnPortrait, EnemyPortrait;
    Ref<Image> OwnPortraitMask, EnemyPortraitMask, OwnConfirmIcon, EnemyConfirmIcon, VSImage;

    Ref<CanvasGroup> MatchConfirmCanvasGroup, ConfirmBtnImage;
    Ref<SliderCountdown> Countdown;
    Ref<SceneObject> ConfirmBtnParent, ConfirmBtnEffect;
    Ref<Button> ConfirmBtn;
    // ConfirmedTip is for a match that must be confirmed, UnconfirmedTip for one that need not be.
    Ref<Text> ConfirmCountTip, ConfirmedTip, UnconfirmedTip;

    FIELDS(MatchingCanvasGroup, MatchingImage, MatchingTime, MatchTip, CancelMatchBtn, MatchElfAnimate, MatchSuccess,
           MatchSuccessImage, PlayerParentCanvasGroup, OwnPortrait, EnemyPortrait, OwnPortraitMask, EnemyPortraitMask,
           OwnConfirmIcon, EnemyConfirmIcon, VSImage, MatchConfirmCanvasGroup, ConfirmBtnImage, Countdown,
           ConfirmBtnParent, ConfirmBtnEffect, ConfirmBtn, ConfirmCountTip, ConfirmedTip, UnconfirmedTip)

    // From the first layer to the last. `complete` also runs when StopAllAnim cuts it short.
    void PlayMatchTransitionAnim(std::function<void()> complete);
    bool IsPlayMatchTransitionAnim() const { return _transition.IsPlaying(); }

    // Ticks a portrait, unless it is ticked already.
    void PlayConfirmAnim(Ref<Image> mask, Ref<Image> confirmIcon);
    void StopConfirmAnim(Ref<Image> mask);

    // Shows each of the tips once; `onComplete` runs when the last has faded in.
    void PlayTipsTextAnim(const std::vector<std::string>& tips, std::function<void()> onComplete);
    void StopTipsTextAnim();

    // The transition jumps to its end; all else stays where it is.
    void StopAllAnim();

private:
    void OnDisable() override { StopAllAnim(); }

    Tween _transition;
};

} // namespace Tovrin
