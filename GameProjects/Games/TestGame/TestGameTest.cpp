/*
 * Plays the game through its visible texts and view names, then checks that its language table is
 * complete and knows each key in use.
 */
#include "TestGame/TestGameTypes.h"
#include "foundation/Lang/Languages.h"
#include "setup/testing/GameFixture.h"
#include "setup/testing/TextChecks.h"

namespace TestGame {

class TestGameFixture : public GameFixture {
protected:
    TestGameFixture() : GameFixture("TestGame", TestGameTypes()) {}
};

TEST_F(TestGameFixture, APopUpSaysWhatTheGameIsFor) {
    Start();
    hand.Tap("About");
    hand.See("This is the smallest game there can be. Copy it, and make it yours.");
    hand.Wait(0.5);
    hand.Tap("Done");
    hand.SeeGone("AboutView");
    Close();
    // With the game closed, looking up this key must give back the key itself, not a text.
    EXPECT_EQ(Languages::Get("1"), "1");
}

TEST_F(TestGameFixture, EveryTextStandsInAllLanguages) {
    EXPECT_THAT(IncompleteTexts("TestGame", "tblanguageconfig"), testing::IsEmpty());
    EXPECT_THAT(UnknownLangKeys("TestGame", "tblanguageconfig"), testing::IsEmpty());
}

} // namespace TestGame
