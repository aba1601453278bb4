/*
 * Tests the quick-chat bubble through its mediator, and the two bubble animations on their own.
 * The mediator tests load one bubble into the global view and step time by hand to meet it while
 * it comes, stays or goes. The animation test places bare objects on a canvas and compares their
 * offsets from home with the easing curves.
 */
#include "GameLauncher/Views/ShortcutView/ShortcutMediator.h"
#include "engine/ui/input/TestCanvas.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/ScreenFixture.h"

namespace GameLauncher {
namespace {

class ShortcutMediatorTest : public ScreenFixture {
protected:
    void SetUp() override {
        ScreenFixture::SetUp();
        bubble = ViewHelper::LoadSubView<ShortcutMediator>(globalView);
        text = bubble->View()->ShortcutText;
    }

    bool StandsInFull() {
        // A bubble stopped in mid-movement would fail on its alpha or on the background's offset
        // from the centre of its place.
        return bubble->Visible() && CanvasGroup::AlphaOf(*text->Owner()) == 1 &&
               bubble->View()->ShortcutBG->GetTransform()->LocalPosition() == Vec3{};
    }

    Held<ShortcutMediator> bubble;
    Ref<Text> text;
};

TEST_F(ShortcutMediatorTest, TheBubbleFitsItsPhrase) {
    auto background = bubble->View()->ShortcutBG->GetTransform();
    float line = text->PreferredSize("1").y;
    EXPECT_TRUE(bubble->Show("Well sung", {}, false).Succeeded());
    // 59 and 33.5 are the padding that ShortcutView adds to the text.
    EXPECT_EQ(background->Size(), (Vec2{text->PreferredWidth() + 59, line + 33.5f}));
    Forget(bubble->Show("一二三四五六七八九十一二三四五六", {}, false));
    // Sixteen wide characters pass the maximum width of 277, so the phrase wraps, here into three
    // lines.
    EXPECT_EQ(background->Size().x, 277);
    EXPECT_NEAR(background->Size().y, 3 * line + 33.5f, 0.01);
    Vec2 largest = background->Size();
    std::string chat;
    // The words have two to six letters, so the lines break at uneven places.
    for (int word = 0; word < 600; ++word) chat += "la" + std::string(word % 5, 'a') + "! ";
    Forget(bubble->Show(chat, {}, false));
    EXPECT_EQ(background->Size(), largest);
    // The cut text must not be laid out in full: 600 words would need far more than 60 quads.
    EXPECT_LT(text->EditQuads().size(), 60u);
    EXPECT_EQ(bubble->ViewTransform()->Size(), background->Size());

    // Longer than the default hold of 4 seconds, which does not apply without animation.
    frame.Step(10);
    EXPECT_TRUE(StandsInFull());
    Forget(bubble->Show(""));
    EXPECT_FALSE(bubble->Visible());
}

TEST_F(ShortcutMediatorTest, ItComesStaysAndGoesUnlessALaterPhraseTakesOver) {
    for (bool animated : {true, false}) {
        // Coming, staying, going.
        for (double moment : {0.05, 0.5, 1.17}) {
            auto earlier = bubble->Show("One", {}, true, 1);
            Testing::StepSeconds(moment);
            auto later = bubble->Show("Two", {}, animated, 1);
            // With the default durations of NewBubbleAnim, an animated phrase holds until 0.12 + 1
            // = 1.12 s and is gone at 1.2 s. So it still stands at 1.1 s and has ended at 1.3 s.
            Testing::StepSeconds(1.1);
            EXPECT_EQ(earlier.Status(), TaskStatus::Cancelled) << moment;
            EXPECT_TRUE(StandsInFull()) << moment;
            Testing::StepSeconds(0.2);
            EXPECT_TRUE(later.Succeeded());
            EXPECT_EQ(bubble->Visible(), !animated);
        }
    }
}

TEST_F(ShortcutMediatorTest, ACallerWhoCancelsLeavesNoBubble) {
    CancellationSource caller;
    auto shown = bubble->Show("One", caller.Token());
    // Falls within the hold, so the cancel interrupts the wait and not a tween.
    Testing::StepSeconds(0.5);
    caller.Cancel();
    Testing::StepFrames(1);
    EXPECT_EQ(shown.Status(), TaskStatus::Cancelled);
    EXPECT_FALSE(bubble->Visible());
}

TEST(BubbleAnimationsTest, EachComesFromItsSideAndCancellingFinishesIt) {
    Testing::TestCanvas canvas;
    // The width of 120 gives the slide its distance of 120 + 80 = 200.
    auto sliding = canvas.Place("Sliding", {200, 100, 120, 60}), rising = canvas.Place("Rising", {200, 100, 120, 60});
    struct {
        Ref<ShortcutBaseAnimate> anim;
        Vec3 away;
        // goneAtHalfTime is the share of the way covered halfway through Hide. The slide eases in,
        // 0.5 * 0.5 = 0.25; the other eases out, 1 - 0.25 = 0.75.
        double comes, goes, goneAtHalfTime;
    } cases[] = {{sliding->Add<ShortcutMoveAnimate>(), {-200, 0, 0}, 0.22, 0.14, 0.25},
                 {rising->Add<NewBubbleAnim>(), {0, -100, 0}, 0.12, 0.08, 0.75}};

    for (auto [anim, away, comes, goes, goneAtHalfTime] : cases) {
        Vec3 home = anim->GetTransform()->LocalPosition();
        auto offset = [&] { return anim->GetTransform()->LocalPosition() - home; };
        auto coming = anim->Show({});
        EXPECT_EQ(offset(), away);
        frame.Step(comes / 2);
        // One axis is always zero, so the sum is the signed distance. A quarter is left at half
        // time, as easing out gives; the slide sets no ease for Show, so this holds its default
        // too.
        EXPECT_NEAR(offset().x + offset().y, (away.x + away.y) / 4, 0.1);
        // The extra millisecond keeps rounding from leaving the sequence just short of its end.
        frame.Step(comes / 2 + 0.001);
        EXPECT_TRUE(coming.Succeeded());

        CancellationSource caller;
        auto going = anim->Hide(caller.Token());
        frame.Step(goes / 2);
        EXPECT_NEAR(offset().x + offset().y, (away.x + away.y) * goneAtHalfTime, 0.1);
        caller.Cancel();
        // No frame is stepped after Cancel, so the jump to the end and the status must both happen
        // inside that call.
        EXPECT_EQ(going.Status(), TaskStatus::Cancelled);
        EXPECT_EQ(offset(), away);
        EXPECT_EQ(anim->Get<CanvasGroup>()->Alpha(), 0);
    }
}

} // namespace
} // namespace GameLauncher
