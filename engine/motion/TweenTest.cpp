/*
 * Checks eases, curves, tweens, sequences and the layout component by moving the frame on in
 * chosen steps and comparing the values reached. Most tests use the fixture's Count, which moves
 * `value` linearly, and Note, which records callbacks in `notes` in the order they run. A new
 * tween moves only in the next step, so a test can finish setting it up before calling frame.Step.
 * Expected numbers follow from the elapsed time, as traced at the tests.
 */
#include "engine/motion/TweenAnimation.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Frame.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>
#include <random>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class TweenTest : public testing::Test {
protected:
    // The empty key gives the tween no owner. Its start is whatever `value` holds when the tween
    // begins, not when Count is called.
    Tween Count(double end, double seconds) {
        return Tweens::To(
                   {}, [this] { return value; }, [this](double now) { value = now; }, end, seconds)
            .SetEase(Ease::Linear);
    }
    Tween::Callback Note(std::string text) {
        return [this, text] { notes.push_back(text); };
    }

    double value = 0;
    std::vector<std::string> notes;
    Ref<SceneObject> object = SceneObject::Create("Moved");
    Ref<Transform> part = object->GetTransform();
};

TEST(EaseTest, MeetsKnownValues) {
    struct Row {
        Ease ease;
        double t, share;
    };
    // OutQuad at 0.5 is 1 - 0.5 * 0.5 = 0.75, and OutExpo at 0.3 is 1 - 2^-3 = 0.875. The Back
    // rows show that a share may leave the range 0 to 1; they mirror each other, as 1 - 1.1 =
    // -0.1.
    for (auto [ease, t, share] :
         {Row{Ease::OutQuad, 0.5, 0.75}, Row{Ease::InCubic, 0.5, 0.125}, Row{Ease::InOutSine, 0.25, 0.14645},
          Row{Ease::OutExpo, 0.3, 0.875}, Row{Ease::OutBack, 0.58, 1.1}, Row{Ease::InBack, 0.42, -0.1},
          Row{Ease::InOutQuart, 0.75, 0.96875}, Row{Ease::OutBounce, 1 / 2.75, 1}})
        EXPECT_NEAR(Eased(ease, t), share, 1e-4) << EnumName(ease);
    // Here the swing is at a peak, and the part beyond 1 is 2^-1.5 = 0.35355.
    EXPECT_NEAR(Eased(Ease::OutElastic, 0.15, {.overshoot = 1}), 1.35355, 1e-4);
}

TEST(CurveTest, FollowsItsTangentsAndHoldsItsEnds) {
    // Zero tangents give a smooth step: at 0.25 it has covered 3/16 - 2/64 = 0.15625 of the way
    // from 1 to 0.5, which is 0.921875. Tangents equal to the slope, 4 / 2 = 2, give a straight
    // line.
    Curve flat{{{0, 1}, {1, 0.5}}}, straight{{{0, 0, 2, 2}, {2, 4, 2, 2}}};
    EXPECT_FLOAT_EQ(flat.Evaluate(0.25), 0.921875);
    EXPECT_FLOAT_EQ(flat.Evaluate(-1), 1);
    EXPECT_FLOAT_EQ(flat.Evaluate(7), 0.5);
    EXPECT_FLOAT_EQ(straight.Evaluate(0.5), 1);
}

TEST_F(TweenTest, ReadsItsStartAfterTheDelayAndEndsExactly) {
    // 0.3f is slightly more than 0.3, so the steps below, 0.5 in all, stop a hair short of delay
    // plus duration. The tween must still complete and land on exactly 10.
    Tween tween = Count(10, 0.3f).SetEase(Ease::OutQuad).SetDelay(0.2);
    tween.OnStart(Note("start")).OnComplete(Note("complete")).OnKill(Note("kill"));
    frame.Step(0.1);
    // Changed during the delay, so the tween must start from 2. At 0.35 it is halfway through its
    // 0.3 seconds, and OutQuad gives 2 + 0.75 * 8 = 8.
    value = 2;
    EXPECT_THAT(notes, IsEmpty());
    frame.Step(0.25);
    EXPECT_NEAR(value, 8, 1e-5);
    frame.Step(0.15);
    EXPECT_EQ(value, 10);
    EXPECT_THAT(notes, ElementsAre("start", "complete", "kill"));
    EXPECT_FALSE(tween.IsActive());
}

