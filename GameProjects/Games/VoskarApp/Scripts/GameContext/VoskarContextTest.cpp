#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/TopView/TopView.h"
#include "VoskarApp/Scripts/VoskarFixture.h"
#include "VoskarApp/Scripts/VoskarLightChange.h"
#include "engine/motion/Tweens.h"
#include "engine/render/meshes/Light.h"
#include "engine/tasks/Background.h"
#include "engine/tasks/MainThread.h"
#include "engine/ui/graphics/HitTest.h"
#include "kit/bridge/app/AppBridgeService.h"
#include <thread>

namespace Voskar {
namespace {

using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::StartsWith;

class VoskarContextTest : public VoskarFixture {
protected:
    // Even inactive renderers count as left over, since a hidden model would still take up memory.
    // The ambient light must be back to the value it had before the viewer changed it.
    void ExpectWholeLobby() {
        EXPECT_EQ(world.host.State().Value(), StandIns::GameLayerState::CloseGame);
        EXPECT_TRUE(Scenes::FindObject("Lobby"));
        EXPECT_THAT(Scenes::FindAll<MeshRenderer>(Search::IncludeInactive), IsEmpty());
        EXPECT_TRUE(TopView::Instance()->Owner()->ActiveSelf());
        EXPECT_EQ(Light::Ambient(), lobbyLight);
    }

    // As a host does that calls on the main thread.
    static void CloseAtOnce() { Launcher::Model<GameManagerModel>()->PushGameCloseMsg("Voskar"); }

    // The start parameters for a file with these bytes.
    std::string FileOf(const std::string& bytes) {
        // The running number gives each file its own path. The table of bad starts writes all its
        // files before the first of them is loaded, so a shared name would leave only the last
        // content.
        auto path = folder / Format("{}.gltf", files++);
        Files::Write(path, bytes);
        return Parameters(path);
    }
    // The rest of the toy stays valid, so a failure comes from the one changed passage.
    std::string ToyWith(std::string_view from, std::string_view to) { return FileOf(ReplaceAll(toy, from, to)); }

