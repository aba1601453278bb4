/*
 * Plays singing turns through the screens with a scripted host and server, then checks the
 * requests sent, the fight model and what the player sees. The singing tests deal a card with
 * OpenCard and pick a snippet with Choose, after which a take is running; the last test places its
 * two views by hand instead. Faults are set up before the tap that meets them.
 */
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/JoinPractice.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/ObtainBanner.h"
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingMediator.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Testing/FightFixture.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Frame.h"

namespace Zorvik {

namespace {

class SingingTest : public FightFixture {
protected:
    // Both commands are given before EnterFight, so the fight begins under them.
    void OpenCard(const std::string& kind) {
        Say("sing 85");
        Say("zorvik deal " + kind);
        EnterFight();
        PlayUntil(Phase::Choice);
    }
    void Choose(const std::string& option) {
        hand.Tap(option);
        hand.See("Your turn to sing!");
        hand.Wait(0.5);
    }
    static bool OwnSeatShowsAnOpenMicrophone() {
        return FightScreens::ChallengeSeats()->View()->Seat(true)->Open->ActiveSelf();
    }
    // Waits for the exact count: one request too many fails the wait just as one too few does.
    void WaitForRequests(const std::string& path, size_t count, double seconds = 10) {
        hand.WaitUntil([&] { return Requests(path).size() == count; }, path + " has not been sent", seconds);
    }
};

TEST_F(SingingTest, ASnippetIsChosenHeardSungAndRecorded) {
    OpenCard("sing");
    hand.See("Choose your song!");
    // Read before the choice, while the options are on screen. Index 1 is Snippet2, and the host
    // must be asked to score this very id.
    int second = FightScreens::SingCard()->View()->SingCardOptionItemList[1]->SnippetId();
    Choose("Snippet2");
    EXPECT_EQ(world.host.voice.listening.Scored().value().snippetId, second);
    EXPECT_TRUE(OwnSeatShowsAnOpenMicrophone());

    // The first use is counted, and Submit only stops it. The second is free. A double tap is one.
    hand.See("2 free");
    for (auto* stop : {"SubmitBtn", "GuideVocalBtn"}) {
        hand.Tap("GuideVocalBtn");
        hand.See("_voicePrint");
        hand.Tap("GuideVocalBtn");
        // Sets the next tap apart from the double tap above, so that it counts as a new one.
        hand.Wait(0.6);
        hand.Tap(stop);
        hand.See("Guide vocal");
    }
    EXPECT_EQ(Requests("prop").size(), 1);
    EXPECT_FALSE(IsOpen<PopupOptionsMediator>());

    // The take is younger than CheckSingingSeconds, so Submit asks first. Cancel must leave the
    // host listening.
    hand.Tap("SubmitBtn");
    hand.See("Submit already?");
    hand.Wait(0.5);
    hand.Tap("Cancel");
    WaitUntilClosed<PopupOptionsMediator>();
    EXPECT_TRUE(world.host.voice.listening.Scored());

    // The question is put once in a fight, so this tap submits.
    hand.Tap("SubmitBtn");
    WaitForRequests("sing/record", 1);
    // OnResult reports the score before it uploads, so by the time the record is sent the score
    // must have been too.
    EXPECT_EQ(Requests("sing/score").size(), 1);
    hand.WaitUntil([] { return Model()->BossData->TotalDeductedHp > 0; }, "the take has not counted", 20);
}

TEST_F(SingingTest, LostAnswersCostNeitherTheTakeNorASecondGuideVocal) {
    OpenCard("sing");
    Choose("Snippet1");
    // Only the first answer is damaged. The use must still count as paid, which the single request
    // after two listenings shows.
    world.server.replies.Inject("/v3/api/zorvik/prop", {.damaged = true}, 1);
    for (int listening = 0; listening < 2; ++listening) {
        hand.Tap("GuideVocalBtn");
        hand.See("_voicePrint");
        hand.Wait(0.6);
        hand.Tap("GuideVocalBtn");
        hand.See("Guide vocal");
    }
    EXPECT_EQ(Requests("prop").size(), 1);

    // This one does not reach the server.
    world.server.http.Inject("/v3/api/zorvik/sing/score", {.instead = Engine::ServerReply{.status = 504}}, 1);
    // Gets the take past CheckSingingSeconds, so that Submit goes through without a question.
    hand.Wait(5);
    hand.Tap("SubmitBtn");
    // The first score request got a 504, so lost health shows that the score arrived all the same.
    hand.WaitUntil([] { return Model()->BossData->TotalDeductedHp > 0; }, "the take has not counted", 20);
}

TEST_F(SingingTest, ATakeOutlivesASnapshotAndIsSubmittedWhenTheTimeIsUp) {
    OpenCard("sing");
    Choose("Snippet1");
    double start = world.host.voice.listening.Scored().value().startTime;
    FightManager::Ins()->Resync();
    hand.Wait(2);
    hand.See("SubmitBtn");
    // The same start time proves that the snapshot did not begin a new take, which would cost the
    // player what was sung so far.
    EXPECT_EQ(world.host.voice.listening.Scored().value().startTime, start);

    // At least 27.5 s have passed since the turn was shown (0.5 + 2 + 25) and nothing is sent yet.
    // The score must then follow within 4 s without a tap.
    hand.Wait(25);
    EXPECT_TRUE(Requests("sing/score").empty());
    WaitForRequests("sing/score", 1, 4);
}

TEST_F(SingingTest, ATakeThatTheServerEndsFirstIsStoppedAndGetsNoScore) {
    OpenCard("challenge");
    Choose("Snippet1");
    // At half speed the game's own timer falls behind, so the server's result comes before the
    // card submits by itself.
    frame.SetTimeScale(0.5);
    hand.WaitUntil([] { return Model()->GetEventInfo(IMEventType::singFinished) != nullptr; }, "no result", 50);
    frame.SetTimeScale(1);
    hand.Wait(0.5);
    EXPECT_FALSE(world.host.voice.listening.Scored());
    WaitForRequests("sing/record", 1);
    // Checked after the record has come, because OnResult would have sent a score before it. An
    // abandoned take still uploads its recording.
    EXPECT_TRUE(Requests("sing/score").empty());
    Close();
}

TEST_F(SingingTest, AScoreThatComesTooLateCountsForNothingButItsRecordingIsKeptOnce) {
    OpenCard("sing");
    Choose("Snippet1");
    hand.Wait(5);
    ExpectError("Recognition timeout");
    // The answer comes after 4 s, later than the default wait of 3, and then once more. The
    // timeout sends the one score, the first answer only uploads, and the repeat is dropped.
    world.host.answers.Inject("stopMidiRecognition", {.lateSeconds = 4, .repeats = 1}, 1);
    hand.Tap("SubmitBtn");
    hand.See("Scoring…");
    WaitForRequests("sing/score", 1);
    EXPECT_TRUE(Requests("sing/record").empty());
    WaitForRequests("sing/record", 1);
    // Counts again once all is quiet, so that the repeated answer has had its chance to send
    // something.
    WaitUntilAtRest();
    EXPECT_EQ(Requests("sing/score").size(), 1);
    EXPECT_EQ(Requests("sing/record").size(), 1);
}

TEST_F(SingingTest, ARefusedScoreIsToldAndThePlayerSeesThatTheServerWaits) {
    OpenCard("sing");
    Choose("Snippet1");
    hand.Wait(5);
    Refuse("sing/score");
    hand.Tap("SubmitBtn");
    hand.Wait(1);
    EXPECT_NE(Toast(), "");
    // Eight seconds after the tap the card still says that it is scoring, since only the server
    // can end the turn now.
    hand.Wait(7);
    EXPECT_TRUE(Setup::IsVisible("Scoring…"));
    hand.SeeGone("Scoring…", 40);
    EXPECT_TRUE(Model()->GetEventInfo(IMEventType::singFinished));
}

TEST_F(SingingTest, AChallengeCardShowsResultsAndThePartnersTurn) {
    using enum ChallengeCardOptionItem::EStatus;
    OpenCard("challenge");
    Choose("Snippet3");
    hand.Wait(5);
    hand.Tap("SubmitBtn");
    hand.See("Grab a song and sing it!");
    hand.Wait(0.5);

    auto card = FightScreens::ChallengeCard()->View();
    EXPECT_FALSE(OwnSeatShowsAnOpenMicrophone());
    // Snippet3 is index 2. It is marked as sung while the first option stays open, and one of the
    // progress marks is lit.
    EXPECT_EQ(card->OptionItemList[2]->Status(), Success);
    EXPECT_EQ(card->OptionItemList[0]->Status(), Normal);
    EXPECT_TRUE(card->SingProgressList[0]->IsShowProgress());
    EXPECT_FALSE(card->SingProgressList[1]->IsShowProgress());
    // Tapped out of turn: the one select request counted below is from the player's own choice.
    hand.Tap("Snippet3");

    hand.See("Partner is singing");
    hand.See("NoSingerVoicePrintEffect");
    hand.SeeGone("SubmitBtn", 0);
    EXPECT_EQ(Requests("select/snippet").size(), 1);
}

TEST_F(SingingTest, ARecordIsHandedOverAndAFailedSnippetIsOfferedForPracticeOnce) {
    EnterFight();
    auto place = [](const char* part) {
        return Assets::Load<Template>(part).Get<Template>()->Instantiate(FightScreens::Banners()->ViewObject());
    };
    auto banner = place("ObtainBanner")->Get<ObtainBanner>();
    auto practice = place("JoinPractice")->Get<JoinPractice>();

    auto sung = std::make_shared<IM_SingFinishedEvent>();
    sung->snippetName = "The Longest Song That Was Ever Sung";
    // A new record of 10 stays set for the second banner too, where keepChroma decides the text
    // and the sprite.
    sung->singStatistics.newVinylrecord = 10;
    banner->RefreshView(sung, practice->GetTransform());
    practice->TryShow(7);
    hand.See("Practise this one?");
    hand.Wait(0.8);
    // The name is too long for the banner, so it must be cut with an ellipsis and fit into 260.
    EXPECT_TRUE(banner->Text_ObtainName->GetText().ends_with("…"));
    EXPECT_LE(banner->Text_ObtainName->PreferredWidth(), 260);
    hand.SeeGone("ObtainIcon", 2);

    sung->singStatistics.keepChroma = 1;
    banner->RefreshView(sung, {});
    hand.See("Rainbow disc kept!");
    EXPECT_EQ(banner->ObtainIcon->GetSprite(), banner->RecordSprites[2]);

    hand.Tap("Add to my list");
    hand.Wait(0.5);
    // The same snippet again: once it has been added to the list, the offer must stay hidden.
    practice->TryShow(7);
    hand.Wait(0.5);
    EXPECT_FALSE(practice->Owner()->ActiveSelf());
}

} // namespace

} // namespace Zorvik
