/*
 * Checks the fight's model, its boss, players, boards and requests against states written out by
 * hand. Each test of the fixture begins a level or sets a start info first, since boss and players
 * exist only from then on, and feeds server states or events after that. Tables are short texts,
 * which TableOf makes into a message and ExpectTable compares with the model's cells. Expected
 * errors are announced before the step that logs them. The last test only reads records and does
 * without the fixture.
 */
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/Data/GuideFightRecords.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "engine/core/Strings.h"
#include <ranges>

namespace Zorvik {
namespace {

using testing::ElementsAre;

// Cards are written as a letter and an id: S is sing, C challenge, Q quiz and G singer.
IM_CardInfo CardOf(std::string_view text) {
    // The letter's index in the text is the number of the type: S10 gives the id 10 and the type
    // 1, and a dash gives 0, a card without a type.
    return {std::stoi(std::string(text.substr(1))), ZorvikCardType(std::string_view("-SCQG").find(text[0]))};
}

std::vector<IM_CardInfo> CardsOf(std::string_view text) {
    std::vector<IM_CardInfo> cards;
    for (auto& word : SplitWords(text)) cards.push_back(CardOf(word));
    return cards;
}

std::vector<std::vector<IM_CardInfo>> TableOf(std::string_view text) {
    std::vector<std::vector<IM_CardInfo>> rows;
    // Slashes part the rows and spaces the cards; ExpectTable takes its nine cards without
    // slashes.
    for (auto& row : Split(text, '/')) rows.push_back(CardsOf(row));
    return rows;
}

// A fight's context without a server behind it, in which the own player is first.
class ZorvikModel : public ZorvikFixture {
protected:
    static constexpr int64_t Partner = 77;

    void SetUp() override {
        StartAsVeteran();
        BeginFight();
    }
    // Apart from SetUp, so that a test can begin a second fight and go on with its model.
    void BeginFight() {
        ZorvikFightContext::Begin();
        model = ZorvikFightModel::Ins();
        self = Game::UserId();
    }
    void StartLevel(const std::string& levelId) {
        IM_PlayerInfo own{
            .user = {.userId = self}, .isFirst = 1, .outfits = {"C_002", {{{ZorvikCardType::sing, "O_201", 5}}}}};
        // The only outfit is for sing cards, so the own player's other cards keep the default
        // picture. No eraser is listed, so using one has to fail.
        own.props = {{.prop = {10007, ZorvikPropType::hammer}, .availableNum = 2},
                     {.prop = {10001, ZorvikPropType::driedFish}, .availableNum = 300}};
        model->SetGameStartInfo(
            {.levelId = levelId, .players = {own, {.user = {.userId = Partner}, .outfits = {"C_001"}}}});
    }
    // The hands hold the cards 5 and 11. The tables in the tests leave these ids free, because
    // cards are found by their id alone.
    IM_GameDataInfo State(std::string_view table, std::string stageId = "BS_101_1") const {
        return {.roomId = 9,
                .play = {.playId = "p", .round = IM_RoundInfo{.roundId = 2}},
                .cardTable = TableOf(table),
                .playerHp = 1000,
                .basicPlayers = {{.userId = self, .isFirst = 1, .card = CardOf("G5")},
                                 {.userId = Partner, .card = CardOf("Q11")}},
                .boss = {.stageId = stageId}};
    }
    void ExpectTable(std::string_view text) const {
        auto expected = CardsOf(text);
        for (int index = 0; auto& cell : std::views::join(model->CardTable)) {
            EXPECT_EQ(cell.CardInfo, expected.at(index)) << "cell " << index;
            // The increment turns the index from 0 into the position from 1, and moves the loop on
            // as well.
            EXPECT_EQ(cell.CardPos, ++index);
        }
    }

