#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskModel.h"
#include "Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardMediator.h"
#include "Zorvik/Testing/ZorvikFixture.h"

namespace Zorvik {

namespace {

using TaskIds = std::vector<std::string>;

TEST_F(ZorvikFixture, AClaimPaysOnceAndShowsAllButFish) {
    BecomeVeteran();
    Say("zorvik win");
    Say("zorvik win");
    Start();
    ASSERT_TRUE(Run<GetTasksCommand>().IsSuccess());
    auto model = Game::Model<DailyTaskModel>();
    auto fish = model->DriedFish();

    EXPECT_TRUE(Run<PostReceiveCommand>(TaskIds{"t1", "c1"}).IsSuccess());
    // The 150 is the sum for both ids, claimed in one request.
    EXPECT_EQ(model->DriedFish(), fish + 150);
    EXPECT_EQ(model->TaskList()[0].Status, ETaskStatus::received);
    EXPECT_EQ(model->ChallengeTaskList()[0].Status, ETaskStatus::received);
    EXPECT_EQ(model->ChallengeTaskList()[1].Status, ETaskStatus::completed);
    // This claim raised the fish and opened no window, whereas c2 below does open it.
    EXPECT_FALSE(IsOpen<ReceiveAwardMediator>());

    ExpectError("PostReceiveCommand 失败");
    EXPECT_FALSE(Run<PostReceiveCommand>(TaskIds{"t1"}).IsSuccess());
    // Still 150 more and not 300: a refused claim leaves the balance alone.
    EXPECT_EQ(model->DriedFish(), fish + 150);

    EXPECT_TRUE(Run<PostReceiveCommand>(TaskIds{"c2"}).IsSuccess());
    WaitFor<ReceiveAwardMediator>();
}

TEST_F(ZorvikFixture, AClaimWhoseAnswerIsLostIsPaidAndShown) {
    AllowError("PostReceiveCommand");
    AllowError("rewards/receive");
    AllowError("GetTasksCommand");
    AllowError("tasks");
    BecomeVeteran();
    Say("zorvik win");
    Say("zorvik win");
    Start();
    ASSERT_TRUE(Run<GetTasksCommand>().IsSuccess());
    // The claim's answer is cut off once. The task list, which could tell that the claim was paid,
    // is cut off twice, so the first run cannot find out and has to fail.
    world.server.http.Inject("/v3/api/zorvik/task/rewards/receive", {.cutAfter = 0}, 1);
    world.server.http.Inject("/v3/api/zorvik/tasks", {.cutAfter = 0}, 2);
    world.host.calls.Clear();
    EXPECT_FALSE(Run<PostReceiveCommand>(TaskIds{"c2"}).IsSuccess());
    // One toast for the whole run, although more than one request in it goes wrong.
    EXPECT_EQ(world.host.calls.Count("showToast"), 1);
    EXPECT_TRUE(Run<PostReceiveCommand>(TaskIds{"c2"}).IsSuccess()) << "the refusal is about the first try";
    WaitFor<ReceiveAwardMediator>();
}

TEST_F(ZorvikFixture, OddRepliesLoseNoTasksAndNoClaim) {
    StartAsVeteran();
    ASSERT_TRUE(Run<GetTasksCommand>().IsSuccess());
    auto reply = [&](const char* method, std::string path, const char* json) {
        world.server.On(method, "/v3/api/zorvik/" + path,
                        [json](const StandIns::ApiRequest&) { return Json::Parse(json); });
    };
    // There is no "tasks" here at all, while "challengeTasks" is present but empty. Were the reply
    // applied in part, the model's five challenges would be gone.
    reply("GET", "tasks", R"({"driedFish": 1, "challengeTasks": []})");
    ExpectError("lacks a list");
    EXPECT_EQ(Run<GetTasksCommand>().ErrorCode(), -1);
    EXPECT_EQ(Game::Model<DailyTaskModel>()->ChallengeTaskList().size(), 5);

    // The item id "?" must not fail the claim. The fish is a new total, not a gain: 7 in the reply
    // is 7 in the model.
    reply("POST", "task/rewards/receive",
          R"({"driedFish": 7, "awards": [{"itemType": 4, "itemId": "?", "number": 1}]})");
    EXPECT_TRUE(Run<PostReceiveCommand>(TaskIds{"t3"}).IsSuccess());
    EXPECT_EQ(Game::Model<DailyTaskModel>()->DriedFish(), 7);
}

} // namespace

} // namespace Zorvik
