/*
 * Multiplies the values of the enabled groups from an object up to the top of the tree, or up to
 * the first that ignores its parents. One walk answers all three questions.
 */
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/render/Screen.h"

namespace Engine {

namespace {

// The product over the groups that count for the object.
template <class Read> float Combined(const SceneObject& object, Read read) {
    float product = 1;
    for (auto* above = &object; above; above = above->RawParent()) {
        auto group = above->Get<CanvasGroup>();
        if (!group || !group->Enabled()) continue;
        // A flag counts as 1 or 0, so one group that says no makes the product 0, which turns into
        // false.
        product *= std::invoke(read, *group);
        // Leaves after multiplying: the group's own value still counts.
        if (group->IgnoreParentGroups()) break;
    }
    return product;
}

} // namespace

float CanvasGroup::AlphaOf(const SceneObject& object) { return Combined(object, &CanvasGroup::Alpha); }
bool CanvasGroup::AllowsInteraction(const SceneObject& object) { return Combined(object, &CanvasGroup::Interactable); }
bool CanvasGroup::AllowsRaycasts(const SceneObject& object) { return Combined(object, &CanvasGroup::BlocksRaycasts); }

void CanvasGroup::SetAlpha(float alpha) {
    alpha = Clamp01(alpha);
    if (std::exchange(_alpha, alpha) != alpha && ActiveAndEnabled()) Screen::Invalidate();
}

void CanvasGroup::SetIgnoreParentGroups(bool ignore) {
    _ignoreParentGroups = ignore;
    Screen::Invalidate();
}

} // namespace Engine