TEST_F(TweenTest, OnlyRealTimeGoesOnWhileTheGameStands) {
    frame.SetTimeScale(0);
    Count(1, 1);
    Tweens::SlideX(part, 100, 1).SetEase(Ease::Linear).SetClock(Clock::Real);
    // Negative seconds count as 0, so this completes in the first step although scaled time stands
    // still.
    Tweens::After({}, -1, Note("at once"));
    frame.Step(0.25);
    EXPECT_EQ(value, 0);
    EXPECT_EQ(part->AnchoredPosition().x, 25);
    EXPECT_THAT(notes, ElementsAre("at once"));
}

TEST_F(TweenTest, LoopsRestartOrReturn) {
    Tween yoyo = Count(10, 0.2).SetLoops(2, LoopType::Yoyo);
    Tween spin = Tweens::RotateZ(part, -360, 0.4).SetRelative().SetEase(Ease::Linear).SetLoops(Tween::Forever);
    EXPECT_DOUBLE_EQ(yoyo.Duration(), 0.4);
    // The second pass is 0.05 of 0.2 seconds old, a quarter of the way back from 10, hence 7.5.
    // After the next step both passes are over and the value is 0.
    frame.Step(0.25);
    EXPECT_NEAR(value, 7.5, 1e-9);
    frame.Step(0.25);
    EXPECT_EQ(value, 0);
    // 0.5 seconds are one and a quarter turns of 0.4, so the angle is -90, read as 270.
    EXPECT_NEAR(part->LocalEulerAngles().z, 270, 1e-3);
    // An endless tween has no end to jump to: Complete kills it, and its completion callback stays
    // silent.
    spin.OnComplete(Note("complete")).Complete();
    EXPECT_FALSE(spin.IsActive());
    EXPECT_THAT(notes, IsEmpty());
}

TEST_F(TweenTest, AxesTurnTheShortWayAndLeaveEachOtherAlone) {
    Tweens::RotateZ(part, 340, 0.2).SetEase(Ease::Linear);
    Tweens::RotateY(part, 30, 0.2).SetEase(Ease::Linear);
    // The short way from 0 to 340 is -20 degrees, so halfway is -10, read as 350. The turn about y
    // runs at the same time and must not disturb it.
    frame.Step(0.1);
    EXPECT_NEAR(part->LocalEulerAngles().z, 350, 1e-3);
    EXPECT_NEAR(part->LocalEulerAngles().y, 15, 1e-3);
}

TEST_F(TweenTest, APathKeepsItsSpeedAndPunchesAndShakesComeBack) {
    // The path is 30 + 10 = 40 long and takes 0.4 seconds. At 0.1 it is 10 along x, and at 0.35 it
    // is 35 along, which is 5 up the second line.
    Tweens::LocalPath(object, {{30, 0, 0}, {30, 10, 0}}, 0.4).SetEase(Ease::Linear);
    Tweens::PunchScale(part, Vec3::All(0.5), 0.4);
    frame.Step(0.1);
    EXPECT_NEAR(part->LocalPosition().x, 10, 1e-4);
    // Ten swings a second make each last 0.1 seconds, so the first has just reached its full
    // amount: 1 + 0.5.
    EXPECT_FLOAT_EQ(part->LocalScale().x, 1.5);
    frame.Step(0.25);
    EXPECT_NEAR(part->LocalPosition().y, 5, 1e-4);
    frame.Step(0.1);
    EXPECT_EQ(part->LocalScale(), Vec3::All(1));

    Tweens::Shake(part, {8, 8}, 0.4);
    frame.Step(0.1);
    // The path above left the part at (30, 10). Only the distance from there is checked, not the
    // direction of the jerk.
    EXPECT_NEAR((part->AnchoredPosition() - Vec2{30, 10}).Length(), 8, 1e-3);
    frame.Step(0.3);
    EXPECT_EQ(part->AnchoredPosition(), (Vec2{30, 10}));
}

