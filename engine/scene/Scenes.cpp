/*
 * Holds the roots, the names of loaded scenes and two queues, `doomed` for targets awaiting their
 * hooks and `remains` for memory awaiting release. The frame's Destroy stage empties both queues.
 * Loops that destroy go over Roots(), a snapshot, because RawRoots() is the live list and changes
 * under them.
 */
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include <algorithm>

namespace Engine {

struct Scenes::State {
    std::vector<std::string> loaded;
    std::vector<std::shared_ptr<SceneObject>> roots;
    std::vector<Ref<Object>> doomed;
    std::vector<std::shared_ptr<Shared>> remains;
};

Scenes::State& Scenes::Current() {
    // Subscribes once, on first use. The state is never deleted, so destructors of statics can
    // still reach it.
    static auto& state = *[] {
        frame.At(Stage::Destroy).Subscribe(FinishDestruction).Detach();
        frame.At(Stage::TearDown).Subscribe(DestroyEverything).Detach();
        return new State;
    }();
    return state;
}

void Scenes::Load(const std::string& name, const Template& content, LoadMode mode) {
    if (mode == LoadMode::Additive && IsLoaded(name)) return;
    // Both are copied first: the old scene may be what holds them.
    std::string scene = name;
    auto holder = content.Root()->CopyLoose();
    if (mode == LoadMode::Single) {
        // Hooks of a root destroyed earlier in this loop may have removed this one or given it a
        // parent, so both are checked again. A root that survives loads has no _scene.
        for (auto& root : Roots())
            if (root.Reach() && root->_isSceneRoot && root->_scene) DestroyNow(root);
        Current().loaded.clear();
    }
    Current().loaded.push_back(scene);

    // A copy of the list, as Unlink changes the holder's own; it also keeps each root alive
    // between Unlink and Link.
    auto roots = holder->_children;
    for (auto& root : roots) {
        root->Unlink();
        root->Link(nullptr);
        root->_scene = scene;
        root->SpreadActivity();
    }
    holder->TearDown();
    // Hooks wait until all roots are linked and their activity is set, so an Awake can already
    // find the other roots.
    for (auto& root : roots) root->RunActivityHooks();
}

void Scenes::Unload(const std::string& name) {
    std::string scene = name;
    if (std::erase(Current().loaded, scene) == 0) return;
    for (auto& root : Roots())
        if (root.Reach() && root->_isSceneRoot && root->_scene == scene) DestroyNow(root);
}

bool Scenes::IsLoaded(std::string_view name) { return std::ranges::count(Current().loaded, name) > 0; }

std::string Scenes::Active() { return Current().loaded.empty() ? "" : Current().loaded.front(); }

std::vector<Ref<SceneObject>> Scenes::Roots() {
    std::vector<Ref<SceneObject>> roots;
    for (auto& root : RawRoots())
        if (!root->IsDestroyed()) roots.push_back(root.get());
    return roots;
}

static Ref<SceneObject> FindAmong(const std::vector<std::shared_ptr<SceneObject>>& objects, std::string_view name) {
    for (auto& object : objects) {
        // An object that is switched off hides everything below it.
        if (object->IsDestroyed() || !object->ActiveSelf()) continue;
        if (object->Name() == name) return object.get();
        if (auto found = FindAmong(object->RawChildren(), name)) return found;
    }
    return nullptr;
}

Ref<SceneObject> Scenes::FindObject(std::string_view name) { return FindAmong(RawRoots(), name); }

std::vector<std::shared_ptr<SceneObject>>& Scenes::RawRoots() { return Current().roots; }

std::vector<Component*> Scenes::AllComponents(SceneObject::Test test, Search search) {
    std::vector<Component*> found;
    for (auto& root : RawRoots()) {
        // AllBelow does not check the activity of the object it starts from.
        if (search == Search::ActiveOnly && !root->ActiveSelf()) continue;
        auto below = root->AllBelow(test, search);
        found.insert(found.end(), below.begin(), below.end());
    }
    return found;
}

void Scenes::DestroyAtFrameEnd(Object& doomed) { Current().doomed.push_back(&doomed); }

void Scenes::FreeAtFrameEnd(std::shared_ptr<Shared> remains) { Current().remains.push_back(std::move(remains)); }

// Hooks and destructors destroy more, and all of it leaves in this step.
void Scenes::FinishDestruction() {
    auto& state = Current();
    while (!state.doomed.empty() || !state.remains.empty()) {
        // The queue is swapped out first, since hooks may add to it during the loop.
        for (auto& doomed : std::exchange(state.doomed, {})) DestroyNow(doomed);
        std::exchange(state.remains, {});
    }
}

void Scenes::DestroyEverything() {
    do {
        for (auto& root : Roots()) DestroyNow(root);
        // Hooks may create new roots, hence the repetition until none is left.
        FinishDestruction();
    } while (!RawRoots().empty());
    Current().loaded.clear();
}

} // namespace Engine
