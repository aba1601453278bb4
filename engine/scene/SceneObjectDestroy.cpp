/*
 * Destruction has two halves: marking, which makes references test false at once, and tearing
 * down, which runs hooks and unlinks. Destroy marks and queues the target with Scenes, which
 * passes it to DestroyNow at the frame's end; DestroyNow does both halves in one call.
 */
#include "engine/core/EngineLog.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {

bool RefuseTransform(Ref<Object> target) {
    auto transform = target.As<Transform>();
    if (transform) EngineLog::Error("A transform goes only with its object: " + transform->Owner()->Path());
    return transform.WasSet();
}

} // namespace

void Destroy(Ref<Object> target) {
    if (!target || RefuseTransform(target)) return;
    Scenes::DestroyAtFrameEnd(*target);
    if (auto component = target.As<Component>()) return component->Doom();
    auto object = target.As<SceneObject>();
    object->MarkAllDestroyed();
    SceneObject::NoteTreeChange();
    if (object->_parent) object->_parent->Tell(&Component::OnChildrenChanged);
}

void DestroyNow(Ref<Object> target) {
    if (RefuseTransform(target)) return;
    // Reach also yields what is marked but has not left yet; a plain test would skip everything
    // that Destroy has queued.
    if (auto* component = target.As<Component>().Reach()) return component->TearDown();
    if (auto* object = target.As<SceneObject>().Reach()) object->TearDown();
}

void SceneObject::MarkAllDestroyed() {
    MarkDestroyed();
    for (auto& component : _components) component->Doom();
    for (auto& child : _children) child->MarkAllDestroyed();
}

void SceneObject::MarkAllLeaving() {
    _leaving = true;
    _activeInScene = false;
    for (auto& child : _children) child->MarkAllLeaving();
}

void SceneObject::TearDown() {
    // A hook may destroy an object whose tear-down is already running further up the stack.
    if (_leaving) return;
    auto self = Self();
    // What the hooks put below this object goes with it, and gets its own hooks in another round.
    for (uint64_t seen = ~TreeChanges(); seen != TreeChanges();) {
        // Read before the hooks run, so a tree change made by one of them brings another round.
        // The complement above differs from the counter, which forces the first round.
        seen = TreeChanges();
        MarkAllDestroyed();
        MarkAllLeaving();
        RunActivityHooks();
        RunDestroyHooks();
    }
    // A hook may have torn down an ancestor, which took this object along.
    if (HasLeft()) return;
    auto* parent = _parent;
    Unlink();
    LeaveAll();
    if (parent) parent->Tell(&Component::OnChildrenChanged);
}

void SceneObject::RunDestroyHooks() {
    for (auto& component : std::vector(_components)) component->RunDestroyHooks();
    // Walks a copy, as hooks may edit the list. A child not yet leaving came in during this round
    // and waits for the next, where its OnDisable comes first.
    for (auto& child : std::vector(_children))
        if (child->_leaving) child->RunDestroyHooks();
}

void SceneObject::LeaveAll() {
    for (auto& component : std::exchange(_components, {})) component->LeaveOwner();
    for (auto& child : std::exchange(_children, {})) child->LeaveAll();
    _parent = nullptr;
    Leave();
    Scenes::FreeAtFrameEnd(shared_from_this());
}

} // namespace Engine
