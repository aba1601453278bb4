#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Cancellation.h"

namespace Engine {

// A piece of behaviour on a scene object. Layouts and copies fill the members listed in FIELDS directly, before
// Awake. Its operations may be called before Awake too, while its object is inactive. Errors of hooks are logged.
class Component : public Object {
public:
    ~Component() override;

    Ref<SceneObject> Owner() const { return _owner; }
    Ref<Transform> GetTransform() const { return Owner()->GetTransform(); }
    const TypeInfo& Type() const { return *_type; }

    // Another component of the same object.
    template <class T> Ref<T> Get() const { return Owner()->Get<T>(); }
    template <class T> Ref<T> GetOrAdd() const { return Owner()->GetOrAdd<T>(); }

    bool Enabled() const { return _enabled; }
    // Runs OnEnable or OnDisable inside the call.
    void SetEnabled(bool enabled);
    // Between OnEnable and OnDisable.
    bool ActiveAndEnabled() const { return _running; }

    // Cancelled when the component goes, just before OnDestroy. Give it to every frame wait.
    CancellationToken Token();
    // Holds the subscription until then.
    void Keep(Subscription subscription);

protected:
    // Once, inside the call that first makes the object active, enabled or not.
    virtual void Awake() {}
    virtual void OnEnable() {}
    // Once, before the first Update.
    virtual void Start() {}
    virtual void OnDisable() {}
    // Once, and only after an Awake.
    virtual void OnDestroy() {}

    // The next four hooks reach components that are active and enabled.
    virtual void OnRectSizeChanged() {}
    virtual void OnChildSizeChanged() {}
    // The object or one of its ancestors has another parent.
    virtual void OnParentChanged() {}
    // A child came, left, changed its place among its siblings, or was switched on or off.
    virtual void OnChildrenChanged() {}

private:
    friend class SceneObject;
    friend class Transform;
    friend class Updates;
    friend void DestroyNow(Ref<Object> target);
    friend void Destroy(Ref<Object> target);

    // Override these as usual. The ones here take the component off the list, so a missing hook costs nothing.
    virtual void FixedUpdate();
    virtual void Update();
    virtual void LateUpdate();

    void FollowOwner();
    void Doom();
    void TearDown();
    void RunDestroyHooks();
    void LeaveOwner();

    SceneObject* _owner = nullptr;
    const TypeInfo* _type = nullptr;
    std::optional<CancellationSource> _lifetime;
    Subscriptions _kept;
    // Its place on each list of Updates, or one of that class's marks.
    std::array<int, 4> _places{-1, -1, -1, -1};
    bool _enabled = true, _awake = false, _running = false, _leaving = false;
};

// A copy of the component's whole object; answers the copy's counterpart of the component.
template <std::derived_from<Component> T> Ref<T> Instantiate(Ref<T> original, Ref<SceneObject> parent) {
    return SceneObject::InstantiateComponent(*original, parent).template As<T>();
}

} // namespace Engine
