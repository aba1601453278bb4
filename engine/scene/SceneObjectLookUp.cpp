/*
 * Searches one object, its ancestors or its descendants, passing over what is marked destroyed but
 * still listed. FirstAbove climbs with First; AllBelow descends with All, depth first, so a
 * parent's components come before those of its children.
 */
#include "engine/scene/Component.h"

namespace Engine {

std::vector<Ref<SceneObject>> SceneObject::Children() const {
    std::vector<Ref<SceneObject>> children;
    for (auto& child : _children)
        if (!child->IsDestroyed()) children.push_back(child.get());
    return children;
}

int SceneObject::ChildCount() const {
    int count = 0;
    for (auto& child : _children) count += !child->IsDestroyed();
    return count;
}

Ref<SceneObject> SceneObject::Child(int index) const {
    // The index drops only for living children: with [destroyed, a, b], Child(1) passes a at 1 and
    // returns b at 0.
    for (auto& child : _children)
        if (!child->IsDestroyed() && index-- == 0) return child.get();
    return nullptr;
}

Ref<SceneObject> SceneObject::Find(std::string_view path) const {
    size_t slash = path.find('/');
    for (auto& child : _children) {
        if (child->IsDestroyed() || child->_name != path.substr(0, slash)) continue;
        if (slash == path.npos) return child.get();
        // Siblings may share a name, so when this one lacks the rest of the path the next is
        // tried.
        if (auto found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

Ref<Component> SceneObject::Get(const std::type_info& type) const {
    for (auto& component : _components)
        if (!component->IsDestroyed() && DerivesFrom(typeid(*component), type)) return component.get();
    return nullptr;
}

Component* SceneObject::First(Test test) const {
    for (auto& component : _components)
        if (!component->IsDestroyed() && test(*component)) return component.get();
    return nullptr;
}

Component* SceneObject::FirstAbove(Test test, Search search) const {
    for (auto* object = this; object; object = object->_parent) {
        // Skips only this object; the climb goes on to its ancestors.
        if (search == Search::ActiveOnly && !object->_activeInScene) continue;
        if (auto* found = object->First(test)) return found;
    }
    return nullptr;
}

std::vector<Component*> SceneObject::All(Test test) const {
    std::vector<Component*> found;
    for (auto& component : _components)
        if (!component->IsDestroyed() && test(*component)) found.push_back(component.get());
    return found;
}

std::vector<Component*> SceneObject::AllBelow(Test test, Search search) const {
    auto found = All(test);
    for (auto& child : _children) {
        // The starting object is not tested for activity. Destroyed children need no test here,
        // since their components are marked too and All rejects them.
        if (search == Search::ActiveOnly && !child->_activeSelf) continue;
        auto below = child->AllBelow(test, search);
        found.insert(found.end(), below.begin(), below.end());
    }
    return found;
}

} // namespace Engine
