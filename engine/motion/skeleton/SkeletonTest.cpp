/*
 * Plays animations on a two-boned arm and checks the poses, the pieces drawn and the order of
 * reports. The fixture notes each event and each completed pass in one list, so their order can be
 * compared as a whole. Time passes only through Advance, without a frame or a scene.
 */
#include "engine/core/Json.h"
#include "engine/motion/skeleton/SkeletonTrack.h"
#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;

// An arm that points right from (10, 0), with a hand at (30, 0).
constexpr auto Arm = R"({
    "bones": {"arm": {"at": [10, 0]}, "hand": {"parent": "arm", "at": [30, 0]}},
    "slots": {"hand": "hand"},
    "animations": {
        "wave": {"ease": "Linear", "bones": {"arm": {"turn": [[0, 0], [1, 90]]}, "hand": {"scale": [[0, 1], [1, 2]]}},
                 "events": [[0, "begin"], [0.5, "middle"], [1, "end"]]},
        "lift": {"mix": 0.2, "duration": 0.5, "bones": {"arm": {"move": [[0, 0, -8]]}},
                 "slots": {"hand": {"show": [[0.3, "fist"]], "alpha": [[0, 0.5]]}}}
    }
})";

class SkeletonTest : public testing::Test {
protected:
    void SetUp() override {
        auto rig = std::make_shared<Rig>(Json::Parse(Arm));
        // The source has no skins, so they are set here. Both attachments lie in the same place
        // and differ in pixels.x, by which the tests tell hand from fist.
        rig->skins = {{"bare", {{"hand", {{30, 0, 5, 5}, {.x = 1}}}, {"fist", {{30, 0, 5, 5}, {.x = 2}}}}}, {"none"}};
        skeleton->SetData(rig);
        track.Completed.Subscribe([this](auto& entry) { notes.push_back(entry.Name() + " done"); }).Detach();
        track.Reached.Subscribe([this](auto&, auto& event) { notes.push_back(event.name); }).Detach();
    }
    // Empty if nothing is drawn; the rig has a single slot, so there is one piece at most.
    std::optional<Skeleton::Piece> Hand() const {
        std::optional<Skeleton::Piece> hand;
        skeleton->EachPiece([&](auto& piece) { hand = piece; });
        return hand;
    }

    // The track is built from the skeleton, which must therefore be declared first.
    Held<Skeleton> skeleton = std::make_shared<Skeleton>();
    SkeletonTrack track{skeleton};
    std::vector<std::string> notes;
};

TEST_F(SkeletonTest, BonesTurnAboutTheirJointsAndCarryTheirChildren) {
    track.Play("wave", false);
    // Three seconds overshoot the one second of wave, which stays at its end: a turn of 90 and a
    // hand of double size. The second Advance must report nothing more.
    track.Advance(3);
    EXPECT_NEAR((Hand()->corners[0] - Vec2{10, 20}).Length(), 0, 1e-4);
    EXPECT_NEAR((Hand()->corners[1] - Vec2{10, 30}).Length(), 0, 1e-4);
    track.Advance(3);
    EXPECT_THAT(notes, ElementsAre("begin", "middle", "end", "wave done"));
    skeleton->SetSkin("none");
    EXPECT_FALSE(Hand());
    EXPECT_THROW(skeleton->SetSkin("gold"), Error);
    EXPECT_THROW(track.Play("dance", false), Error);
}

TEST_F(SkeletonTest, EveryPassReportsEachEventOnce) {
    track.TimeScale = 2;
    track.Play("wave", true)->timeScale = 0.5;
    // The two time scales cancel out, so 21 steps make 2.1 seconds: two full passes and the
    // beginning of a third.
    for (int i = 0; i < 21; ++i) track.Advance(0.1);
    EXPECT_THAT(notes,
                ElementsAre("begin", "middle", "end", "wave done", "begin", "middle", "end", "wave done", "begin"));
}

TEST_F(SkeletonTest, AQueuedAnimationGlidesInAfterThePass) {
    track.Play("wave", false);
    track.Queue("lift", true);
    track.Advance(0.9);
    EXPECT_EQ(track.Current()->Name(), "wave");
    track.Advance(0.1);
    track.Advance(0.1);
    // Lift is 0.1 seconds into its mix of 0.2, so half of wave's final 90 is left.
    EXPECT_NEAR(skeleton->CurrentPose().bones[0].turn, 45, 1e-3);
    EXPECT_EQ(Hand()->pixels.x, 1);
    track.Advance(0.25);
    // At 0.35 seconds the mix is over and the fist, due at 0.3, has replaced the hand.
    EXPECT_NEAR((Hand()->corners[0] - Vec2{30, -8}).Length(), 0, 1e-4);
    EXPECT_EQ(Hand()->pixels.x, 2);
    EXPECT_EQ(Hand()->color.a, 0.5);
}

TEST_F(SkeletonTest, AHandlerMayReplaceTheEntryThatIsReporting) {
    auto replacing = track.Reached.Subscribe([&](auto&, auto& event) {
        if (event.name == "middle") track.Play("lift", false);
    });
    auto clearing = track.Completed.Subscribe([&](auto&) { track.Clear(); });
    track.Play("wave", false);
    track.Advance(2);
    track.Advance(2);
    // Replacing wave at its middle drops its end and its completion, though the step reached past
    // both.
    EXPECT_THAT(notes, ElementsAre("begin", "middle", "lift done"));
    EXPECT_FALSE(track.Current());
}

} // namespace
} // namespace Engine
