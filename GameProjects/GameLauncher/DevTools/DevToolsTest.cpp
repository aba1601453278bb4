#include "GameLauncher/DevTools/QualityPanel.h"
#include "GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameLauncher/DevTools/StartStopDriver.h"
#include "GameLauncher/DevTools/TestIgnoreIMMediator.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "GameLauncher/TopView/TopView.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "engine/io/Preferences.h"
#include "engine/render/Screen.h"
#include "framework/view/ViewHelper.h"
#include "kit/bridge/im/TIMLatestProcessService.h"
#include "kit/bridge/im/TIMService.h"
#include "setup/testing/LauncherFixture.h"

namespace Voskar {
struct VoskarContext : GameBase::GameBaseContext {};
} // namespace Voskar

using namespace GameLauncher;
using namespace Kesto::Kit::TIM;
using testing::ElementsAre;

namespace {

std::string handled;

struct NotingCommand : TIMCommand<> {
    void ExecuteCore(const TIMServerMessage& message) override { handled += message.action + " "; }
};

struct DevTools : LauncherFixture {
    static Ref<SimulateStartGameView> StartPanel() {
        TopView::Instance()->Clear();
        SceneObject::Create("Start")->Add<SimulateStartGame>();
        return TopView::Instance()->GetView<SimulateStartGameView>(SimulateStartGameView::ViewName, false);
    }

    Ref<TestIgnoreIMView> Checklist() {
        ViewHelper::Remove<TestIgnoreIMMediator>();
        auto root = ViewHelper::BindMediator<BaseMediator>(TopView::Instance()->GetOrAdd<BaseView>());
        auto list = ViewHelper::LoadSubView<TestIgnoreIMMediator>(root);
        list->Show(commands);
        list->View()->ExpandBtn->Click();
        Testing::StepFrames(2);
        return list->View();
    }
    // The label of each row, with a star if it is marked.
    static std::string Rows(Ref<TestIgnoreIMView> view) {
        std::string rows;
        for (auto& row : view->IgnoreTypeList->ShownCells())
            rows += row->Owner()->GetInChildren<Text>()->GetText() + (row->Get<Toggle>()->IsOn() ? "* " : " ");
        return rows;
    }
    std::string Handled() {
        for (auto action : {"GAME_ROOM_ROUND_END", "CHAT"})
            world.server.rooms.Send({1, "room"}, action, Json::Object());
        Testing::StepFrames(4);
        return std::exchange(handled, "");
    }

    TypeList commands{Declare<NotingCommand>(TIMCommandAttribute::Via<TIMLatestProcessService>("A_B")),
                      Declare<NotingCommand>(TIMCommandAttribute{"GAME_ROOM_ROUND_END"}),
                      Declare<NotingCommand>(TIMCommandAttribute{"CHAT"}),
                      Declare<NotingCommand>(TIMCommandAttribute{"CHAT"}),
                      Declare<BaseView>(TIMCommandAttribute{"NO_COMMAND"})};
};

} // namespace

TEST_F(DevTools, TheQualityPanelSetsFrameRateAndScaleButHidesFromUsers) {
    RunGame();
    auto panel = TopView::Instance()->ShowView<QualityPanel>("QualityPanel");
    Testing::StepFrames(1);
    EXPECT_EQ(panel->RenderAccuracyText->GetText(), "0.76");
    panel->FPS30Button->Click();
    EXPECT_EQ(Application::TargetFrameRate(), 30);
    panel->RenderAccuracySlider->SetValue(1.5);
    EXPECT_EQ(Screen::RenderScale(), 1.5);
    panel->OnRAValueChangeCallBack(2.5);
    EXPECT_EQ(Format("{} {}", Screen::RenderScale(), panel->RenderAccuracyText->GetText()), "2 2.50");

    panel->SetQualityByIndex(2);
    panel->SetQualityByIndex(4);
    panel->SetQualityByName("Low");
    EXPECT_EQ(Format("{} {}", panel->Level(), panel->RenderAccuracyText->GetText()), "Low 0.90");

    TopView::Instance()->Clear();
    Launcher::Model<GameStartParamsModel>()->SetGameStartParams({{"TestGame", "en", "Release"}, 5});
    EXPECT_FALSE(TopView::Instance()->GetView<QualityPanel>("QualityPanel", true)->Owner()->ActiveSelf());
}

