/*
 * Checks that cards and their pooled copies end in a clean state, whatever cuts their animations
 * short. Each test starts from one placed card bound to a known picture, and StepSeconds moves
 * time on. The cases cover a missing picture, the ways back after an erase, overlapping glows and
 * the reuse of copies.
 */
#include "Zorvik/Scripts/Views/Common/WidgetFixture.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCardPool.h"

using namespace Zorvik;
using Testing::StepSeconds;

namespace {

struct GameCardTest : WidgetFixture {
    void SetUp() override {
        WidgetFixture::SetUp();
        card = Place<GameCard>("GameCard");
        Bind("neon_resource_ck");
    }
    void Bind(std::string picture) {
        ZorvikCardInfo info;
        info.CardName = "Sing";
        info.ResourcesCard = picture;
        info.CardInfo.cardId = 7;
        info.CardInfo.cardType = ZorvikCardType::sing;
        card->SetData(info, ZorvikShowCardType::ListCard);
    }
    bool Glows() const { return card->CardGlowOuter->Owner()->ActiveSelf(); }
    void ExpectAtRest() const {
        EXPECT_TRUE(card->Owner()->ActiveSelf());
        EXPECT_EQ(card->GetTransform()->AnchoredPosition(), Vec2{});
        EXPECT_EQ(card->GetTransform()->LocalScale().x, 1);
        EXPECT_EQ(card->Group()->Alpha(), 1);
    }

    Ref<GameCard> card;
};

TEST_F(GameCardTest, KeepsItsPictureWhenTheNextIsMissing) {
    Bind("no_such_card");
    // The rest of the record is bound even though the picture is not: id 7 and type sing give this
    // name.
    EXPECT_EQ(card->Owner()->Name(), "7_sing");
    EXPECT_EQ(card->Img_CardImg->GetSprite()->Name(), "neon_resource_ck");
    EXPECT_TRUE(log.Contains("no_such_card"));
}

TEST_F(GameCardTest, EveryWayBackEndsAtRestPlayedOrCutShort) {
    for (auto wayBack : {&GameCard::ShowCardEraseEnableTween, &GameCard::ShowAddNewCardTween}) {
        // Two seconds outlast either way back, while 0.05 stops it early and leaves the rest to
        // Complete. Both must end in the same state.
        for (double seconds : {2.0, 0.05}) {
            card->ShowCardEraseDisableTween();
            StepSeconds(0.5);
            EXPECT_FALSE(card->Owner()->ActiveSelf());
            auto back = (*card.*wayBack)();
            StepSeconds(seconds);
            back.Complete();
            ExpectAtRest();
        }
    }
    card->ShowTripleActivateTween();
    StepSeconds(0.5);
    EXPECT_NEAR(card->GetTransform()->AnchoredPosition().y, 16.2, 0.1);
    // Together with the 0.5 s before, this makes 2.1 s, just past the two seconds of the bobbing.
    StepSeconds(1.6);
    ExpectAtRest();
    EXPECT_FALSE(card->CardSweep->Owner()->ActiveSelf());
}

TEST_F(GameCardTest, ANewGlowSurvivesTheFadeAndTheTokenOfTheLast) {
    CancellationSource first, second;
    card->PlayGlowAnimate(first.Token());
    card->StopGlowAnimate(true);
    card->PlayGlowAnimate(second.Token());
    // The first token belongs to a glow that has been replaced, so cancelling it must not touch
    // the second.
    first.Cancel();
    StepSeconds(0.85);
    EXPECT_TRUE(Glows());
    EXPECT_NEAR(card->CardGlowOuter->Alpha(), 0.65, 0.01);
    second.Cancel();
    // No time is stepped in between, so the glow has to end with the cancellation itself.
    EXPECT_FALSE(Glows());
}

TEST_F(GameCardTest, CopiesComeBackInTurnAndWithoutTheirPast) {
    auto pool = Place<GameCardPool>("GameCardPool");
    auto first = pool->Rent(card);
    // The tint and the unfinished flight are left on purpose, as the past that the copy must lose.
    first->Img_CardImg->SetColor(Color::Rgb(0xC8C8C8));
    first->PickTween({1, 1, 0}, {400, 600});
    // The rental is a temporary and ends with this statement, so second is idle again before first
    // is returned. That is why second comes out ahead of first below.
    Ref<GameCard> second = pool->RentScoped(card).Card;
    EXPECT_NE(first, second);
    pool->Return(first);
    // The repeated return must not queue the copy twice; the third rent below would otherwise give
    // first again.
    pool->Return(first);

    EXPECT_EQ(pool->Rent(card), second);
    EXPECT_EQ(pool->Rent(card), first);
    EXPECT_NE(pool->Rent(card), first);
    // Long enough for the old flight to have hidden the copy, had Return not ended it.
    StepSeconds(1);
    EXPECT_TRUE(first->IsEffectCard && first->Owner()->ActiveSelf());
    EXPECT_EQ(first->Img_CardImg->GetColor(), card->Img_CardImg->GetColor());
    EXPECT_EQ(first->Img_CardImg->GetSprite(), card->Img_CardImg->GetSprite());
}

} // namespace
