/*
 * Feeds made-up touches and keys to Input, steps a frame and compares the events that came out, in
 * order. Watch writes each event into seen as a name and a value, and NextFrame hands over one
 * frame's worth and empties the list.
 */
#include "foundation/Common/GlobalInputManager.h"
#include "engine/core/Format.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/input/Input.h"
#include <gmock/gmock.h>

namespace AOT {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct GlobalInputManagerTest : testing::Test {
    Ref<GlobalInputManager> input = GlobalInputManager::Instance();
    std::vector<std::string> seen;

    GlobalInputManagerTest() {
        Watch(input->OnMouseLeftDownCallBack, "down");
        Watch(input->OnMouseLeftHoldDownCallBack, "hold");
        Watch(input->OnMouseLeftUpCallBack, "up");
        Watch(input->OnMouseRightDownCallBack, "second down");
        Watch(input->OnGetKeyDownCallBack, "key");
        Watch(input->OnGetKeyboardDownCallBack, "keyboard down");
        Watch(input->OnGetKeyboardUpCallBack, "keyboard up");
    }

    template <class T> void Watch(GlobalInputManager::Callbacks<T>& event, std::string name) {
        input->Keep(event.Subscribe([this, name](T value) {
            // Key codes are written by name; a position or movement is cut down to its x, which is
            // enough to tell the fingers apart.
            if constexpr (std::is_enum_v<T>)
                seen.push_back(Format("{} {}", name, value));
            else
                seen.push_back(Format("{} {}", name, value.x));
        }));
    }

    std::vector<std::string> NextFrame() {
        frame.Step();
        return std::exchange(seen, {});
    }
};

TEST_F(GlobalInputManagerTest, ReportsAFingerFromPressToRelease) {
    Input::Feed::Press({10, 5});
    // The first Mouse0 comes from the touch and the second from the key list, which is read after
    // the hold. Being a mouse button, it gives no keyboard event.
    EXPECT_THAT(NextFrame(), ElementsAre("down 10", "key Mouse0", "hold 10", "key Mouse0"));
    Input::Feed::Move({20, 5});
    EXPECT_THAT(NextFrame(), ElementsAre("hold 20"));
    Input::Feed::Release({30, 5});
    EXPECT_THAT(NextFrame(), ElementsAre("up 30", "hold 30"));
    EXPECT_THAT(NextFrame(), IsEmpty());
}

TEST_F(GlobalInputManagerTest, ASecondFingerIsTheRightButtonAndACancelledTouchDoesNotGoUp) {
    Input::Feed::Press({10, 5});
    NextFrame();
    Input::Feed::Press({90, 5}, 1);
    // The second finger is at 90 but is reported at 10, where the mouse position stays with the
    // first finger.
    EXPECT_THAT(NextFrame(), ElementsAre("hold 10", "second down 10", "key Mouse1"));
    Input::Feed::Cancel();
    // A cancelled touch is still listed in this frame, so it holds once more, but its phase is not
    // Ended.
    EXPECT_THAT(NextFrame(), ElementsAre("hold 10"));
}

TEST_F(GlobalInputManagerTest, KeysReleasedTogetherGoUpLatestFirst) {
    Input::Feed::PressKey(KeyCode::X);
    EXPECT_THAT(NextFrame(), ElementsAre("key X", "keyboard down X"));
    Input::Feed::PressKey(KeyCode::B);
    // Called just to drop the events of pressing B.
    NextFrame();
    Input::Feed::ReleaseKey(KeyCode::X);
    Input::Feed::ReleaseKey(KeyCode::B);
    // X was pressed and released first, yet B leads, because the list of held keys is read from
    // its end.
    EXPECT_THAT(NextFrame(), ElementsAre("keyboard up B", "keyboard up X"));
}

TEST_F(GlobalInputManagerTest, AFailingHandlerIsLoggedAndTheNextOneRuns) {
    Testing::LogCapture log;
    // Removes the fixture's watches, which would otherwise report the arrow key as well.
    input->ClearAllEvent();
    auto failing = input->OnMoveVec2CallBack.Subscribe([](Vec2) { throw Error("broken"); });
    Watch(input->OnMoveVec2CallBack, "move");
    Input::Feed::PressKey(KeyCode::LeftArrow);
    EXPECT_THAT(NextFrame(), ElementsAre("move -1"));
    EXPECT_EQ(log.Count("CallCallback() error:"), 1);
}

} // namespace
} // namespace AOT
