#pragma once
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

// Shows one node of a game's red-dot tree, and follows it while it is shown itself. The layout part RedDot has one.
class RedPointBehaviour : public Component {
public:
    // The dot, which is active while the count is above zero; so not this component's own object.
    Ref<SceneObject> go_root;
    // For the count; it may be absent.
    Ref<Text> txt_text;
    // The class of the context that has the tree; empty for the running game's.
    std::string ContextFullName;

    // The node's path.
    const std::string& TreeNode() const { return _treeNode; }
    void SetTreeNode(std::string path);
    // The largest number that it shows; 0 or less for no limit.
    int MaxNum() const { return _maxNum; }
    void SetMaxNum(int maxNum);

    // Of the node that it follows; 0 and none while there is no such node.
    int RedPointCount() const { return _curNode ? _curNode->GetNum() : 0; }
    int RedPointNum() const { return _curNode ? _curNode->Num() : 0; }
    int RedPointRef() const { return _curNode ? _curNode->Refnum() : 0; }
    std::vector<Held<RedPointNode>> RefPoints() const;

    void UpdateReds() { OnRedPointNotify(RedPointCount()); }
    // Empty while the context does not run; the dot is then off.
    Held<RedPointModel> TreeModel() const;

    FIELDS(_treeNode, go_root, txt_text, _maxNum, ContextFullName)

private:
    void OnEnable() override { Regist(); }
    void OnDisable() override { ResetPoint(); }

    void Regist();
    void ResetPoint();
    void OnRedPointNotify(int count);

    std::string _treeNode;
    int _maxNum = -1;
    Held<RedPointNode> _curNode;
    Subscription _watching;
};

} // namespace GameLauncher
