#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// What the boss says.
class BossBubbleUI : public Component {
public:
    Ease ScaleInEase = Ease::OutBack, ScaleOutEase = Ease::InBack;
    FIELDS(_canvasGroup, _bubbleText, ScaleInEase, ScaleOutEase)

    // Ends normally when the bubble has gone: after 2.65 s, with the token, or with the next line.
    Task<> Show(std::string text, CancellationToken token);
    Sequence PlayBubbleScaleAnim();

private:
    Ref<CanvasGroup> _canvasGroup;
    Ref<Text> _bubbleText;
    CancellationSource _linkCt;
};

} // namespace Zorvik
