/*
 * Gathers the roots of changed layouts and arranges them together in the frame's layout stage.
 * MarkDirty climbs through the groups directly above an object and queues the topmost one; Flush
 * arranges the queued roots and goes on while that queues others. Arranging walks down from a root
 * through groups only, once for widths and then once for heights. Rebuild bypasses the queue and
 * also looks for separate roots further down.
 */
#include "engine/ui/layout/Layout.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Frame.h"
#include <algorithm>
#include <unordered_map>

namespace Engine::Layout {

namespace {

// Rectangles that keep resizing each other get the next frame to go on in.
constexpr int MaxRounds = 16;

struct State {
    std::vector<Ref<SceneObject>> dirty;
    // The sizes that a pass sets itself are no reason for another one.
    const SceneObject* arranging = nullptr;
};

State& Current() {
    // The first use subscribes Flush to the frame. The state is never freed, so it can still be
    // used while static objects are destroyed.
    static State& state = *[] {
        frame.At(Stage::Layout).Subscribe(Flush).Detach();
        frame.At(Stage::Reset).Subscribe([] { Current() = {}; }).Detach();
        return new State;
    }();
    return state;
}

// Remembered for each class: most components have no part in the layout, and casting them takes longest.
template <class T> bool Is(Component& component) {
    static auto& known = *new std::unordered_map<const TypeInfo*, bool>;
    auto [entry, isNew] = known.try_emplace(&component.Type());
    // The first component of a class answers for all of that class, since the class alone decides
    // whether the cast succeeds.
    if (isNew) entry->second = dynamic_cast<T*>(&component);
    return entry->second;
}

// By index, since a visit may add components.
template <class T> void EachEnabled(const SceneObject& object, auto visit) {
    for (size_t i = 0; i < object.RawComponents().size(); ++i) {
        Component& component = *object.RawComponents()[i];
        if (!Is<T>(component) || !component.Enabled() || component.IsDestroyed()) continue;
        if (auto* found = dynamic_cast<T*>(&component)) visit(*found);
    }
}

void EachActiveChild(const SceneObject& object, auto visit) {
    for (size_t i = 0; i < object.RawChildren().size(); ++i) {
        const SceneObject& child = *object.RawChildren()[i];
        if (child.ActiveSelf() && !child.IsDestroyed()) visit(child);
    }
}

bool HasController(const SceneObject& object) {
    bool found = false;
    EachEnabled<ILayoutController>(object, [&](auto&) { found = true; });
    return found;
}

bool IsGroup(const SceneObject* object) {
    bool found = false;
    if (object) EachEnabled<ILayoutController>(*object, [&](auto& each) { found |= each.ArrangesChildren(); });
    return found;
}

void ArrangeAxis(const SceneObject& object, int axis) {
    // Fitters go before groups, because a group divides the size that a fitter on the same object
    // sets.
    for (bool children : {false, true}) {
        EachEnabled<ILayoutController>(object, [&](ILayoutController& controller) {
            if (controller.ArrangesChildren() == children) Guard([&] { controller.Arrange(axis); });
        });
    }
    // Children follow their parent, as their own controllers work from the size it has just given
    // them.
    if (IsGroup(&object)) EachActiveChild(object, [&](auto& child) { ArrangeAxis(child, axis); });
}

void Arrange(const SceneObject& root) {
    // The former root is put back at the end, so a pass started inside another leaves the outer
    // one marked as running.
    auto* outer = std::exchange(Current().arranging, &root);
    ArrangeAxis(root, 0);
    ArrangeAxis(root, 1);
    Current().arranging = outer;
}

// What stands below a plain rectangle is laid out apart from the groups above that.
void ArrangeRootsBelow(const SceneObject& object) {
    bool isGroup = IsGroup(&object);
    EachActiveChild(object, [&](const SceneObject& child) {
        // Children of a group were already reached by ArrangeAxis when that group was arranged;
        // doing them here would repeat the work.
        if (!isGroup && HasController(child)) Arrange(child);
        ArrangeRootsBelow(child);
    });
}

int Depth(const Ref<SceneObject>& object) {
    int depth = 0;
    for (auto* above = object.Get(); above; above = above->RawParent()) ++depth;
    return depth;
}

// The best offer so far for one point of a wish. A higher priority replaces the value and an equal
// one can only raise it. Negative offers are passed over, so 100 at priority 0 survives a -1 at
// priority 1 but gives way to a 250 there. Without an offer the value stays 0.
struct Vote {
    float value = 0;
    int priority = INT32_MIN;

    void Add(float offered, int offeredPriority) {
        if (offered < 0 || offeredPriority < priority) return;
        value = offeredPriority > priority ? offered : std::max(value, offered);
        priority = offeredPriority;
    }
};

} // namespace

SizeWish Measure(const SceneObject& object, int axis) {
    Vote min, preferred, flexible;
    EachEnabled<ILayoutElement>(object, [&](ILayoutElement& element) {
        SizeWish wish = element.Measure(axis);
        int priority = element.LayoutPriority();
        min.Add(wish.min, priority);
        preferred.Add(wish.preferred, priority);
        flexible.Add(wish.flexible, priority);
    });
    return {min.value, std::max(min.value, preferred.value), flexible.value};
}

void MarkDirty(const SceneObject& object) {
    if (!object.ActiveInScene()) return;
    const SceneObject* root = &object;
    while (IsGroup(root->RawParent())) root = root->RawParent();
    // With no group above it and no controller of its own, the object has nothing that would
    // react.
    if (root == &object && !HasController(object)) return;

    auto& state = Current();
    auto isRoot = [&](auto& each) { return each.Get() == root; };
    // Changes under the root being arranged are dropped, or each pass would ask for another.
    // Changes under a different root are queued for the next round of Flush.
    if (root != state.arranging && std::ranges::none_of(state.dirty, isRoot))
        state.dirty.push_back(root->RawTransform().Owner());
}

void Rebuild(Ref<Transform> rectangle) {
    if (!rectangle) return;
    Arrange(*rectangle->Owner());
    ArrangeRootsBelow(*rectangle->Owner());
}

void Flush() {
    auto& state = Current();
    // A controller that calls this during a pass gets no nested flush.
    if (state.arranging) return;
    for (int round = 0; round < MaxRounds && !state.dirty.empty(); ++round) {
        // The list is emptied first, because arranging may add roots to it during the loop.
        auto roots = std::exchange(state.dirty, {});
        // Outer roots go first, so inner ones see the sizes that these lead to.
        std::ranges::sort(roots, {}, Depth);
        for (auto& root : roots)
            if (root && root->ActiveInScene()) Arrange(*root);
    }
}

} // namespace Engine::Layout
