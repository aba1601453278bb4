/*
 * Drives the whole fight screen through FightFixture and checks what a player would see. The tests
 * enter a fight, wait for a known moment, change the model or script the server, and then look at
 * the view or at visible texts. Strike stands for a blow: it copies the boss, deducts the damage
 * and starts the show, the order that the show needs to work out the difference. Some shows are
 * left unawaited on purpose, so that a test can cut them short.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikRoomModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/BossBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/PlayerBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightBgView/FightBgMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankPreviousItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankShowMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include "Zorvik/Testing/FightFixture.h"
#include "engine/motion/skeleton/SkeletonGraphic.h"
#include "engine/ui/text/ReadingOrder.h"
#include "setup/hand/VisibleObjects.h"

namespace Zorvik {

namespace {

class GameScreenTest : public FightFixture {
protected:
    static Ref<GameView> View() { return FightScreens::Game()->View(); }
    static std::vector<Ref<BossControl>> Figures() {
        // Inactive ones count too, so a figure left behind by a morph is found.
        return View()->Boss->Owner()->GetAllInChildren<BossControl>(Search::IncludeInactive);
    }
    static Task<> Strike(int64_t damage, std::vector<EraseInfo> lines = {}) {
        auto before = *Model()->BossData;
        Model()->BossData->BossDeductHp(damage);
        return FightScreens::Game()->ShowBossBloodChangeTween(before, lines, true, {});
    }
    void EnterOwnTurn() {
        EnterFight();
        PlayUntil(Phase::Turn);
        hand.See("Your turn!");
    }
};

TEST_F(GameScreenTest, ABlowDrainsBarAfterBarAndThenMorphsTheBoss) {
    EnterFight();
    WaitUntilAtRest();
    auto bar = View()->BossBlood;
    // No damage means no show: the task is finished before it could wait.
    EXPECT_TRUE(Strike(0).Finished());

    // The boss starts with four bars of 300. 720 empties two and takes 120 from the third, leaving
    // 180 there and 480 in all.
    auto blow = Strike(720, {{ZorvikCardType::songquiz, 100}, {ZorvikCardType::sing, 150}});
    EXPECT_TRUE(View()->OperationMask->ActiveSelf());
    int refills = 0, lastHp = 300;
    hand.WaitUntil(
        [&] {
            // stoi stops at the slash, so 180/300 reads as 180. The number rises only when a full
            // bar replaces an empty one, hence two refills.
            int hp = std::stoi(bar->Text_Hp->GetText());
            refills += hp > std::exchange(lastHp, hp);
            return blow.Finished();
        },
        "the drain goes on");
    EXPECT_EQ(refills, 2) << "within a bar the number only falls";
    EXPECT_EQ(bar->Text_Hp->GetText(), "180/300");
    EXPECT_FLOAT_EQ(bar->HpSliderTop->FillAmount(), 0.6f);
    EXPECT_EQ(bar->HpSliderTop->GetColor().Hex(), "B06BE8");
    EXPECT_EQ(View()->TextText_BossChallengeBlood->GetText(), "480");
    EXPECT_EQ(View()->TextText_Stage->GetText(), "<size=40>x</size><size=48>2</size>");
    EXPECT_TRUE(Setup::IsVisible("-720") && Setup::IsVisible("sing/Combo") && Setup::IsVisible("songquiz/BaseDamage"));
    EXPECT_FALSE(Setup::IsVisible("songquiz/Combo"));
    EXPECT_FALSE(IsMasked());

    hand.Wait(0.7);
    ASSERT_EQ(Figures().size(), 1);
    EXPECT_TRUE(Figures()[0]->Owner()->ActiveSelf());
    EXPECT_EQ(Figures()[0]->DefaultAnimationType(), EBossAnimationType::paralyzed);

    Await(Strike(9000));
    EXPECT_EQ(bar->Text_Hp->GetText(), "0/300");
    EXPECT_EQ(View()->TextText_BossChallengeBlood->GetText(), "0");
    // The fatal blow has only just started its morph to the last bar; this one back to stage 1
    // cuts into it.
    View()->Boss->SetData(Model()->BossData->Id(), 1, true);
    Await(Strike(10));
    hand.Wait(0.7);
    EXPECT_EQ(Figures().size(), 1) << "a morph has cut another short";
}

TEST_F(GameScreenTest, TheRoomsBackgroundFollowsItsBoss) {
    EnterFight();
    auto room = Fight::Model<ZorvikRoomModel>();
    ASSERT_TRUE(room->SetSelectLevelId("103"));
    auto background = ViewHelper::LoadSubView<FightBgMediator>(FightScreens::Game());
    for (auto [level, picture] : {std::pair{"103", "boss_bg_tangle"}, {"104", "boss_bg_tock"}}) {
        EXPECT_TRUE(room->SetSelectLevelId(level));
        for (auto& child : background->ViewObject()->Children())
            EXPECT_EQ(child->ActiveSelf(), child->Name() == picture) << child->Name();
        // The loop alone would pass if the view lacked the picture, since it would then expect
        // every child to be inactive.
        EXPECT_TRUE(background->ViewObject()->Find(picture));
    }
}

TEST_F(GameScreenTest, TheTeamsBarWarnsOfABlowThatWouldFellIt) {
    EnterOwnTurn();
    auto bar = View()->PlayerView->PlayerBlood;
    int64_t blow = ZorvikFightModel::Ins()->BossData->BaseDamage;
    // One HP above the blow is no danger, exactly the blow is. The last row checks that the colour
    // goes back.
    for (auto [hp, isInDanger] : {std::pair(blow + 1, false), {blow, true}, {1000, false}}) {
        bar->RefreshView(hp, 1000);
        EXPECT_EQ(bar->HpSliderTop->GetColor() == bar->DangerColor, isInDanger) << hp;
    }
}

TEST_F(GameScreenTest, AShowThatIsCutShortEndsAsItWouldHaveAndLowersItsMask) {
    EnterOwnTurn();
    auto game = FightScreens::Game();
    auto teamHp = View()->PlayerView->PlayerBlood->Text_Hp;
    // Both blows are taken off the model first, 100 + 150, so either show ends at 750.
    Model()->PlayerDeductedHp(250);
    auto first = game->ShowPlayerBloodChangeTween(100, {});
    auto second = game->ShowPlayerBloodChangeTween(150, {});
    // Starting the second ends the first inside the call, with no frame between.
    EXPECT_TRUE(first.Finished());
    EXPECT_TRUE(IsMasked()) << "the first has taken the second's tag along";

    hand.See("-150");
    game->RefreshView({});
    EXPECT_TRUE(second.Finished());
    EXPECT_EQ(teamHp->GetText(), "750/1000");
    // The shake too has jumped to its end, so the view is back in place.
    EXPECT_EQ(View()->GetTransform()->AnchoredPosition(), Vec2());
    EXPECT_FALSE(IsMasked());

    auto fade = game->FadeOut({});
    game->RefreshView({});
    EXPECT_TRUE(fade.Finished());
    EXPECT_FALSE(IsMasked());

    // Here the screen itself goes, so the show ends as cancelled; Finished is true for that as
    // well.
    auto unfinished = game->ShowChallengeEndTween({});
    Close();
    EXPECT_TRUE(unfinished.Finished());
}

TEST_F(GameScreenTest, TheCatsGetUpWhenASnapshotHasSkippedTheirRevival) {
    auto animation = [] {
        auto cat = View()->PlayerView->FirstPlayer->PlayerCat->Owner();
        auto entry = cat->GetAllInChildren<SkeletonGraphic>(Search::IncludeInactive).at(0)->Track()->Current();
        return entry ? entry->Name() : "";
    };
    EnterOwnTurn();
    Await(FightScreens::Seats()->ShowDying({}));
    EXPECT_EQ(animation(), "fail");
    // The resync redraws the seats without playing a revival, and must leave no cat lying.
    FightManager::Ins()->Resync();
    hand.Wait(1);
    EXPECT_EQ(animation(), "idle");
}

TEST_F(GameScreenTest, TheSeatShowsTheMicrophoneThatATakeHasOpened) {
    Say("zorvik deal sing");
    EnterFight();
    // Closed at the start, so the open sign seen later comes from the take.
    ASSERT_FALSE(Model()->SelfPlayerInfo->IsVoiceOpen);
    PlayUntil(Phase::Singing);
    hand.Wait(0.5);
    EXPECT_TRUE(FightScreens::ChallengeSeats()->View()->FirstPlayer->Open->ActiveSelf());
}

TEST_F(GameScreenTest, DuringThePickAPortraitComesOnlyWithSomethingToSay) {
    EnterFight();
    WaitUntilAtRest();
    int64_t partner = Model()->MemberPlayerInfo->UserId();
    ExpectError("svgaDirectorie");
    FightScreens::Pick()->ShowEmote({.emoteId = -1, .userId = partner});
    // Five looks over half a second would also catch a portrait that only flashes up.
    for (int look = 0; look < 5; ++look) {
        hand.Wait(0.1);
        EXPECT_FALSE(Setup::IsVisible("SelectHandPlayerSecond"));
    }

    FightScreens::Pick()->ShowShortcut("Take the left one", partner);
    hand.See("Take the left one");
    // The emote takes the bubble over at once, so the text gets no time to linger.
    FightScreens::Pick()->ShowEmote({.emoteId = 1, .userId = partner});
    hand.See("SelectHandPlayerSecond/Bubbles/EmojiView");
    hand.SeeGone("Take the left one", 0);
    hand.SeeGone("SelectHandPlayerSecond");
}

TEST_F(GameScreenTest, AFormerPartnerWhoseGroupWasNeverLeftIsNotShownAsThePresentOne) {
    EnterFight();
    WaitUntilAtRest();
    int64_t partner = Model()->MemberPlayerInfo->UserId();
    // The stranger writes first, so a visible text cannot be left over from the partner's message.
    for (int64_t sender : {partner + 1, partner}) {
        world.server.rooms.Send(Server().pairing.room, "OSTREL_MEMBER_CHAT",
                                Json::Object{{"userId", sender}, {"message", "Shall we?"}});
        hand.Wait(1);
        EXPECT_EQ(Setup::IsVisible("Shall we?"), sender == partner);
    }
}

TEST_F(GameScreenTest, ThePassKeyComesLateSurvivesARefusalAndPassesTheTurn) {
    BootLauncher();
    BecomeVeteran();
    EnterOwnTurn();
    EXPECT_FALSE(Setup::IsVisible("NoPlay"));
    hand.See("FirstPlayer/NoPlay", 4);
    Refuse("player/round");
    hand.Tap("NoPlay");
    // Waiting for the loading to end matters: the second tap must come after the refusal, not
    // while the request runs.
    hand.WaitUntil([&] { return Requests("player/round").size() == 1 && !IsLoading(); }, "no refusal");
    hand.Wait(0.3);
    hand.Tap("NoPlay");
    hand.SeeGone("NoPlay");
    // The screen shows the name as SetApart returns it, so the expected text must pass through it
    // too.
    hand.See(ReadingOrder::SetApart(Model()->MemberPlayerInfo->User().nickname) + " is playing");
    EXPECT_TRUE(View()->PlayerView->FirstPlayer->Mask->ActiveSelf());

    Say("zorvik partner away");
    hand.See("SecondPlayer/PlayerCat/ReconnectText");
    // A negative scale would show the text mirrored.
    EXPECT_GT(View()->PlayerView->SecondPlayer->PlayerCat->ReconnectText->GetTransform()->WorldScale().x, 0);
}

TEST_F(GameScreenTest, TheMoonAndTheBonusesExplainThemselves) {
    EnterFight("104");
    WaitUntilAtRest();
    EXPECT_FALSE(Setup::IsVisible("BloodMoon"));
    Model()->GameStage = ZorvikGameStageType::BloodMoon;
    FightScreens::ShowMoon();
    hand.Wait(1);
    hand.See("TX_TSSJ_XY");
    hand.Tap("Btn_ShowDesc");
    EXPECT_TRUE(Setup::IsVisible("Damage +50%\nLyrics: Hidden\nQuiz questions: 5\nSongs for a singer card: 4"));

    Model()->GameStage = ZorvikGameStageType::LunarEclipse;
    FightScreens::ShowMoon();
    // Checked without a wait: the change of stage must take both away at once.
    EXPECT_FALSE(Setup::IsVisible("GameStageDesc") || Setup::IsVisible("TX_TSSJ_XY"));

    hand.Tap("SecondPlayerDamageBonus/Btn_Show");
    hand.Wait(0.4);
    hand.Tap("SecondPlayerDamageBonus/Content/Bonus_singer");
    hand.See("PlayerDamageDesc");
    // Hiding the bonuses must also close the description opened from them.
    hand.Tap("SecondPlayerDamageBonus/Btn_Hide");
    EXPECT_FALSE(Setup::IsVisible("PlayerDamageDesc"));
}

TEST_F(GameScreenTest, AnEndlessLevelShowsTheTeamClimbingTheBoards) {
    EnterFight("201");
    WaitUntilAtRest();
    // The boards are fetched beside the entrance.
    hand.Wait(1);
    EXPECT_EQ(Requests("play/rank").size(), 1);
    EXPECT_FALSE(Setup::IsVisible("RankShowView"));
    auto team = [](int64_t damage) { return PlayRankData{.rankValue = damage}; };
    // With 210 damage the team stands third on {400, 300, 200} and needs 300 - 210 + 1 = 91 to
    // pass No. 2. On {150, 50} it leads by 210 - 150 = 60.
    Model()->SetRankList({3, 3, {team(150), team(50)}, {team(400), team(300), team(200)}});

    Await(Strike(210));
    hand.See("Chasing No. 2");
    EXPECT_TRUE(Setup::IsVisible("91"));
    auto marker = View()->BossBlood->TotalRankPreviousItem;
    float width = View()->BossBlood->HpSliderTop->GetTransform()->Size().x;
    // The bar runs from -0.5 to 0.5 of its width and empties towards the left, so the marker
    // stands where the fill ends once 300 damage is dealt.
    EXPECT_NEAR(marker->GetTransform()->AnchoredPosition().x,
                width * (0.5 - 300.0 / double(Model()->BossData->StageHp())), 0.1);
    // The team leads the friends' board, so there is nobody ahead to mark.
    EXPECT_FALSE(View()->BossBlood->FriendsRankPreviousItem->Owner()->ActiveSelf());

    hand.Tap("TotalRank/Btn_SwitchRank");
    hand.Wait(0.6);
    EXPECT_TRUE(Setup::IsVisible("Ahead of No. 2") && Setup::IsVisible("60"));
    hand.Tap("FriendsRank/Btn_HideRank");
    hand.Wait(0.6);
    EXPECT_TRUE(Setup::IsVisible("ShrinkRank"));

    // 310 passes the 300 and leaves only 400 ahead. The new rank also opens the board that was
    // folded away.
    Await(Strike(100));
    hand.See("Chasing No. 1");
    EXPECT_FALSE(Setup::IsVisible("ShrinkRank"));
    EXPECT_EQ(View()->RankShowView->TotalRank->Text_CurrentRankText->GetText(), "2");
}

} // namespace

} // namespace Zorvik