TEST_F(TweenTest, ASequenceKeepsItsOrderWithinOneLongFrame) {
    Sequence sequence = Sequence::Create();
    // The start callback must see 1, the exact end of the tween before it, although a single step
    // of 0.32 runs through both.
    sequence.Append(Count(1, 0.1)).Append(Count(3, 0.2).OnStart([&] { notes.push_back(std::to_string(int(value))); }));
    sequence.InsertCallback(0.3, [&] { notes.push_back(std::to_string(int(value))); });
    // Two callbacks at the same time run in the order they were added, so the one above still sees
    // 3. The joined tween begins at 0.3 as well, after this callback, and goes from 100 to 300.
    sequence.InsertCallback(0.3, [&] { value = 100; }).Join(Count(200, 0.1).SetRelative());
    // Added last but placed at 0, so it runs first. The interval lengthens the sequence from 0.4
    // to 0.5, which is why it is still playing at 0.42.
    sequence.AppendInterval(0.1).InsertCallback(0, Note("first"));
    EXPECT_DOUBLE_EQ(sequence.Duration(), 0.5);
    EXPECT_EQ(Tweens::Count(), 1);
    EXPECT_THAT(notes, IsEmpty());
    frame.Step(0.32);
    frame.Step(0.1);
    EXPECT_THAT(notes, ElementsAre("first", "1", "3"));
    EXPECT_EQ(value, 300);
    EXPECT_TRUE(sequence.IsPlaying());
}

TEST_F(TweenTest, EveryPassOfASequenceStartsFromTheSameValues) {
    Sequence::Create().AppendCallback(Note("pass")).Append(Count(1, 0.1)).Append(Count(5, 0.1)).SetLoops(3);
    frame.Step(0.15);
    // At 0.25 the second pass is 0.05 old. Its first tween starts from 0 again, not from the 5
    // that the first pass ended on, so the value is 0.5.
    frame.Step(0.1);
    EXPECT_NEAR(value, 0.5, 1e-9);
    Testing::StepSeconds(1);
    EXPECT_EQ(value, 5);
    EXPECT_EQ(notes.size(), 3);
}

TEST_F(TweenTest, EndingASequenceRunsOnlyTheCallbacksOfThatWay) {
    auto run = [&](auto end) {
        // The three runs share the fixture, so each has to clear what the last one left.
        value = 0;
        notes.clear();
        auto inner = Sequence::Create().Append(Count(10, 1)).OnComplete(Note("inner"));
        Sequence::Create()
            .Insert(0, inner)
            .InsertCallback(0.5, Note("timed"))
            .SetId(7)
            .OnComplete(Note("outer"))
            .OnKill(Note("kill"));
        frame.Step(0.25);
        end();
        // One more step shows that nothing moves or calls back after the end.
        frame.Step(0.25);
        return notes;
    };
    EXPECT_THAT(run([] { Tweens::Kill(7); }), ElementsAre("kill"));
    EXPECT_EQ(value, 2.5);
    EXPECT_THAT(run([] { Tweens::Complete(7); }), ElementsAre("inner", "outer", "kill"));
    EXPECT_EQ(value, 10);
    // The inner sequence begins at 0 and is brought to its end before the callback at 0.5 runs,
    // though in normal play it would end later, at 1.
    EXPECT_THAT(run([] { Tweens::Complete(7, TimedCallbacks::Run); }), ElementsAre("inner", "timed", "outer", "kill"));
}

TEST_F(TweenTest, AKeptSequencePlaysBackToItsStart) {
    Tween kept = Sequence::Create().Append(Count(1, 0.1)).Append(Count(5, 0.1)).SetAutoKill(false);
    kept.OnRewind(Note("rewound")).OnComplete(Note("complete"));
    Testing::StepSeconds(0.5);
    EXPECT_TRUE(kept.IsActive() && !kept.IsPlaying());
    kept.PlayBackwards();
    // Playing back counts from the sequence's end at 0.2, not from the 0.5 seconds that passed. At
    // 0.15 the second tween is halfway from 1 to 5, which is 3.
    frame.Step(0.05);
    EXPECT_NEAR(value, 3, 1e-9);
    Testing::StepSeconds(0.5);
    EXPECT_EQ(value, 0);
    kept.Play();
    Testing::StepSeconds(0.5);
    EXPECT_EQ(value, 5);
    EXPECT_THAT(notes, ElementsAre("complete", "rewound", "complete"));
}