    Held<ZorvikFightModel> model;
    int64_t self = 0;
};

TEST_F(ZorvikModel, AMovesWavesFallOneAfterAnotherAndWearTheBossDown) {
    StartLevel("101");
    // S2, S10 and S8 fill the middle column. The cards 13, 14 and 15 that replace them complete
    // the diagonal C1, C14, C9, which the second event clears.
    model->UpdateGameDataInfo(State("C1 S2 Q3 / S4 S10 Q6 / G7 S8 C9"));
    ExpectError("event: confetti");
    // An event's kind and a card's type may each come as a name or a number: 12 is read as
    // cardErase here and sing as 1. The empty text and the unknown kind do not stop the events
    // after them.
    EXPECT_TRUE(model->UpdateGameEvent(
        {R"({"event":"cardErase","bossDeductHp":315,"bossStageId":"BS_101_2","newCards":[{"cardId":13,"cardType":3},{"cardId":14,"cardType":2},{"cardId":15,"cardType":4}]})",
         R"({"event":12,"bossDeductHp":750,"bossStageId":"BS_101_4","newCards":[{"cardId":16,"cardType":1},{"cardId":17,"cardType":4},{"cardId":18,"cardType":"sing"}]})",
         R"({"event":"preparePlayCard","userId":1})", "", R"({"event":"confetti"})",
         R"({"event":"preparePlayCard","userId":77})"}));
    // Two events of this kind came, for the users 1 and 77, and the later one stays.
    EXPECT_EQ(model->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard)->userId, Partner);
    EXPECT_FALSE(model->GetEventInfo(IMEventType::cardErase));
    ASSERT_EQ(model->CardEraseEventList.size(), 2u);
    // Reading the events takes no HP yet; that waits for SyncLocalData.
    EXPECT_FALSE(model->IsCurrentRoundBossDamage());

    auto boss = model->BossData;
    model->SyncLocalData(*model->CardEraseEventList[0]);
    ExpectTable("C1 Q13 Q3  S4 C14 Q6  G7 G15 C9");
    // The first two bars hold 600 HP together, so a loss of 315 leaves 285 in the second.
    EXPECT_EQ(std::pair(boss->Stage(), boss->StageCurrentHp()), std::pair(2, 285L));
    model->SyncLocalData(*model->CardEraseEventList[1]);
    ExpectTable("S16 Q13 Q3  S4 G17 Q6  G7 G15 S18");
    // 315 and 750 make 1065, which leaves 135 of the 1200 in the first four bars.
    EXPECT_EQ(std::pair(boss->Stage(), boss->StageCurrentHp()), std::pair(4, 135L));
    EXPECT_TRUE(model->IsCurrentRoundBossDamage());

