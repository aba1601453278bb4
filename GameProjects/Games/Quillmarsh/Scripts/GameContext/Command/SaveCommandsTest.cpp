#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"
#include "Quillmarsh/Scripts/Views/PurchaseAcornView/AcornCommands.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"

namespace Quillmarsh {
namespace {

constexpr auto Broom = ItemTypeEnum::Broom;

class Saving : public QuillmarshFixture {
protected:
    static Task<bool> Change(KeyItemsChange change, CancellationToken token = {}) {
        return Game::Command<ChangeKeyItemsCommand>(token)->Execute(std::move(change));
    }
    // Energy, acorns and brooms.
    static std::array<int64_t, 3> Owned() {
        // Energy and acorns are read from what the screens show, so a change that reached the
        // record but not them would be noticed.
        auto shown = UserGameModel::Ins();
        return {shown->Power.Value(), shown->Acorn.Value(), GameDataEx::GetItemsCountByType(Data().GameData(), Broom)};
    }
    static Task<CommonResult<>> SavePass(int level) {
        return Game::Command<PostSaveUserDataCommand>()->Execute(Data().UserData(), LevelInfos{.LevelId = level});
    }
    KeyItemsData ServerItems() {
        auto& text = ServerUser().saved.Text(StandIns::Marsh::RecordKey::KeyItems);
        // Before the first save there is no text, and the defaults stand in for it.
        return text.empty() ? KeyItemsData{BaseData()} : ReadJson<KeyItemsData>(text);
    }
    using Counts = std::array<int64_t, 3>;
};

TEST_F(Saving, APurchaseIsMadeOnceAndOutlastsItsScreen) {
    StartAtLevel(5, 30, 100);
    CancellationSource screen;
    Forget(Change({.acorns = -30, .items = {{Broom, 1}}}, screen.Token()));
    // The result is read without waiting: while the first payment is on its way, a second is
    // turned down at once, and nothing has changed yet.
    EXPECT_FALSE(Change({.acorns = -30, .items = {{Broom, 1}}}).Result());
    EXPECT_EQ(Owned(), (Counts{30, 100, 3}));
    screen.Cancel();
    hand.Wait(0.5);
    EXPECT_TRUE(Await(Game::Command<AlterCurrencyCommand>()->Execute(EconomyType::Acorn, 40, EconomyType::Power, 5)));
    // 100 acorns less 30 and 40 leave 30, energy is 30 + 5, and the broom makes 4. The first
    // purchase counts although its screen was cancelled.
    EXPECT_EQ(Owned(), (Counts{35, 30, 4}));
    Restart();
    EXPECT_EQ(Owned(), (Counts{35, 30, 4}));
}

TEST_F(Saving, WhatIsRefusedOrTooDearChangesNothing) {
    StartAtLevel(5, 30, 5);
    EXPECT_TRUE(Await(Change({.acorns = 1})));
    // 6 acorns cannot pay 10, so the 1 energy is not given either. The next line asks for 4 brooms
    // out of 3.
    EXPECT_FALSE(Await(Change({.power = 1, .acorns = -10})));
    EXPECT_FALSE(Await(Change({.items = {{Broom, -4}}})));
    Refuse("user/data");
    // This one is affordable, so it gets as far as the server, whose refusal is toasted.
    EXPECT_FALSE(Await(Change({.power = 5, .acorns = -5})));
    EXPECT_NE(Toast(), "");
    EXPECT_EQ(Owned(), (Counts{30, 6, 3}));
    Restart();
    EXPECT_EQ(Owned(), (Counts{30, 6, 3}));
}

TEST_F(Saving, APaymentWhoseAnswerIsLostIsMadeIfTheServerHasIt) {
    StartAtLevel(5, 30, 100);
    LoseAnswer("user/data");
    // The server took it, and asking for its key items afterwards finds them equal to those sent,
    // so there is no toast.
    EXPECT_TRUE(Await(Change({.power = -5})));
    EXPECT_EQ(Owned(), (Counts{25, 100, 3}));
    EXPECT_EQ(Toast(), "");
    Restart();
    EXPECT_EQ(Owned(), (Counts{25, 100, 3}));
}

TEST_F(Saving, APaymentThatNobodyCanAskAboutIsUndoneOnTheServerToo) {
    StartAtLevel(5, 30, 100);
    // The first round lets the payment fail before the game closes; the second closes it while the
    // payment is still open.
    for (bool isClosed : {false, true}) {
        LoseAnswer("user/data");
        auto paying = Change({.power = -5});
        hand.WaitUntil([&] { return ServerItems().BaseData->PowerN == 25; }, "the server has not taken it");
        // Set after the server has taken the payment, so that asking about it fails too, until the
        // call with 0 lifts this.
        Refuse("user/data", -1);
        Data().Save();
        if (isClosed) Close();
        if (!isClosed) EXPECT_FALSE(Await(paying));
        if (!isClosed) Close();
        Refuse("user/data", 0);
        Start();
        EXPECT_EQ(Owned(), (Counts{30, 100, 3}));
        // The server must go back from 25 to 30, for otherwise its copy and the player's would
        // differ.
        hand.WaitUntil([&] { return ServerItems().BaseData->PowerN == 30; }, "the server keeps what was undone");
    }
}

TEST_F(Saving, WhatIsPaidForALevelIsHadBackWhenTheGameEndsBeforeIt) {
    StartAtLevel(5, 30, 100);
    EXPECT_TRUE(Await(Change({.power = -5, .isProvisional = true})));
    EXPECT_EQ(Owned(), (Counts{25, 100, 3}));
    // Nothing was saved after the payment, so the restart gives the 5 energy back.
    Restart();
    EXPECT_EQ(Owned(), (Counts{30, 100, 3}));
    EXPECT_TRUE(Await(Change({.power = -5, .isProvisional = true})));
    // Starting the level makes the same payment final, and the restart leaves 25.
    LyricsFightController::Instance()->InitController();
    hand.Wait(0.5);
    Restart();
    EXPECT_EQ(Owned(), (Counts{25, 100, 3}));
}

TEST_F(Saving, APurchaseWhoseReplyACloseCutsOffArrivesWithTheNextStart) {
    StartAtLevel(5, 30, 0);
    Forget(Game::Command<PurchaseAcornCommand>()->Execute({.productId = 1, .gold = 60, .num = 600}));
    hand.WaitUntil([&] { return !Requests("product").empty(); }, "the server is not asked");
    // A save while the purchase is open must not make the game forget it.
    Data().Save();
    Restart();
    hand.Wait(1);
    EXPECT_EQ(Owned(), (Counts{30, 600, 3}));
}

TEST_F(Saving, WhatIsSavedDuringAPurchaseReachesTheServerWithIt) {
    StartAtLevel(5, 30, 100);
    auto buying = Change({.power = 5, .acorns = -40});
    // Falls between the sending and the answer, so the copy on its way still has 3 brooms. The
    // command has to notice the raised version and send once more.
    GameDataEx::SubItem(Data().GameData(), Broom);
    Data().AddVersion(true);
    EXPECT_TRUE(Await(buying));
    hand.Wait(0.5);
    auto stored = ReadJson<KeyItemsData>(Await(UserDataService::Ins()->GetKeyItemsData()).userData);
    EXPECT_EQ(Owned(), (Counts{35, 60, 2}));
    EXPECT_EQ(stored.BaseData->AcornN, 60);
    EXPECT_EQ(stored.Items, Data().GameData().Items);
}

TEST_F(Saving, GivenKeyItemsAreWrittenOnlyOnceTheServerHasThem) {
    StartAtLevel(5);
    auto items = Data().UserData()->KeyItems();
    items.Version += 10;
    for (bool isTaken : {false, true}) {
        Refuse("user/data", isTaken ? 0 : 1);
        EXPECT_EQ(Await(Game::Command<AddUserDataVersionCommand>()->Execute(true, items)), isTaken);
        // In the first round the server refuses, and the device must not have the items; in the
        // second it has them.
        EXPECT_EQ(PlayerInfoPrefs::Read<KeyItemsData>() == items, isTaken);
    }
    // The items were set 10 ahead, and each of the two calls raised the record by 1, the refused
    // one included.
    EXPECT_EQ(Data().UserData()->Version, items.Version - 8);
}

TEST_F(Saving, PassesWaitUntilTheServerHasConfirmedThem) {
    StartAtLevel(5);
    size_t passedBefore = ServerUser().passed.size();
    Refuse("user/data");
    EXPECT_FALSE(Await(SavePass(5)).IsSuccess());
    Restart();
    auto saving = SavePass(6);
    // Added after the report for level 6 was put together, so its success must not strike this
    // pass off.
    Data().TobeUploadLevelData().AddClearStageData(1, 7, 0);
    EXPECT_TRUE(Await(saving).IsSuccess());
    EXPECT_EQ(ServerUser().passed.size(), passedBefore + 2);
    // The list's entries name the level first and then the style, the other way round from the
    // call that adds them.
    EXPECT_EQ(Data().TobeUploadLevelData().GetDataList(), (std::vector<HttpStageData>{{7, 1, 0}}));
}

TEST_F(Saving, APassWhoseReportIsLostIsReportedAgainInThisRunOrTheNext) {
    StartAtLevel(5);
    for (int level : {5, 6}) {
        size_t passedBefore = ServerUser().passed.size();
        LoseRequest("user/data");
        Data().Save(LevelInfos{.LevelId = level});
        hand.Wait(0.1);
        // Level 5 is reported again by the running game, level 6 by the one that starts next.
        if (level == 6) Restart();
        hand.WaitUntil([&] { return ServerUser().passed.size() > passedBefore; }, "the pass is not reported");
        hand.Wait(1);
        EXPECT_THAT(Data().TobeUploadLevelData().GetDataList(), testing::IsEmpty());
    }
}

TEST_F(Saving, WhatIsUsedUpReachesTheServerAlthoughItsSaveIsLost) {
    StartAtLevel(5);
    LoseRequest("user/data");
    GameDataEx::UseUp(Broom);
    hand.WaitUntil([&] { return ServerItems().Version == Data().UserData()->Version; }, "the server has it still");
    EXPECT_EQ(ServerItems().Items, Data().GameData().Items);
}

TEST_F(Saving, OnlyTheNewestOfSeveralLostSavesIsSentAgain) {
    StartAtLevel(5);
    // Lets the requests of the start run out, so that they do not count below.
    hand.Wait(1);
    size_t before = Requests("user/data").size();
    for (int guide : {7, 8, 9}) {
        LoseRequest("user/data");
        Data().GameData().Guide = guide;
        Data().Save();
        hand.Wait(0.3);
    }
    hand.Wait(20);
    // Three saves were lost, yet one request arrives. The long wait would bring to light any older
    // save that is still repeated.
    EXPECT_EQ(Requests("user/data").size(), before + 1);
    EXPECT_EQ(ReadJson<UserData>(ServerUser().saved.Text(StandIns::Marsh::RecordKey::BaseData)).GameData.Guide, 9);
}

TEST_F(Saving, APassThatTheServerDoesNotTakeHoldsUpNeitherTheOthersNorTheRecord) {
    StartAtLevel(5);
    AllowError("There is no such level");
    size_t passedBefore = ServerUser().passed.size();
    Data().TobeUploadLevelData().AddClearStageData(1, 99, 0);
    Data().BaseData().AcornN = 77;
    // The result is not checked, since the command ends as a failure once its joint report was
    // refused.
    Await(SavePass(5));
    EXPECT_EQ(ServerUser().passed.size(), passedBefore + 1);
    // Level 5 got through on its own, and 99 stays listed.
    EXPECT_EQ(Data().TobeUploadLevelData().GetDataList(), (std::vector<HttpStageData>{{99, 1, 0}}));
    EXPECT_EQ(ReadJson<UserData>(Await(UserDataService::Ins()->GetUserData()).userData).BaseData.AcornN, 77);
}

} // namespace

} // namespace Quillmarsh