TEST_F(TweenTest, KeysFindTargetsAndIdsButNoNestedTween) {
    Tween plain = Tweens::Scale(part, 2, 1), retargeted = Tweens::Scale(part, 2, 1).SetTarget("card");
    Tween nested = Tweens::Scale(part, 2, 1), named = Count(1, 1).SetId(Ease::InSine);
    Sequence::Create().Append(nested);
    Tweens::Kill(part);
    // An int is a different kind of key from the enum member with the same value, so `named`
    // survives this.
    Tweens::Kill(int(Ease::InSine));
    Tweens::Kill({});
    EXPECT_FALSE(plain.IsActive() || Tweens::IsPlaying(part));
    EXPECT_TRUE(retargeted.IsActive() && nested.IsActive() && named.IsActive());
    Tweens::Kill("card");
    Tweens::Kill(Ease::InSine);
    // What remains is the sequence that holds `nested`, which no key reached.
    EXPECT_EQ(Tweens::Count(), 1);
}

TEST_F(TweenTest, WhatLosesItsObjectsEndsSilentlyAndItsWaitsEnd) {
    auto other = SceneObject::Create("Other");
    auto owner = std::make_shared<Shared>();
    Task<> single = Tweens::Scale(part, 2, 0.2).OnKill(Note("single")).Wait();
    Task<> owned = Tweens::After(owner, 0.2, Note("owned")).Wait();
    Task<> endless =
        Sequence::Create().Append(Tweens::Scale(part, 2, 0.2)).AppendCallback(Note("loop")).SetLoops(-1).Wait();
    // One of its two tweens loses its object, but the other goes on, so this sequence completes in
    // the ordinary way and its callback runs.
    Sequence::Create().Append(Tweens::Scale(part, 2, 0.2)).Join(Tweens::Scale(other, 3, 0.2)).OnComplete(Note("half"));
    frame.Step(0.1);
    Destroy(object);
    // The key does not keep its owner alive, so this frees it and the delayed call never comes.
    owner = nullptr;
    frame.Step(0.2);
    EXPECT_TRUE(single.Succeeded() && owned.Succeeded() && endless.Succeeded());
    EXPECT_THAT(notes, ElementsAre("half"));
    EXPECT_EQ(other->GetTransform()->LocalScale().x, 3);
}

TEST_F(TweenTest, AnOwnerThatACallbackLetsGoLastsForTheOthersOfThatStep) {
    auto owner = std::make_shared<Asset>();
    owner->SetName("still there");
    // The callback lets go of the last outside reference, and the completion callback then uses a
    // raw pointer in the same step. That works only because the owner is held until the step is
    // over.
    Sequence::Create(owner).AppendCallback([&] { owner = nullptr; }).OnComplete([this, raw = owner.get()] {
        notes.push_back(raw->Name());
    });
    frame.Step();
    EXPECT_THAT(notes, ElementsAre("still there"));
}

TEST_F(TweenTest, CancellingAWaitDoesWhatItNames) {
    struct Row {
        OnCancel how;
        double value;
        TaskStatus status;
    };
    // A token that was cancelled before the wait began must have the same effect as one cancelled
    // during it.
    for (bool already : {false, true}) {
        for (auto row :
             {Row{OnCancel::Finish, 10, TaskStatus::Succeeded}, Row{OnCancel::Stop, 1, TaskStatus::Succeeded},
              Row{OnCancel::FinishAndCancel, 10, TaskStatus::Cancelled},
              Row{OnCancel::StopAndCancel, 1, TaskStatus::Cancelled}}) {
            value = 0;
            CancellationSource source;
            Tween tween = Count(10, 1);
            // A tenth of the way to 10, so a stopped tween leaves 1 behind and a finished one 10.
            frame.Step(0.1);
            if (already) source.Cancel();
            Task<> wait = tween.Wait(source.Token(), row.how);
            source.Cancel();
            // No step lies between cancelling and this check: the wait ends inside Cancel.
            EXPECT_EQ(wait.Status(), row.status);
            EXPECT_DOUBLE_EQ(value, row.value);
            EXPECT_FALSE(tween.IsActive());
        }
    }
}

