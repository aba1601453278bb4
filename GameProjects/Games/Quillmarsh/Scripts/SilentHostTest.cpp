/*
 * Checks that the game gets going again when the host or the server stays silent. A test silences
 * one kind of call, sets off the action that needs it, waits longer than the game should, and then
 * looks whether the player can go on.
 */
#include "setup/testing/SilentHost.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
#include "Quillmarsh/Scripts/Views/TaskView/TaskMediator.h"
#include "Quillmarsh/Testing/LevelFixture.h"

namespace Quillmarsh {

namespace {

class SilentHostTest : public SilentHost<LevelFixture> {
protected:
    Held<TaskMediator> OpenTasks() {
        auto screen = ViewHelper::LoadSubView<MainSceneViewMediator, TaskMediator>();
        hand.Wait(2);
        return screen;
    }
    // The fault is put in only once the level runs, so that it meets the new song's file and not
    // those of the start.
    void ExpectLevelAfterNewSong(StandIns::DeliveryFault fault) {
        AllowError("");
        StartAtLevel(12);
        hand.Wait(0.5);
        Enter();
        hand.Wait(0.5);
        world.host.answers.Inject("downloadFile", fault);
        UseProp(ItemTypeEnum::ChangeMusic);
        hand.Wait(45);
        EXPECT_FALSE(Rules()->IsToolPlaying) << "the clouds stay closed";
    }
};

TEST_F(SilentHostTest, AStartWhoseFileNeverComesAsksWhetherToTryAgain) {
    AllowError("error!");
    AllowError("SetConfig DownloadConfig fail!");
    // The second round starts with what the first has fetched, so the silence falls on a later
    // file.
    for (auto missing : {"the tables", "a song of the guide"}) {
        Silence("downloadFile");
        BeginStart();
        // False is the answer that tries again: the start runs to its end after it.
        hand.WaitUntil([&] { return world.host.screen.AnswerDialog(false); }, missing, 90);
        WaitUntilRunning();
        Close();
    }
}

TEST_F(SilentHostTest, APaymentThatIsNeverAnsweredHoldsUpNoOther) {
    AllowError("");
    StartAtLevel(12);
    hand.Wait(2);
    auto pay = [] {
        return Game::Command<AlterCurrencyCommand>()->Execute(EconomyType::Power, 5, EconomyType::None, 0);
    };
    Silence("request");
    // Nobody waits for the first payment, as it may never end.
    Forget(pay());
    hand.Wait(60);
    EXPECT_FALSE(IsLoading());
    EXPECT_TRUE(Await(pay())) << "no level can be started any more";
}

TEST_F(SilentHostTest, AClaimThatIsNeverAnsweredDoesNotHideTheTasks) {
    AllowError("");
    StartAtLevel(5);
    auto tasks = OpenTasks();
    Silence("request");
    hand.Tap("Btn_Receive");
    hand.Wait(60);
    ViewHelper::Remove(tasks);
    OpenTasks();
    hand.Wait(60);
    EXPECT_TRUE(Setup::IsVisible("TaskList"));
}

// The first yes is held back, so nothing opens in 20 s. The second goes through while the first is
// released, and both together may open the link only once.
TEST_F(SilentHostTest, ATaskAsksAgainWhetherToLeaveAndThenLeavesOnce) {
    StartAtLevel(5);
    OpenTasks();
    Silence("showDialog");
    auto go = [&] {
        hand.Tap(Setup::FindVisible("Btn_Go").back());
        hand.WaitUntil([&] { return world.host.screen.AnswerDialog(true); }, "the host does not ask");
    };
    go();
    hand.Wait(20);
    EXPECT_EQ(world.host.calls.Count("openHyperLink"), 0);
    go();
    world.host.answers.ReleaseHeld();
    hand.WaitUntil([] { return !Game::Context(); }, "the game has not closed");
    EXPECT_EQ(world.host.calls.Count("openHyperLink"), 1);
}

// Here the answer is held, in the next test dropped; both must end the prop.
TEST_F(SilentHostTest, ANewSongThatNeverComesGivesTheLevelBack) { ExpectLevelAfterNewSong({.held = true}); }

TEST_F(SilentHostTest, ANewSongThatTheHostLetsGoOfGivesTheLevelBack) { ExpectLevelAfterNewSong({.dropped = true}); }

} // namespace

} // namespace Quillmarsh
