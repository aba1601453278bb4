#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Match/MatchChecks.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "standins/games/zorvik/ZorvikStandIn.h"

namespace Zorvik {
namespace {

struct MatchRequestsTest : ZorvikFixture {
    void SetUp() override {
        PublishNoNotices();
        Start();
        ASSERT_TRUE(Run<GetMatchHomeCommand>().IsSuccess());
    }
    static const LevelConfigData* Level(const char* id) {
        return Game::Model<Tables>()->TbLevelConfig.GetOrDefault(id);
    }
    bool MayTeamUp(const char* id, bool isCheckMic = false) {
        return Run<CheckEnableTeamUpCommand>(Level(id), isCheckMic, nullptr);
    }
    PostMatchResponseData OpenRoom() { return Await(Zorvik::OpenRoom("101", "")).Value(); }
};

} // namespace

// The home loaded in SetUp has nothing to announce. Winning 101 opens 102, so the next reply puts
// 102 in the property, and another reply without a new level sets it back to null.
TEST_F(MatchRequestsTest, AnOpenedLevelIsAnnouncedOnce) {
    auto& opened = Game::Model<SelectGameModel>()->IsOpenUnlockLevelPopup();
    EXPECT_EQ(opened.Value(), nullptr);
    Say("zorvik win 101");
    Run<GetMatchHomeCommand>();
    EXPECT_EQ(opened.Value(), Level("102"));
    Run<GetMatchHomeCommand>();
    EXPECT_EQ(opened.Value(), nullptr);
}

TEST_F(MatchRequestsTest, ARoomIsOpenedMovedSearchedFromAndLeft) {
    Say("zorvik win 101");
    auto room = OpenRoom();
    EXPECT_EQ(Requests("match").back().parameters.size(), 2) << "no playId";
    EXPECT_THAT(room.ToString(), testing::Not(testing::HasSubstr(room.trtcConfig.userSig)));
    EXPECT_TRUE(Run<CheckMatchIdCommand>(room.matchId));
    EXPECT_FALSE(Run<CheckMatchIdCommand>("another"));

    EXPECT_TRUE(Run<PatchMatchCommand>(room.matchId, "102").IsSuccess());
    EXPECT_TRUE(Run<PatchMatchVoiceCommand>(room.matchId, 1).IsSuccess());
    EXPECT_TRUE(Run<PostMatchStartCommand>(room.matchId).IsSuccess());
    EXPECT_TRUE(Run<PostStopMatchCommand>(room.matchId, "102").IsSuccess());
    // Reads the room back from the server, which shows that the move to 102 and the voice status 1
    // have arrived there and outlast the search and its stop.
    auto synced = Run<GetSyncCommand>(room.matchId, ESyncAction::status).Value();
    EXPECT_EQ(synced.levelId, "102");
    EXPECT_EQ(synced.users.at(0).voiceStatus, 1);
    EXPECT_EQ(synced.users.at(0).outfits.cards.at(3).cardType, ZorvikCardType::singer);

    EXPECT_TRUE(Run<DeleteMatchCommand>(room.matchId, EDeleteMatchReason::self, std::nullopt).IsSuccess());
    // The room has been left, so both requests fail, but differently: this one only hands back its
    // code, while the start below also shows its error as a toast.
    EXPECT_EQ(Run<PostPrepareCommand>(room.matchId, 1).ErrorCode(), 453021);
    EXPECT_EQ(Toast(), "");
    auto refused = Run<PostMatchStartCommand>(room.matchId);
    EXPECT_EQ(Toast(), refused.Error());
}

TEST_F(MatchRequestsTest, AnInvitationIsSentSharedAcceptedAndRefused) {
    auto answer = [&](const std::string& path, const char* reply) {
        world.server.On("POST", "/v3/api/zorvik/match/" + path,
                        [reply](const StandIns::ApiRequest&) { return Json::Parse(reply); });
    };
    // The numbers are read as enum values: mode 1 is Endless and difficulty 4 is survival.
    answer("invite", R"({"inviteId": "i7", "expireTime": 5000000000, "level": {"mode": 1, "difficulty": 4}})");
    answer("accept", R"({"matchId": "m1"})");
    answer("refuse", "{}");
    answer("share", R"({"shareUrl": "https://card", "openAppLink": "app://room"})");

    // The user id and the expiry both lie above 2147483647, so the checks fail if either is cut to
    // 32 bits on its way.
    auto invitation = Run<PostInviteCommand>("m1", 5000000001).Value();
    EXPECT_EQ(invitation.inviteId, "i7");
    EXPECT_EQ(invitation.expireTime, 5000000000);
    EXPECT_EQ(invitation.level.mode, ZorvikMode::Endless);
    EXPECT_EQ(invitation.level.difficulty, ZorvikDefines::EnumLevelDifficulty::survival);
    Run<PostInviteCommand>("m1", std::nullopt);
    auto invitations = Requests("match/invite");
    EXPECT_EQ(invitations.at(0).Number("userId"), 5000000001);
    EXPECT_EQ(invitations.at(1).parameters.size(), 1) << "no userId";

    EXPECT_EQ(Run<PostMatchAcceptCommand>("i7").Value().matchId, "m1");
    EXPECT_EQ(Run<PostShareCommand>("m1", "chat").Value().openAppLink, "app://room");
    EXPECT_EQ(Requests("match/share").back().Text("shareTo"), "chat");
    EXPECT_TRUE(Run<PostRefuseCommand>("i7").IsSuccess());
    Refuse("match/refuse");
    EXPECT_FALSE(Run<PostRefuseCommand>("i7").IsSuccess());
    EXPECT_EQ(Toast(), "");
}

// Nothing is awaited between Execute and Cancel, so the overlay must be up as soon as the command
// starts and lifted by the time Cancel returns.
TEST_F(MatchRequestsTest, ACancelledRequestLiftsItsOverlay) {
    auto overlay = Launcher::Model<LoadingModel>();
    CancellationSource source;
    auto request = Game::Command<PostMatchCommand>(source.Token())->Execute("101", "", 0);
    EXPECT_FALSE(overlay->IsCanClose());
    source.Cancel();
    EXPECT_EQ(request.Status(), TaskStatus::Cancelled);
    EXPECT_TRUE(overlay->IsCanClose());
}

TEST_F(MatchRequestsTest, ARoomWhoseOpeningHasNoAnswerIsOpenedAgainOrLeft) {
    AllowError("match");
    auto& teams = world.games.Get<StandIns::ZorvikStandIn>().teams;
    // With one reply cut off, the opening is tried again and ends in the room that the server
    // holds.
    world.server.http.Inject("/v3/api/zorvik/match", {.cutAfter = 0}, 1);
    EXPECT_EQ(OpenRoom().matchId, teams.Current()->matchId);

    // With two cut off, the opening fails although the server may have a room open. That room must
    // then be left in the background.
    world.server.http.Inject("/v3/api/zorvik/match", {.cutAfter = 0}, 2);
    EXPECT_FALSE(Await(Zorvik::OpenRoom("101", "")).IsSuccess());
    hand.WaitUntil([&] { return !teams.Current(); }, "the room stays open");

    world.server.http.Inject("/v3/api/zorvik/match", {.cutAfter = 0}, 2);
    EXPECT_FALSE(Await(Zorvik::OpenRoom("101", "")).IsSuccess());
    // The player opens a room again while the lost one may still be waiting to be left. The pause
    // gives that clean-up time to run, and it must not take the new room.
    auto next = OpenRoom();
    hand.Wait(3);
    ASSERT_TRUE(teams.Current());
    EXPECT_EQ(teams.Current()->matchId, next.matchId);
}

TEST_F(MatchRequestsTest, ALevelThatCannotBePlayedSaysWhy) {
    EXPECT_TRUE(MayTeamUp("101", true));
    // The rows differ in their second number: with 1, level 101 is refused with text 106, and with
    // 0, level 102 asks for a win in Set 1 first.
    Game::Model<SelectGameModel>()->UpdateData({.levels = {{"101", 1, 0}, {"102", 0, 0}}});
    EXPECT_FALSE(MayTeamUp("101"));
    EXPECT_EQ(Toast(), Game::Text("106"));
    EXPECT_FALSE(MayTeamUp("102"));
    EXPECT_EQ(Toast(), "Win Set 1");
}

} // namespace Zorvik
