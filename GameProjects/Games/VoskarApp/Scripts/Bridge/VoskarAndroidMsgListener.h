#pragma once
#include "VoskarApp/Scripts/VoskarModule.h"
#include "engine/core/Slot.h"
#include "engine/interop/HostProxy.h"

namespace Voskar {

// The host's commands. They come from any thread and reach their slot on the main one; a handler's error is logged.
// VoskarClick says what each means.
class VoskarAndroidMsgListener {
public:
    static constexpr auto Interface = "com.zv.libostrel.callback.IAppToOstrelVoskar";

    Slot<std::string, float, float, float, float> ChangeElementColorFactorEvent;
    Slot<std::string, float, float, float> ChangeElementEmissiveEvent;
    Slot<bool, std::string> ClearAnimatorsEvent;
    Slot<std::string> HideElementEvent, RemoveAnimatorEvent, ResetElementMaterialEvent, ShowElementEvent,
        UpdateMatrixEvent;
    Slot<float, float> UpdateMaximumRotateDegreeRangeEvent;
    Slot<bool> SetTouchEnabledEvent;
    Slot<std::string, bool, std::string> PlayAnimatorEvent;
    Slot<std::string, std::string> SetAnimatorToLastFrameEvent;
    Slot<float, float, float, std::string> RotateToEvent;
    Slot<std::string> ProvideModelRotateXYEvent;

    VoskarAndroidMsgListener();
    // Logs an error when nobody has called Dispose.
    ~VoskarAndroidMsgListener();

    const std::shared_ptr<HostProxy>& Proxy() const { return _proxy; }
    // For when the slots are filled. What the host has sent before is lost, even if it is still on its way.
    void Listen() { _proxy->SetDeaf(_isDispose); }
    // Empties the slots for good.
    void Dispose();

private:
    template <class... A> void Route(std::string_view method, Slot<A...>& slot);

    std::shared_ptr<HostProxy> _proxy = HostProxy::Create(Interface);
    Subscriptions _emptying;
    bool _isDispose = false;
};

} // namespace Voskar
