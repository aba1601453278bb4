/*
 * Tests the loading screen, the step that is retried until it succeeds, and the progress widget.
 * Open runs the command that shows the screen, and Shown finds its mediator. RunFlakyStep counts
 * its runs in a shared counter, and Answer waits for the host's dialog, checks its text and
 * presses a button. Progress is a shared property, so a test moves an open screen by setting it.
 */
#include "GameLauncher/Views/InitLoadingView/OpenInitLoadingCommand.h"
#include "GameLauncher/Views/InitLoadingView/ProcessInitLoadStepCommand.h"
#include "GameLauncher/Views/InitLoadingView/ProgressView.h"
#include "engine/io/Application.h"
#include "engine/io/FaultyDisk.h"
#include "engine/ui/input/Gestures.h"
#include "kit/net/HttpRequestException.h"
#include "setup/testing/ScreenFixture.h"

using namespace GameLauncher;
using Testing::StepFrames;
using Testing::StepSeconds;

namespace {

struct InitLoadingTest : ScreenFixture {
    using Outcome = std::pair<bool, int>;

    Task<> Open(InitLoadingData data, CancellationToken token = {}, std::string path = "") {
        return game->GetCommand<OpenInitLoadingCommand<>>(token)->Execute(path, globalView, data);
    }
    static Held<InitLoadingMediator> Shown() { return ViewHelper::GetMediator<InitLoadingMediator>(); }

    // It fails in each of the three ways, and then succeeds.
    Task<Outcome> RunFlakyStep() {
        // The explicit this parameter takes the lambda by value, so the coroutine keeps its own
        // copy of runs after the lambda itself is gone.
        return game->GetCommand<ProcessInitLoadStepCommand<int>>()->Execute([runs = runs](this auto) -> Task<Outcome> {
            // Run 1 answers false, run 2 throws an Error, run 3 the HTTP exception, and run 4
            // gives {true, 4}.
            if (++*runs == 2) throw Error("broken");
            if (*runs == 3) throw HttpOperationCanceledException(7, "handled");
            co_return {*runs == 4, *runs};
        });
    }
    void Answer(bool quit, const char* question = "Loading failed. Please try again") {
        ASSERT_TRUE(Testing::StepUntil([&] { return world.host.screen.Dialog().Value().has_value(); }));
        EXPECT_EQ(world.host.screen.Dialog().Value(), (StandIns::HostDialog{question, "Quit game", "Retry", true}));
        world.host.screen.AnswerDialog(quit);
    }

    Held<Property<float>> progress = std::make_shared<Property<float>>();
    std::shared_ptr<int> runs = std::make_shared<int>();
};

TEST_F(InitLoadingTest, FollowsTheProgressAndClosesAtOne) {
    // One sum falls a hair short of 1, the other overshoots it.
    for (float end : {0.9999999f, 1.2f}) {
        // Needed in the second round, which would otherwise begin with a complete progress and
        // close at once.
        progress->Set(0.5);
        auto open = Open({.LoadingProgress = progress, .LoadingTip = std::make_shared<Property<std::string>>("Fonts")});
        auto view = Shown()->View();
        // Longer than the 0.25 seconds that the bar takes to reach a new value.
        StepSeconds(0.3);
        EXPECT_EQ(view->LoadingProgressBar->Value(), 0.5);
        EXPECT_EQ(view->LoadingTip->GetText(), "Fonts");
        EXPECT_TRUE(view->Icon->GetSprite() && view->Title->GetSprite());
        progress->Set(end);
        StepFrames(2);
        EXPECT_TRUE(open.Status() == TaskStatus::Succeeded && !view);
    }
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(InitLoadingTest, ThePlateFitsAnyTipAndGoesWithoutOne) {
    auto tip = std::make_shared<Property<std::string>>();
    auto open = Open({.LoadingProgress = progress, .LoadingTip = tip});
    auto plate = Shown()->View()->TipPlate;
    EXPECT_FALSE(plate->ActiveSelf());
    tip->Set("Fonts");
    StepFrames(1);
    Vec2 small = plate->GetTransform()->Size();
    tip->Set("Loading the fonts, the emotes, your saved games and the tables of all levels");
    StepFrames(1);
    EXPECT_LT(small.x, 200);
    EXPECT_LE(plate->GetTransform()->Size().x, 702);
    // The long tip wraps at the greatest width, so the plate grows in height.
    EXPECT_GT(plate->GetTransform()->Size().y, 1.5f * small.y);
}

TEST_F(InitLoadingTest, IsTakenOverCancelledOrSkipped) {
    CancellationSource leave;
    auto earlier = Open({.LoadingProgress = progress});
    auto later = Open({.ClickBackBtnEvent = [&] { leave.Cancel(); }, .LoadingProgress = progress}, leave.Token());
    StepFrames(2);
    EXPECT_EQ(earlier.Status(), TaskStatus::Cancelled);
    Gestures::Tap(Shown()->View()->BackBtn->Owner());
    StepFrames(2);
    EXPECT_TRUE(later.Status() == TaskStatus::Cancelled && !Shown());

    Testing::Await(Open({}));
    // Its progress would keep the screen open; it ends because the layout cannot be opened, which
    // is logged.
    Testing::Await(Open({.LoadingProgress = progress}, {}, "Nowhere"));
    EXPECT_TRUE(log.Contains("Nowhere") && !Shown());
}

TEST_F(InitLoadingTest, AStepIsTriedUntilItSucceeds) {
    auto full = FaultyDisk::Full(Application::DataFolder());
    auto step = RunFlakyStep();
    // The first failure has already chosen its question by now, so the later ones ask the usual
    // one.
    full.Dispose();
    Answer(false, "Not enough storage space");
    for (int failure = 0; failure < 2; ++failure) Answer(false);
    EXPECT_EQ(Testing::Await(step), (Outcome{true, 4}));
}

TEST_F(InitLoadingTest, GivingUpClosesTheGame) {
    auto step = RunFlakyStep();
    Answer(true);
    // The default outcome, not the {false, 1} that the step gave.
    EXPECT_EQ(Testing::Await(step), (Outcome{false, 0}));
    EXPECT_EQ(*runs, 1);
    EXPECT_EQ(world.host.calls.Count("closeGame"), 1);
}

TEST_F(InitLoadingTest, TheProgressWidgetFollowsItsDataWhileItIsShown) {
    auto object = SceneObject::Create("Progress");
    // Kept inactive until the fields are set, as OnEnable calls Bind, which uses them.
    object->SetActive(false);
    auto view = object->Add<ProgressView>();
    view->Tip = object->Add<Text>();
    view->ProgressBar = object->GetTransform();
    view->ProgressBar->SetSize({200, 10});
    view->Progress = SceneObject::Create("Filled", object)->GetTransform();
    auto data = std::make_shared<LoadingViewData>();
    view->SetShowData(data);
    data->UpdateProgress(0.25, 4, 1, 400, 100);
    data->UpdateTip("One of four");
    // A quarter of the track's 200.
    EXPECT_EQ(view->Progress->Size().x, 50);
    // Hiding disposes the bindings, so the next tip does not arrive, and the old text stays.
    view->SetShowData(nullptr);
    data->UpdateTip("Two of four");
    EXPECT_EQ(view->Tip->GetText(), "One of four");
    EXPECT_FALSE(view->ActiveAndEnabled());
}

} // namespace
