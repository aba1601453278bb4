#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "GameProjects/Games/Quillmarsh/Testing/QuillmarshFixture.h"

namespace Quillmarsh {

TEST_F(QuillmarshFixture, TheTaskDotGoesOutWhenAllIsClaimed) {
    StartAtLevel(5);
    auto isRed = [&] {
        Await(Puzzle::Command<GetDailyTasksRedCommand>()->Execute());
        return UserRedModel::Ins()->IsTaskRed.Value();
    };
    EXPECT_TRUE(isRed());
    EXPECT_EQ(Await(Puzzle::Command<GetDailyTasksCommand>()->Execute()).value().tasks.at(0).status, TaskData::Ready);
    EXPECT_FALSE(Await(Puzzle::Command<DailyTasksReceiveCommand>()->Execute(2)).IsSuccess());
    EXPECT_TRUE(Await(Puzzle::Command<DailyTasksReceiveCommand>()->ExecuteReceiveAll()).IsSuccess());
    EXPECT_FALSE(isRed());
}

} // namespace Quillmarsh
