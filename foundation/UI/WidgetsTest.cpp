/*
 * Checks the UI widgets from the outside: captured pixels, touch hits, transforms, raised events
 * and log messages. Each test builds its objects from a layout text through Show, then moves
 * frames, the clock or the screen size by hand, so nothing depends on real time. The flip book and
 * count-down helpers write what their widgets raise into the one list `seen`, where a finish
 * appears as `End`; comparing that list checks values, order and number of events together.
 */
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/io/SystemClock.h"
#include "engine/render/Screen.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/UiTypes.h"
#include "engine/ui/graphics/HitTest.h"
#include "foundation/FoundationTypes.h"
#include "foundation/TimeHelper.h"
#include "foundation/UI/CanvasScalerAutoMatch.h"
#include "foundation/UI/CircleRawImage.h"
#include "foundation/UI/CountDownBehaviour.h"
#include "foundation/UI/ImageFrameAnimate.h"
#include "foundation/UI/RoundConorRawImage.h"
#include "foundation/UI/ShrinkBackground.h"
#include "foundation/UI/UIAutoScale.h"
#include <gmock/gmock.h>

namespace AOT {
namespace {

using namespace Testing;
using testing::ElementsAre;

constexpr Pixel Red{255, 0, 0, 255}, Blue{0, 0, 255, 255};

struct WidgetsTest : testing::Test {
    LogCapture log;
    MemoryPackage package{"Widgets"};
    int layouts = 0;
    std::vector<int64_t> seen;
    // Stands for a finish in `seen`, well below the lowest step that a test expects, -3.
    static constexpr int64_t End = -100;

    WidgetsTest() {
        // Registered before any layout is loaded, because layouts name their components by type.
        TypeRegistry::Add(UiTypes());
        TypeRegistry::Add(FoundationTypes());
        // Some tests resize the screen, so each starts again from 100 by 100, the size that the
        // pixel and touch coordinates below assume.
        Screen::SetSize(100, 100);
        package.Add("red", Texture::Create(Bitmap(2, 2, Red)));
        for (auto name : {"a", "b", "c"}) package.Add(name, Sprite::Create(Texture::Create(Bitmap(1, 1))));
    }

    // Every call gets an address of its own, Layout0, Layout1 and so on, so one test can show
    // several layouts. The search includes inactive objects, or a layout with active="no" would
    // give nothing.
    template <class T> Ref<T> Show(std::string layout) {
        auto address = "Layout" + std::to_string(layouts++);
        auto made = package.AddLayout(address, layout).Package()->Load<Template>(address).Get<Template>();
        return made->Instantiate(nullptr)->GetInChildren<T>(Search::IncludeInactive);
    }

    Ref<ImageFrameAnimate> FlipBook(std::string settings) {
        auto book = Show<ImageFrameAnimate>(R"(<ImageFrameAnimate delay-time="1" )" + settings +
                                            R"(><Image field="image"/></ImageFrameAnimate>)");
        // Detached, or the handlers would go with the returned subscriptions at the end of each
        // statement.
        book->FrameChangeEvent.Subscribe([this](int index) { seen.push_back(index); }).Detach();
        book->FinishEvent.Subscribe([this] { seen.push_back(End); }).Detach();
        return book;
    }

