#include "Zorvik/Scripts/Views/DailyTaskView/DailyTaskMediator.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "setup/hand/VisibleObjects.h"

namespace Zorvik {

TEST_F(ZorvikFixture, ATaskIsPaidOnceAndAStepClaimsAllThatWait) {
    BecomeVeteran();
    Say("zorvik win");
    Say("zorvik win");
    Start();
    hand.Wait(1);
    hand.Tap("DailyTasksButton");
    auto view = WaitFor<DailyTaskMediator>()->View();
    hand.Wait(0.6);

    Refuse("task/rewards/receive");
    hand.Tap("Task_t1/ClaimButton");
    hand.Wait(0.3);
    auto claim = Setup::WhereToTap("Task_t1/ClaimButton");
    hand.Tap(claim);
    hand.Tap(claim);
    hand.See("5050");
    EXPECT_EQ(Requests("task/rewards/receive").size(), 2);
    EXPECT_TRUE(Setup::IsVisible("Task_t1/ReceivedNode"));

    hand.Tap("Step_c3");
    hand.WaitUntil([&] { return Toast() == Game::Text("062"); }, "an open step is not refused");
    hand.Tap("Step_c2");
    hand.See("5150");
    auto& steps = view->DailyChallengePanel->ItemList();
    for (auto [step, bar] : {std::pair{0, 1.f}, {1, 1.f}, {2, 0.5f}, {3, 0.f}}) {
        EXPECT_EQ(steps[step]->BarImage->LocalScale().x, bar) << step;
        EXPECT_EQ(steps[step]->ReceivedNode->ActiveSelf(), bar == 1) << step;
    }
}

TEST_F(ZorvikFixture, AClaimOfYesterdaysRewardShowsTodaysTasks) {
    BecomeVeteran();
    Say("zorvik win");
    Start();
    hand.Wait(1);
    hand.Tap("DailyTasksButton");
    auto view = WaitFor<DailyTaskMediator>()->View();
    hand.Wait(0.6);
    Say("days 1");
    ExpectError("PostReceiveCommand 失败");
    hand.Tap("Step_c1");
    auto& firstWin = view->DailyChallengePanel->ItemList()[0]->DbChallengeTask();
    hand.WaitUntil([&] { return firstWin.Status == ETaskStatus::unfinished; }, "the list is still yesterday's");
    EXPECT_FALSE(IsLoading());
}

} // namespace Zorvik
