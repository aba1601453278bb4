/*
 * Drives a component through its hooks by the state of its owner. FollowOwner wakes it and
 * switches it on or off, and is called after a flag that matters to it has changed. Doom only
 * marks the component and stops its updates, while TearDown also runs the last hooks and takes it
 * off its owner.
 */
#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Updates.h"

namespace Engine {

Component::~Component() { Updates::Leave(*this); }

void Component::SetEnabled(bool enabled) {
    _enabled = enabled;
    FollowOwner();
}

CancellationToken Component::Token() {
    if (!_lifetime) _lifetime.emplace();
    if (_leaving) _lifetime->Cancel();
    return _lifetime->Token();
}

void Component::Keep(Subscription subscription) {
    if (!_leaving) _kept += std::move(subscription);
}

void Component::FixedUpdate() { Updates::Retire(*this, Updates::Fixed); }
void Component::Update() { Updates::Retire(*this, Updates::Normal); }
void Component::LateUpdate() { Updates::Retire(*this, Updates::Late); }

void Component::FollowOwner() {
    auto ownerIsActive = [this] { return _owner && _owner->_activeInScene && !_leaving; };
    if (!_awake && ownerIsActive() && !IsDestroyed()) {
        _awake = true;
        Guard([this] { Awake(); });
    }
    // Worked out after Awake, which may itself have disabled the component or its object.
    bool shouldRun = _enabled && ownerIsActive();
    if (shouldRun == _running || (shouldRun && IsDestroyed())) return;
    // Set before the hook, so a hook that calls SetEnabled finds the new state.
    _running = shouldRun;
    SceneObject::NoteTreeChange();
    shouldRun ? Updates::Join(*this) : Updates::Leave(*this);
    Guard([&] { shouldRun ? OnEnable() : OnDisable(); });
}

void Component::Doom() {
    MarkDestroyed();
    Updates::Leave(*this);
}

void Component::TearDown() {
    if (_leaving) return;
    Doom();
    RunDestroyHooks();
    auto* owner = _owner;
    if (!owner) return;
    LeaveOwner();
    std::erase_if(owner->_components, [this](auto& component) { return component.get() == this; });
    SceneObject::NoteTreeChange();
}

void Component::RunDestroyHooks() {
    if (std::exchange(_leaving, true)) return;
    // With _leaving set the owner counts as inactive, so this runs OnDisable if the component was
    // running.
    FollowOwner();
    if (_lifetime) _lifetime->Cancel();
    if (_awake) Guard([this] { OnDestroy(); });
    _kept.Dispose();
}

void Component::LeaveOwner() {
    Leave();
    _owner = nullptr;
    Scenes::FreeAtFrameEnd(shared_from_this());
}

} // namespace Engine
