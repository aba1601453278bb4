/*
 * Keeps the counters of a tree right and tells their watchers. A change is first made on the node
 * itself, then its difference is added to every ancestor, and only then are the node and its
 * ancestors told, from the bottom up. Dots are pointed at a path here and read the tree through
 * it.
 */
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "GameLauncher/Views/RedPoint/RedPointBehaviour.h"
#include "engine/core/Strings.h"
#include "engine/scene/Scenes.h"

namespace GameLauncher {
namespace {

void AddToAncestors(const RedPointNode& node, int change) {
    for (auto above = node.GetParent(); above; above = above->GetParent()) above->RecountRefNum(change);
}

// Only once all numbers are right, for a watcher may read or change the tree. The root is never told.
void NotifyUpwards(Held<RedPointNode> node) {
    // The parent is taken before the node tells its watchers. If one of them removes the node, the
    // climb still goes on from the old parent.
    while (auto parent = node->GetParent()) {
        node->Notify(node->GetNum());
        node = parent;
    }
}

} // namespace

Held<RedPointNode> RedPointModel::GetNode(const std::string& path) {
    if (path.empty() || !_rootNode) return nullptr;
    auto node = _rootNode;
    for (auto& name : Split(path, '.')) node = node->GetChildOrCreate(name);
    return node;
}

Subscription RedPointModel::Regist(const std::string& path, std::function<void(int)> receiver) {
    auto node = GetNode(path);
    return node ? node->AddReciver(std::move(receiver)) : Subscription();
}

void RedPointModel::SetRedNum(const std::string& path, int num) {
    auto node = GetNode(path);
    if (!node) return;
    // SetNum answers the difference: going from 2 to 5 adds 3 to each ancestor, and setting 5
    // again adds 0 but still tells everyone on the way.
    AddToAncestors(*node, node->SetNum(num));
    NotifyUpwards(node);
}

void RedPointModel::Increment(const std::string& path, int num) {
    auto node = GetNode(path);
    if (!node) return;
    AddToAncestors(*node, node->Increment(num));
    NotifyUpwards(node);
}

void RedPointModel::GoWatchAndSet(Ref<SceneObject> object, const std::string& path, int num) {
    if (object) ComWatchAndSet(object->Get<RedPointBehaviour>(), path, num);
}

void RedPointModel::ComWatchAndSet(Ref<Component> component, const std::string& path, int num) {
    if (!component) return;
    auto dot = component.As<RedPointBehaviour>();
    if (!dot) dot = component->Get<RedPointBehaviour>();
    if (!dot) return;
    dot->SetTreeNode(path);
    if (num >= 0) SetRedNum(path, num);
}

void RedPointModel::SetSystemEnable(bool bEnable, bool update) {
    if (std::exchange(_systemEnabled, bEnable) == bEnable || !update) return;
    for (auto& dot : Scenes::FindAll<RedPointBehaviour>())
        if (dot && dot->ActiveAndEnabled()) dot->UpdateReds();
}

void RedPointModel::RemoveTreeNode(const std::string& path) {
    if (path.empty()) return;
    auto node = _rootNode;
    // GetChild is used instead of GetNode, which would create a missing branch just to remove it.
    for (auto& name : Split(path, '.'))
        if (node) node = node->GetChild(name);
    if (!node) return;

    auto parent = node->GetParent();
    // This must come before RemoveChild, which cuts the link to the parent and with it the way to
    // the ancestors.
    AddToAncestors(*node, -node->GetNum());
    parent->RemoveChild(node->Name());
    ClearNodeAndChildrens(node);
    NotifyUpwards(parent);
}

void RedPointModel::ClearNodeAndChildrens(const Held<RedPointNode>& node) {
    if (!node) return;
    node->Notify(0);
    // GetSubs gives a copy of the list, so a watcher may add or remove children during the loop.
    for (auto& child : node->GetSubs()) ClearNodeAndChildrens(child);
}

void RedPointModel::ResetAll() {
    // Receivers registered on nodes of the old tree are not carried over to the new one.
    _rootNode = std::make_shared<RedPointNode>("root", std::weak_ptr<RedPointNode>(), Weak());
}

} // namespace GameLauncher
