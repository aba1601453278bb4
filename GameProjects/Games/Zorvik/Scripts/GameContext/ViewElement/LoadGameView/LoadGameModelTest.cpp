/*
 * Checks which saves LoadGameModel keeps and how it words a time.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/LoadGameModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/GetArchivesCommand.h"
#include "Zorvik/Testing/ZorvikFixture.h"

namespace Zorvik {

namespace {

TEST_F(ZorvikFixture, SavesAreListedWithTheirTimeAndWithoutUnknownLevels) {
    StartAsVeteran();
    auto reply = Run<GetArchivesCommand>(0).Value();
    auto model = Game::Model<LoadGameModel>();
    ASSERT_EQ(model->ArchivesList().size(), 1);
    EXPECT_THAT(model->SaveDays(), testing::EndsWith(" days"));

    ExpectError("levelId=999, playId=lost");
    // Put in front, so that the known save has to move back to index 0 once this one is dropped.
    reply.list.insert(reply.list.begin(), {.playId = "lost", .levelId = "999"});
    model->UpdateData(reply);
    ASSERT_EQ(model->ArchivesList().size(), 1);
    EXPECT_EQ(model->ArchivesList()[0].levelId, "102");

    // The values sit at the borders: 86400 is one day but not above it, and 3599 is a second short
    // of an hour.
    for (auto [seconds, text] : {std::pair(259200, "3 days"), {86400, "24 hours"}, {3599, "59 minutes"}})
        EXPECT_EQ(LoadGameModel::DurationText(seconds), text);
}

} // namespace

} // namespace Zorvik
