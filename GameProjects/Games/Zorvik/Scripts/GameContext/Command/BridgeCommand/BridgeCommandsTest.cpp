#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/BridgeCommands.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/AcceptInviteCommand.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/GetPropResInfoCommand.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/ShopView/ShopMediator.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "standins/games/zorvik/ZorvikStandIn.h"
#include "standins/games/zorvik/rules/Items.h"

namespace Zorvik {

namespace {

TEST_F(ZorvikFixture, APropsDescriptionComesFromTheHostAndASilentHostIsGivenUp) {
    StartAsVeteran();
    EXPECT_EQ(Run<GetPropResInfoCommand>(int(StandIns::CatBand::Hammer))->propId, StandIns::CatBand::Hammer);
    EXPECT_FALSE(Run<GetPropResInfoCommand>(-1));

    // The caller's own cancellation must stay one: the command checks its token after the quiet
    // wait, so this does not end as an empty answer.
    CancellationSource patience;
    auto answer = Game::Command<GetPropResInfoCommand>(patience.Token())->Execute(StandIns::CatBand::Hammer);
    patience.Cancel();
    EXPECT_EQ(answer.Status(), TaskStatus::Cancelled);

    // Here nobody cancels the token. The host holds its answer back, the wait for it ends, and the
    // empty answer is read as none.
    world.host.answers.Inject("getPropInfo", {.held = true});
    EXPECT_FALSE(Run<GetPropResInfoCommand>(int(StandIns::CatBand::Hammer)));
}

TEST_F(ZorvikFixture, TheEmotionPanelAnswersWithTheChoice) {
    StartAsVeteran();
    auto choice = Game::Command<OpenEmotionPanelCommand>()->Execute();
    hand.WaitUntil([&] { return !world.host.screen.Pages().empty(); }, "no panel shows");
    ASSERT_TRUE(world.host.screen.PressRow(0));
    EXPECT_EQ(Await(choice).type, EEmotionType::Emotion);
    EXPECT_TRUE(Json::Parse(choice.Result().data).Has("emoteId"));

    // An upload that fails is still an answer and not an exception, and it carries the snippet id
    // of the call.
    auto upload = Run<UploadAudioFileCommand>("missing.wav", 7);
    EXPECT_FALSE(upload.success);
    EXPECT_EQ(upload.snippetId, 7);
}

TEST_F(ZorvikFixture, AnAcceptedInvitationOpensTheRoomAndClosesTheShop) {
    StartAsVeteran();
    Run<ShopViewCommand>(true);
    Say("zorvik invite");
    AnswerDialog(true);
    WaitFor<SelectGameModeMediator>();
    WaitUntilClosed<ShopMediator>();
    EXPECT_EQ(Game::Model<MatchModel>()->MatchData().users.size(), 2);
    // The room is joined by its id, so no request for a match may go out.
    EXPECT_TRUE(Requests("match").empty());
}

TEST_F(ZorvikFixture, ARefusedInvitationLeavesTheLobbyAsItWas) {
    StartAsVeteran();
    Run<ShopViewCommand>(true);
    // The server sends the text "No" both times, but only the missing match shows it as a toast.
    // The lobby must stay as it was after either.
    for (auto [code, toast] :
         {std::pair(HttpErrorCode::NeedRealNameAuth, ""), {HttpErrorCode::MatchDoesNotExist, "No"}}) {
        world.server.Fail("/v3/api/zorvik/match/join", {code, "No"}, 1);
        Run<AcceptInviteCommand>("m1");
        EXPECT_EQ(Toast(), toast);
        EXPECT_TRUE(IsOpen<ShopMediator>());
        EXPECT_FALSE(IsOpen<SelectGameModeMediator>());
    }
}

TEST_F(ZorvikFixture, AnInvitationThatIsAcceptedTwiceLeadsIntoItsRoomAlsoWhenAnAnswerIsLost) {
    StartAsVeteran();
    AllowError("match");
    auto& teams = world.games.Get<StandIns::ZorvikStandIn>().teams;
    auto matchId = teams.InviteUser().matchId;
    world.server.http.Inject("/v3/api/zorvik/match/join", {.cutAfter = 0}, 1);
    // Not awaited, so the second command starts without knowing how the first one ends. The first
    // join request is the one that loses its answer.
    auto first = Game::Command<AcceptInviteCommand>()->Execute(matchId);
    Run<AcceptInviteCommand>(matchId);
    EXPECT_TRUE(IsOpen<SelectGameModeMediator>());
    // Gives the first command time to end as well: its late outcome must not take the player out
    // of the room again.
    hand.Wait(4);
    ASSERT_TRUE(teams.Current());
    EXPECT_EQ(teams.Current()->matchId, matchId);
}

} // namespace

} // namespace Zorvik
