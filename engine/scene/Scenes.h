#pragma once
#include "engine/scene/Template.h"

namespace Engine {

enum class LoadMode { Single, Additive };

// The loaded scenes: named groups of root objects.
class Scenes {
public:
    // The children of the template's root become the scene's roots, and wake inside the call. Single first destroys
    // all that does not survive loads; Additive does nothing for a scene that is loaded.
    static void Load(const std::string& name, const Template& content, LoadMode mode);
    // Destroys the scene's objects inside the call. Harmless for a scene that is not loaded.
    static void Unload(const std::string& name);
    static bool IsLoaded(std::string_view name);
    // The scene that new roots join: the oldest loaded one; empty when there is none.
    static std::string Active();

    static std::vector<Ref<SceneObject>> Roots();
    // The first active object of this name, at any depth.
    static Ref<SceneObject> FindObject(std::string_view name);
    template <class T> static std::vector<Ref<T>> FindAll(Search search = Search::ActiveOnly) {
        return SceneObject::Cast<T>(AllComponents(SceneObject::Fits<T>, search));
    }
    template <class T> static Ref<T> Find(Search search = Search::ActiveOnly) {
        auto all = FindAll<T>(search);
        return all.empty() ? nullptr : all.front();
    }

private:
    friend class SceneObject;
    friend class Component;
    friend void Destroy(Ref<Object> target);
    friend void DestroyNow(Ref<Object> target);
    struct State;

    static State& Current();
    static std::vector<std::shared_ptr<SceneObject>>& RawRoots();
    static std::vector<Component*> AllComponents(SceneObject::Test test, Search search);
    static void DestroyAtFrameEnd(Object& doomed);
    static void FreeAtFrameEnd(std::shared_ptr<Shared> remains);
    static void FinishDestruction();
    static void DestroyEverything();
};

} // namespace Engine
