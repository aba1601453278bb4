/*
 * Holds one counter and its links: children are owned, while the parent and the model are held
 * weakly, so a tree has no ownership cycles. Changes stay local, and the model carries them
 * upwards.
 */
#include "GameLauncher/Common/RedPoint/RedPointNode.h"
#include "GameLauncher/Common/RedPoint/RedPointModel.h"

namespace GameLauncher {

std::string RedPointNode::FullPath(const Held<RedPointNode>& endpoint) const {
    if (this == endpoint.get()) return {};
    auto parent = GetParent();
    // Below the root, C in A.B gives "A.B.C". With an endpoint that is not above the node, the
    // climb ends at the root and includes its name.
    return parent && parent != endpoint ? parent->FullPath(endpoint) + "." + _name : _name;
}

int RedPointNode::Increment(int change) {
    _num += change;
    return change;
}

int RedPointNode::RecountRefNum(int change) {
    _refnum += change;
    return change;
}

Held<RedPointNode> RedPointNode::GetChildOrCreate(const std::string& name) {
    auto& child = _children[name];
    if (!child) child = std::make_shared<RedPointNode>(name, Weak(), _model);
    return child;
}

Held<RedPointNode> RedPointNode::RemoveChild(const std::string& name) {
    auto child = GetChild(name);
    // Without its parent a removed node can no longer pass changes on to the tree it has left.
    if (_children.Remove(name)) child->_parent.reset();
    return child;
}

void RedPointNode::PairsChild(std::vector<Held<RedPointNode>>& leaves) {
    if (_children.empty()) leaves.push_back(Self());
    for (auto& [name, child] : _children) child->PairsChild(leaves);
}

void RedPointNode::Notify(int count) {
    auto model = _model.lock();
    if (!_name.empty() && model && model->SystemEnabled()) _notifyAction(count);
}

} // namespace GameLauncher
