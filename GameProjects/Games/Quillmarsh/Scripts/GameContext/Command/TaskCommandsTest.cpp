/*
 * Follows the task dot through a round of claiming, asking the server again before each look at
 * it.
 */
#include "Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"

namespace Quillmarsh {

TEST_F(QuillmarshFixture, TheTaskDotGoesOutWhenAllIsClaimed) {
    StartAtLevel(5);
    auto isRed = [&] {
        Await(Game::Command<GetDailyTasksRedCommand>()->Execute());
        return UserRedModel::Ins()->IsTaskRed.Value();
    };
    EXPECT_TRUE(isRed());
    EXPECT_EQ(Await(Game::Command<GetDailyTasksCommand>()->Execute()).Value().tasks.at(0).status, TaskData::Ready);
    // Task 2 cannot be claimed, so the dot goes out only through the claim of all, which sends id
    // 0.
    EXPECT_FALSE(Await(Game::Command<DailyTasksReceiveCommand>()->Execute(2)).IsSuccess());
    EXPECT_TRUE(Await(Game::Command<DailyTasksReceiveCommand>()->ExecuteReceiveAll()).IsSuccess());
    EXPECT_FALSE(isRed());
}

} // namespace Quillmarsh