    // The answer is the stage before the hit. This boss has no bar after the fourth, so 135 less
    // 250 stays there as -115.
    EXPECT_EQ(boss->BossDeductHp(250), 4);
    EXPECT_EQ(std::pair(boss->Stage(), boss->CurrentHp()), std::pair(4, -115L));
    EXPECT_EQ(boss->GetNextStageBloodColor(), "");
    // An empty list still clears what the frame before has left.
    EXPECT_FALSE(model->UpdateGameEvent(std::vector<std::string>{}));
    EXPECT_TRUE(model->CardEraseEventList.empty() && model->CurrentEventCache.empty());
}

TEST_F(ZorvikModel, LinesShareCardsAndALostChallengeTakesTheMoveBack) {
    StartLevel("101");
    model->UpdateGameDataInfo(State("S1 S2 S10 / S4 C15 C6 / S7 Q8 Q9"));
    model->CalAndCacheEarseCardList();
    // Row 0 and the left column are both sing and share card 1, which is listed once.
    EXPECT_THAT(model->CardEarseTypeListCache, ElementsAre(0, 3));
    EXPECT_THAT(model->CardEarseIdList, ElementsAre(1, 2, 10, 4, 7));
    EXPECT_EQ(model->FirstEarseCardType, ZorvikCardType::sing);

    // The own hand holds G5, which goes to the cell of S10, while S10 comes back to the hand.
    model->PlayCardRollback(self, CardOf("S10"));
    ExpectTable("S1 S2 G5  S4 C15 C6  S7 Q8 Q9");
    EXPECT_EQ(model->GetSelectCardUserId(10), model->SelfPlayerInfo);

    ExpectError("补牌数据异常");
    // Three different cards are marked, but only two new ones come. Cells are filled in table
    // order, so 2 and 6 are replaced, and 9 stays with an error in the log.
    model->RecordAndCacheEarseCardList({9, 2, 9, 6});
    EXPECT_EQ(model->UpdateNewCardList(CardsOf("G20 C21")).size(), 2u);
    ExpectTable("S1 G20 G5  S4 C15 C21  S7 Q8 Q9");

    // Row 0 begins without a type and goes on with two singers, so it counts. The diagonal from
    // the top left has two such cells and then S39, and counts too. Row 1 has its blank in the
    // middle and does not.
    model->CoverCardTable(TableOf("-31 G32 G33 / G34 -35 G36 / C37 Q38 S39"));
    model->CalAndCacheEarseCardList();
    EXPECT_THAT(model->CardEarseTypeListCache, ElementsAre(0, 6)) << "cells without a type count only at the start";
}

TEST_F(ZorvikModel, AnEndlessBossRepeatsItsLastBarAlsoWhenTheFightIsEnteredLate) {
    StartLevel("201");
    auto boss = model->BossData;
    auto bar = [&] { return std::pair(boss->Stage(), boss->StageCurrentHp()); };
    boss->SetInfo(0, "BS_200_1");
    // 7000 uses up the stages before the fifth, which starts with a full bar of 2500. The next
    // 5100 are two such bars and 100 of a third, so stage 7 has 2400 left.
    EXPECT_EQ(boss->BossDeductHp(7000), 1);
    EXPECT_EQ(bar(), std::pair(5, 2500L));
    EXPECT_EQ(boss->BossDeductHp(5100), 5);
    EXPECT_EQ(bar(), std::pair(7, 2400L));
    // The server names the last configured stage for the repeated ones too, so the same total must
    // leave stage 7 as it is.
    boss->SetInfo(12100, "BS_200_4");
    EXPECT_EQ(bar(), std::pair(7, 2400L));

    // A new boss has seen none of the hits and must work out stage 7 from the total alone.
    StartLevel("201");
    boss = model->BossData;
    boss->SetInfo(12100, "BS_200_4");
    EXPECT_EQ(bar(), std::pair(7, 2400L));
    EXPECT_THROW(boss->SetInfo(0, "BS_0"), Error);
}

TEST_F(ZorvikModel, PlayersKeepTheirHandsOutfitsAndProps) {
    StartLevel("104");
    auto state = State("C1 S2 Q3 / S4 G12 Q6 / G7 S8 C9", "BS_104_1");
    state.play.stageId = "S_002";
    model->UpdateGameDataInfo(state);
    EXPECT_EQ(model->GameStage, ZorvikGameStageType::BloodMoon);
    EXPECT_EQ(model->GetCardDesc(ZorvikCardType::songquiz), Game::Text("210", 4, 5));
    EXPECT_EQ(model->CardTable[0][2].CardDesc, Game::Text("210", 2, 3));
    // C1 has no outfit and shows the default, while S2 takes the picture of the own player's sing
    // outfit.
    EXPECT_EQ(model->CardTable[0][0].ResourcesCard, "default_resource_tzk");
    EXPECT_NE(model->CardTable[0][1].ResourcesCard, "default_resource_ck");

    ExpectError("服务器下发的用户id异常");
    // The unknown id 5 comes first, so the checks below also show that the entries after it are
    // still applied.
    model->UpdateMemberChange(
        {.basicPlayers = {{.userId = 5},
                          {.userId = self, .voiceStatus = 1},
                          {.userId = Partner, .state = IM_StateType::Offline, .voiceStatus = 1}}});
    EXPECT_TRUE(model->MemberPlayerInfo->IsVoiceOpen);
    EXPECT_FALSE(model->SelfPlayerInfo->IsVoiceOpen) << "the server does not know better than the game";
    EXPECT_EQ(model->MemberPlayerInfo->BasicPlayerInfo.state, IM_StateType::Offline);
    // The message gives the partner no card, and the one in the hand stays.
    EXPECT_EQ(model->MemberPlayerInfo->CurrentCard->CardId(), 11);

    auto own = model->SelfPlayerInfo;
    auto hammer = own->GetPropData(ZorvikPropType::hammer);
    // The prop's name arrives some time after the start, so the test waits for it.
    hand.WaitUntil([&] { return !hammer->Name().empty(); }, "the host has not described the hammer");
    model->ChangePropUseState(ZorvikPropType::hammer, true);
    EXPECT_TRUE(model->UseProp(ZorvikPropType::hammer));
    EXPECT_FALSE(model->IsPropArmed(ZorvikPropType::hammer));
    // A single use reaches the limit of the round but not that of the whole fight.
    EXPECT_TRUE(hammer->IsMaxNumOfRound() && !hammer->IsMaxNumOfPlay());
    own->RoundResetPropUseNum();
    EXPECT_FALSE(hammer->IsMaxNumOfRound());
    // The level gave the player no eraser.
    EXPECT_FALSE(model->UseProp(ZorvikPropType::eraser));

    model->UpdatePlayerPropNum({.itemType = ZorvikItemType::hammer, .totalNumber = 6});
    model->UpdatePlayerPropNum({.itemType = ZorvikItemType::cat, .totalNumber = 1});
    EXPECT_EQ(hammer->AvailableNum(), 6);
    EXPECT_EQ(own->GetPropData(ZorvikPropType::driedFish)->AvailableNum(), 300) << "a cat is no fish";

    // The player's record still has the 2 hammers of the start, so setting it again replaces the 6
    // of the purchase. The name is there at once, without another wait.
    own->SetData(IM_PlayerInfo(own->PlayerInfo));
    EXPECT_EQ(own->GetPropData(ZorvikPropType::hammer)->AvailableNum(), 2);
    EXPECT_NE(own->GetPropData(ZorvikPropType::hammer)->Name(), "");

    model->LocalSaveData.isShowPlayCardGuide = true;
    // The second fight has to find the flag that the first one saved.
    BeginFight();
    EXPECT_TRUE(model->LocalSaveData.isShowPlayCardGuide);
}

TEST_F(ZorvikModel, TheTeamClimbsTheBoardsByItsDamage) {
    constexpr auto Total = PlayRankType::TotalRank, Friends = PlayRankType::FriendsRank;
    StartLevel("201");
    auto damage = [&](int64_t total) {
        // The second stage begins at 1000, which matters below for the HP within a stage.
        model->BossData->SetInfo(total, total < 1000 ? "BS_200_1" : "BS_200_2");
        return model->UpdatePlayerBossTotalDamageRank();
    };
    // Without the lists there is no place to improve.
    EXPECT_FALSE(damage(100));
    // The friends' board has 10 places and one entry, the total board 3 places and three entries,
    // so the team starts at 11 and 4.
    model->SetRankList({10, 3, {{.rankValue = 2400}}, {{.rankValue = 1900}, {.rankValue = 1700}, {.rankValue = 1500}}});
    EXPECT_FALSE(damage(0));
    EXPECT_EQ(model->GetRankNum(Friends), 0);

    // Among friends the place goes from 11 to 2. On the total board 1500 is still 801 away, one
    // too many to be shown.
    EXPECT_TRUE(damage(699));
    EXPECT_EQ(model->GetRankNum(Friends), 2) << "right behind the only entry";
    EXPECT_FALSE(model->IsInRank(Total) || model->IsRankCanShow(Total));
    EXPECT_FALSE(damage(700));
    EXPECT_TRUE(model->IsRankCanShow(Total)) << "within 800 of the last";

    // This passes 1500 but only equals 1700, so the place is 3 and the next team is the one with
    // 1700: 700 after the 1000 of the first stage.
    EXPECT_TRUE(damage(1700));
    EXPECT_EQ(std::pair(model->TotalRankLastRankNum(), model->GetRankNum(Total)), std::pair(4, 3));
    EXPECT_EQ(model->GetPreviousRankDataCurrentBossStageHp(Total), 700);
    // Both 1700 and 1900 are passed at once, and at the top there is no team above to show.
    EXPECT_TRUE(damage(2000));
    EXPECT_TRUE(model->IsRankFirst(Total) && !model->IsRankFirst(Friends));
    EXPECT_EQ(model->GetPreviousRankDataCurrentBossStageHp(Total), -1);

    // Only 2400 among friends is passed now. On the total board the team was first already, so its
    // last place becomes 1 as well.
    EXPECT_TRUE(damage(2500));
    EXPECT_TRUE(model->IsRankUpdate(Friends) && !model->IsRankUpdate(Total)) << "only that among friends is new";
    // The rises came at 699, 1700, 2000 and 2500; the update at 700 changed no place and is not
    // counted.
    EXPECT_EQ(model->RankListChangeEvent.Value(), 4);
}

TEST_F(ZorvikModel, EachOfTheGuidesMovesMakesLinesOfSingCards) {
    GuideFightRecords records({.user = {.userId = self}});
    auto start = records.GetGameStartInfo();
    model->SetGameStartInfo(start);
    // The scan clears its caches first, so each answer has the lines of the given state only.
    auto lines = [&](const IM_GameDataInfo& state) {
        model->UpdateGameDataInfo(state);
        model->CalAndCacheEarseCardList();
        return model->CardEarseIdList;
    };
    EXPECT_THAT(lines(start.baseInfo), ElementsAre());
    EXPECT_THAT(lines(records.GetFirstStartSingInfo().baseInfo), ElementsAre(2, 11, 8));
    EXPECT_THAT(lines(records.GetSecondSelectSnippetInfo().baseInfo), ElementsAre(2, 12, 8));
    EXPECT_EQ(model->BossData->CurrentHp(), PlayerData::GetCardBaseDamage(ZorvikCardType::sing));
    EXPECT_EQ(model->SelfPlayerInfo->GetPropData(ZorvikPropType::eraser)->PropId(), 10008);
    EXPECT_THROW(records.GetSecondStartSingInfo(), Error);
}

TEST_F(ZorvikModel, RequestsLeaveOutWhatIsNotGivenAndTellOfRefusals) {
    StartLevel("101");
    model->UpdateGameDataInfo(State("C1 S2 Q3 / S4 G12 Q6 / G7 S8 C9"));
    std::string sent;
    for (std::string path : {"prop", "singer/sing", "archive/agree"}) {
        world.server.On("POST", "/v3/api/zorvik/" + path, [&](const StandIns::ApiRequest& request) {
            // Emptied for each request, so the text holds only the parameters of the latest one.
            sent.clear();
            for (auto& [key, value] : request.parameters) sent += key + "=" + value + " ";
            return UsePropResponse{.usedNum = 1};
        });
    }
    // No card is given, and cardId is left out instead of being sent as 0.
    EXPECT_EQ(Await(Fight::Command<UsePropCommand>()->Execute(10003)).Value().usedNum, 1);
    EXPECT_EQ(sent, "roomId=9 playId=p roundId=2 propId=10003 ");
    Await(Fight::Command<UsePropCommand>()->Execute(10007, 4));
    EXPECT_EQ(sent, "roomId=9 playId=p roundId=2 propId=10007 cardId=4 ");
    // A failedCount of 0 is sent, while the other empty values are left out. The singer's id does
    // not fit into 32 bits and must arrive whole.
    Await(Fight::Command<PostSingCommand>()->Execute(9, "p", 2, 5'000'000'000, 0, 0, "", 0));
    EXPECT_EQ(sent, "roomId=9 playId=p roundId=2 singerId=5000000000 failedCount=0 ");
    // The reason goes out by its name, not its number.
    Await(Fight::Command<PostArchiveAgreeCommand>()->Execute(9, "p", EPauseReason::partnerOffline));
    EXPECT_EQ(sent, "roomId=9 playId=p reason=partnerOffline ");

    // A refused event callback stays silent, while a refused prop below shows its error to the
    // player.
    Refuse("event/callback");
    Await(Fight::Command<EventCallbackCommand>()->Execute("9:1"));
    EXPECT_EQ(Toast(), "");
    Refuse("prop");
    auto refused = Await(Fight::Command<UsePropCommand>()->Execute(10003));
    EXPECT_EQ(refused.ErrorCode(), 500);
    hand.WaitUntil([&] { return Toast() == refused.Error(); }, "the refusal is not shown");
}

TEST(ZorvikRecords, SnippetsAndResultsReadAsTheScreensShowThem) {
    IM_SingSnippetInfo shuffled;
    // The empty singer must not leave a second slash in the song's text.
    shuffled.snippet = {.name = "Rain", .singers = {"Ann", "", "Bo"}, .lyric = "a\n\n<b>"};
    // The rule has two letters for three lines, and the third line gets the colour of the first.
    // The empty line still takes its own colour, and the lyric's angle bracket is escaped so that
    // it cannot open a tag.
    shuffled.rule = "LX";
    EXPECT_EQ(shuffled.snippet.GetSongInfoText(), "Rain - Ann/Bo");
    EXPECT_EQ(shuffled.GetRuleLyricText(),
              "<color=#FF5D89>a</color>\n<color=#64C4FC></color>\n<color=#FF5D89><lt>b></color>\n");

    // The rank is null and the user id exceeds 32 bits, and both have to be read without an error.
    auto over = ReadJson<IM_GameOverInfo>(
        R"({"endlessResult":"Success","teamStat":[{"userId":5000000000,"isNewRecord":1,"rank":null}]})");
    EXPECT_TRUE(over.IsSuccess() && over.IsNewRecord(5'000'000'000));
    // A user without an entry in the statistics has no new record.
    EXPECT_FALSE(over.IsNewRecord(1));
}

} // namespace
} // namespace Zorvik
