/*
 * Runs an Animator through whole frames and checks the poses, state names and warnings that come
 * out. The fixture builds a head with a jaw and a tooth below it and gives the head's animator the
 * data in Mouth. A test then sets parameters or calls Play, steps the shared frame and reads the
 * transforms back. The last test needs no scene: it reads faulty data and looks at the errors.
 */
#include "engine/motion/animator/Animator.h"
#include "engine/core/Json.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Frame.h"
#include "engine/testing/LogCapture.h"
#include <gmock/gmock.h>

namespace Engine {
namespace {

// A key is its time and then its values. A state plays the clip of its own name unless it gives
// another, so snap is close at four times the speed, while rest and up move nothing. The first
// transition has no from, and so leads to close out of rest, snap and nod alike.
constexpr auto Mouth = R"({
    "parameters": {"shut": 0, "bitten": false, "gain": 0.5, "nod": "trigger"},
    "clips": {
        "close": {"objects": {"Jaw": {"position": [[0, 0, 0, 0], [0.4, 0, 40, 0]]}}},
        "nod": {"objects": {".": {"rotation": [[0, 0], [0.2, 0, 0, 20]]}}},
        "press": {"loop": true, "objects": {"Jaw/Tooth": {"scale": [[0, 1], [0.4, 3]]}}}
    },
    "layers": {
        "Base": {
            "states": {"rest": {}, "close": {}, "snap": {"clip": "close", "speed": 4}, "nod": {}},
            "transitions": [
                {"to": "close", "when": "shut == 1, gain > 0"},
                {"from": "close", "to": "rest", "when": "not shut", "fade": 0.4},
                {"from": "rest", "to": "nod", "when": "nod"},
                {"from": "nod", "to": "rest"}
            ]
        },
        "Teeth": {"states": {"up": {}, "press": {}}, "transitions": [{"to": "up", "when": "not bitten"}]}
    }
})";

Held<AnimatorData> Read(std::string_view text) { return std::make_shared<AnimatorData>(Json::Parse(text)); }

class AnimatorTest : public testing::Test {
protected:
    void SetUp() override { animator->SetData(Read(Mouth)); }
    float JawHeight() const { return jaw->GetTransform()->LocalPosition().y; }

    // Each initializer uses objects above it, so the order of these members matters. The names
    // must match the paths in Mouth.
    Ref<SceneObject> head = SceneObject::Create("Head"), jaw = SceneObject::Create("Jaw", head);
    Ref<Transform> tooth = SceneObject::Create("Tooth", jaw)->GetTransform();
    Ref<Animator> animator = head->Add<Animator>();
};

TEST_F(AnimatorTest, ParametersLeadToStatesThatHoldTheirEndAndFadeOut) {
    animator->SetInteger("shut", 1);
    frame.Step(0.1);
    // The same step enters close and moves it on: 40 * 0.1 / 0.4 = 10.
    EXPECT_NEAR(JawHeight(), 10, 1e-4);
    frame.Step(0.25);
    frame.Step(0.25);
    EXPECT_EQ(JawHeight(), 40);
    EXPECT_TRUE(animator->CurrentState(0).IsName("Base.close"));
    // The time runs on past the clip's end: 0.6 seconds of 0.4 make 1.5.
    EXPECT_NEAR(animator->CurrentState(0).normalizedTime, 1.5, 1e-6);

    animator->SetInteger("shut", 0);
    frame.Step(0.1);
    // A quarter of the 0.4 second fade is over, so the jaw has gone a quarter of the way from 40
    // to 0.
    EXPECT_NEAR(JawHeight(), 30, 1e-4);
    frame.Step(0.31);
    EXPECT_EQ(JawHeight(), 0);
    // Once the fade is over, rest must leave the jaw alone, or this 7 would be overwritten.
    jaw->GetTransform()->SetLocalPosition({0, 7, 0});
    frame.Step(0.1);
    EXPECT_EQ(JawHeight(), 7);
}

TEST_F(AnimatorTest, ATriggerIsTakenOnce) {
    animator->SetTrigger("nod");
    std::vector<std::string> states;
    for (int i = 0; i < 4; ++i) {
        frame.Step(0.11);
        states.push_back(animator->CurrentState(0).name);
    }
    // At 0.22 seconds the clip of 0.2 is over but the state is still nod; the next step leaves it.
    // A trigger that stayed set would lead from rest to nod again.
    EXPECT_THAT(states, testing::ElementsAre("nod", "nod", "rest", "rest"));
}

