/*
 * Drives the listener with taps on a test canvas, and the input helper with fed touches, one frame
 * at a time.
 */
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/input/Gestures.h"
#include "engine/ui/input/TestCanvas.h"
#include "kits/touch/EventButtonListener.h"
#include "kits/touch/InputHelper.h"
#include <gmock/gmock.h>

namespace Orbel::Kit::OstrelSupport {
namespace {

TEST(EventButtonListenerTest, SetReplacesAndAddAppendsHandlersThatShareTheLastParameters) {
    using enum EnumTouchEventType;
    Testing::TestCanvas canvas;
    auto element = canvas.Box("Key", {0, 0, 100, 100});
    std::vector<std::string> notes;
    auto note = [&](Ref<SceneObject> listener, const TouchHandleData& data, const TouchParams& params) {
        notes.push_back(Format("{} {} {} {}", listener->Name(), data.eventType, data.pointerEventData.position.x,
                               std::any_cast<int>(params.at(0))));
    };
    // Fails the test if called: the next SetEventHandle has to remove it.
    EventButtonListener::Get(element)->SetEventHandle(OnClick, [](auto&&...) { ADD_FAILURE(); });
    EventButtonListener::Get(element)->SetEventHandle(OnClick, note, {1});
    EventButtonListener::Get(element)->AddEventHandle(OnClick, note, {2});
    EventButtonListener::Get(element)->AddEventHandle(OnDown, note, {3});
    // The last kind, OnDeSelect, is 7, so 8 has no slot and the call must do nothing.
    EventButtonListener::Get(element)->AddEventHandle(EnumTouchEventType(8), note);
    Gestures::Tap(Vec2{30, 30});
    EventButtonListener::Get(element)->RemoveAllHandle();
    Gestures::Tap(Vec2{30, 30});
    // Both click handlers report 2, as the parameters given last replaced the 1. The tap after
    // RemoveAllHandle adds no note.
    EXPECT_THAT(notes, testing::ElementsAre("Key OnDown 30 3", "Key OnClick 30 2", "Key OnClick 30 2"));
}

TEST(InputHelperTest, OnAPhoneOnlyTheFirstTouchCounts) {
    EXPECT_FALSE(InputHelper::GetTouchPos());
    Input::Feed::Press({10, 20});
    frame.Step();
    EXPECT_TRUE(InputHelper::IsTouchDown());
    Input::Feed::Press({50, 50}, 1);
    frame.Step();
    // The second finger has just come down, but the first is no longer in its opening phase.
    EXPECT_FALSE(InputHelper::IsTouchDown());
    EXPECT_EQ(InputHelper::GetTouchPos(), (Vec3{10, 20, 0}));
    // The first touch ends as cancelled, not as lifted, so IsTouchUp stays false.
    Input::Feed::Cancel();
    frame.Step();
    EXPECT_FALSE(InputHelper::IsTouchUp());
    // With the first touch gone, this finger is at the front and its release counts.
    Input::Feed::Release({50, 50}, 1);
    frame.Step();
    EXPECT_TRUE(InputHelper::IsTouchUp());

    frame.Step();
    Application::SetPlatform(RuntimePlatform::Windows);
    // Nothing touches the screen, but the mouse has a position at any time.
    EXPECT_TRUE(InputHelper::GetTouchPos());
}

} // namespace
} // namespace Orbel::Kit::OstrelSupport
