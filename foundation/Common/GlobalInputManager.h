#pragma once
#include "engine/core/Event.h"
#include "engine/core/Geometry.h"
#include "engine/ui/input/KeyCode.h"
#include "foundation/Common/MonoSingleton.h"

namespace AOT::Common {

// Turns touches and keys into events, in the frame's Update, for code that has no input handling of its own.
// The left, right and centre buttons are the first, second and third finger. Positions are pixels from the lower left.
class GlobalInputManager : public MonoSingleton<GlobalInputManager> {
public:
    // An event whose failing handlers are logged under this class's name.
    template <class T> class Callbacks : public Event<T> {
    public:
        Subscription Subscribe(std::function<void(T)> handler) const {
            return Event<T>::Subscribe(
                [handler = std::move(handler)](T value) { CallCallback([&] { handler(value); }); });
        }
    };

    // Any key or button. The first finger is reported twice: as a touch, and as the mouse button that it also is.
    Callbacks<KeyCode> OnGetKeyDownCallBack;
    // Keys that are no mouse buttons.
    Callbacks<KeyCode> OnGetKeyboardDownCallBack, OnGetKeyboardUpCallBack;
    // In every frame in which a movement axis is not zero.
    Callbacks<Vec2> OnMoveVec2CallBack;
    // Holding is reported in every frame, from the press to the release.
    Callbacks<Vec3> OnMouseLeftDownCallBack, OnMouseLeftUpCallBack, OnMouseLeftHoldDownCallBack;
    Callbacks<Vec3> OnMouseCenterDownCallBack, OnMouseCenterUpCallBack;
    Callbacks<Vec3> OnMouseRightDownCallBack, OnMouseRightUpCallBack;

    void ClearAllEvent();

    // Of the touch with this index, in this frame. A cancelled touch does not go up.
    static bool IsTouchDown(int index);
    static bool IsTouchUp(int index);
    static bool IsTouch(int index);

private:
    void Update() override;
    void OnDestroy() override;

    static void CallCallback(const std::function<void()>& call);
    void ReportTouch(int index, Vec2 position, Callbacks<Vec3>& down, Callbacks<Vec3>& up);
    void ReportKeys();

    std::vector<KeyCode> _downKeyCodeList;
};

} // namespace AOT::Common
