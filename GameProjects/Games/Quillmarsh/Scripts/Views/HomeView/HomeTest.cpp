/*
 * Plays the home through a hand that taps and waits for what is visible, a host app that sends
 * messages, and a download server that can be made to fail or to hold its replies. Each test
 * starts with StartAtHome, brings about a return, a tap or a message, and checks what is shown,
 * stored or tracked. ComeHome stands in for the end of a level, and HostRefreshes for a message
 * that may arrive in the middle of a welcome. Where a download is held, the tests step the frames
 * themselves.
 */
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeStyleItem.h"
#include "Quillmarsh/Scripts/Views/HomeView/StyleShowTween/StyleShowTweens.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "engine/tasks/Frame.h"
#include "setup/hand/VisibleObjects.h"

namespace Quillmarsh {

namespace {

class Home : public QuillmarshFixture {
protected:
    static Held<HomeMediator> Screen() { return ViewHelper::GetMediator<HomeMediator>(); }
    static Ref<HomeStyleItem> Tile(const char* name) { return Setup::FindVisible(name).at(0)->Get<HomeStyleItem>(); }
    static bool Shows(const char* nameOrText) { return Setup::IsVisible(nameOrText); }

    // The wait gives the home's first welcome time to run before a test changes the data.
    void StartAtHome(int level, int energy = 30) {
        StartAtLevel(level, energy);
        hand.Wait(1);
    }

    // As the level's screen hands the player back.
    void ComeHome(LevelChangeDataEvent passed = {}) {
        // The result is sent while the home is hidden, so the welcome that begins when it shows
        // again already finds the postcard and the wish to play on.
        Screen()->SetVisible(false);
        DataEventListener::Hander()->Sender(passed);
        Screen()->SetVisible(true);
    }

    void HostRefreshes() {
        world.host.Tell("refreshHomePage");
        hand.Wait(0.1);
    }

    // The extra wait outlasts the entrance, such as the picker's 0.2 seconds, so the next tap
    // meets a view at rest.
    void Open(const char* key, const char* view) {
        hand.Tap(key);
        hand.See(view);
        hand.Wait(0.6);
    }

    // Has every download of the 90s' hard level meet the fault, and shows that style.
    void SwitchToFaultyMap(ServerFault fault) {
        auto url = LevelConfigHelper::Ins()->GetMapConfig(StyleType::T_90, 2101)->Url;
        // The fault is set for the path alone, so the server's address is cut off the front of the
        // url.
        world.cdn.http.Inject(url.substr(world.cdn.Address().size()), fault);
        // SwithStyle only shows a style and expects the caller to have selected it.
        Data().LevelData().SelectStyle(StyleType::T_90);
        Screen()->SwithStyle(StyleType::T_90);
    }

