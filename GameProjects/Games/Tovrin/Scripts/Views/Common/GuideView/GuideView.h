#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Slot.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/ParticleSystem.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Tovrin {

class GuideView : public BaseView {
public:
    Ref<Image> Mask, Hand, PromptBG;
    // GuideParent holds hand and prompt, and is put on the target.
    Ref<Transform> GuideParent, PromptContent;
    Ref<ParticleSystem> ClickEffect;
    Ref<Text> PromptText;
    FIELDS(Mask, Hand, PromptBG, GuideParent, PromptContent, ClickEffect, PromptText)

    // Once a frame.
    Slot<> UpdateEvent;

    // The entrance, then the hand taps until the token is cancelled, inside which call it ends.
    Task<> PlayGuideAnimate(bool isOnlyShowHand, CancellationToken token);

private:
    void Update() override { UpdateEvent(); }
    Sequence Entrance();
    Sequence Tap();
};

} // namespace Tovrin
