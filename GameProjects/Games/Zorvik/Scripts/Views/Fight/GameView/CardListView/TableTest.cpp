/*
 * Plays turns at the table with real gestures and compares the screen with the model and the
 * requests that went out. Most tests begin with ReachOwnTurn, which has already sent one
 * player/card request, so their counts start from 1. Many end with WaitUntilAtRest followed by
 * ExpectTidyTable, in that order, because cards in motion would fail the checks of place and
 * scale. Several hold back, refuse or lose a reply to see that cards, props and masks still come
 * right.
 */
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/TurnCommands.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardEraseEffectView/CardEraseEffectView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include "Zorvik/Testing/FightFixture.h"
#include "engine/ui/graphics/HitTest.h"
#include <limits>

namespace Zorvik {

namespace {

class TableTest : public FightFixture {
protected:
    static Ref<GameCard> OnTable(int cardId) { return FightScreens::Table()->GetCardById(cardId); }
    // Looks the card up anew at each call, by the id the model holds now. The own player must have
    // a current card.
    static Ref<SceneObject> InHand() {
        return FightScreens::Seats()->GetCardById(Model()->SelfPlayerInfo->CurrentCard->CardId())->Owner();
    }
    static Ref<CardDetailsView> Details() { return FightScreens::Details()->View(); }