TEST_F(DevTools, TheStartPanelNeedsAUserAndTheBridgeOff) {
    static const TypeList games{Declare<Voskar::VoskarContext>()};
    TypeRegistry::Add(games);
    BootLauncher();
    auto params = Launcher::Model<GameStartParamsModel>();
    auto panel = StartPanel();
    panel->Dd_ChooseGame->SetValue(int(EGameName::Voskar));
    panel->Dd_ChooseLanguage->SetValue(1);
    panel->Btn_EnterGame->Click();
    EXPECT_TRUE(log.Contains("请检查Token或者UserId的输入"));

    panel = StartPanel();
    panel->If_InputToken->SetText(world.host.requests.Token());
    panel->If_InputUserId->SetText("me");
    panel->Btn_EnterGame->Click();
    EXPECT_TRUE(log.Contains("模拟登录勾选桥无法进入！"));
    EXPECT_EQ(params->GameName(), "");

    Launcher::Model<GameConfigModel>()->SetGameConfig({.IsBridge = false});
    panel->Btn_EnterGame->Click();
    EXPECT_EQ(Format("{} {} {}", params->GameName(), params->Language(), params->UserId()), "Voskar zh-tw 10001");
}

TEST_F(DevTools, TheStartPanelKeepsATokenSecretAndForItsOwnServersOnly) {
    BootLauncher();
    auto panel = StartPanel();
    panel->Dd_ChooseEnv->SetValue(int(KestoEnv::EnvType::TEST));
    EXPECT_THAT(panel->Dd_InputUserId->Options(), ElementsAre("10001"));
    panel->If_InputToken->SetText("my-own-token");
    panel->Btn_EnterGame->Click();
    for (auto& file : Files::List(Application::DataFolder(), "*", Files::Depth::Below))
        EXPECT_FALSE(Files::Read(file).contains("my-own-token")) << file;

    panel = StartPanel();
    for (auto choice : {panel->Dd_ChooseEnv, panel->Dd_ChooseProject}) {
        EXPECT_EQ(panel->If_InputToken->GetText(), "my-own-token");
        choice->SetValue(choice->Value() + 1);
        EXPECT_EQ(panel->If_InputToken->GetText(), "");
        choice->SetValue(choice->Value() - 1);
    }

    panel->Btn_CopyToken->Click();
    panel->Dd_ChooseEnv->SetValue(int(KestoEnv::EnvType::DEV));
    panel->Btn_PasteToken->Click();
    EXPECT_EQ(panel->If_InputToken->GetText(), "my-own-token");
}

TEST_F(DevTools, MarkedMessagesAreDroppedAndTheMarksAreKeptForEachGame) {
    auto game = RunGame();
    game->AddService<TIMService>();
    game->GetService<TIMService>()->InjectCommands(commands);
    Testing::Await(game->GetService<TIMService>()->GroupJoin("room"));

    auto view = Checklist();
    ASSERT_EQ(Rows(view), "CHAT ROUND_END A_B ");
    view->IgnoreTypeList->ShownCell(1)->Get<Toggle>()->SetIsOn(true);
    EXPECT_EQ(Handled(), "CHAT ");
    view->IgnoreAllIMToggle->SetIsOn(true);
    EXPECT_EQ(Handled(), "");
    EXPECT_EQ(Rows(Checklist()), "CHAT ROUND_END* A_B ");
    EXPECT_EQ(Handled(), "CHAT ");

    Preferences::SetText("IgnoreIMTypeZorvik", "damaged");
    Launcher::Model<GameStartParamsModel>()->SetGameStartParams({{"Zorvik"}, 5});
    view = Checklist();
    EXPECT_EQ(Rows(view), "CHAT ROUND_END A_B ");
    view->IgnoreTypeList->ShownCell(0)->Get<Toggle>()->SetIsOn(true);
    view->ResetBtn->Click();
    EXPECT_EQ(Rows(view) + Handled(), "CHAT ROUND_END A_B GAME_ROOM_ROUND_END CHAT ");
}

TEST_F(DevTools, TheDriverStopsTheRunningGameAndUnknownOnesAreRefused) {
    RunGame();
    auto driver = SceneObject::Create("Driver")->Add<GameLauncher::Test::GameLauncherTest>();
    driver->StartAB();
    EXPECT_EQ(log.Count("无法找到游戏信息"), 2);
    driver->gameId = "TestGame";
    driver->StartAndStop();
    EXPECT_FALSE(Launcher::GameContext());
}
