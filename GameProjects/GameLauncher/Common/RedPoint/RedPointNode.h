#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Shared.h"

namespace GameLauncher {

class RedPointModel;

// One counter of a RedPointModel's tree. Its setters change this node alone and tell nobody: use the model's.
class RedPointNode : public Shared {
public:
    RedPointNode(std::string name, std::weak_ptr<RedPointNode> parent, std::weak_ptr<RedPointModel> model)
        : _name(std::move(name)), _parent(std::move(parent)), _model(std::move(model)) {}

    const std::string& Name() const { return _name; }
    // The names from below `endpoint` down to this node, joined by dots.
    std::string FullPath(const Held<RedPointNode>& endpoint) const;

    // Its own number, what its descendants add to that, and the sum.
    int Num() const { return _num; }
    int Refnum() const { return _refnum; }
    int GetNum() const { return _num + _refnum; }
    // Each answers the change.
    int SetNum(int num) { return num - std::exchange(_num, num); }
    int Increment(int change);
    int RecountRefNum(int change);

    // Empty for the root and for a node that has been removed.
    Held<RedPointNode> GetParent() const { return _parent.lock(); }
    Held<RedPointNode> GetChild(const std::string& name) const { return _children.ValueOr(name); }
    Held<RedPointNode> GetChildOrCreate(const std::string& name);
    // Answers the child, if there was one.
    Held<RedPointNode> RemoveChild(const std::string& name);
    // Oldest first.
    std::vector<Held<RedPointNode>> GetSubs() const { return _children.Values(); }
    // Appends the leaves below it, or itself if it is one.
    void PairsChild(std::vector<Held<RedPointNode>>& leaves);

    Subscription AddReciver(std::function<void(int)> receiver) { return _notifyAction.Subscribe(std::move(receiver)); }
    // Silent for a node without a name, and while the model's red dots are switched off.
    void Notify(int count);

private:
    std::string _name;
    int _num = 0, _refnum = 0;
    std::weak_ptr<RedPointNode> _parent;
    std::weak_ptr<RedPointModel> _model;
    OrderedMap<std::string, Held<RedPointNode>> _children;
    Event<int> _notifyAction;
};

} // namespace GameLauncher