TEST_F(AnimatorTest, PlayFindsTheLayerAndStartsAtTheGivenTime) {
    // While bitten is false, the second layer's transition would lead from press to up.
    animator->SetBool("bitten", true);
    animator->Play("press", 1);
    animator->Play("snap");
    EXPECT_EQ(animator->CurrentState(1).name, "press");
    frame.Step(0.1);
    // A quarter of the way from 1 to 3. In the same step snap covers 0.1 * 4 = 0.4 seconds, the
    // whole of close.
    EXPECT_NEAR(tooth->LocalScale().y, 1.5, 1e-4);
    EXPECT_NEAR(JawHeight(), 40, 1e-3);
    animator->SetBool("bitten", false);
    frame.Step(0.1);
    EXPECT_EQ(tooth->LocalScale().y, 1);
}

TEST_F(AnimatorTest, TellsItsClipsAndWarnsOfUnknownNames) {
    EXPECT_THAT(animator->ClipNames(), testing::ElementsAre("close", "close", "nod", "press"));
    EXPECT_EQ(animator->GetFloat("gain"), 0.5);
    Testing::LogCapture log;
    animator->SetBool("biten", true);
    animator->Play("yawn");
    EXPECT_TRUE(log.Contains("no parameter 'biten'") && log.Contains("no state 'yawn'"));
}

TEST_F(AnimatorTest, PlaysTheClipsOfAModelAndTakesThemBack) {
    auto model = head->Add<NodeAnimation>();
    model->Nodes = {jaw->GetTransform()};
    model->Clips = std::make_shared<NodeClips>();
    // Node 0 is the jaw, the first of Nodes. It climbs from 0 to 8 in two seconds, which makes 1
    // after 0.25.
    model->Clips->All = {{"open", 2, {{0, NodeClips::Channel::Position, false, {0, 2}, {{}, {0, 8, 0}}}}}};
    animator->SetData(
        Read(R"({"clips": {"open": {"model": true}}, "layers": {"L": {"states": {"open": {}, "rest": {}}}}})"));
    frame.Step(0.25);
    EXPECT_NEAR(JawHeight(), 1, 1e-4);
    EXPECT_NEAR(animator->CurrentState(0).normalizedTime, 0.125, 1e-6);

    // At a clip's end nothing changes, so that no picture is drawn.
    frame.Step(2);
    auto changes = Transform::Changes();
    frame.Step(0.25);
    EXPECT_EQ(Transform::Changes(), changes);
    animator->Play("rest");
    frame.Step(0.25);
    // Rest has no clip, so the jaw returns to where it was before the model's clip moved it.
    EXPECT_EQ(JawHeight(), 0);
}

TEST(AnimatorDataTest, NamesTheFaultyPlace) {
    // Each text is paired with a part of the message that it must raise, so the wording around
    // that part may change freely.
    for (auto [text, message] : std::initializer_list<std::pair<const char*, const char*>>{
             {R"({"clips": {"a": {"objects": {"B": {"scale": [[0, 1, 2]]}}}}})",
              "clip 'a': object 'B': property 'scale'"},
             {R"({"clips": {"a": {"objects": {"B": {"alpha": [[1, 1], [0, 1]]}}}}})", "out of order"},
             {R"({"clips": {"a": {"objects": {"B": {"alpha": [[1, 1, "Soft"]]}}}}})", "no ease \"Soft\""},
             {R"({"layers": {"L": {"states": {"a": {"clips": "x"}}}}})", "state 'a': 'clips' means nothing"},
             {R"({"layers": {"L": {"states": {"a": {}}, "transitions": [{"to": "b"}]}}})", "no state 'b'"},
             {R"({"layers": {"L": {"states": {"a": {}}, "transitions": [{"to": "a", "when": "x"}]}}})",
              "no parameter"}})
        EXPECT_THAT([&] { Read(text); }, testing::ThrowsMessage<Error>(testing::HasSubstr(message)));
}

} // namespace
} // namespace Engine
