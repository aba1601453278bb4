#pragma once
#include "GameLauncher/Common/RedPoint/RedPointNode.h"
#include "engine/scene/Component.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

// A game's red dots: a tree of counters in which every node counts all below it too. Paths are names joined by dots,
// without the root: "Home.Gallery.Skins". An empty path is ignored, and missing nodes are made on the way.
class RedPointModel : public BaseModel {
public:
    Held<RedPointNode> GetNode(const std::string& path);
    // The receiver hears the node's count from the next change on.
    Subscription Regist(const std::string& path, std::function<void(int)> receiver);

    // After a change of its own number, a node and each of its ancestors tell their count, even an unchanged one.
    void SetRedNum(const std::string& path, int num);
    void SetRedShow(const std::string& path, bool isShow) { SetRedNum(path, isShow ? 1 : 0); }
    void Increment(const std::string& path, int num);

    // Point the object's RedPointBehaviour, if it has one, at the path. A negative number is not set.
    void GoWatch(Ref<SceneObject> object, const std::string& path) { GoWatchAndSet(object, path, -1); }
    void GoWatchAndSet(Ref<SceneObject> object, const std::string& path, int num);
    // Point the component at the path if it is a RedPointBehaviour, else the one beside it.
    void ComWatch(Ref<Component> component, const std::string& path) { ComWatchAndSet(component, path, -1); }
    void ComWatchAndSet(Ref<Component> component, const std::string& path, int num);

    // While it is off the numbers change silently, and dots that refresh show nothing.
    bool SystemEnabled() const { return _systemEnabled; }
    // With `update`, a change refreshes all dots that are shown.
    void SetSystemEnable(bool bEnable, bool update);

    // Takes an existing node and its share out of the tree. Its watchers, and those below it, hear 0.
    void RemoveTreeNode(const std::string& path);
    // The watchers of the node and of all below it hear 0; the numbers stay.
    void ClearNodeAndChildrens(const Held<RedPointNode>& node);
    void ClearNodeAndChildrens(const std::string& path) { ClearNodeAndChildrens(GetNode(path)); }
    // Starts a new tree, and tells nobody.
    void ResetAll();

protected:
    void OnStart() override { ResetAll(); }
    void OnDestroy() override { _rootNode = nullptr; }

private:
    Held<RedPointNode> _rootNode;
    bool _systemEnabled = true;
};

} // namespace GameLauncher
