/*
 * Lights the dot of every leaf button when the page loads, and wires the keys that count up, clear
 * and switch the red-dot tree. The handlers hold the tree and a leaf's path, not the page.
 */
#include "GameProjects/Games/TestGame/Gallery/RedDotsMediator.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "GameProjects/GameLauncher/Views/RedPoint/RedPointBehaviour.h"

namespace TestGame {

void RedDotsMediator::OnLoaded() {
    PageMediator::OnLoaded();
    auto tree = Launcher::GameContext()->GetModel<RedPointModel>();
    for (auto leaf : View()->Leaves) {
        auto path = leaf->Owner()->GetInChildren<RedPointBehaviour>()->TreeNode();
        tree->SetRedShow(path, true);
        Keep(leaf->Clicked.Subscribe([tree, path] { tree->Increment(path, 1); }));
        // Clear gets one subscription for each leaf, so a single press puts out all of their dots.
        Keep(View()->Clear->Clicked.Subscribe([tree, path] { tree->SetRedShow(path, false); }));
    }
    Keep(View()->Switch->Clicked.Subscribe([tree] { tree->SetSystemEnable(!tree->SystemEnabled(), true); }));
}

} // namespace TestGame
