/*
 * Keeps the tree of scene objects and passes its changes on to their components. An object is made
 * loose, with its transform, and takes part once Link has put it under a parent or among the
 * roots. A move goes in a fixed order: first the links, then the activity flags of the branch
 * through SpreadActivity, then the hooks through RunActivityHooks, and last the news to the
 * parents.
 */
#include "engine/scene/SceneObject.h"
#include "engine/core/Format.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include <algorithm>

namespace Engine {

namespace {
uint64_t treeChanges = 0;
}

uint64_t SceneObject::TreeChanges() { return treeChanges; }
void SceneObject::NoteTreeChange() { ++treeChanges; }

Ref<SceneObject> SceneObject::Create(std::string name, Ref<SceneObject> parent) {
    auto* above = ParentOrNone(parent);
    auto object = MakeLoose(std::move(name));
    object->Enter(above);
    return object.get();
}

std::shared_ptr<SceneObject> SceneObject::MakeLoose(std::string name) {
    auto object = std::make_shared<SceneObject>();
    object->_name = std::move(name);
    // Adopt and not Add, because Add answers _transform for this type, and that is still unset
    // here.
    object->_transform = static_cast<Transform*>(&object->Adopt(TypeOf<Transform>()));
    return object;
}

// What was meant for a parent that is gone must not turn up as a stray root.
SceneObject* SceneObject::ParentOrNone(Ref<SceneObject> parent) { return parent.WasSet() ? &*parent : nullptr; }

std::string SceneObject::Path() const { return _parent ? _parent->Path() + "/" + _name : _name; }

Ref<Transform> SceneObject::GetTransform() const { return _transform; }

void SceneObject::SetActive(bool active) {
    if (active == std::exchange(_activeSelf, active)) return;
    NoteTreeChange();
    bool wasActive = _activeInScene;
    SpreadActivity();
    // Under an inactive parent the switch changes nothing in the scene, so no activity hooks run,
    // but the parent is still told.
    if (_activeInScene != wasActive) RunActivityHooks();
    if (_parent) _parent->Tell(&Component::OnChildrenChanged);
}

void SceneObject::SetParent(Ref<SceneObject> parent, Placement placement) {
    auto* above = ParentOrNone(parent);
    if (_leaving) return;
    if (above == _parent) return SetAsLastSibling();
    if (above && above->IsBelow(*this)) throw Error(Format("{} cannot become a child of {}", Path(), above->Path()));

    // Holds the object while it is on no list, since Unlink takes away its entry with the former
    // parent or among the roots.
    auto self = Self();
    auto* former = _parent;
    // Read before Unlink, because the pose in the world depends on the former parent.
    Vec3 position = _transform->Position(), scale = _transform->WorldScale();
    Quaternion rotation = _transform->Rotation();
    Unlink();
    Link(above);
    if (placement == Placement::KeepWorld) _transform->SetWorldPose(position, rotation, scale);
    // It was doomed with an ancestor, which no longer takes it along.
    if (IsDestroyed()) Scenes::DestroyAtFrameEnd(*this);

    SpreadActivity();
    RunActivityHooks();
    _transform->ReportSize();
    TellAllBelow(&Component::OnParentChanged);
    if (former) former->Tell(&Component::OnChildrenChanged);
    if (above) above->Tell(&Component::OnChildrenChanged);
}

// An object counts as below itself, so SetParent also refuses to make it its own parent.
bool SceneObject::IsBelow(const SceneObject& ancestor) const {
    return this == &ancestor || (_parent && _parent->IsBelow(ancestor));
}

int SceneObject::SiblingIndex() const {
    int index = 0;
    for (auto& sibling : _parent ? _parent->_children : Scenes::RawRoots()) {
        if (sibling.get() == this) return index;
        index += !sibling->IsDestroyed();
    }
    return 0;
}

void SceneObject::SetSiblingIndex(int index) {
    if (!_parent && !_isSceneRoot) return;
    auto& siblings = _parent ? _parent->_children : Scenes::RawRoots();
    std::shared_ptr<SceneObject> self = Self();
    std::erase(siblings, self);
    // Only living siblings count the index down. With A, a destroyed X and B, index 1 passes A and
    // X and stops at B, so the object goes right before B. An index of 0 or less stops at the
    // first living sibling, and one that is too large gives the end.
    auto place = std::ranges::find_if(siblings, [&](auto& sibling) { return !sibling->IsDestroyed() && index-- <= 0; });
    siblings.insert(place, self);
    NoteTreeChange();
    if (_parent) _parent->Tell(&Component::OnChildrenChanged);
}

void SceneObject::SurviveSceneLoads() {
    // Link sets the scene for roots only, so the call climbs to the root.
    if (_parent) return _parent->SurviveSceneLoads();
    _scene.reset();
}

Ref<Component> SceneObject::Add(const TypeInfo& type) {
    if (type == TypeOf<Transform>()) return _transform;
    auto& component = Adopt(type);
    if (IsDestroyed()) component.Doom();
    // Taken before the hooks run, since Awake may already destroy the component. On a destroyed
    // object the component is doomed first, so it does not wake.
    Ref<Component> added = &component;
    NoteTreeChange();
    component.FollowOwner();
    return added;
}

Component& SceneObject::Adopt(const TypeInfo& type) {
    auto component = type.Create<Component>();
    component->_owner = this;
    component->_type = &type;
    return *_components.emplace_back(std::move(component));
}

void SceneObject::Enter(SceneObject* parent) {
    Link(parent);
    SpreadActivity();
    RunActivityHooks();
    if (parent) parent->Tell(&Component::OnChildrenChanged);
}

void SceneObject::Link(SceneObject* parent) {
    _parent = parent;
    _isSceneRoot = !parent;
    if (!parent) _scene = Scenes::Active();
    (parent ? parent->_children : Scenes::RawRoots()).push_back(Self());
    _transform->Moved();
    NoteTreeChange();
}

void SceneObject::Unlink() {
    auto isThis = [this](auto& object) { return object.get() == this; };
    if (_parent) std::erase_if(_parent->_children, isThis);
    if (_isSceneRoot) std::erase_if(Scenes::RawRoots(), isThis);
    _parent = nullptr;
    _isSceneRoot = false;
    NoteTreeChange();
}

// All flags are right before the first hook runs.
void SceneObject::SpreadActivity() {
    // An object that is neither under a parent nor a root, such as one fresh from MakeLoose, is
    // inactive whatever its own switch says.
    bool active = _activeSelf && !_leaving && (_parent ? _parent->_activeInScene : _isSceneRoot);
    if (active == std::exchange(_activeInScene, active)) return;
    if (active) _transform->_reportedSize = _transform->Size();
    for (auto& child : _children) child->SpreadActivity();
}

// Hooks add, remove and reorder components and children, so these walks go over snapshots.
void SceneObject::RunActivityHooks() {
    for (auto& component : std::vector(_components)) component->FollowOwner();
    for (auto& child : std::vector(_children))
        if (child->_activeSelf) child->RunActivityHooks();
}

void SceneObject::Tell(void (Component::*hook)()) {
    // Goes by index and reads the size anew each time, because a hook may add components and so
    // move the list.
    for (size_t i = 0; i < _components.size(); ++i) {
        auto& component = *_components[i];
        if (component._running) Guard([&] { (component.*hook)(); });
    }
}

void SceneObject::TellAllBelow(void (Component::*hook)()) {
    if (!_activeInScene) return;
    Tell(hook);
    for (auto& child : std::vector(_children)) child->TellAllBelow(hook);
}

} // namespace Engine
