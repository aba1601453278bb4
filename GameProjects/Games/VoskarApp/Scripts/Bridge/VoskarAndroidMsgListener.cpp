/*
 * Routes the host's commands by method name to typed slots. The proxy is deaf from the constructor
 * until Listen, and again from Dispose, which also disconnects it and empties the slots.
 */
#include "VoskarApp/Scripts/Bridge/VoskarAndroidMsgListener.h"
#include "foundation/Log.h"

namespace Voskar {

template <class... A> void VoskarAndroidMsgListener::Route(std::string_view method, Slot<A...>& slot) {
    // Holds a reference to a slot of this object, while the shared proxy can outlive it; Dispose
    // has to disconnect the proxy before the slots go.
    _proxy->On(method, [&slot](A... arguments) {
        try {
            slot(std::move(arguments)...);
        } catch (const std::exception& error) {
            Log::Exception(error);
        }
    });
    // Remembers how to empty this slot, whatever its argument types; disposing of the collection
    // clears them all.
    _emptying += Subscription([&slot] { slot.Clear(); });
}

VoskarAndroidMsgListener::VoskarAndroidMsgListener() {
    _proxy->SetDeaf(true);
    Route("changeElementColorFactor", ChangeElementColorFactorEvent);
    Route("changeElementEmissiveFactor", ChangeElementEmissiveEvent);
    Route("clearAnimators", ClearAnimatorsEvent);
    Route("hideElement", HideElementEvent);
    Route("removeAnimator", RemoveAnimatorEvent);
    Route("resetElementMaterial", ResetElementMaterialEvent);
    Route("showElement", ShowElementEvent);
    Route("updateMatrix", UpdateMatrixEvent);
    Route("updateMaximumRotateDegreeRange", UpdateMaximumRotateDegreeRangeEvent);
    Route("setTouchEnabled", SetTouchEnabledEvent);
    Route("playAnimator", PlayAnimatorEvent);
    Route("setAnimatorToLastFrame", SetAnimatorToLastFrameEvent);
    Route("rotateTo", RotateToEvent);
    Route("provideModelRotateXY", ProvideModelRotateXYEvent);
}

VoskarAndroidMsgListener::~VoskarAndroidMsgListener() {
    // Only the error depends on the flag. The clean-up runs in either case.
    if (!_isDispose) Log::Error("VoskarAndroidMsgListener", "The dispose method was not called manually!");
    Dispose();
}

void VoskarAndroidMsgListener::Dispose() {
    _isDispose = true;
    _proxy->SetDeaf(true);
    _proxy->Disconnect();
    _emptying.Dispose();
}

} // namespace Voskar
