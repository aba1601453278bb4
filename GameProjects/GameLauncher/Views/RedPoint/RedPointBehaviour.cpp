/*
 * Ties a dot and its number to one node of a red-dot tree. Regist drops the last tie, finds the
 * model, subscribes and draws once; from then on the model's notices redraw the dot, until
 * disabling lets go of the node.
 */
#include "GameLauncher/Views/RedPoint/RedPointBehaviour.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "engine/core/TypeRegistry.h"
#include "framework/mvs/Contexts.h"

namespace GameLauncher {
namespace {

Held<BaseContext> FindContext(const std::string& className) {
    if (className.empty()) return Launcher::GameContext();
    auto* type = TypeRegistry::Find(className);
    return type ? Contexts::Get(type->native) : nullptr;
}

} // namespace

void RedPointBehaviour::SetTreeNode(std::string path) {
    _treeNode = std::move(path);
    // While it is disabled only the path is kept, and OnEnable registers it later.
    if (ActiveAndEnabled()) Regist();
}

void RedPointBehaviour::SetMaxNum(int maxNum) {
    _maxNum = maxNum;
    if (_curNode) UpdateReds();
}

std::vector<Held<RedPointNode>> RedPointBehaviour::RefPoints() const {
    std::vector<Held<RedPointNode>> leaves;
    if (_curNode) _curNode->PairsChild(leaves);
    return leaves;
}

Held<RedPointModel> RedPointBehaviour::TreeModel() const {
    auto context = FindContext(ContextFullName);
    return context ? context->GetModel<RedPointModel>() : nullptr;
}

void RedPointBehaviour::Regist() {
    ResetPoint();
    if (auto model = TreeModel()) {
        _watching = model->Regist(_treeNode, [this](int count) { OnRedPointNotify(count); });
        _curNode = model->GetNode(_treeNode);
    }
    // Also without a model, so that a dot left on by the earlier path goes out.
    UpdateReds();
}

void RedPointBehaviour::ResetPoint() {
    _watching.Dispose();
    _curNode = nullptr;
}

void RedPointBehaviour::OnRedPointNotify(int count) {
    if (!go_root) return;
    auto model = TreeModel();
    int shown = model && model->SystemEnabled() ? count : 0;
    // With a limit of 99 a count of 120 shows as 99; the default of -1 leaves it at 120.
    if (_maxNum > 0) shown = std::min(shown, _maxNum);
    go_root->SetActive(shown > 0);
    if (txt_text) txt_text->SetText(std::to_string(shown));
}

} // namespace GameLauncher
