/*
 * Compares the ToString texts of records from several screens with exact strings, since the
 * records differ in separators, brackets and spelling. A table pairs each actual text with the
 * expected one, and a single loop checks them. A change to one of these formats needs the same
 * change in its row here.
 */
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/GameContext/Match/MatchMessages.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/ArchiveRecords.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeRecords.h"
#include <gtest/gtest.h>

namespace Zorvik {

TEST(RecordTextsTest, EveryFamilyHasItsOwnSigns) {
    // The item type and id are left unset, so the text shows their defaults: driedFish and
    // nothing.
    AwardInfo fish{.title = "Fish", .number = 5};
    auto fishText = "itemType: driedFish, itemId: , title: Fish, number: 5";
    // Two users make the comma between list items visible. The damage is left unset and prints as
    // 0.
    ArchiveListItem saved{.playId = "7", .levelId = "L2", .updateTime = 9, .users{{}, {}}, .boss{"B", "S", 10, 4}};
    // Two users again, but this format puts no comma between them, only "}{".
    GetFactionResponseData camp{.rank = 1, .factionId = "enfp", .passUsers{{{.catId = "C1"}, {.catId = "C2"}}}};

    std::pair<std::string, std::string> cases[]{
        {PostReceiveResponseData{3, {fish, fish}}.ToString(), Format("driedFish: 3, awards: [{0}, {0}]", fishText)},
        {ChallengeTaskDetail{"T1", "Sing", ETaskStatus::completed}.ToString(),
         "taskId: T1, name: Sing, status: completed, awards: "},
        {DB_ChallengeTask{"T1", "Sing", ETaskStatus::received, {fish}}.ToString(),
         Format("TaskId:T1, Name:Sing, Status:received, Awards:[{}]", fishText)},
        {saved.ToString(), "{playId:7,levelId:L2,updateTime:9,users:[Kesto.Kit.DataStruct.User,Kesto.Kit.DataStruct."
                           "User],boss:{bossId:B,stageId:S,totalHp:10,hp:4},totalDamage:0}"},
        {camp.ToString(), "GetFactionResponseData { rank: 1, factionId: enfp, passUserNum: 0, passUsers: [{ user: "
                          "Kesto.Kit.DataStruct.User, catId: C1 }{ user: Kesto.Kit.DataStruct.User, catId: C2 }] }"},
        {GetProductsResponseData{1, 2, {{.productId = "P", .itemType = ZorvikItemType::cat}}}.ToString(),
         "gold: 1, driedFish: 2, products: [{ productId: P, temType: cat, itemId: , isAcquired: 0 }, ]"},
        {IM_MatchSuccess{.levelId = "L2", .roomId = 8, .imGroupId = "g"}.ToString(),
         "IM_MatchSuccess { levelId=L2,roomId=8,imGroupId=g,trtcRoomId=,iosResourceUrl=,androidResourceUrl=}"},
        {IM_MatchQuit{"3", 5, EQuitReason::Close}.ToString(), "IM_MatchQuit { matchId=3, userId=5, reson=Close }"},
        {IM_MatchJoin{"3", 5}.ToString(), "IM_MatchJoin{matchId=3, userId=5}"},
        {ChallengeModeGradeConfigData{.RankID = "K_001", .Threshold = 1, .RankName = "C"}.ToString(),
         "{ RankID:K_001,Threshold:1,RankName:C,}"},
    };
    // EXPECT lets the loop go on after a mismatch, so one run shows all the texts that differ.
    for (auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

} // namespace Zorvik
