/*
 * Builds small trees of mediators whose answers write down their own letter, so that one press
 * yields the order of asking as a string. A second test follows a panel through showing, hiding
 * and destruction by the count in PanelModel.
 */
#include "GameLauncher/Common/BasePanel/AndroidBackPressedCommand.h"
#include "GameLauncher/Common/BasePanel/BasePanelMono.h"
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/BasePanel/PanelModel.h"
#include "framework/view/BaseView.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/ScreenFixture.h"

using namespace GameLauncher;

namespace {

struct Listener : BaseMediator, IMediatorAndroidBackPressedEvent {
    std::function<bool()> answer;
    bool OnAndroidBackPressed() override { return answer(); }
};

struct BackKeyTest : ScreenFixture {
    Held<Listener> Add(char name, Held<BaseMediator> parent) {
        auto listener = ViewHelper::ConnectMediator<Listener>(parent, SceneObject::Create("View")->Add<BaseView>());
        // Notes the name before answering, so the one that takes the press is in the string too.
        listener->answer = [this, name] {
            asked += name;
            return name == taker;
        };
        return listener;
    }
    std::string Press() {
        // The leading null must be skipped without ending the walk.
        game->GetCommand<AndroidBackPressedCommand>()->Execute({nullptr, globalView, behind});
        // Empties asked as it returns it, so each press starts from a clean string.
        return std::exchange(asked, "");
    }

    std::string asked;
    // Zero matches no name, so at first nobody takes the press.
    char taker = 0;
    Held<BaseMediator> behind;
};

TEST_F(BackKeyTest, AsksTheNewestAndDeepestFirstUntilOneTakesItOrFillsTheScreen) {
    behind = ViewHelper::BindMediator<BaseMediator>(SceneObject::Create("Behind")->Add<BaseView>());
    behind->SetVisible(true);
    // c hangs under b, which is newer than a: c, b, a, and then z from the tree behind.
    auto z = Add('z', behind), a = Add('a', globalView), b = Add('b', globalView), c = Add('c', b);
    EXPECT_EQ(Press(), "cbaz");
    taker = 'b';
    EXPECT_EQ(Press(), "cb");
    // A hidden b is passed over though it is still the taker, while its sub view c is still asked.
    b->SetVisible(false);
    c->SetVisible(true);
    EXPECT_EQ(Press(), "caz");
    b->SetIsFullscreenView(true);
    EXPECT_EQ(Press(), "c");

    // Throws before noting a name, and the walk ends there, so the string stays empty.
    c->answer = [] -> bool { throw Error("broken"); };
    b->SetIsFullscreenView(false);
    EXPECT_EQ(Press(), "");
    EXPECT_TRUE(log.Contains("broken"));
}

TEST_F(BackKeyTest, APanelCountsOnceForAsLongAsItIsShown) {
    auto panels = Launcher::Model<PanelModel>();
    auto panel = SceneObject::Create("Panel")->Add<BasePanelMono>();
    // Adds the panel by hand on top of its own OnEnable; the count must still be 1.
    panel->AddPanelToModel();
    EXPECT_EQ(panels->PanelCount(), 1);
    panel->Owner()->SetActive(false);
    EXPECT_EQ(panels->PanelCount(), 0);
    panel->Owner()->SetActive(true);
    Destroy(panel->Owner());
    Testing::StepFrames(1);
    EXPECT_EQ(panels->PanelCount(), 0);
}

} // namespace
