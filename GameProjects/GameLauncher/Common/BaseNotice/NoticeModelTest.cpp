/*
 * Checks that NoticeModel carries its state from one start of the game to the next through the
 * preferences, and that damaged texts there do no lasting harm.
 */
#include "GameLauncher/Common/BaseNotice/NoticeModel.h"
#include "engine/io/Preferences.h"
#include "setup/testing/LauncherFixture.h"

namespace GameLauncher {
namespace {

constexpr auto TimeKey = "SaveData_TestGame_NewestNoticePublishTime", ReadKey = "SaveData_TestGame_NoticeReadId";

class NoticeModelTest : public LauncherFixture {
protected:
    void SetUp() override {
        game = EnterGame();
        game->AddModel<NoticeModel>();
        model = game->GetModel<NoticeModel>();
    }

    Held<BaseContext> game;
    Held<NoticeModel> model;
};

TEST_F(NoticeModelTest, KeepsWhatWasReadFromOneStartToTheNextUntilItIsCleared) {
    EXPECT_TRUE(model->TrySaveNoticePublishTime(1797912000000));
    // One millisecond older than the time just kept, so not new.
    EXPECT_FALSE(model->TrySaveNoticePublishTime(1797911999999));
    // The second 12 is ignored, which leaves 12, 15 and 3 in reading order.
    for (int id : {12, 15, 12, 3}) model->TrySaveReadNoticeId(id);
    EXPECT_EQ(Preferences::GetText(TimeKey), "1797912000000");
    EXPECT_EQ(Preferences::GetText(ReadKey), "[12,15,3]");

    // Restarting makes the model read its state from the preferences again.
    game->Destroy();
    game->Start();
    EXPECT_FALSE(model->IsNewNoticePublishTime(1797912000000));
    EXPECT_FALSE(model->IsShowRedPoint({{3}, {15}}));
    EXPECT_TRUE(model->IsShowRedPoint({{3}, {4}}));
    EXPECT_FALSE(model->IsShowRedPoint({}));

    model->ClearSave();
    game->Destroy();
    game->Start();
    EXPECT_TRUE(model->IsNewNoticePublishTime(1));
    EXPECT_TRUE(model->IsShowRedPoint({{3}}));
}

TEST_F(NoticeModelTest, DamagedPreferencesCountAsNothingRead) {
    for (auto damaged : {"[12,", "{}", "[\"x\"]", "null"}) {
        // The game has to end before the texts are damaged, because OnDestroy writes the publish
        // time and would replace the damaged one.
        game->Destroy();
        Preferences::SetText(TimeKey, damaged);
        Preferences::SetText(ReadKey, damaged);
        game->Start();
        // Time 1 is new only if the damaged text was read as 0.
        EXPECT_TRUE(model->TrySaveNoticePublishTime(1)) << damaged;
        model->TrySaveReadNoticeId(12);
        EXPECT_EQ(Preferences::GetText(ReadKey), "[12]") << damaged;
    }
}

} // namespace
} // namespace GameLauncher
