/*
 * Drives the plugin as the game does, by method name through a HostObject, with proxies as the
 * game's listener and callback. Their handlers collect what they hear in told, or an accepted
 * match in matchId, and Told() takes it out for a check. The tests cover props and uploads, the
 * idle invitation, a start by invitation, follows across a restart, and the keys on the pages.
 */
#include "engine/interop/HostObject.h"
#include "engine/io/Files.h"
#include "engine/testing/Folders.h"
#include "standins/games/zorvik/LobbyFixture.h"

namespace StandIns::CatBand {
namespace {

using namespace testing;

struct ZorvikPluginTest : LobbyFixture {
    ZorvikPluginTest() {
        world->host.StartGame(GameName);
        listener->On("startMatch", [this] { told.push_back("startMatch"); });
        listener->On("acceptInvite", [this](std::string id) { matchId = id; });
        listener->On("inviteToGame", [this](std::string user) { told.push_back(user); });
        callback->On("onPropInfoResult", [this](std::string info) { told.push_back(info); });
        callback->On("onUploadComplete",
                     [this](bool done, int, std::string url) { told.push_back(done ? url : "no"); });
        plugin.Call("initialize", listener);
    }

    // Expects exactly one message since the last check and removes it, so a missing, doubled or
    // leftover answer fails here. The wait gives the message time to arrive.
    std::string Told() {
        Wait(0.25);
        EXPECT_THAT(told, SizeIs(1));
        return std::exchange(told, {}).at(0);
    }
    WebResponse Fetch(const std::string& url) { return Testing::Await(Web::Send({.url = url})); }

    HostScreen& screen = world->host.screen;
    Names told;
    std::shared_ptr<HostProxy> listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelZorvik");
    std::shared_ptr<HostProxy> callback = HostProxy::Create("com.zv.libostrel.callback.IOstrelToAppZorvikCallback");
    HostObject plugin{ZorvikPlugin::ClassName};
};

TEST_F(ZorvikPluginTest, PropsAndUploadsAreAlwaysAnswered) {
    for (auto& prop : Props) {
        plugin.Call("getPropInfo", std::optional<int>(prop.id), callback);
        EXPECT_EQ(Fetch(Json::Parse(Told())["preview"].AsText()).status, 200) << prop.english;
    }
    plugin.Call("getPropInfo", std::optional(7), callback);
    EXPECT_EQ(Told(), "");

    Testing::TempFolder folder;
    auto upload = [&] {
        // The comma runs the call first, and then returns what was told.
        return plugin.Call("uploadAudioFile", folder / "take.wav", std::optional(3), callback), Told();
    };
    // There is no file yet. In the last check the file is there, and only the network is missing.
    EXPECT_EQ(upload(), "no");
    Files::Write(folder / "take.wav", "la la");
    EXPECT_EQ(Fetch(upload()).body, "la la");
    world->host.SetOnline(false);
    EXPECT_EQ(upload(), "no");
}

TEST_F(ZorvikPluginTest, JuniperInvitesOnceWhoeverIdlesPastTheGuide) {
    // With the guide unfinished, 100 seconds count for nothing. The next 80 stay below the 90 that
    // are needed. Another 30 pass them, but the open page holds the invitation back. Once it is
    // closed, 6 seconds are enough for one more look, as they come every 5.
    Wait(100);
    Post("newbie/finish", {{"status", "skip"}});
    Wait(80);
    plugin.Call("openAchievement");
    Wait(30);
    EXPECT_FALSE(screen.Dialog().Value());
    screen.ClosePage();
    Wait(6);
    EXPECT_TRUE(screen.AnswerDialog(true));
    Wait(0.25);
    EXPECT_EQ(Post("match/join"), 0);
    Wait(200);
    EXPECT_FALSE(screen.Dialog().Value());
}

TEST_F(ZorvikPluginTest, AnInvitationStartsTheClosedGameOnce) {
    // A copy of the real function: the wrapper below records what the start was given, and the
    // last line calls it again to see that the invitation is used up.
    auto start = world->host.startParameters.at(GameName);
    std::string parameters;
    world->host.startParameters[GameName] = [&] { return parameters = start(); };
    world->host.CloseGame();
    Say("invite");
    screen.AnswerDialog(true);
    EXPECT_EQ(Post("match/join", {{"matchId", Json::Parse(parameters)["acceptMatchId"].AsText()}}), 0);
    EXPECT_EQ(start(), "");
}

TEST_F(ZorvikPluginTest, APartnerIsStillFollowedAtTheNextStart) {
    auto userId = world->settings.user.userId;
    // The plugin is listening by now, so the follow is saved in the profile, and the second
    // initialize has to play it back.
    world->server.accounts.Follow(userId, 20100);
    plugin.Release();
    Restart();
    HostObject(ZorvikPlugin::ClassName).Call("initialize", listener);
    EXPECT_TRUE(world->server.accounts.Follows(userId, 20100));
}

TEST_F(ZorvikPluginTest, ThePagesKeysLeadBackIntoTheGame) {
    Say("win");
    plugin.Call("openGameRecord");
    EXPECT_EQ(screen.Pages().back().rows.at(1).title, "Set 1");
    screen.PressRow(0);
    EXPECT_EQ(Told(), "startMatch");

    plugin.Call("openAchievement");
    EXPECT_EQ(Get("home").AtPath("notice.achievement"), Json(0));
    for (auto& row : screen.Pages().back().rows) EXPECT_EQ(Fetch(row.picture).status, 200) << row.title;
    screen.ClosePage();

    auto juniper = world->people.Friends().front();
    world->host.pages.OpenUserPanel(juniper);
    // Row 1 is the plugin's offer to play. By the end of the test the user has a team, so the row
    // is not added and there is nothing to press.
    screen.PressRow(1);
    auto target = Told();
    matchId = DataOf(Ask("POST", "match", {{"levelId", "101"}}))["matchId"].AsText();
    plugin.Call("sendInviteMessageToUser", matchId, target);
    EXPECT_THAT(Hear(3), ElementsAre("MATCH_JOIN"));
    EXPECT_THAT(screen.Pages(), IsEmpty());
    world->host.pages.OpenUserPanel(juniper);
    EXPECT_FALSE(screen.PressRow(1));
}

} // namespace
} // namespace StandIns::CatBand