TEST_F(TweenTest, ErrorsAreLoggedOnceAndHoldNobodyUp) {
    Testing::LogCapture log;
    // This tween would last a second, but its throwing setter ends it, so its wait is over within
    // 0.2 seconds. It must log one error, and the callback below the other.
    Task<> first = Tweens::Value({}, 0, 5, 1, [](int) { throw Error("setter"); }).Wait();
    Task<> second = Count(1, 0.1).OnComplete([] { throw Error("callback"); }).Wait();
    Testing::StepSeconds(0.2);
    EXPECT_TRUE(first.Succeeded() && second.Succeeded());
    EXPECT_EQ(log.Errors().size(), 2);
}

TEST_F(TweenTest, CallbacksMayDoAnythingToAnyTween) {
    // A fixed seed, so that a failure can be repeated.
    std::mt19937 random(5);
    std::vector<Tween> handles(12);
    std::vector<Task<>> waits;
    int made = 0, killed = 0;
    // Declared before `dress`, which copies it into the callbacks, and filled in further down,
    // before the first tween is made.
    std::function<void()> meddle;
    auto dress = [&](Tween tween) {
        ++made;
        tween.OnStart(meddle).OnUpdate(meddle).OnComplete(meddle).OnKill([&] { ++killed, meddle(); });
        // A loop count of 0 counts as 1, and one tween in eight is kept after completing. Four ids
        // shared by all make Tweens::Complete hit several at once.
        tween.SetLoops(int(random() % 3), LoopType(random() % 2)).SetAutoKill(random() % 8).SetId(random() % 4);
        waits.push_back(tween.Wait());
        return tween;
    };
    auto make = [&] {
        auto step = [&] { return dress(Tweens::Value({}, 0.0, 1, random() % 3 * 0.05, [&](double) { meddle(); })); };
        auto inner = dress(Sequence::Create().Append(step()).AppendCallback(meddle));
        return dress(Sequence::Create().Append(step()).Join(inner).InsertCallback(0.05, meddle));
    };
    meddle = [&] {
        // Stops callbacks from making more tweens without end. It also lets KillAll at the end
        // work without new ones appearing, so that `killed` can equal `made`.
        if (made > 20'000) return;
        Tween& tween = handles[random() % handles.size()];
        // Only 6 of the 60 numbers do something; the rest leave the tweens to run on.
        switch (random() % 60) {
        case 0: return tween.Kill();
        case 1: return tween.Complete(TimedCallbacks(random() % 2));
        case 2: return tween.PlayBackwards();
        case 3: return tween.Restart();
        case 4: return Tweens::Complete(random() % 4);
        // May replace the very handle through which a call further up the stack is still running.
        case 5: return void(tween = make());
        }
    };
    while (made <= 20'000) {
        handles[random() % handles.size()] = make();
        frame.Step(0.03);
    }
    Tweens::KillAll();
    // Each tween, nested ones included, must be killed exactly once.
    EXPECT_EQ(killed, made);
    EXPECT_TRUE(std::ranges::all_of(waits, &AnyTask::Succeeded));
}

TEST_F(TweenTest, TheComponentPlaysWhatItsFieldsSay) {
    // While the object is inactive the component does not wake, so the fields can be set before
    // AutoPlay reads them.
    object->SetActive(false);
    auto spinner = object->Add<TweenAnimation>();
    spinner->Property = AnimatedProperty::Rotation;
    spinner->By = {0, 0, -360};
    spinner->Ease = Ease::Linear;
    spinner->Loops = Tween::Forever;
    object->SetActive(true);
    frame.Step(0.25);
    spinner->Pause();
    frame.Step(0.25);
    // A quarter of -360 is -90, read as 270, and the paused step adds nothing.
    EXPECT_NEAR(part->LocalEulerAngles().z, 270, 1e-3);
    spinner->Play();
    frame.Step(0.25);
    EXPECT_NEAR(part->LocalEulerAngles().z, 180, 1e-3);
    spinner->Pause();
    spinner->Restart();
    // Restarting ends the pause and goes back to 0 degrees, so an eighth of a turn gives -45, read
    // as 315.
    frame.Step(0.125);
    EXPECT_NEAR(part->LocalEulerAngles().z, 315, 1e-3);
}

} // namespace
} // namespace Engine
