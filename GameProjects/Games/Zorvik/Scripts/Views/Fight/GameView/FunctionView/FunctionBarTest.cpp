/*
 * Plays fights through the screen and checks the bar's microphone, props, back key and quick
 * lines. Taps go in through `hand`, while `world` stands for the device and the server and can be
 * told to refuse, fail or answer late. The microphone tests turn on one distinction: what the
 * player chose with the key, and what a challenge borrows through ForceSetMicOn and returns
 * through RecoveryMicOff. Most of them end in ExpectMicrophone, which compares the places that
 * hold the state.
 */
#include "GameLauncher/Common/BasePanel/PanelModel.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "Zorvik/Scripts/FightContext/FightConnection.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemMediator.h"
#include "Zorvik/Testing/FightFixture.h"
#include "standins/games/zorvik/ZorvikStandIn.h"
#include <gmock/gmock.h>

namespace Zorvik {

namespace {

using testing::Contains, testing::HasSubstr;

class FunctionBarTest : public FightFixture {
protected:
    // On the device, on the key, at the own seat and for the server alike.
    void ExpectMicrophone(bool isOpen) {
        // The second gives the request time to reach the server. Tests that care about the very
        // moment of a switch ask the device directly instead.
        hand.Wait(1);
        EXPECT_EQ(world.host.voice.MicrophoneOn(), isOpen);
        EXPECT_EQ(FightScreens::Bar()->View()->Open->ActiveSelf(), isOpen);
        EXPECT_EQ(Model()->SelfPlayerInfo->IsVoiceOpen, isOpen);
        EXPECT_EQ(Server().IsMicrophoneOn(Server().UserSeat()), isOpen);
    }
};

// Borrows twice: first from a closed microphone, which must be closed again, then from an open
// one, which must stay open.
TEST_F(FunctionBarTest, AChallengeBorrowsTheMicrophoneAndHandsItBackAsItWas) {
    EnterFight();
    auto bar = FightScreens::Bar();
    ExpectMicrophone(false);

    bar->ForceSetMicOn(false);
    // A refresh during the loan must not end it.
    bar->RefreshView(false);
    // Read without waiting, so the model has to change at once and not with the server's answer.
    EXPECT_TRUE(Model()->SelfPlayerInfo->IsVoiceOpen);
    ExpectMicrophone(true);
    // The loan was made with clicks disabled, so this tap must not mute the player.
    hand.Tap("Btn_Microphone");
    ExpectMicrophone(true);
    bar->RecoveryMicOff();
    EXPECT_FALSE(Model()->SelfPlayerInfo->IsVoiceOpen);
    ExpectMicrophone(false);

    // First the server refuses, then the device. In both cases the key must not claim an open
    // microphone.
    Refuse("player/voice");
    hand.Tap("Btn_Microphone");
    ExpectMicrophone(false);
    world.host.common.allowsMicrophone = false;
    hand.Tap("Btn_Microphone");
    hand.WaitUntil([&] { return Toast() == CommonLanguages::Get(ELanguageKey::MicrophoneNeeded); }, "no word of it");
    ExpectMicrophone(false);
    world.host.common.allowsMicrophone = true;
    hand.Tap("Btn_Microphone");
    ExpectMicrophone(true);
    // Counted to show that borrowing and returning a microphone that is already open sends
    // nothing.
    size_t requests = Requests("player/voice").size();
    bar->ForceSetMicOn(false);
    bar->RecoveryMicOff();
    ExpectMicrophone(true);
    EXPECT_EQ(Requests("player/voice").size(), requests);
}

// The loan itself can fail: without the device's permission the player gets the toast and the
// model stays closed.
TEST_F(FunctionBarTest, AMicrophoneThatTheDeviceRefusesIsNotSaidToBeOpen) {
    EnterFight();
    world.host.common.allowsMicrophone = false;
    FightScreens::Bar()->ForceSetMicOn(true);
    hand.Wait(0.5);
    EXPECT_EQ(Toast(), CommonLanguages::Get(ELanguageKey::MicrophoneNeeded));
    EXPECT_FALSE(Model()->SelfPlayerInfo->IsVoiceOpen);
    ExpectMicrophone(false);
}

// Two races, each with an answer three seconds late: first the device's answer to opening, then
// the server's answer to muting.
TEST_F(FunctionBarTest, ALateAnswerNeitherHidesNorUndoesASwitch) {
    EnterFight();
    auto bar = FightScreens::Bar();
    world.host.answers.Inject("enableMicrophone", {.lateSeconds = 3}, 1);
    bar->ForceSetMicOn(true);
    EXPECT_EQ(Toast(), Game::Text(LanguageKey::MicOpenedToSing)) << "it is open before the player knows";
    // Handed back while the device still owes its answer. Four seconds outlast the three of the
    // delay, so the late answer has come by the time of the check.
    bar->RecoveryMicOff();
    hand.Wait(4);
    ExpectMicrophone(false);

    hand.Tap("Btn_Microphone");
    ExpectMicrophone(true);
    world.server.replies.Inject("/v3/api/zorvik/player/voice", {.lateSeconds = 3}, 1);
    // The player mutes and a challenge borrows the microphone before the server has answered the
    // muting. That answer must not close it in the middle of the song.
    hand.Tap("Btn_Microphone");
    bar->ForceSetMicOn(false);
    hand.Wait(4);
    EXPECT_TRUE(world.host.voice.MicrophoneOn()) << "nobody hears the song";
    bar->RecoveryMicOff();
    hand.Wait(1);
    // It closes now because the player had muted before the loan.
    EXPECT_FALSE(world.host.voice.MicrophoneOn());
}

TEST_F(FunctionBarTest, WhatTheServerSaysTurnsNoKeyAndIsPutRight) {
    EnterFight();
    // Taken before the tap, so it still tells of a closed microphone when it is applied below.
    auto shownLate = Model()->BaseInfo;
    hand.Tap("Btn_Microphone");
    ExpectMicrophone(true);
    size_t requests = Requests("player/voice").size();
    Model()->UpdateGameDataInfo(shownLate);
    ExpectMicrophone(true);
    // Exactly one more request: the server is corrected once, and the key stays as the player set
    // it.
    EXPECT_EQ(Requests("player/voice").size(), requests + 1);
}

TEST_F(FunctionBarTest, WhoMutesIsNotHeardWhateverBecomesOfTheRequest) {
    EnterFight();
    hand.Tap("Btn_Microphone");
    ExpectMicrophone(true);
    AllowError("SwitchVoiceCommand");
    world.server.Fail("/v3/api/zorvik/player/voice", {500, "Out of order"}, 2);
    hand.Tap("Btn_Microphone");
    // Checked right after the tap, before an answer can matter: the device is muted first.
    EXPECT_FALSE(world.host.voice.MicrophoneOn());
    hand.Wait(10);
    // This covers the server's side as well, so the failed request must have been made good within
    // the ten seconds.
    ExpectMicrophone(false);
}

// The server marks the singer's voice as on before the phase has started. The microphone must wait
// for the toast that tells the player.
TEST_F(FunctionBarTest, NoMessageOpensTheMicrophoneBeforeThePlayerIsTold) {
    Say("zorvik deal singer");
    EnterFight();
    PlayUntil([&] { return Server().CurrentPhase() == Phase::SingerCard; });
    hand.WaitUntil([] { return Model()->SelfPlayerInfo->BasicPlayerInfo.voiceStatus == 1; },
                   "the server has not announced the singing");
    hand.Wait(3);
    // Makes sure the three seconds ended before the phase began, or the next check would prove
    // nothing.
    ASSERT_FALSE(Server().HasPhaseStarted());
    EXPECT_FALSE(world.host.voice.MicrophoneOn());
    hand.WaitUntil([&] { return Toast() == Game::Text(LanguageKey::MicOpenedToSing); }, "the player is not told", 15);
    ExpectMicrophone(true);
}

TEST_F(FunctionBarTest, WhoMutesDuringASingerCardStaysMutedAfterIt) {
    Say("zorvik deal singer");
    EnterFight();
    hand.Tap("Btn_Microphone");
    ExpectMicrophone(true);
    PlayUntil(Phase::SingerCard);
    hand.Wait(1);
    hand.Tap("Btn_Microphone");
    ExpectMicrophone(false);
    // Leaving the app and coming back must not reopen what the player muted, neither during the
    // card nor in the turn after it.
    auto lookIntoAnotherApp = [this] {
        world.host.SetFocus(false);
        hand.Wait(0.2);
        world.host.SetFocus(true);
        hand.Wait(2);
    };
    lookIntoAnotherApp();
    ExpectMicrophone(false);
    PlayUntil(Phase::Turn);
    lookIntoAnotherApp();
    ExpectMicrophone(false);
}

// The microphone was closed before the take, and that must survive leaving and re-entering: it
// opens for the rest of the song and closes after it.
TEST_F(FunctionBarTest, BackInAFightDuringTheOwnTakeTheMicrophoneIsOnlyBorrowed) {
    Say("zorvik deal singer");
    EnterFight();
    PlayUntil(Phase::SingerCard);
    auto closedAgain = Game::Text(LanguageKey::MicClosedAgain);
    Close();
    EXPECT_NE(Toast(), closedAgain) << "over whatever the player has turned to";
    BeginStart();
    WaitForReEntry();
    hand.WaitUntil([&] { return world.host.voice.MicrophoneOn(); }, "nobody hears the song", 5);
    ExpectMicrophone(true);
    PlayUntil([&] { return Server().CurrentPhase() != Phase::SingerCard; });
    WaitUntilAtRest();
    ExpectMicrophone(false);
}

TEST_F(FunctionBarTest, NobodyIsHeardOnceTheFightHasEnded) {
    // Three ways for a fight to end: played out, saved, or given up while reconnecting. Each gets
    // a fresh fight with an open microphone.
    std::vector<std::function<void()>> ends{
        [this] { PlayToTheSettlement(); },
        [] { FightManager::Ins()->ShowSaved(); },
        [] { Forget(FightManager::Ins()->Connection()->GiveUpReconnecting()); },
    };
    for (auto& end : ends) {
        EnterFight();
        hand.Tap("Btn_Microphone");
        ExpectMicrophone(true);
        end();
        // No wait comes before this, so the ending itself has to close the microphone.
        EXPECT_FALSE(world.host.voice.MicrophoneOn());
        Close();
    }
}

TEST_F(FunctionBarTest, PropsAreThereInTheOwnTurnToBeDescribedAndArmed) {
    EnterFight();
    hand.SeeGone("Btn_Hammer", 0.1);
    PlayUntil(Phase::Turn);
    auto hammer = Model()->SelfPlayerInfo->GetPropData(ZorvikPropType::hammer);
    // With some in stock a tap arms the hammer. With none it offers a purchase, as another test
    // here shows.
    hammer->UpdateAvailableNum(2);

    hand.Press("Btn_Hammer");
    // Holding the key for 0.6 seconds asks for the description, where a short tap would arm the
    // prop.
    hand.Wait(0.6);
    hand.Lift();
    hand.See(hammer->Desc());
    hand.Tap("Btn_ClosePropDescBubble");
    hand.SeeGone(hammer->Desc());

    // The first tap arms the hammer and the second disarms it.
    for (bool isArmed : {true, false}) {
        hand.Tap("Btn_Hammer");
        hand.Wait(0.2);
        EXPECT_EQ(Model()->IsPropArmed(ZorvikPropType::hammer), isArmed);
    }
    Move();
    hand.SeeGone("Btn_Hammer");
    Close();
}

TEST_F(FunctionBarTest, TheBackKeyClosesWhatLiesOverTheTableBeforeItOpensTheSettings) {
    EnterFight();
    PlayUntil(Phase::Turn);
    auto describeProp = [this] {
        hand.Press("Btn_Hammer");
        hand.Wait(0.6);
        hand.Lift();
    };
    auto openDrawer = [this] {
        hand.Tap("FirstPlayerDamageBonus/Btn_Show");
        hand.Wait(0.5);
        hand.Tap("Bonus_sing");
    };
    // Each entry pairs what must appear with the way to open it. The last needs nothing open:
    // there the first press of the back key opens the settings and the second closes them.
    std::pair<const char*, std::function<void()>> boxes[]{
        {"CardDetailsInfo", [this] { hand.Tap("Row2"); }},
        {"PlayerPropDesc", describeProp},
        {"FirstPlayerDamageBonus/Btn_Hide", openDrawer},
        {"GameSettingView", [this] { world.host.PressBack(); }},
    };
    for (auto& [box, open] : boxes) {
        open();
        hand.See(box);
        hand.Wait(1);
        world.host.PressBack();
        hand.SeeGone(box);
        // A count of zero shows that the press only closed the box and did not open the settings
        // as well.
        EXPECT_EQ(Launcher::Model<PanelModel>()->PanelCount(), 0) << box;
    }
}

TEST_F(FunctionBarTest, AnOfferToBuyAPropGoesWithTheTurn) {
    // Without props, a tap on the hammer leads to the offer.
    world.games.Get<StandIns::ZorvikStandIn>().backstage.Change([](auto& user) { user.props.clear(); });
    EnterFight();
    PlayUntil(Phase::Turn);
    // The connection hangs, and the purchase holds up nothing.
    world.server.replies.Inject("/v3/api/zorvik/product", {.held = true}, 1);
    hand.Tap("Btn_Hammer");
    WaitFor<PopupPurchaseItemMediator>();
    hand.Wait(0.7);
    hand.Tap("BuyWithFish");
    // A resync within the same turn must leave the offer open.
    FightManager::Ins()->Resync();
    hand.Wait(3);
    EXPECT_TRUE(IsOpen<PopupPurchaseItemMediator>());

    // The turn runs out here. The offer goes with it and no loading sign stays behind, although
    // the purchase is still unanswered.
    hand.SeeGone("PopupPurchaseItemView", 25);
    EXPECT_FALSE(IsLoading());
}

TEST_F(FunctionBarTest, NoPropIsArmedWhileTheLastOneIsShown) {
    EnterFight();
    PlayUntil(Phase::Turn);
    hand.Tap("Btn_Hammer");
    hand.Wait(0.2);
    hand.Tap("Row2");
    // The same tap is tried twice: while the hammer is being shown it must not arm the eraser, and
    // afterwards it must.
    for (bool isShown : {true, false}) {
        hand.WaitUntil([&] { return Model()->IsUsingProp == isShown; }, "the hammer is not used");
        hand.Tap("Btn_Eraser");
        hand.Wait(0.2);
        EXPECT_EQ(Model()->IsPropArmed(ZorvikPropType::eraser), !isShown);
    }
}

TEST_F(FunctionBarTest, AQuickLineIsSentReportedAndShown) {
    EnterFight();
    hand.Tap("Btn_Chat");
    auto& screen = world.host.screen;
    hand.WaitUntil([&] { return !screen.Pages().empty(); }, "no panel shows");
    // The last row leads on to another page, so the pages are read afresh for the line.
    ASSERT_TRUE(screen.PressRow(screen.Pages().back().rows.size() - 1));
    auto line = screen.Pages().back().rows.at(0).title;
    ASSERT_TRUE(screen.PressRow(0));
    hand.See(line);
    EXPECT_THAT(world.host.calls.Lines("reportBusiness"), Contains(HasSubstr("marrowbeckPve_text_click")));
}

} // namespace

} // namespace Zorvik
