/*
 * Follows phrases through a pretend host and server: refused, sent and echoed, received from
 * someone else, and then the leaving of the group.
 */
#include "GameProjects/Games/TestGame/Gallery/SeatsMediator.h"
#include "GameProjects/Games/TestGame/HomeMediator.h"
#include "GameProjects/Games/TestGame/TestGameTypes.h"
#include "setup/testing/LauncherFixture.h"

namespace TestGame {
namespace {

using Testing::StepUntil;

// Empty while the bubble is hidden.
std::string Said(Ref<ShortcutView> bubble) {
    return bubble->Owner()->ActiveSelf() ? bubble->ShortcutText->GetText() : "";
}

TEST_F(LauncherFixture, APhraseIsShownOnItsSendersSeatWhenItComesFromTheRoom) {
    PlayGame("TestGame", TestGameTypes());
    auto& plugin = world.host.messages;

    // Set before the page loads, because loading it already tries to join.
    plugin.refuses = true;
    auto view = ViewHelper::LoadSubView<HomeMediator, SeatsMediator>(false)->View();
    view->PhraseKeys[1]->Click();
    ASSERT_TRUE(StepUntil([&] { return !world.host.screen.Toast().Value().empty(); }));
    EXPECT_EQ(Said(view->OwnPhrase), "");

    // The refused join is not kept, so this press joins anew before it sends.
    plugin.refuses = false;
    view->PhraseKeys[0]->Click();
    EXPECT_TRUE(StepUntil([&] { return Said(view->OwnPhrase) == "好听！"; }));
    // User 7 is not the one playing, so the words belong on the other seat and leave the user's
    // own bubble as it was.
    world.server.rooms.Send({.groupId = SeatsMediator::GroupId}, "OSTREL_MEMBER_CHAT",
                            Json::From(IMSendContentChat{.userId = 7, .message = "Bravo"}));
    EXPECT_TRUE(StepUntil([&] { return Said(view->OtherPhrase) == "Bravo"; }));
    EXPECT_EQ(Said(view->OwnPhrase), "好听！");

    view->Leave->Click();
    // Quitting the group is not waited for when the page is destroyed, so the test steps until the
    // host has seen it.
    EXPECT_TRUE(StepUntil([&] { return !plugin.IsInGroup(SeatsMediator::GroupId); }));
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

} // namespace
} // namespace TestGame
