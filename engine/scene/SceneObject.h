#pragma once
#include "engine/core/TypeInfo.h"
#include "engine/scene/Ref.h"

namespace Engine {

class Component;
class Transform;

enum class Search { ActiveOnly, IncludeInactive };
enum class Placement { KeepLocal, KeepWorld };

// A node of the scene: a name, a transform, components and children. Later siblings are drawn on top.
// All look-ups skip what has been destroyed; those by class also find subclasses and interfaces.
class SceneObject final : public Object {
public:
    // Active, as the last child; without a parent it is a root of the active scene.
    static Ref<SceneObject> Create(std::string name, Ref<SceneObject> parent = {});

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    // "Canvas/Panel/Title", for messages.
    std::string Path() const;
    Ref<Transform> GetTransform() const;

    bool ActiveSelf() const { return _activeSelf; }
    // Active with all its ancestors, and not part of a template.
    bool ActiveInScene() const { return _activeInScene; }
    // Runs Awake, OnEnable or OnDisable inside the call, parents before children.
    void SetActive(bool active);

    Ref<SceneObject> Parent() const { return _parent; }
    // Makes it the last child, or a root. Raises an Error for a parent below itself.
    void SetParent(Ref<SceneObject> parent, Placement placement = Placement::KeepLocal);
    // True for the object itself too.
    bool IsBelow(const SceneObject& ancestor) const;
    // A snapshot.
    std::vector<Ref<SceneObject>> Children() const;
    int ChildCount() const;
    // Absent for an index out of range.
    Ref<SceneObject> Child(int index) const;
    // A child by its name, or "Child/Grandchild"; inactive ones too.
    Ref<SceneObject> Find(std::string_view path) const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling() { SetSiblingIndex(INT32_MAX); }

    // Moves its root out of its scene, so that no load or unload destroys it.
    void SurviveSceneLoads();

    // On an active object Awake and OnEnable run inside the call.
    Ref<Component> Add(const TypeInfo& type);
    template <class T> Ref<T> Add() { return Add(TypeOf<T>()).template As<T>(); }
    Ref<Component> Get(const std::type_info& type) const;
    template <class T> Ref<T> Get() const { return dynamic_cast<T*>(First(Fits<T>)); }
    template <class T> Ref<T> GetOrAdd() {
        auto found = Get<T>();
        return found ? found : Add<T>();
    }
    template <class T> std::vector<Ref<T>> GetAll() const { return Cast<T>(All(Fits<T>)); }
    // The search begins with the object itself; the children come in tree order.
    template <class T> Ref<T> GetInParents(Search search = Search::ActiveOnly) const {
        return dynamic_cast<T*>(FirstAbove(Fits<T>, search));
    }
    template <class T> Ref<T> GetInChildren(Search search = Search::ActiveOnly) const {
        auto all = GetAllInChildren<T>(search);
        return all.empty() ? nullptr : all.front();
    }
    template <class T> std::vector<Ref<T>> GetAllInChildren(Search search = Search::ActiveOnly) const {
        return Cast<T>(AllBelow(Fits<T>, search));
    }

    // For the engine's own walks, which must not allocate. These include what is destroyed and has not left yet,
    // and change under any call-out.
    const std::vector<std::shared_ptr<SceneObject>>& RawChildren() const { return _children; }
    const std::vector<std::shared_ptr<Component>>& RawComponents() const { return _components; }
    SceneObject* RawParent() const { return _parent; }
    Transform& RawTransform() const { return *_transform; }
    // Grows whenever an object or component comes, leaves, moves in the tree or is switched on or off.
    static uint64_t TreeChanges();

private:
    friend class Component;
    friend class Scenes;
    friend class Template;
    friend class Transform;
    friend Ref<SceneObject> Instantiate(Ref<SceneObject> original, Ref<SceneObject> parent);
    template <std::derived_from<Component> T> friend Ref<T> Instantiate(Ref<T> original, Ref<SceneObject> parent);
    friend void Destroy(Ref<Object> target);
    friend void DestroyNow(Ref<Object> target);
    struct Copier;

    using Test = bool (*)(Component&);
    template <class T> static bool Fits(Component& component) { return dynamic_cast<T*>(&component); }
    template <class T> static std::vector<Ref<T>> Cast(const std::vector<Component*>& components) {
        std::vector<Ref<T>> cast;
        for (auto* component : components) cast.push_back(dynamic_cast<T*>(component));
        return cast;
    }
    Component* First(Test test) const;
    Component* FirstAbove(Test test, Search search) const;
    std::vector<Component*> All(Test test) const;
    std::vector<Component*> AllBelow(Test test, Search search) const;

    static std::shared_ptr<SceneObject> MakeLoose(std::string name);
    static Ref<Component> InstantiateComponent(const Component& original, Ref<SceneObject> parent);
    static void NoteTreeChange();
    static SceneObject* ParentOrNone(Ref<SceneObject> parent);
    std::shared_ptr<SceneObject> CopyLoose() const;
    void Enter(SceneObject* parent);
    Component& Adopt(const TypeInfo& type);
    void Link(SceneObject* parent);
    void Unlink();
    void SpreadActivity();
    void RunActivityHooks();
    void Tell(void (Component::*hook)());
    void TellAllBelow(void (Component::*hook)());
    void MarkAllDestroyed();
    void MarkAllLeaving();
    void TearDown();
    void RunDestroyHooks();
    void LeaveAll();

    std::string _name;
    // Of a root; none once it survives loads.
    std::optional<std::string> _scene;
    SceneObject* _parent = nullptr;
    Transform* _transform = nullptr;
    std::vector<std::shared_ptr<SceneObject>> _children;
    std::vector<std::shared_ptr<Component>> _components;
    bool _activeSelf = true, _activeInScene = false, _isSceneRoot = false, _leaving = false;
};

// A deep copy, as the last child of `parent` or as a root, with its local placement kept. References inside the copy
// point into the copy. Awake and OnEnable run inside the call, when all fields are filled.
Ref<SceneObject> Instantiate(Ref<SceneObject> original, Ref<SceneObject> parent);

// Destroys an object with all below it, or one component. References test false and look-ups skip it at once;
// OnDisable and OnDestroy run at the end of the frame. Harmless for what is absent or destroyed already.
void Destroy(Ref<Object> target);
// Destroys with the hooks inside the call. The memory stays until the frame's end, so callers up the stack are safe.
void DestroyNow(Ref<Object> target);

} // namespace Engine
