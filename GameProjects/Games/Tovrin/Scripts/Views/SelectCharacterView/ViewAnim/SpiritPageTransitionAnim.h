#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Tovrin {

// The opening of the pick screen: background, headings and keys, and then the preview with its skill.
class SpiritPageTransitionAnim : public Component {
public:
    struct BottomSectionElements {
        std::vector<Ref<Transform>> optionButtons;
        Ref<Transform> confirmButton;
        FIELDS(optionButtons, confirmButton)
    };

    Ref<CanvasGroup> background;
    // The first two slide in, the third fades in, and any others stay hidden.
    std::vector<Ref<Transform>> selectSpiritElements;
    // The preview's holders end at scale 0.5. Without an option or a frame the preview stays hidden.
    std::vector<Ref<Transform>> skeletonElements, skillInfoGroups;
    Ref<ParticleSystem> specialEffect;
    BottomSectionElements bottomElements;
    Ref<Transform> selectionFrame;
    float fadeDuration = 0.3, spiritSelectDuration = 0.3, backgroundStayDuration = 0.6;
    bool enableBackgroundScale = true;
    float backgroundScaleDuration = 0.6;
    Vec3 backgroundStartScale{1, 1, 1}, backgroundTargetScale{1.6, 1.6, 1.6};
    // Optional: plays it again.
    Ref<Button> playButton;
    FIELDS(background, selectSpiritElements, skeletonElements, skillInfoGroups, specialEffect, bottomElements,
           selectionFrame, fadeDuration, spiritSelectDuration, backgroundStayDuration, enableBackgroundScale,
           backgroundScaleDuration, backgroundStartScale, backgroundTargetScale, playButton)

    // Hides what the opening brings in.
    void Init();
    // One that still runs jumps to its end first.
    void PlayTransitionAnimation();

private:
    void Start() override;
    void AddBackground();
    void AddHeadings();
    void AddKeys();
    void AddPreview(double time);
    void SlideIn(double time, Ref<Transform> part, float fromAbove);

    Sequence _currentSequence;
};

} // namespace Tovrin