    Ref<CountDownBehaviour> CountDown() {
        // Frozen before the widget exists, so that time moves only where a test moves it.
        SystemClock::Freeze();
        auto countDown = Show<CountDownBehaviour>("<CountDownBehaviour/>");
        countDown->OnTicked.Subscribe([this](int64_t step) { seen.push_back(step); }).Detach();
        countDown->OnCompleted.Subscribe([this] { seen.push_back(End); }).Detach();
        return countDown;
    }
};

TEST_F(WidgetsTest, ARoundedCornerIsNeitherDrawnNorTouched) {
    auto image = Show<RoundConorRawImage>(
        R"(<Canvas><RoundConorRawImage fill="parent" texture="red" border-width="4" border-color="#00F"/></Canvas>)");
    image->SetCorner4({10, 0, 40, 0});
    // The radius of 10 has its centre at (10, 10): (1, 1) is 12.7 away and misses, (3, 3) is 9.9
    // away and hits. The radius of 40 has its centre at (60, 60), and (92, 92) is 45.3 away. The
    // other two corners are square, so they take touches right at the edge.
    for (auto [point, hit] : {std::pair{Vec2{1, 1}, false},
                              {{3, 3}, true},
                              {{1, 50}, true},
                              {{99, 1}, true},
                              {{92, 92}, false},
                              {{1, 99}, true}})
        EXPECT_EQ(HitTest::All(point).size(), hit) << point.x << " " << point.y;

    // Picture rows count from the top but touch points from the bottom. So (1, 1) is here a square
    // corner, blue from the border, while (95, 4) lies outside the radius of 40 and shows the same
    // background as (0, 99), outside the radius of 10.
    auto picture = Screen::Capture();
    EXPECT_EQ(picture.At(50, 50), Red);
    EXPECT_EQ(picture.At(1, 1), Blue);
    EXPECT_EQ(picture.At(95, 4), picture.At(0, 99));
    EXPECT_NE(picture.At(95, 4), Red);

    // Changing a copy must leave the first image's material alone, so the two cannot share one.
    Instantiate(image, image->Owner()->Parent())->SetCorner4({});
    EXPECT_EQ(image->GetMaterial()->GetVector("_RoundedCorner").z, 40);
}

TEST_F(WidgetsTest, ACircleShowsADiscOfItsPicture) {
    auto circle = Show<CircleRawImage>(R"(<Canvas><CircleRawImage fill="parent" texture="red"/></Canvas>)");
    auto picture = Screen::Capture();
    // The disc has its centre at (50, 50) and a radius of 50: (20, 20) is 42.4 away and inside,
    // (10, 10) is 56.6 away and outside.
    for (auto [x, y] : {std::pair{2, 50}, {97, 50}, {50, 2}, {50, 97}, {20, 20}}) EXPECT_EQ(picture.At(x, y), Red);
    EXPECT_NE(picture.At(10, 10), Red);
    // Neither picture nor background: the blended pixels of a smooth edge.
    auto isSoft = [&](Pixel pixel) { return pixel != Red && pixel != picture.At(0, 0); };
    EXPECT_GT(std::ranges::count_if(picture.Pixels(), isSoft), 100);
    // A triangle does not reach (97, 50); the largest possible count must still give a full disc.
    circle->SetSegments(3);
    EXPECT_NE(Screen::Capture().At(97, 50), Red);
    circle->SetSegments(INT32_MAX);
    EXPECT_EQ(Screen::Capture().At(97, 50), Red);
}

TEST_F(WidgetsTest, ANonDrawingGraphicTakesTouches) {
    auto graphic = Show<Graphic>(R"(<Canvas><NonDrawingGraphic fill="parent"/></Canvas>)");
    EXPECT_THAT(HitTest::All({5, 5}), ElementsAre(graphic));
}

TEST_F(WidgetsTest, ACountDownFollowsTheServersClockAndCompletesOnce) {
    auto countDown = CountDown();
    TimeHelper::VerifyTime(10'000, 0);
    // The server's clock stands at 10 s, so 5.5 s remain and the first step is 5. The 15 rounds
    // cover 7.5 s, which leaves 2 s in which a second completion would show up. The widget is
    // disabled in rounds 3 to 5, yet no step may be missing.
    countDown->StartWithMill(15'500);
    for (int halves = 1; halves < 16; halves++) {
        countDown->SetEnabled(halves < 3 || halves > 5);
        SystemClock::Advance(0.5);
        frame.Step();
    }
    EXPECT_THAT(seen, ElementsAre(5, 4, 3, 2, 1, 0, End));
}

TEST_F(WidgetsTest, ACountDownToAPastMomentCompletesAtOnce) {
    auto countDown = CountDown();
    TimeHelper::VerifyTime(10'000, 0);
    SystemClock::SetUnixMilliseconds(50'000);
    // The step is 47 - 50 = -3, measured against the clock just set and not the server's 10 s. No
    // frame is stepped, so both events must come from inside the call.
    countDown->StartWith(47, false);
    EXPECT_THAT(seen, ElementsAre(-3, End));
}

TEST_F(WidgetsTest, AFlipBookStopsOnItsLastFrameAndStaysThere) {
    auto book = FlipBook(R"(sprites="a b c")");
    book->Play();
    frame.Step(10);
    // Enabling a finished book again must not replay it: a second run would add to `seen` after
    // `End`.
    book->SetEnabled(false);
    book->SetEnabled(true);
    frame.Step(10);
    EXPECT_THAT(seen, ElementsAre(0, 1, 2, End));
    EXPECT_EQ(book->GetImage()->GetSprite(), package.Package()->Load<Sprite>("c").Get<Sprite>());
    EXPECT_TRUE(log.Errors().empty());
}

TEST_F(WidgetsTest, AFlipBookLoopsPausesAndCanBePlayedAgainFromItsEnd) {
    auto loop = FlipBook(R"(sprites="a b" is-loop="yes" active="no")");
    loop->Play();
    frame.Step(3);
    loop->Stop();
    frame.Step(3);
    // Play shows image 0 and the three steps add 1, 0, 1; the steps after Stop add nothing. The
    // exchange empties `seen` for the next book.
    EXPECT_THAT(std::exchange(seen, {}), ElementsAre(0, 1, 0, 1));

    auto single = FlipBook(R"(sprites="a")");
    // Play is called from inside the finish event, so each `End` is followed by a new 0. The very
    // first 0 comes without a call. The subscription is held in `again` to last through both
    // steps.
    auto again = single->FinishEvent.Subscribe([&] { single->Play(); });
    frame.Step(1);
    frame.Step(1);
    EXPECT_THAT(seen, ElementsAre(0, End, 0, End, 0));
}

TEST_F(WidgetsTest, ABackgroundCoversTheCanvas) {
    Screen::SetSize(1080, 1920);
    auto background = Show<ShrinkBackground>(R"(<Canvas><ShrinkBackground size="1000 1000"/></Canvas>)");
    // Height needs the larger factor, 1920 / 1000 = 1.92 against 1.08 for width, and it applies to
    // both sides to keep the proportions.
    EXPECT_EQ(background->GetTransform()->Size(), (Vec2{1920, 1920}));
    Show<ShrinkBackground>("<ShrinkBackground/>");
    EXPECT_TRUE(log.Contains("find Canvas in parent failed!"));
}

TEST_F(WidgetsTest, TheScalerMatchesTheTighterSideAndTheScaleFollows) {
    Screen::SetSize(1080, 1920);
    auto scaled = Show<UIAutoScale>(R"(
        <Canvas with="CanvasScaler CanvasScalerAutoMatch" reference-resolution="750 1334" match-mode="MatchWidthOrHeight">
          <UIAutoScale is-auto-get-canvas-design-resolution="yes"/>
        </Canvas>)");
    auto scaler = scaled->Owner()->GetInParents<CanvasScaler>();
    frame.Step();
    // The ratios are 1080 / 750 = 1.44 and 1920 / 1334 = 1.439. Height is the smaller, so the
    // match is 1, and the canvas is exactly as high as the design.
    EXPECT_EQ(scaler->MatchWidthOrHeight(), 1);
    EXPECT_NEAR(scaled->GetTransform()->LocalScale().x, 1, 1e-4);

    Screen::SetSize(1080, 2400);
    frame.Step();
    // Now height gives 1.799, so width is the tighter side. The canvas becomes 2400 / 1.44 =
    // 1666.7 high, 1.249 times the design.
    EXPECT_EQ(scaler->MatchWidthOrHeight(), 0);
    EXPECT_NEAR(scaled->GetTransform()->LocalScale().x, 2400 / 1.44 / 1334, 1e-4);

    // With neither a design resolution nor the flag to fetch one, the widget must say so once.
    Show<UIAutoScale>(R"(<Canvas with="CanvasScaler"><UIAutoScale/></Canvas>)");
    frame.Step();
    EXPECT_EQ(log.Count("未正确设置设计分辨率！"), 1);
}

} // namespace
} // namespace AOT