    void Choose(const char* style) {
        Open("Btn_ChangeStyle", "HomeStyleView");
        hand.Tap(style);
        hand.SeeGone("HomeStyleView");
    }
};

TEST_F(Home, ShowsTheLevelAndWhatWaitsBehindItsKeys) {
    StartAtHome(10);
    auto view = Screen()->View();
    EXPECT_TRUE(Shows("The 2000s") && Shows("Level 10") && Shows("Hard"));
    hand.See("BtnTaskRed");

    auto dot = [&](int received, int awards) {
        UserRedModel::Ins()->SetPostcardDot({.award = awards, .received = received});
        return std::tuple(Shows("Img_PostcardRed"), Shows("99"), Shows("Img_PostcardRedGift"));
    };
    // The number stops at 99, so 150 received cards read 99. An award without received cards shows
    // the gift instead, and with neither the dot is gone.
    EXPECT_EQ(dot(150, 0), std::tuple(true, true, false));
    EXPECT_EQ(dot(0, 1), std::tuple(true, false, true));
    EXPECT_EQ(dot(0, 0), std::tuple(false, false, false));

    // Back from a level, the label begins at the level before, 10 - 1 = 9, and changes to 10. A
    // refresh from the host in the middle of this puts 10 there at once, at rest and fully opaque.
    ComeHome();
    EXPECT_EQ(view->Text_Level->GetText(), "Level 9");
    HostRefreshes();
    EXPECT_EQ(view->Text_Level->GetText(), "Level 10");
    EXPECT_FALSE(Tweens::IsPlaying(view->Text_Level));
    EXPECT_EQ(view->Text_Level->Alpha(), 1);
}

TEST_F(Home, AFinishedStyleIsGreyAndStartsNothing) {
    StartAtHome(21);
    // The wish to play on must be dropped here although nothing can start. If it stayed set, the
    // tap below would be ignored and no toast would come.
    ComeHome({.isContinue = true});
    hand.Wait(1.5);
    EXPECT_TRUE(Screen()->View()->ComImageGray_BtnStart->IsGray() && Shows("Coming soon"));
    hand.Tap("Btn_Start");
    hand.Wait(0.2);
    EXPECT_EQ(Toast(), "All passed here. Try another style!");
    EXPECT_FALSE(Shows("StartGameView"));
}

TEST_F(Home, TheStyleGuideLeadsToThePickerOnce) {
    StartAtHome(4);
    // 3 is the step at which Welcome shows the guide to the styles. The guide then drops the wish
    // to play on, so no pop-up may come.
    Data().GameData().Guide = 3;
    ComeHome({.isContinue = true});
    HostRefreshes();
    hand.Wait(1.5);
    EXPECT_TRUE(Shows("TutorialView"));
    EXPECT_FALSE(Shows("StartGameView"));
    Open("Btn_ChangeStyle", "HomeStyleView");
    EXPECT_FALSE(Shows("TutorialView"));
    Restart();
    // Opening the picker has moved the guide from 3 to 4. The step outlasts the restart, so the
    // guide does not come back.
    EXPECT_EQ(Data().GameData().Guide, 4);
    EXPECT_FALSE(Shows("TutorialView"));
}

TEST_F(Home, AWonPostcardTakesThePlaceOfContinuingAndLeadsToItsGuide) {
    StartAtHome(5);
    // The card that is won is also the one due for the guide, so the welcome shows the reward
    // first and the guide after it.
    Data().GameData().guidePostcardId = 101;
    ComeHome({.levelId = 4, .postcardID = 101, .isContinue = true});
    hand.Wait(1);
    // The welcome is still waiting for the reward to close, so this refresh must not begin a
    // second one that brings the guide too early.
    HostRefreshes();
    EXPECT_FALSE(Shows("TutorialView"));
    hand.Tap("GetItemView");
    hand.See("You won a postcard! Tap to see it");
    EXPECT_FALSE(Shows("GetItemView") || Shows("StartGameView"));
    hand.Wait(1);
    hand.Tap("Btn_Postcard");
    hand.SeeGone("You won a postcard! Tap to see it");
}

TEST_F(Home, TheFirstPostcardLeadsToItsGuideHoweverLateTheServerHearsOfIt) {
    StartAtHome(5);
    Data().GameData().guidePostcardId = 0;
    // Nothing here hides the home or reports a passed level, so sending the card has to be enough
    // to bring the guide. The longer limit of 10 leaves time for the server.
    PostcardHelper::SendAttainPostcard(101);
    hand.See("You won a postcard! Tap to see it", 10);
}

TEST_F(Home, OneItemOfUnlimitedEnergyIsUsedForEachArrivalWhateverTheHostAsks) {
    StartAtHome(5, 0);
    auto held = [] { return GameDataEx::GetItemsCountByType(Data().GameData(), ItemTypeEnum::InfinitePower_5); };
    // The host refreshes once while the reward is open and once just after it has closed, when the
    // item may not be spent yet. Neither may begin another welcome, which would offer an item
    // again.
    auto accept = [&] {
        hand.Wait(1);
        HostRefreshes();
        hand.Tap(Setup::FindVisible("GetItemView").at(0)->Find("Btn_Close"));
        hand.SeeGone("GetItemView");
        HostRefreshes();
    };
    GameDataEx::AddItem(Data().GameData(), ItemTypeEnum::InfinitePower_5, 2);
    Screen()->SetVisible(false);
    // A refresh while the home is hidden must not begin a welcome either.
    HostRefreshes();
    Screen()->SetVisible(true);
    accept();
    hand.Wait(3);
    // Of the 2 items, one is spent on this arrival and one is left for the next.
    EXPECT_EQ(held(), 1);
    EXPECT_NEAR(UserGameModel::Ins()->PowerInfiniteRemaining(), 300, 5);

    Restart();
    accept();
    hand.Wait(3);
    EXPECT_EQ(held(), 0);
    // The second item adds its 300 to what is left of the first. That makes 600 less the time
    // passed since, and 585 give or take 15 allows 570 to 600.
    EXPECT_NEAR(UserGameModel::Ins()->PowerInfiniteRemaining(), 585, 15);

    Open("Btn_Start", "StartGameView");
    EXPECT_TRUE(Shows("Img_InfiniteEnergy") && !Shows("Text_Consume"));
    hand.Tap("StartKey");
    hand.SeeGone("StartGameView");
    EXPECT_EQ(Tracked("clickStart").size(), 1u);
}

TEST_F(Home, ContinuingOpensThePopUpAndTheLevelIsPaidForOnce) {
    StartAtHome(5, 24);
    ComeHome({.levelId = 4, .isContinue = true});
    hand.See("StartGameView");
    hand.Wait(0.6);
    EXPECT_FALSE(Shows("ResBarView"));

    // The server refuses the payment, so the energy must stay at 24 and the mask must go, or the
    // player could not tap again.
    Refuse("user/data");
    hand.Tap("StartKey");
    hand.WaitUntil([&] { return !Toast().empty(); }, "the refusal is not told");
    hand.Wait(0.5);
    EXPECT_EQ(Data().BaseData().PowerN, 24);
    EXPECT_FALSE(Shows("MaskView"));

    // The handler is fetched before the tap, because the mask then covers the key. The second
    // click goes straight to the handler, as a very quick double tap might.
    auto key = Setup::FindVisible("StartKey").at(0)->Get<LyricsPointerHandler>();
    hand.Tap("StartKey");
    hand.See("MaskView");
    key->OnPointerClickEvent();
    hand.See("19/30");
    hand.SeeGone("StartGameView");
    hand.See("LyricsView");
    // One payment takes 5 of the 24 and leaves 19; a second would leave 14.
    EXPECT_EQ(Data().BaseData().PowerN, 19);
    EXPECT_EQ(Tracked("clickStart").size(), 1u);
    EXPECT_FALSE(Shows("MaskView"));
}

TEST_F(Home, TooLittleEnergyOpensItsShop) {
    // The level costs 5, so 4 is one too few. The shop opens and nothing is taken.
    StartAtHome(5, 4);
    Open("Btn_Start", "StartGameView");
    Open("StartKey", "PurchaseEnergyView");
    EXPECT_EQ(Data().BaseData().PowerN, 4);
    EXPECT_EQ(Tracked("openPowerPanel").at(0)["source"].AsText(), "自动打开");
}

TEST_F(Home, EnergyThatComesBackWhileThePopUpIsOpenCounts) {
    StartAtHome(5, 4);
    Open("Btn_Start", "StartGameView");
    // The time set is the one at which the energy is full again. At 120 seconds a point, 24 points
    // are still missing, so 30 - 24 = 6 are there. Paying 5 leaves 1, while the 4 from the start
    // would have opened the shop.
    Data().BaseData().SetRecoveryPowerTime(SystemClock::UnixSeconds() + 24 * 120);
    hand.Tap("StartKey");
    hand.See("1/30");
}

TEST_F(Home, UnlimitedEnergyWonInTheLobbyBeginsWhenTheHomeIsUncovered) {
    StartAtHome(5, 0);
    Open("Btn_Task", "TaskView");
    GameDataEx::Grant({{ItemTypeEnum::InfinitePower_5, 1}});
    // The task view covers the home, so the reward has to wait, and closing that view lets it
    // through.
    hand.Wait(1);
    EXPECT_FALSE(Shows("GetItemView"));
    hand.Tap("TaskView/Frame/Panel/CloseKey");
    hand.See("GetItemView");
}

TEST_F(Home, TheStartLapsesWhenThePlayerTurnsElsewhere) {
    StartAtHome(10);
    SwitchToFaultyMap({.held = true});
    // The hand would wait for the download before each frame.
    Screen()->View()->Btn_Start->OnPointerClickEvent();
    frame.Step(0.1);
    // The player turns to the tasks while the map is still held back, so the home is no longer
    // seen when the download ends.
    Screen()->View()->Btn_Task->Clicked();
    world.cdn.http.ClearFaults();
    world.cdn.http.ReleaseHeld();
    hand.See("TaskView");
    // Shows that the map did arrive, so the pop-up stays away because the start has lapsed and not
    // because the map is missing.
    EXPECT_TRUE(Await(GameMapDownloader::Ins()->LoadCurrentLevel(StyleType::T_90)));
    hand.Wait(1);
    EXPECT_FALSE(Shows("StartGameView"));
}

TEST_F(Home, AMapThatFailsIsToldOnceAndCanBeAskedForAgain) {
    StartAtHome(10);
    ExpectError("has no lines");
    // The reply arrives, but as an empty object, so the failure lies in the map's content and not
    // in the connection.
    SwitchToFaultyMap({.instead = ServerReply{"{}"}});
    hand.Tap("Btn_Start");
    hand.WaitUntil([&] { return !Toast().empty(); }, "the failure is not told");
    EXPECT_EQ(Toast(), "Loading failed. Please try again");
    // With the fault gone the same key must work, so the failed map may not be kept as if it were
    // loaded.
    world.cdn.http.ClearFaults();
    hand.Tap("Btn_Start");
    hand.See("StartGameView");
}

TEST_F(Home, AMapThatComesTooLateOpensNothing) {
    StartAtHome(10);
    // The hand would wait for the download before each frame.
    auto tapAndPass = [](int seconds) {
        Screen()->View()->Btn_Start->OnPointerClickEvent();
        // Ten frames of 0.1 seconds make a second.
        for (int i = 0; i < seconds * 10; i++) frame.Step(0.1);
    };
    SwitchToFaultyMap({.held = true});
    // After 20 seconds nothing is told yet. The second call taps again and adds 11, which makes 31
    // since the first tap. The toast must be there by then, which shows that the second tap has
    // not put the timeout off.
    tapAndPass(20);
    EXPECT_EQ(Toast(), "");
    tapAndPass(11);
    EXPECT_TRUE(Toast().starts_with("The network is")) << Toast();
    world.cdn.http.ClearFaults();
    world.cdn.http.ReleaseHeld();
    // The map can still be loaded after the timeout, yet the old taps open nothing.
    EXPECT_TRUE(Await(GameMapDownloader::Ins()->LoadCurrentLevel(StyleType::T_90)));
    EXPECT_FALSE(Shows("StartGameView"));
}

TEST_F(Home, ThePickerMarksNewStylesOnceAndExplainsLockedOnes) {
    StartAtHome(4);
    EXPECT_TRUE(Shows("Image_New"));
    Open("Btn_ChangeStyle", "HomeStyleView");
    EXPECT_TRUE(Tile("T_00")->IsSelect() && Tile("T_90")->Img_IsNew->ActiveSelf() && Tile("T_tiktok")->IsLock());
    Open("T_tiktok", "Pass 15 levels in all to open its door.");
    hand.Tap("OK");
    hand.SeeGone("DialogView");
    // This style is already selected, so the tap closes the picker without a choice, and nothing
    // is tracked.
    hand.Tap("T_00");
    hand.SeeGone("HomeStyleView");
    EXPECT_TRUE(Tracked("selectStyle").empty());
    EXPECT_FALSE(Shows("Image_New"));

    // Standing at level 9 means that 8 are passed, the number that this style's tile shows after
    // the restart.
    Data().CurEnterLevel().LevelId = 9;
    Choose("T_90");
    EXPECT_EQ(Tracked("selectStyle").size(), 1u);
    Restart();
    hand.Wait(1);
    // The choice was saved, so the home starts with the chosen style and its scenery alone.
    EXPECT_TRUE(Shows("The 90s") && Shows("Scenery90") && !Shows("Scenery00"));
    Open("Btn_ChangeStyle", "HomeStyleView");
    EXPECT_FALSE(Tile("T_00")->Img_IsNew->ActiveSelf());
    EXPECT_EQ(Tile("T_00")->Text_Level->GetText(), "8");
    // Flagged as new, it keeps its mark until it has been chosen.
    EXPECT_TRUE(Tile("T_tiktok")->Img_IsNew->ActiveSelf());
    hand.Tap("T_tiktok");
    // The choice, not the opening of the picker, records the style as looked at.
    EXPECT_TRUE(Data().OptionTipsData().IsLookedStyle(4));
}

TEST_F(Home, AnEntranceThatIsCutShortLeavesItsPiecesAtRest) {
    StartAtHome(4);
    auto view = Screen()->View();
    // This style is not the one on show, so the search includes inactive objects. The resting
    // places are read before any entrance has moved the pieces.
    auto scenery = view->StyleBG->GetInChildren<Style7080ShowTween>(Search::IncludeInactive);
    Vec2 tape = scenery->tape->AnchoredPosition(), resident = scenery->potato->GetTransform()->AnchoredPosition();
    // The second round would begin from the wrong place if the first had left a piece out of its
    // rest.
    for (int i = 0; i < 2; i++) {
        view->ShowScenery(StyleType::T_7080);
        // The entrance starts with the tape 288 to the left of its rest and the road unfilled.
        EXPECT_EQ(scenery->tape->AnchoredPosition().x, tape.x - 288);
        EXPECT_EQ(scenery->road->FillAmount(), 0);
        hand.Wait(0.2);
        // Showing another style cuts the entrance short after 0.2 seconds, and all the pieces
        // checked must be at rest at once, without another frame.
        view->ShowScenery(StyleType::T_00);
        EXPECT_EQ(scenery->tape->AnchoredPosition(), tape);
        EXPECT_EQ(scenery->potato->GetTransform()->AnchoredPosition(), resident);
        EXPECT_EQ(scenery->logo->GetTransform()->Size(), Vec2(465, 369));
        EXPECT_EQ(scenery->road->FillAmount(), 1);
    }
    EXPECT_TRUE(view->StyleBG->GetInChildren<Style00ShowTween>()->road->IsPlaying());
}

} // namespace

} // namespace Quillmarsh
