/*
 * Drives the real viewer as the host and a finger would, and checks what it reports, logs and
 * shows. Each viewer test begins with an opened viewer and no reports, sends commands or touches,
 * steps the frames that these need and then reads the result. Take() empties the reports, so the
 * next expectation sees only what came after it. The last test needs no viewer and checks the
 * layout of the matrix arrays.
 */
#include "VoskarApp/Scripts/Matrix4x4Extension.h"
#include "VoskarApp/Scripts/VoskarFixture.h"
#include "foundation/Common/GlobalInputManager.h"
#include "foundation/Common/TimerManager.h"
#include <random>
#include <thread>

namespace Voskar {
namespace {

using testing::ElementsAre, testing::IsEmpty, testing::StartsWith;

constexpr float NoNumber = std::numeric_limits<float>::quiet_NaN(), Endless = std::numeric_limits<float>::infinity();

class VoskarClickTest : public VoskarFixture {
protected:
    VoskarClickTest() { Open(); }

    // Each call also checks that the double and the real upper tooth are not drawn together or
    // both missing.
    static bool ShowsDoubles() {
        bool doubles = Root()->Find("upper_teeth_shut.1")->ActiveSelf();
        EXPECT_NE(Part("upper_teeth.1")->Get<MeshRenderer>()->Enabled(), doubles);
        return doubles;
    }
    static Material& Look(const std::string& tooth) { return *Part(tooth)->Get<MeshRenderer>()->SharedMaterial(); }
};

TEST_F(VoskarClickTest, TapsNameWhatTheyHit) {
    for (int number = 1; number <= 10; number++) {
        auto tooth = Format("lower_teeth.{}", number);
        // Four pixels either way stay under the drag threshold of five, so this is still a tap.
        Drag(PointOn(tooth), {{4, -4}});
        EXPECT_THAT(Take(), ElementsAre("onElementClicked " + tooth));
    }
    // Taken while the tooth is still shown; once it is hidden, the same tap must reach something
    // behind it that is not a tooth.
    Vec2 gap = PointOn("lower_teeth.5");
    Send("hideElement", "lower_teeth.5");
    Tap(gap);
    EXPECT_THAT(Take(),
                ElementsAre(testing::AllOf(StartsWith("onElementClicked"), testing::Not(testing::HasSubstr("teeth")))));

    // This point misses the model, so nothing is reported even while touch is enabled.
    Tap({5, 1600});
    Send("setTouchEnabled", false);
    Tap(gap);
    Drag(gap, {{50, 0}});
    EXPECT_THAT(reports, IsEmpty());
}

TEST_F(VoskarClickTest, EachToothHasItsOwnColourAndGlow) {
    Send("changeElementColorFactor", "lower_teeth.2", 1.f, 0.5f, 0.f, 1.f);
    Send("changeElementEmissiveFactor", "lower_teeth.2", 0.f, 0.f, 1.f);
    EXPECT_EQ(Look("lower_teeth.2").GetColor("_Color"), (Color{1, 0.5, 0, 1}));
    EXPECT_EQ(Look("lower_teeth.2").GetColor("_EmissionColor"), (Color{0, 0, 1, 1}));
    EXPECT_TRUE(Look("lower_teeth.2").HasKeyword("_EMISSION"));
    // The upper tooth was not touched; it would glow here if the teeth shared one material.
    EXPECT_FALSE(Look("upper_teeth.2").HasKeyword("_EMISSION"));

    Send("resetElementMaterial", "lower_teeth.2");
    EXPECT_EQ(Look("lower_teeth.2").GetColor("_Color"), Look("upper_teeth.2").GetColor("_Color"));
    EXPECT_FALSE(Look("lower_teeth.2").HasKeyword("_EMISSION"));
}

TEST_F(VoskarClickTest, WrongNamesAreLoggedAndEmptyOnesIgnored) {
    Send("hideElement", "");
    Send("playAnimator", "", true, "id");
    EXPECT_THAT(log.Errors(), IsEmpty());
    Send("hideElement", "voskar");
    // The name fails before the start is reported, so the host hears nothing in spite of the id.
    Send("playAnimator", "tail", true, "id");
    EXPECT_THAT(log.Errors(),
                ElementsAre(testing::HasSubstr("GetTeethByName() find voskar fail"), testing::HasSubstr("'tail'")));
    EXPECT_THAT(reports, IsEmpty());
}

TEST_F(VoskarClickTest, AShutMouthOpensAgainOnlyWhenTheHostWaitedForIt) {
    Send("playAnimator", "voskar_shut", false, "a");
    // A second wait on the same animation must not replace the first: both ids get their finish.
    Send("playAnimator", "voskar_shut", true, "b");
    EXPECT_THAT(Take(), ElementsAre("onAnimatorStarted voskar_shut a", "onAnimatorStarted voskar_shut b"));
    // Long enough for the shut to end, but not for the two seconds that follow it. The next 1.2
    // seconds cover the rest of that wait and the opening.
    Testing::StepSeconds(2.1);
    EXPECT_THAT(Take(), ElementsAre("onAnimatorFinished voskar_shut false a", "onAnimatorFinished voskar_shut true b"));
    EXPECT_TRUE(IsShut() && ShowsDoubles());
    Testing::StepSeconds(1.2);
    EXPECT_FALSE(IsShut() || ShowsDoubles());

    // Without an id there is no finish callback and so no timer, and the mouth is still shut after
    // four seconds.
    Send("setAnimatorToLastFrame", "voskar_shut", "");
    Testing::StepSeconds(4);
    EXPECT_TRUE(IsShut());
    Send("setAnimatorToLastFrame", "voskar_open", "c");
    // No frame is stepped in between: a jump to the last frame reports its finish at once.
    EXPECT_THAT(reports, ElementsAre("onAnimatorStarted voskar_open c", "onAnimatorFinished voskar_open true c"));
}

TEST_F(VoskarClickTest, PressedAndHiddenTeethComeBackAfterAResetAtRest) {
    Send("playAnimator", "lower_teeth.3", true, "a");
    Send("playAnimator", "lower_teeth.4", true, "");
    Send("hideElement", "lower_teeth.7");
    // Without isReset the command does nothing, whatever animation it names.
    Send("clearAnimators", false, "voskar_open");
    Testing::StepSeconds(0.3);
    EXPECT_THAT(reports, ElementsAre("onAnimatorStarted lower_teeth.3 a", "onAnimatorFinished lower_teeth.3 true a"));
    EXPECT_TRUE(IsDown("lower_teeth.3") && IsDown("lower_teeth.4"));

    // Lifts tooth 4 before the reset, so that only the pressed tooth 3 and the hidden tooth 7 are
    // remembered.
    Send("removeAnimator", "lower_teeth.4");
    Send("clearAnimators", true, "voskar_open");
    Testing::StepFrames(1);
    // The reset itself lifts and shows all teeth; the remembered states return only when the mouth
    // has opened.
    EXPECT_TRUE(IsShut() && !IsDown("lower_teeth.3") && Part("lower_teeth.7")->ActiveSelf());
    Send("playAnimator", "voskar_open", true, "");
    Testing::StepSeconds(1);
    EXPECT_TRUE(IsDown("lower_teeth.3") && !IsDown("lower_teeth.4") && !Part("lower_teeth.7")->ActiveSelf());

    // From the shut mouth nothing is remembered, and the doubles stay.
    Send("setAnimatorToLastFrame", "voskar_shut", "");
    Send("clearAnimators", true, "voskar_shut");
    Testing::StepFrames(1);
    EXPECT_TRUE(!IsShut() && ShowsDoubles());
    Send("setAnimatorToLastFrame", "voskar_open", "");
    Testing::StepFrames(1);
    // Tooth 3 was pressed and tooth 7 hidden before this reset, yet neither comes back.
    EXPECT_TRUE(!IsDown("lower_teeth.3") && Part("lower_teeth.7")->ActiveSelf());
}

TEST_F(VoskarClickTest, ACloseEndsItsOwnWaitsAndNobodyElses) {
    int ticks = 0, presses = 0;
    // This timer and the subscription below belong to the test and must outlive the viewer's
    // close.
    TimerManager::Register("Other", 1, [&] { ticks++; });
    auto pressing = GlobalInputManager::Instance()->OnMouseLeftDownCallBack.Subscribe([&](Vec3) { presses++; });
    // The jump finishes at once and starts the reopening timer, which is then pending when the
    // viewer closes.
    Send("setAnimatorToLastFrame", "voskar_shut", "reopens");
    Send("playAnimator", "lower_teeth.1", true, "unfinished");
    Close();
    EXPECT_EQ(reports.back(), "release");

    Open();
    // Shut without an id, this mouth opens only if the first viewer's timer has survived, and
    // three seconds would show it.
    Send("setAnimatorToLastFrame", "voskar_shut", "");
    Tap({5, 1600});
    Testing::StepSeconds(3);
    EXPECT_TRUE(IsShut());
    EXPECT_EQ(ticks, 1);
    // Only the tap after reopening counts, and as it misses the model it gives no report.
    EXPECT_EQ(presses, 1);
    EXPECT_THAT(reports, IsEmpty());
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(VoskarClickTest, ADragTurnsItWithinTheLimits) {
    // 40 and 8 pixels in a frame are 10 and 2 degrees, from 0 to 350 and 358. The further pixel is
    // a quarter degree and rounds away, so there is one report.
    Drag(PointOn("lower_teeth.5"), {{40, 8}, {1, 0}});
    EXPECT_EQ(Angles(), (Vec3{358, 350, 0}));
    EXPECT_THAT(Take(), ElementsAre(StartsWith("onTouchModelTransformChanged [")));

    // 300 pixels are 75 degrees: 350 becomes 65 and is held at 50. The pitch would reach 23 and is
    // held at 5. The second step changes nothing and is not reported.
    Drag({700, 900}, {{-300, -100}, {-100, -100}});
    EXPECT_EQ(Angles(), (Vec3{5, 50, 0}));
    EXPECT_EQ(Take().size(), 1u);

    Send("updateMaximumRotateDegreeRange", 90.f, 30.f);
    // The yaw goes from 50 to 335, then to 260, which is held at 270. The pitch would be 315 after
    // the first step and is held at 330.
    Drag({50, 900}, {{300, 200}, {300, 200}});
    EXPECT_EQ(Angles(), (Vec3{330, 270, 0}));
}

TEST_F(VoskarClickTest, AReportedMatrixGivesTheSamePoseNowAndAtTheNextStart) {
    // A scale of 2 and a turn of about 30 degrees about y, with a seventeenth entry that must be
    // ignored.
    Send("updateMatrix", "[1.725,0,1.012,0, 0,2,0,0, -1.012,0,1.725,0, 1,2,3,1, 99]");
    Send("provideModelRotateXY", "");
    EXPECT_THAT(Take(), ElementsAre("provideModelRotateXY -30 0 "));
    // A drag is used to obtain the matrix, because its report carries the pose as text.
    Drag({300, 900}, {{40, 12}});
    auto text = reports.back().substr(reports.back().find('['));
    Matrix pose = Root()->GetTransform()->LocalToWorld();
    EXPECT_EQ(pose.Translation(), (Vec3{1, 2, 3}));

    // The start parameter may hold the matrix as a string or as an array; both must give the same
    // pose, within what the text loses.
    for (Json matrix : {Json(text), Json::Parse(text)}) {
        Close();
        Start(Parameters(ToyPath(), matrix));
        EXPECT_THAT(Root()->GetTransform()->LocalToWorld().m, testing::Pointwise(testing::FloatNear(1e-4), pose.m));
    }
    Close();
    // The model still loads; the broken matrix fails after that, so both reports come.
    Start(Parameters(ToyPath(), "{oops"));
    EXPECT_THAT(reports,
                ElementsAre("initialize", StartsWith("onLoadSucceed"), StartsWith("onLoadFailed InitCallback()")));
}

TEST_F(VoskarClickTest, UnusableMatricesAreIgnored) {
    // 1e39 does not fit a float. 3e38 does, but its square would not, so it lies beyond the
    // largest entry allowed.
    for (auto text :
         {"", "null", "[2,0,0]", "[2,0,0,0,0,2,0,0,0,0,2,0,1e39,0,0,1]", "[3e38,0,0,0,0,2,0,0,0,0,2,0,0,0,0,1]",
          R"([2,0,0,0,0,2,0,0,0,0,2,0,"NaN",0,0,1])", "{}", "[2,"}) {
        Send("updateMatrix", text);
        EXPECT_EQ(Root()->GetTransform()->LocalToWorld(), Matrix()) << text;
    }
}

TEST_F(VoskarClickTest, ATimedTurnGoesTheShorterWayAndReportsEachFrame) {
    // The target of -190 is 170 by the shorter way, and 170 degrees at 0.17 per millisecond take
    // one second, so half the time gives 85.
    Send("rotateTo", 190.f, 10.f, 0.17f, "a");
    Testing::StepSeconds(0.5);
    EXPECT_NEAR(Angles().y, 85, 3);
    Testing::StepSeconds(0.6);
    EXPECT_EQ(Angles(), (Vec3{10, 170, 0}));
    EXPECT_EQ(reports.front(), "onRotateStarted a");
    // One start, about 60 frames of turning and one finish.
    EXPECT_NEAR(reports.size(), 62, 1);
    EXPECT_EQ(reports.back(), "onRotateFinished a");
}

TEST_F(VoskarClickTest, ATurnWithoutWayOrSpeedJumpsAndStillReports) {
    // The first has no way to go; the others have a speed that gives a duration of zero.
    for (auto [rx, speed] : {std::pair{0.f, 0.1f}, {20.f, 0.f}, {30.f, -1.f}, {40.f, NoNumber}, {50.f, Endless}}) {
        Send("rotateTo", rx, 0.f, speed, "a");
        Testing::StepFrames(1);
        EXPECT_EQ(Angles().y, WrapDegrees(-rx));
        EXPECT_THAT(Take(), ElementsAre("onRotateStarted a", StartsWith("onRotating"), "onRotateFinished a"));
    }
    // An angle that is no number is cancelled without ever being started.
    Send("rotateTo", NoNumber, 0.f, 1.f, "b");
    EXPECT_THAT(reports, ElementsAre("onRotateCanceled b"));
}

TEST_F(VoskarClickTest, ACancelledTurnJumpsToItsTargetOnlyWithAnId) {
    Send("rotateTo", -40.f, 0.f, 0.01f, "a");
    // No frame has passed, so the first turn has hardly begun; its cancel must still put the model
    // at 40.
    Send("rotateTo", 0.f, 0.f, 0.01f, "");
    EXPECT_THAT(Take(), ElementsAre("onRotateStarted a", "onRotateCanceled a"));
    EXPECT_EQ(Angles().y, 40);

    // The drag ends the turn towards 0 that has no id. The model stays at 40 - 10 = 30 and does
    // not jump to that turn's target.
    Drag({300, 900}, {{40, 0}});
    Testing::StepSeconds(1);
    EXPECT_EQ(Angles().y, 30);
}

TEST_F(VoskarClickTest, TheHostMayPoseItInsideTheReportOfATurnsEnd) {
    // The matrix arrives while the turn is completing. The turn must not report a cancel or write
    // its target over this pose afterwards.
    answer = [&](auto& method) {
        if (method == "onRotateFinished") Send("updateMatrix", "[1,0,0,0,0,1,0,0,0,0,1,0,0,0,0,1]");
    };
    Send("rotateTo", 20.f, 0.f, 1.f, "a");
    Testing::StepFrames(5);
    EXPECT_EQ(Angles(), Vec3());
}

TEST_F(VoskarClickTest, NoCommandFromAnyThreadDoesHarm) {
    // Real names, wrong ones, numbers too large, a byte that is not UTF-8 beside format braces,
    // and matrices without scale or with extreme entries.
    const Lines texts{"",
                      "voskar",
                      "voskar_open",
                      "voskar_shut",
                      "lower_teeth.3",
                      "upper_teeth.6",
                      "upper_teeth_shut.2",
                      "teeth.-1",
                      "teeth.99999999999",
                      ".",
                      "\xff{}",
                      "[0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0]",
                      "[-1,9,0,0,1,1e17,0,0,0,0,1e-30,0,0,0,0,1]"};
    const float numbers[] = {0, 1, -1, 0.08f, 180, -1e38f, 1e-40f, NoNumber, Endless, -Endless};
    // The seed fixes the commands of a round, though not how the two threads interleave.
    auto sendMany = [&](unsigned seed) {
        std::mt19937 random(seed);
        auto text = [&] { return texts[random() % texts.size()]; };
        auto number = [&] { return numbers[random() % std::size(numbers)]; };
        auto flag = [&] { return random() % 4 != 0; };
        for (auto method : {"hideElement", "showElement", "removeAnimator", "resetElementMaterial", "updateMatrix",
                            "provideModelRotateXY"})
            Send(method, text());
        Send("changeElementColorFactor", text(), number(), number(), number(), number());
        Send("changeElementEmissiveFactor", text(), number(), number(), number());
        Send("clearAnimators", flag(), text());
        Send("updateMaximumRotateDegreeRange", number(), number());
        Send("setTouchEnabled", flag());
        Send("playAnimator", text(), flag(), text());
        Send("setAnimatorToLastFrame", text(), text());
        Send("rotateTo", number(), number(), number(), text());
    };
    for (unsigned round = 0; round < 100; round++) {
        // Joined at the end of each round, so its commands can run beside the drag and the check
        // below.
        std::jthread other(sendMany, round);
        sendMany(round + 1000);
        Drag({300, 900}, {{30, -20}});
        for (float entry : Root()->GetTransform()->LocalToWorld().m) ASSERT_TRUE(std::isfinite(entry)) << round;
    }
    EXPECT_FALSE(log.Contains("MissingReference"));
    // Here the viewer closes while commands may still be arriving from the other thread.
    std::jthread other(sendMany, 0);
    Close();
    EXPECT_EQ(reports.back(), "release");
}

TEST(Matrix4x4ExtensionTest, KnowsRowsFromColumns) {
    using namespace Matrix4x4Extension;
    // The y translation of 8 sits in row 1, column 3: index 3 * 4 + 1 = 13 by columns and 1 * 4 +
    // 3 = 7 by rows.
    Matrix moved = Matrix::Compose({7, 8, 9}, {}, {1, 2, 3});
    EXPECT_EQ(ToArray(moved)[13], 8);
    EXPECT_EQ(ToRowArray(moved)[7], 8);
    EXPECT_EQ(ToArray2(moved)[1][3], 8);
    EXPECT_EQ(SetArray2(ToArray2(moved)), moved);
}

} // namespace
} // namespace Voskar
