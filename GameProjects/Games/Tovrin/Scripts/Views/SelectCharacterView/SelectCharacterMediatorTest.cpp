/*
 * Drives the sprite pick through simulated taps and judges it by the screens that appear and by
 * the requests that were sent. The fixture starts each test as a regular player, and ReachPick
 * brings most of them to the pick; one goes through the matching screen by hand instead. Picks
 * folds the sprite requests into one string, so a single comparison covers the sprites, their
 * order and their confirmations. The later tests end the battle from the pick or from the intro
 * and look for screens left behind.
 */
#include "Tovrin/Scripts/Views/SelectCharacterView/SelectCharacterMediator.h"
#include "Tovrin/Scripts/FightContext/ChooseCharacter/ChooseCharacterModel.h"
#include "Tovrin/Scripts/FightContext/Command/FightCommands.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/Views/InGame/PKView/PKMediator.h"
#include "Tovrin/Testing/MatchFixture.h"
#include "engine/motion/Tweens.h"

namespace Tovrin {
namespace {

class SpritePick : public MatchFixture {
protected:
    void SetUp() override {
        MatchFixture::SetUp();
        StartAsRegular();
    }
    // "4?" for a sprite that was looked at, "4!" for one that was confirmed.
    std::string Picks() const {
        std::string picks;
        for (auto& request : Requests("selected/sprite"))
            picks += Format("{}{}", request.Number("spriteId"), request.Number("isConfirm") ? "!" : "?");
        return picks;
    }
};

TEST_F(SpritePick, TheTappedSpriteIsReportedConfirmedAndMeetsTheRival) {
    Say("tovrin rival sprite 8");
    ReachPick();
    hand.See("Ad Lib");
    hand.Tap("CharacterItem_KLKL");
    hand.Tap("CharacterItem_TKL");
    hand.See("Perfect Pitch");
    hand.WaitUntil([&] { return Sound("TKL_pick") != nullptr; }, "the sprite is silent");
    EXPECT_FALSE(Sound("KLKL_pick"));

    // The first confirmation is refused, so the key has to offer "Confirm" again before the second
    // tap can succeed.
    Refuse("selected/sprite");
    hand.Tap("SureButton");
    hand.See("Confirm");
    hand.Tap("SureButton");
    hand.See("Confirmed");
    hand.See("PKView", 15);
    // 4? comes from the opening, 3? and 1? from the taps on KLKL and TKL, and the two 1! are the
    // refused confirmation and its repeat.
    EXPECT_EQ(Picks(), "4?3?1?1!1!");
    hand.Wait(1);
    EXPECT_EQ(ViewHelper::GetMediator<PKMediator>()->View()->ElfUp->Owner()->GetInChildren<ElfControl>()->ElfCode(),
              "TKL");
    hand.See("Hook");
    hand.WaitUntil([] { return !ViewHelper::GetMediator<PKMediator>(); }, "the intro stays");
    EXPECT_FALSE(ViewHelper::GetMediator<SelectCharacterMediator>());
}

TEST_F(SpritePick, NoLateOrLostAnswerTakesTheNewestChoiceBack) {
    ReachPick();
    auto choice = FightManager::SongFightContext()->GetModel<ChooseCharacterModel>();
    for (bool isLost : {false, true}) {
        // The answer to the tap on KLKL comes a second late, after TKL has been chosen, first
        // intact and then damaged. The wait of two seconds outlasts it, so a rollback to an older
        // sprite would show in the model.
        world.server.replies.Inject("/v3/api/tovrin/selected/sprite", {.lateSeconds = 1, .damaged = isLost}, 1);
        hand.Tap("CharacterItem_KLKL");
        hand.Tap("CharacterItem_TKL");
        hand.Wait(2);
        EXPECT_EQ(choice->SelectedSpriteId(), 1) << isLost;
    }
    EXPECT_EQ(Picks(), "4?3?1?3?1?");
}

TEST_F(SpritePick, TheCountdownConfirmsTheSpriteOnShowAndTheOpeningStopsNoOtherTween) {
    // Long enough to be still running after the opening. It would be inactive if the opening
    // killed tweens that are not its own.
    auto elsewhere = Tweens::After("elsewhere", 600, [] {});
    ReachPick();
    EXPECT_TRUE(elsewhere.IsActive());
    elsewhere.Kill();
    hand.See("PKView", 20);
    // Nothing was tapped, so the confirmation of sprite 4 comes from the countdown.
    EXPECT_EQ(Picks(), "4?4!");
}

TEST_F(SpritePick, ALateTapForTheMatchDoesNotConfirmASpriteUnseen) {
    OpenMatching();
    WaitForConfirmKey();
    Vec2 key{375, 190};
    hand.Tap(key);
    hand.See("SelectCharacterView");
    hand.Wait(0.1);
    // A tenth of a second in, the opening still keeps the key from taking touches. After another
    // 1.5 seconds the same point confirms.
    hand.Tap(key);
    hand.Wait(1.5);
    EXPECT_EQ(Picks(), "4?");
    hand.Tap(key);
    hand.See("Confirmed");
}

TEST_F(SpritePick, LeavingThroughTheSettingsEndsTheBattle) {
    ReachPick();
    hand.Tap("BackButton");
    hand.Wait(0.5);
    hand.Tap("ExitBtn");
    hand.Wait(4);
    hand.Tap("Leave");
    hand.SeeGone("SelectCharacterView");
    EXPECT_FALSE(FightManager::Instance()->IsRunning());
    EXPECT_TRUE(ViewHelper::GetMediator<HomeMediator>());
}

TEST_F(SpritePick, ARivalWhoLeavesTakesThePickAway) {
    ReachPick();
    Say("tovrin rival leaves");
    hand.SeeGone("SelectCharacterView", 3);
    hand.SeeGone("PKView", 1);
}

TEST_F(SpritePick, ARivalWhoLeavesDuringTheIntroBringsTheResultAndNoScreenOutlastsTheBattle) {
    ReachPick();
    hand.Tap("SureButton");
    hand.See("PKView", 15);
    Say("tovrin rival leaves");
    hand.See("FightResultView");
    hand.SeeGone("SelectCharacterView", 1);
    // The result is closed by the command here, after which the intro's view must be gone too.
    Run<EndFightCommand>(EnumQuitGameReasonType::closeSettlementPage);
    hand.SeeGone("PKView");
}

} // namespace
} // namespace Tovrin