    Testing::TempFolder folder;
    int files = 0;
    const std::string toy = Files::Read(ToyPath());
    // Read while the fixture is built, before a test starts the viewer, so it holds the lobby's
    // own light.
    const Color lobbyLight = Light::Ambient();
};

TEST_F(VoskarContextTest, OpensListsTheModelAndLeavesTheLobbyWhole) {
    int backs = 0;
    // Counts the back presses that get through to the app. It must stay at 0 while the viewer is
    // open.
    Launcher::Service<AppBridgeService>()->OnAndroidBackPressedEvent = [&] { backs++; };
    Start(Parameters(ToyPath()));
    // Exactly two reports make up a good start. The second carries two lists, first the elements
    // from the root on, then the animator's states.
    ASSERT_THAT(reports, ElementsAre("initialize", StartsWith(R"(onLoadSucceed ["voskar","lower_teeth.1",)")));
    EXPECT_THAT(reports[1], HasSubstr(R"("upper_teeth.6","upper_teeth_shut.1",)"));
    // The doubles end the list of elements, and the states of the mouth begin the list of
    // animations.
    EXPECT_THAT(reports[1], HasSubstr(R"("upper_teeth_shut.6"] ["voskar_shut","voskar_open","lower_teeth.1",)"));
    EXPECT_EQ(world.host.State().Value(), StandIns::GameLayerState::StartGame);
    EXPECT_FALSE(TopView::Instance()->Owner()->ActiveSelf());
    world.host.PressBack();
    EXPECT_EQ(backs, 0);

    reports.clear();
    Close();
    // The viewer is closed by now, so this command must bring no answer after `release`.
    Send("provideModelRotateXY", "late");
    EXPECT_THAT(reports, ElementsAre("release"));
    ExpectWholeLobby();
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(VoskarContextTest, EveryBadStartIsReportedOnceWithItsReason) {
    const std::string noBundle = "Load voskar model is empty:{", notReady = "InitCallback() error:";
    // Each case pairs the extra JSON with the beginning of the reason. They go from an unusable
    // extra over an unusable file to a model that loads but lacks what VoskarClick needs. In the
    // last one the teeth lose their names while the "upper_teeth_shut." doubles keep theirs, so
    // there are more doubles than teeth and FindAllTeeth throws.
    const std::pair<std::string, std::string> cases[] = {
        {"", "Voskar model path is empty:"},
        {"{}", "Extra not contain filePath:{}"},
        {"[1]", "Load Model [1] error:"},
        {"{oops", "Load Model {oops error:"},
        {R"({"filePath": 7})", noBundle},
        {Parameters(folder / "missing"), noBundle},
        {Parameters(folder.Path()), noBundle},
        {Parameters("/dev/zero"), noBundle},
        {FileOf(""), noBundle},
        {FileOf("\x89PNG\r\n"), noBundle},
        {FileOf(toy.substr(0, toy.size() / 2)), noBundle},
        {ToyWith("data:application/octet-stream;base64,", "../"), noBundle},
        {ToyWith(R"("count": )", R"("count": 99999999)"), noBundle},
        {ToyWith(R"("children": [)", R"("children": [0, )"), noBundle},
        {ToyWith(R"("to": "rest")", R"("to": "nowhere")"), noBundle},
        {ToyWith(R"("voskar", "nodes")", R"("other", "nodes")"), "Load Model {"},
        {ToyWith(R"("voskar", "translation")", R"("other", "translation")"), notReady},
        {ToyWith(R"("name": "eyes")", R"("name": "teeth.1")"), notReady},
        {ToyWith(R"("name": "tail")", R"("name": "teeth")"), notReady},
        {ToyWith("er_teeth.", "er_fang."), notReady},
    };
    for (auto& [extra, reason] : cases) {
        SCOPED_TRACE(extra);
        Start(extra);
        // After a failed start nothing carries out commands, so this must add no line between the
        // failure and `release`.
        Send("provideModelRotateXY", "unheard");
        Close();
        EXPECT_THAT(reports, ElementsAre("initialize", StartsWith("onLoadFailed " + reason), "release"));
        ExpectWholeLobby();
    }
    // A good start after all the failures shows that none of them blocks the next one.
    Start(Parameters(ToyPath()));
    EXPECT_TRUE(Heard("onLoadSucceed"));
}

TEST_F(VoskarContextTest, AHostWithoutThePlugInCanStillClose) {
    // Without this class the bridge has nobody to call, so this test reads the log instead of the
    // reports.
    world.host.registry.Remove(VoskarAndroidBridge::AndroidClassName);
    world.host.StartGame("Voskar", Parameters(ToyPath()));
    Testing::StepFrames(5);
    EXPECT_TRUE(log.Contains("VoskarPluginEntry"));
    Close();
    ExpectWholeLobby();
}

TEST_F(VoskarContextTest, ACloseWhileTheFileLoadsEndsTheStart) {
    answer = [&](auto& method) {
        // The close is posted and not called here, so it runs after `initialize` has returned,
        // when the start is already under way.
        if (method == "initialize") MainThread::Post(CloseAtOnce);
    };
    world.host.StartGame("Voskar", Parameters(ToyPath()));
    // `release` alone would be too early to stop, as the background work may still be running. The
    // five frames after it give a late continuation time to show a model or send a report, which
    // must not happen.
    ASSERT_TRUE(Testing::StepUntil([&] { return Heard("release") && !OutsideWork::Any(); }));
    Testing::StepFrames(5);
    EXPECT_THAT(reports, ElementsAre("initialize", "release"));
    ExpectWholeLobby();
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(VoskarContextTest, TheHostMayCloseInsideAnyReport) {
    // Taken before the first round, so tweens that one round leaves behind show up in the count.
    size_t tweens = Tweens::Count();
    for (std::string last :
         {"initialize", "onLoadSucceed", "onElementClicked", "onAnimatorStarted", "onAnimatorFinished",
          "onRotateStarted", "onRotating", "onRotateCanceled", "onRotateFinished", "onTouchModelTransformChanged"}) {
        SCOPED_TRACE(last);
        reports.clear();
        // The close happens inside the viewer's own call to the host. When that call returns, the
        // viewer's code goes on after its model has ended, as InitCallback does after
        // onLoadSucceed.
        answer = [&](auto& method) {
            if (method == last) CloseAtOnce();
        };
        world.host.StartGame("Voskar", Parameters(ToyPath()));
        // A close inside `initialize` means that onLoadSucceed never comes, so `release` has to
        // end the wait too.
        ASSERT_TRUE(
            Testing::StepUntil([&] { return (Heard("onLoadSucceed") || Heard("release")) && !OutsideWork::Any(); }));
        // These steps bring out the remaining reports in turn. The second rotation cancels the
        // first and needs 20 / 0.1 = 200 ms, well within the half second. Once the close has come,
        // the steps that are left act on a closed viewer and must add nothing.
        Tap(Screen::Size() / 2);
        Send("playAnimator", "voskar_shut", true, "bite");
        Send("rotateTo", 10.f, 0.f, 0.1f, "first");
        Send("rotateTo", 20.f, 0.f, 0.1f, "second");
        Testing::StepSeconds(0.5);
        Drag({100, 900}, {{40, 0}});
        // Longer than the two seconds after which a mouth that was shut with a callback id opens
        // again.
        Testing::StepSeconds(2.5);
        // Only the last two lines are compared, because the number of reports before them depends
        // on where the close falls.
        EXPECT_THAT(Lines(reports.end() - 2, reports.end()), ElementsAre(StartsWith(last), "release"));
        ExpectWholeLobby();
        EXPECT_LE(Tweens::Count(), tweens);
        EXPECT_THAT(log.Errors(), IsEmpty());
    }
}

TEST_F(VoskarContextTest, CommandsFromOtherThreadsKeepTheirOrderButNoneComesFromBeforeTheModel) {
    // The temporary thread is joined at the end of the statement. The command has thus been sent
    // from another thread when `ask` returns, and two asks have a fixed order.
    auto ask = [&](std::string id) { std::jthread([&] { Send("provideModelRotateXY", id); }); };
    // This runs before the model's start in every frame, and so also in the frame of that start.
    auto early = frame.At(Stage::Input).Subscribe([&] {
        if (listener) ask("early");
    });
    Start(Parameters(ToyPath()));
    early.Dispose();
    EXPECT_FALSE(Heard("provideModelRotateXY"));

    reports.clear();
    ask("one");
    ask("two");
    // Commands wait for the main thread's next frame, even though both have been sent already.
    EXPECT_THAT(reports, IsEmpty());
    Testing::StepFrames(1);
    // This one is sent before the close but its frame comes after it, so it is dropped and only
    // `release` follows.
    ask("late");
    CloseAtOnce();
    Testing::StepFrames(1);
    EXPECT_THAT(reports, ElementsAre("provideModelRotateXY 0 0 one", "provideModelRotateXY 0 0 two", "release"));
}

TEST_F(VoskarContextTest, TheSlidersShowAndSetTheLights) {
    Open();
    auto panel = Scenes::Find<VoskarLightChange>();
    auto labels = [&] { return panel->ambientLightText->GetText() + " " + panel->lightText->GetText(); };
    EXPECT_EQ(labels(), "170 1");
    panel->ambientLightSlider->SetValue(51);
    panel->lightSlider->SetValue(1.5);
    EXPECT_EQ(labels(), "51 1.5");
    // The ambient slider counts in 255ths: 51 / 255 = 0.2. The other slider's value is the
    // intensity itself.
    EXPECT_FLOAT_EQ(Light::Ambient().g, 0.2);
    EXPECT_EQ(Scenes::Find<Light>()->Intensity(), 1.5);

    // A finger on them is none on the toy, which is never left in the dark.
    for (auto slider : {panel->ambientLightSlider, panel->lightSlider}) {
        auto pose = Angles();
        // The finger starts on the slider and then leaves it. Where it came down decides, so the
        // toy must not turn even then.
        Drag(HitTest::ScreenRect(*slider->GetTransform()).Center(), {{-60, 0}, {-300, 300}});
        EXPECT_EQ(slider->Value(), slider->MinValue());
        EXPECT_EQ(Angles(), pose);
        Tap(HitTest::ScreenRect(*slider->GetTransform()).Center());
    }
    // Neither the drags nor the taps on the sliders reached the host as a turn or a click.
    EXPECT_THAT(reports, IsEmpty());
    EXPECT_GT(Light::Ambient().g + Scenes::Find<Light>()->Intensity(), 0.5);
}

} // namespace
} // namespace Voskar
