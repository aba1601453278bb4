#pragma once
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "engine/motion/Tween.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// The level's clock.
class CountDownUI : public Component {
public:
    Ref<Image> IconImage;
    Ref<Text> CountTimeText, InfiniteTimeText;
    // Covers the time while it is frozen.
    Ref<CanvasGroup> FreezeNode;
    Ref<Text> FreezeTimeText;
    FIELDS(IconImage, CountTimeText, InfiniteTimeText, FreezeNode, FreezeTimeText)

    void Init();
    void UpdateShowTimeView(const CountdownTimeEvent& time);
    // Rings the alarm clock, at once.
    Tween TimeCountDownTween();
    // Has the whole bounce, at once.
    Tween GetAddTimeTween();

private:
    bool curIsFrozen = false;
};

} // namespace Quillmarsh
