/*
 * Polls Input once a frame and passes what it finds to the subscribed handlers. Update reports
 * movement first, then the three fingers, then keys, and handlers see that order within a frame.
 * Key releases are found by remembering pressed keys in _downKeyCodeList and asking about each one
 * later.
 */
#include "foundation/Common/GlobalInputManager.h"
#include "engine/ui/input/Input.h"
#include "foundation/Log.h"
#include <algorithm>

namespace AOT::Common {
namespace {

bool IsMouseButton(KeyCode key) { return key >= KeyCode::Mouse0 && key <= KeyCode::Mouse6; }

} // namespace

void GlobalInputManager::ClearAllEvent() {
    for (auto* keys : {&OnGetKeyDownCallBack, &OnGetKeyboardDownCallBack, &OnGetKeyboardUpCallBack}) keys->Clear();
    OnMoveVec2CallBack.Clear();
    for (auto* pointer :
         {&OnMouseLeftDownCallBack, &OnMouseLeftUpCallBack, &OnMouseLeftHoldDownCallBack, &OnMouseCenterDownCallBack,
          &OnMouseCenterUpCallBack, &OnMouseRightDownCallBack, &OnMouseRightUpCallBack})
        pointer->Clear();
}

// A negative index becomes a huge size_t and so gives false. The two checks below rely on this
// before they index the list.
bool GlobalInputManager::IsTouch(int index) { return size_t(index) < Input::Touches().size(); }

bool GlobalInputManager::IsTouchDown(int index) {
    return IsTouch(index) && Input::Touches()[index].phase == TouchPhase::Began;
}

bool GlobalInputManager::IsTouchUp(int index) {
    return IsTouch(index) && Input::Touches()[index].phase == TouchPhase::Ended;
}

void GlobalInputManager::Update() {
    if (auto axes = Input::MovementAxes(); axes != Vec2{}) OnMoveVec2CallBack(axes);
    if (IsTouch(0)) {
        Vec2 position = Input::Touches()[0].position;
        ReportTouch(0, position, OnMouseLeftDownCallBack, OnMouseLeftUpCallBack);
        // Comes after the press or release, and for as long as the touch is listed: the release
        // frame gives up and then hold.
        OnMouseLeftHoldDownCallBack(Vec3::From(position));
    }
    // The second and third fingers are reported at the mouse position, not at their own.
    ReportTouch(1, Input::MousePosition(), OnMouseRightDownCallBack, OnMouseRightUpCallBack);
    ReportTouch(2, Input::MousePosition(), OnMouseCenterDownCallBack, OnMouseCenterUpCallBack);
    ReportKeys();
}

void GlobalInputManager::OnDestroy() {
    MonoSingleton::OnDestroy();
    ClearAllEvent();
}

void GlobalInputManager::CallCallback(const std::function<void()>& call) {
    try {
        call();
    } catch (const std::exception& error) {
        Log::Error("GlobalInputManager", "CallCallback() error:", error);
    }
}

void GlobalInputManager::ReportTouch(int index, Vec2 position, Callbacks<Vec3>& down, Callbacks<Vec3>& up) {
    if (IsTouchDown(index)) {
        down(Vec3::From(position));
        // The finger's index picks the button: 1 gives Mouse1. A release has no such key event.
        OnGetKeyDownCallBack(KeyCode(int(KeyCode::Mouse0) + index));
    } else if (IsTouchUp(index)) {
        up(Vec3::From(position));
    }
}

void GlobalInputManager::ReportKeys() {
    for (auto key : Input::KeysDown()) {
        OnGetKeyDownCallBack(key);
        if (IsMouseButton(key)) continue;
        // The loop below needs each key just once: with a key listed twice, std::erase would take
        // out both and the next index would lie past the end.
        if (!std::ranges::count(_downKeyCodeList, key)) _downKeyCodeList.push_back(key);
        OnGetKeyboardDownCallBack(key);
    }
    // Runs from the end, so keys pressed later go up first and erasing does not shift the entries
    // still to be visited.
    for (size_t i = _downKeyCodeList.size(); i-- > 0;) {
        auto key = _downKeyCodeList[i];
        if (!Input::KeyWentUp(key)) continue;
        std::erase(_downKeyCodeList, key);
        OnGetKeyboardUpCallBack(key);
    }
}

} // namespace AOT::Common
