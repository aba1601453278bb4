#pragma once
#include "engine/scene/Component.h"

namespace Engine {

// Fades and locks its object and all below it. Groups multiply down the tree; a disabled one does not count.
class CanvasGroup : public Component {
public:
    // What the groups at and above the object come to.
    static float AlphaOf(const SceneObject& object);
    static bool AllowsInteraction(const SceneObject& object);
    static bool AllowsRaycasts(const SceneObject& object);

    // In 0..1. At 0 the graphics still take touches.
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha);
    // Off: controls ignore the touches that they get.
    bool Interactable() const { return _interactable; }
    void SetInteractable(bool interactable) { _interactable = interactable; }
    // Off: touches pass through to what lies below.
    bool BlocksRaycasts() const { return _blocksRaycasts; }
    void SetBlocksRaycasts(bool blocks) { _blocksRaycasts = blocks; }
    bool IgnoreParentGroups() const { return _ignoreParentGroups; }
    void SetIgnoreParentGroups(bool ignore);

    FIELDS(_alpha, _interactable, _blocksRaycasts, _ignoreParentGroups)

private:
    float _alpha = 1;
    bool _interactable = true, _blocksRaycasts = true, _ignoreParentGroups = false;
};

} // namespace Engine
