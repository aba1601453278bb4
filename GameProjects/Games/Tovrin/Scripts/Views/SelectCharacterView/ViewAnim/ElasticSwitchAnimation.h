#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Tovrin {

// Makes a switcher of a row of buttons. The chosen one pops out, its pictures appear one after another, and its two
// effects play: one for two seconds, the other until the next choice. The first is chosen at the start.
class ElasticSwitchAnimation : public Component {
public:
    struct DisplayElement {
        Ref<SceneObject> targetObject;
        // Seconds after the choice.
        float animationStartTime = 0;
        FIELDS(targetObject, animationStartTime)
    };
    struct ButtonImageGroup {
        Ref<SceneObject> button;
        std::vector<DisplayElement> displayElements;
        FIELDS(button, displayElements)
    };

    std::vector<ButtonImageGroup> buttonGroups;
    // By the button's index.
    std::vector<Ref<ParticleSystem>> particleEffects, loopParticleEffects;
    float particleFadeInDuration = 0.5, selectAnimDuration = 0.4, deselectAnimDuration = 0.3;
    // Of a button's scale in the layout.
    float unselectedScaleFactor = 1, selectedScaleFactor = 7.f / 6, feedbackScaleFactor = 4.f / 3;
    FIELDS(buttonGroups, particleEffects, loopParticleEffects, particleFadeInDuration, selectAnimDuration,
           deselectAnimDuration, unselectedScaleFactor, selectedScaleFactor, feedbackScaleFactor)

    // Ignored for the chosen button, and for an index without a group.
    void OnButtonClick(int buttonIndex);

private:
    void Start() override;
    void OnDestroy() override;
    void BindButton(int index);
    Tween ScaleButton(int index, float factor, float seconds) const;
    void ShowGroup(int groupIndex);
    void PlayEffects(int index);
    // Stops all of the list; gives the one that it has started, if there is one.
    Ref<ParticleSystem> PlayOnly(const std::vector<Ref<ParticleSystem>>& effects, int index) const;

    std::vector<Vec3> _originalLocalScales;
    int _currentSelectedIndex = -1;
    Sequence _currentTimelineSequence;
};

} // namespace Tovrin
