#pragma once
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameLauncher/Views/CommonRankView/CommonRankMediator.h"
#include "engine/ui/input/TestCanvas.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/LauncherFixture.h"

namespace GameLauncher {

// For the rank list's tests and its bench: a running game with an empty screen to open the list on.
class RankFixture : public LauncherFixture {
protected:
    RankFixture() {
        LoadBridgeImagePool::Instance()->Init(EnterGame());
        LaunchEmptyGame("TestGame");
        Testing::TestCanvas canvas;
        home = ViewHelper::BindMediator<BaseMediator>(canvas.Place("Home", {0, 0, 750, 1624})->Add<BaseView>());
        // The list hides its parent, the home, and must not lie in it.
        home->SetNodeParent(canvas.Place("Screens", {0, 0, 750, 1624})->GetTransform());
    }

    void Open(const std::string& unit = "pts") {
        panel = ViewHelper::LoadSubView<CommonRankMediator>(home);
        panel->SetData([this] { closings++; }, unit);
    }
    // The boards are fetched in order, and the last one has entries.
    bool OpenAndLoad() {
        Open();
        return Testing::StepUntil([this] { return !Board(3)->RankList().empty(); });
    }
    Ref<RankListPage> Board(int page) const { return panel->View()->HorizontalList->Boards[page]; }

    Held<BaseMediator> home;
    Held<CommonRankMediator> panel;
    int closings = 0;
};

} // namespace GameLauncher