    // Ends at the player's own turn and returns the advice for it. The move made on the way is the
    // one that later request counts include.
    Advice ReachOwnTurn() {
        Say("zorvik deal sing");
        // A boss who outlasts a lucky cascade.
        EnterFight("108");
        Move();
        return WaitForAdvice();
    }
    void TapAndWait(Ref<Component> part, double seconds = 0.7) {
        hand.Tap(part->Owner());
        hand.Wait(seconds);
    }
    // The model's cards, each whole and in its place, with no copy left in the air.
    void ExpectTidyTable() {
        // The list runs row by row, so card 5 is held against row 1, column 2 of the model. Scale
        // and height get a tolerance since tweens leave rounding behind; the alpha must be exactly
        // 1.
        auto& cards = FightScreens::Table()->GameCardList();
        for (size_t i = 0; i < cards.size(); ++i) {
            SCOPED_TRACE(i);
            auto rect = cards[i]->GetTransform();
            EXPECT_EQ(cards[i]->CardId(), Model()->CardTable[i / 3][i % 3].CardId());
            EXPECT_TRUE(cards[i]->Owner()->ActiveSelf());
            EXPECT_EQ(cards[i]->Group()->Alpha(), 1);
            EXPECT_NEAR(rect->LocalScale().x, 1, 0.001);
            EXPECT_NEAR(rect->AnchoredPosition().y, cards[i]->OriginParam.AnchorPos.y, 0.01);
        }
        // Cards in flight live on this layer, so one left there means that an animation did not
        // clean up.
        EXPECT_TRUE(
            FightScreens::Table()->View()->GameCardPool->AnimatedCardLayer->GetAllInChildren<GameCard>().empty());
        EXPECT_FALSE(IsMasked());
    }
};

TEST_F(TableTest, TheLongestNamesLeaveTheKeyThatPassesTheTurnFree) {
    ReachOwnTurn();
    auto seats = FightScreens::Seats()->View();
    auto pass = HitTest::ScreenRect(*seats->FirstPlayer->NoPlay->GetTransform());
    // Tried without a VIP level and with one, as the level may change the width of the plate. The
    // far expiry keeps it valid throughout.
    for (int vipLevel : {0, 7}) {
        for (bool isFirst : {true, false}) {
            auto& user = (isFirst ? Model()->FirstPlayerInfo : Model()->SecondPlayerInfo)->PlayerInfo.user;
            user.nickname = "Bartholomew of Battersea";
            user.vipLevel = vipLevel;
            user.isDisplayVip = 1;
            user.vipExpires = std::numeric_limits<int64_t>::max();
            seats->Seat(isFirst)->SetData(isFirst);
        }
        hand.Wait(0.2);
        auto plates = Setup::FindVisible("NamePlate");
        ASSERT_EQ(plates.size(), 2u);
        // The first plate found has to end left of the key, and the second to begin right of it.
        EXPECT_LT(HitTest::ScreenRect(*plates[0]->GetTransform()).Max().x, pass.Min().x) << vipLevel;
        EXPECT_GT(HitTest::ScreenRect(*plates[1]->GetTransform()).Min().x, pass.Max().x) << vipLevel;
    }
}

TEST_F(TableTest, ACardIsPickedInItsDetailsAndOnlyOnce) {
    EnterFight("101", false);
    auto& offer = FightScreens::Pick()->View()->SelectCards;
    int wanted = WaitForAdvice().cardId;
    // The card that is selected already opens its details without a button to confirm it.
    auto taken = *std::ranges::find_if(offer, [](auto& item) { return item->IsSelect(); });
    TapAndWait(taken);
    EXPECT_TRUE(FightScreens::Details()->Visible());
    EXPECT_FALSE(Details()->Btn_ConfirmSelect->Owner()->ActiveSelf());
    // Meant to close the details, so that the next tap reaches the offer again.
    hand.Tap(Vec2{30, 800});
    hand.Wait(0.7);

    TapAndWait(*std::ranges::find_if(offer, [&](auto& item) { return item->Card->CardId() == wanted; }));
    // Two taps with no wait between them: the second comes before the first can have been
    // answered, and still only one request may go out.
    hand.Tap(Details()->Btn_ConfirmSelect->Owner());
    TapAndWait(Details()->Btn_ConfirmSelect, 1);
    WaitUntilAtRest();
    EXPECT_EQ(Requests("player/card").size(), 1);
    EXPECT_EQ(Model()->SelfPlayerInfo->CurrentCard.value().CardId(), wanted);
    ExpectTidyTable();
}

TEST_F(TableTest, ADraggedCardCompletesALineWhichBurstsAndIsRefilled) {
    auto advice = ReachOwnTurn();
    hand.Drag({InHand(), OnTable(advice.targetCardId)->Owner()}, 0.3);
    hand.Wait(1);
    ASSERT_EQ(Requests("player/card").size(), 2);
    auto masks = Fight::Model<GameMaskModel>();
    // The mask goes up after the cards of the line are switched off, so once its tag is seen the
    // played card must be hidden.
    PlayUntil([&] { return masks->IsContainsTag(MaskType::BottomMask, "ShowCardEraseTween"); });
    EXPECT_FALSE(OnTable(advice.cardId)->Owner()->ActiveSelf());
    WaitUntilAtRest();
    ExpectServersState();
    ExpectTidyTable();
}

TEST_F(TableTest, ACardThatIsMissedOrRefusedComesBackAndCanBePlayedByTaps) {
    auto advice = ReachOwnTurn();
    auto target = OnTable(advice.targetCardId);
    // Out to the target and back to the hand in one drag. That must neither send a request nor
    // count as a tap that opens the details.
    hand.Drag({InHand(), target->Owner(), InHand()}, 0.3);
    hand.Wait(0.7);
    EXPECT_FALSE(FightScreens::Details()->Visible());
    EXPECT_EQ(Requests("player/card").size(), 1);

    // This time the request does go out, which makes two, but its refusal has to bring the card
    // back opaque and leave the table as the server has it.
    Refuse("player/card");
    hand.Drag({InHand(), target->Owner()}, 0.3);
    hand.Wait(1);
    EXPECT_EQ(Requests("player/card").size(), 2);
    EXPECT_EQ(InHand()->Get<CanvasGroup>()->Alpha(), 1);
    ExpectServersState();
    ExpectTidyTable();

    TapAndWait(target);
    TapAndWait(Details()->Btn_ConfirmReplace, 0.3);
    // The card object stays in its cell and only its id changes, so hand and target have traded
    // ids.
    EXPECT_EQ(target->CardId(), advice.cardId);
    EXPECT_EQ(Model()->SelfPlayerInfo->CurrentCard.value().CardId(), advice.targetCardId);
}

TEST_F(TableTest, ACardThatIsTappedAwayCanBeDraggedAtOnce) {
    auto advice = ReachOwnTurn();
    // The point is measured once, before the details open. The first tap on it opens them, the
    // second closes them, and the drag sets out from the same spot 0.3 s later.
    Vec2 card = Gestures::CenterOf(InHand());
    hand.Tap(card);
    hand.Wait(1);
    ASSERT_TRUE(FightScreens::Details()->Visible());
    hand.Tap(card);
    hand.Wait(0.3);
    hand.Drag({card, OnTable(advice.targetCardId)->Owner()}, 0.4);
    hand.Wait(1);
    EXPECT_EQ(Requests("player/card").size(), 2);
}

TEST_F(TableTest, ACardThatIsHeldWhileTheTurnRunsOutIsNotPlayed) {
    auto advice = ReachOwnTurn();
    hand.Press(InHand());
    hand.Slide({OnTable(advice.targetCardId)->Owner()}, 0.2);
    // The finger stays down over the target until the round passes to someone else. Lifting it
    // after that must not send a second request.
    hand.WaitUntil([] { return Model()->BaseInfo.play.round->actionUserId != Game::UserId(); }, "no end", 90);
    WaitUntilAtRest();
    hand.Lift();
    hand.Wait(0.3);
    EXPECT_EQ(Requests("player/card").size(), 1);
    ExpectTidyTable();
}

TEST_F(TableTest, HammerAndEraserTakeTheirCardsAndGiveTheTableBack) {
    ReachOwnTurn();
    for (auto type : {ZorvikPropType::hammer, ZorvikPropType::eraser}) {
        // Both rounds strike the same cell. The card object is the same, but the hammer's refill
        // has given it a new id, so the id is read afresh.
        auto card = FightScreens::Table()->GameCardList().front();
        int struck = card->CardId();
        Model()->ChangePropUseState(type, true);
        TapAndWait(card, 1);
        EXPECT_TRUE(IsMasked());
        WaitUntilAtRest();
        EXPECT_NE(card->CardId(), struck);
        // Each prop keeps its own count, so the eraser also stands at 1 after the hammer was used.
        EXPECT_EQ(Model()->SelfPlayerInfo->GetPropData(type)->UsedNum(), 1);
        ExpectServersState();
        ExpectTidyTable();
    }
}

TEST_F(TableTest, AReplyThatIsSlowerThanItsMessageLeavesNoMaskUp) {
    ReachOwnTurn();
    // Holds back the reply to the hammer while the server's message still arrives. The table can
    // then come to rest with the use not yet counted.
    world.host.answers.Inject("request", {.held = true}, 1);
    Model()->ChangePropUseState(ZorvikPropType::hammer, true);
    TapAndWait(FightScreens::Table()->GameCardList().front(), 1);
    ASSERT_TRUE(IsMasked());
    WaitUntilAtRest();
    auto hammer = Model()->SelfPlayerInfo->GetPropData(ZorvikPropType::hammer);
    ASSERT_EQ(hammer->UsedNum(), 0);
    EXPECT_FALSE(Model()->IsPropArmed(ZorvikPropType::hammer)) << "the next tap would strike again";

    // Another prop is armed before the late reply comes in. That reply must count for the hammer
    // and end its use, yet leave the eraser armed.
    Model()->ChangePropUseState(ZorvikPropType::eraser, true);
    world.host.answers.ReleaseHeld();
    hand.Wait(0.3);
    EXPECT_EQ(hammer->UsedNum(), 1);
    EXPECT_FALSE(Model()->IsUsingProp);
    EXPECT_TRUE(Model()->IsPropArmed(ZorvikPropType::eraser));
    Model()->ResetPropUseState();
    ExpectTidyTable();
}

TEST_F(TableTest, AUseWhoseAnswerIsLostCountsAndIsNoFailure) {
    ReachOwnTurn();
    Say("lose zorvik/prop");
    Model()->ChangePropUseState(ZorvikPropType::hammer, true);
    TapAndWait(FightScreens::Table()->GameCardList().front(), 1);
    WaitUntilAtRest();
    auto toasts = world.host.calls.Lines("showToast");
    // ElementsAre admits exactly one toast, so a notice of failure beside the one for the used
    // prop would fail the test.
    EXPECT_THAT(toasts, testing::ElementsAre(testing::HasSubstr(Game::Text(LanguageKey::PropUsed))));
    EXPECT_EQ(Model()->SelfPlayerInfo->GetPropData(ZorvikPropType::hammer)->UsedNum(), 1);
    ExpectServersState();
    ExpectTidyTable();
}

TEST_F(TableTest, EachUseOfAPropCountsInWhateverOrderTheRepliesCome) {
    ReachOwnTurn();
    auto use = [] { return Fight::Command<UseTurnPropCommand>()->Execute(ZorvikPropType::marrowbeckSwap, 0); };
    // Only the first use is held, so the second is answered before it. The first can be awaited
    // only after the release, and the count must reach 2 all the same.
    world.host.answers.Inject("request", {.held = true}, 1);
    auto first = use();
    hand.Wait(1);
    WaitUntilAtRest();
    EXPECT_TRUE(Await(use()));
    WaitUntilAtRest();
    world.host.answers.ReleaseHeld();
    EXPECT_TRUE(Await(first));
    EXPECT_EQ(Model()->SelfPlayerInfo->GetPropData(ZorvikPropType::marrowbeckSwap)->UsedNum(), 2);
    ExpectServersState();
}

TEST_F(TableTest, ASwapTurnsTheCardInItsDetails) {
    ReachOwnTurn();
    auto old = Model()->SelfPlayerInfo->CurrentCard.value();
    // The task lasts as long as the details are open, so it is kept and awaited only after the tap
    // that closes them.
    auto shown = FightScreens::Details()->Show(old, CardDetailsStatus::ConfirmChange, {});
    hand.Wait(0.4);
    TapAndWait(Details()->Btn_ConfirmChange, 1.4);
    auto fresh = Model()->SelfPlayerInfo->CurrentCard.value();
    EXPECT_NE(fresh.CardId(), old.CardId());
    // Read while the details are still open: they must show the new card and not the one they were
    // opened with.
    EXPECT_EQ(Details()->CardDetailsInfo->Text_CardName->GetText(), fresh.CardName);
    WaitUntilAtRest();
    hand.Tap(Vec2{30, 800});
    EXPECT_TRUE(Await(shown));
    ExpectTidyTable();
}

TEST_F(TableTest, CrossingLinesBurstTheirFiveCardsAndAStopPutsTheTableBack) {
    EnterFight();
    auto effect = FightScreens::Table()->View()->CardEraseEffectView;
    // The resting place has to be read before a shake begins. The call with {8, -1} starts none,
    // as neither line exists.
    auto rest = effect->ShakeTarget->AnchoredPosition();
    EXPECT_EQ(effect->PlayEraseEffect({8, -1}), 0);
    EXPECT_DOUBLE_EQ(effect->PlayEraseEffect({0, 3}), 0.5);
    std::vector<int> shown;
    for (auto& card : effect->Cards)
        if (card->Owner()->Children().front()->ActiveSelf()) shown.push_back(card->CardFixedIndex);
    EXPECT_EQ(shown, (std::vector{1, 2, 3, 4, 7}));
    hand.Wait(0.1);
    EXPECT_NE(effect->ShakeTarget->AnchoredPosition(), rest);
    // Stops the shake 0.1 s into its 0.4 s. The target must be back at exactly its old place, with
    // no tolerance.
    effect->StopAndResetEffect();
    EXPECT_EQ(effect->ShakeTarget->AnchoredPosition(), rest);
}

} // namespace

} // namespace Zorvik
