/*
 * Plays the singer card through a simulated hand, host and server, and checks what shows from
 * outside: texts on the screen, the microphone, the commands sent to the host and the requests
 * sent to the server. The tests of singing begin with PlayToTheSinging, which returns once a
 * recognition is running. The roulette's test skips that and drives the animation directly.
 */
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/ScrollRouletteAnim.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardMediator.h"
#include "Zorvik/Testing/FightFixture.h"
#include <gmock/gmock.h>

namespace Zorvik {

namespace {

using testing::Contains, testing::HasSubstr;

class SingerCardTest : public FightFixture {
protected:
    void PlayToTheSinging() {
        Say("zorvik partner skill 0");
        Say("zorvik deal singer");
        EnterFight();
        PlayUntil(Phase::SingerCard);
        WaitUntilListening();
    }
    bool IsListening() const { return world.host.voice.listening.Recognising().has_value(); }
    void WaitUntilListening() {
        hand.WaitUntil([this] { return IsListening(); }, "nobody listens");
    }
    // Waits first because a success restarts the recognition, and a song reported between two
    // passes would have no listener. The second afterwards leaves time for the verdict to show.
    void Sing(int songId) {
        WaitUntilListening();
        world.host.voice.listening.Report(std::to_string(songId));
        hand.Wait(1);
    }
    int PartnersVolume() const { return world.host.voice.RemoteVolume(int(Model()->MemberPlayerInfo->UserId())); }
};

TEST_F(SingerCardTest, SongsAreRecognisedThroughAMuteAndARepeatUntilTheCardIsWon) {
    PlayToTheSinging();
    EXPECT_TRUE(world.host.voice.MicrophoneOn());
    int first = WaitForAdvice().songId;
    Sing(first);
    hand.See("Well sung");
    hand.See("1 sung");
    Sing(first);
    hand.See("That song has been sung already");

    // Cleared so that the counts below hold only what the two taps cause.
    world.host.calls.Clear();
    for (int tap = 0; tap < 2; ++tap) {
        hand.Tap("Btn_Microphone");
        hand.Wait(1);
    }
    // The first tap mutes and ends no pass by itself. The second opens the microphone, which stops
    // the old pass and starts a new one: one line of each.
    EXPECT_EQ(world.host.calls.Lines("stopAcrRecognition").size(), 1);
    EXPECT_EQ(world.host.calls.Lines("startAcrRecognition").size(), 1);

    int volume = PartnersVolume();
    hand.Tap("VoiceMinusBtn");
    hand.Wait(0.1);
    EXPECT_EQ(PartnersVolume(), volume - 10);

    while (Server().CurrentPhase() == Phase::SingerCard) Sing(WaitForAdvice().songId);
    hand.See("It's a hit!");
    hand.SeeGone("SingingTipParent");
    WaitUntilAtRest();
    EXPECT_FALSE(IsListening());
    EXPECT_FALSE(world.host.voice.MicrophoneOn());
    // The volume lowered during the card does not outlast it.
    EXPECT_EQ(PartnersVolume(), 100);
    EXPECT_THAT(world.host.calls.Lines("reportBusiness"), Contains(HasSubstr("vioce_percent")));
}

TEST_F(SingerCardTest, ASnapshotGoesOnListeningAndGivingUpEndsIt) {
    PlayToTheSinging();
    world.host.SetFocus(false);
    hand.Wait(0.2);
    world.host.SetFocus(true);
    hand.Wait(2);
    EXPECT_TRUE(IsListening());
    EXPECT_TRUE(world.host.voice.MicrophoneOn());

    hand.Tap("Give up 0/2");
    hand.See("Gave up 1/2");
    EXPECT_FALSE(IsListening());
    // The second tap must only bring up the hint; the single request counted below proves that it
    // sent nothing.
    hand.Tap("Gave up 1/2");
    hand.See("Waiting for your partner");
    EXPECT_EQ(Requests("singer/challenge").size(), 1);
    hand.See("A miss", 50);
    Close();
}

TEST_F(SingerCardTest, ACardThatComesBackInItsTurnIsHeardThoughNewsComesWithIt) {
    PlayToTheSinging();
    FightScreens::SingerCard()->Show(false);
    EXPECT_FALSE(world.host.voice.MicrophoneOn());
    // The second resync follows 0.3 seconds after the first, and the state is checked 2 seconds
    // after the second.
    for (double pause : {0.3, 2.0}) {
        FightManager::Ins()->Resync();
        hand.Wait(pause);
    }
    EXPECT_TRUE(world.host.voice.MicrophoneOn());
    EXPECT_TRUE(IsListening());
}

TEST_F(SingerCardTest, TheRouletteStopsOnItsTargetAlsoWithFewerSlotsThanBefore) {
    EnterFight();
    auto roulette = FightScreens::SingerCard()->View()->ScrollRouletteAnim;
    roulette->SetTextData({{"A", 1}, {"B", 2}, {"C", 3}});
    roulette->SetTextData({{"A", 1}, {"B", 2}, {"C", 3}, {"D", 4}, {"E", 5}});
    // No entry has the id 9, so there is no spin and its length is 0.
    EXPECT_EQ(roulette->PlaySpinTo(9, true), 0);
    double seconds = roulette->PlaySpinTo(4, true);
    // Refused with 0 while the spin to 4 is running, which keeps its target.
    EXPECT_EQ(roulette->PlaySpinTo(2, true), 0);
    hand.Wait(seconds + 0.1);

    std::vector<std::string> shown, enlarged;
    for (auto& item : roulette->Owner()->GetAllInChildren<SingerTextItem>(Search::IncludeInactive)) {
        // Inactive items are searched too and passed over here, so the ten counted below are those
        // in use: two for each of the five entries.
        if (!item->Owner()->ActiveSelf()) continue;
        shown.push_back(item->Text->GetText());
        if (item->Text->FontSize() > item->NormalFontSize) enlarged.push_back(shown.back());
    }
    EXPECT_EQ(shown.size(), 10);
    EXPECT_THAT(enlarged, testing::ElementsAre("D"));
    // Slot 3, counted from 0, holds D, the entry with the id 4, and must rest in the middle.
    EXPECT_NEAR(roulette->SlotLocalY(3), 0, 0.01);
}

} // namespace

} // namespace Zorvik
