#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Quillmarsh {

// The corner of the bubble that points. Auto takes the one that puts the bubble nearer the screen's middle.
ENUM(EShowTipCorner, Auto, BottomLeft, BottomRight, TopLeft, TopRight)

class TutorialView : public BaseView {
public:
    Ref<Image> Mask, MaskHole;
    // What explains and points lies above all that is lifted, until the exit: then the next screen covers it.
    Ref<Canvas> Pointers;
    Ref<Transform> TipContent, TipBottomLeft, TipBottomRight, TipTopLeft, TipTopRight;
    Ref<Text> Tip;
    // Its place is its fingertip.
    Ref<Transform> Hand;
    Ref<SceneObject> ClickCircle, ClickContinueTip;
    FIELDS(Mask, MaskHole, Pointers, TipContent, TipBottomLeft, TipBottomRight, TipTopLeft, TipTopRight, Tip, Hand,
           ClickCircle, ClickContinueTip)

    // Sizes the bubble to it; an empty one hides the bubble.
    void SetTip(const std::string& tip);
    // Points the bubble at a place in the world, and keeps it between the screen's sides.
    void SetTipPos(Vec3 point, bool isFurtherAway, bool isArcOuter, EShowTipCorner corner);

    // Cancelling stops either where it is, and the task ends as cancelled.
    Task<> PlayShowAnimate(CancellationToken token);
    Task<> PlayHideAnimate(CancellationToken token);
    void ShowAtOnce();
};

} // namespace Quillmarsh
