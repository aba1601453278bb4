#pragma once
#include "VoskarApp/Scripts/Bridge/VoskarAndroidMsgListener.h"
#include "engine/interop/HostObject.h"

namespace Voskar {

// The viewer's reports to the host's plug-in object. Without that object they do nothing; the host's errors reach the
// caller. The host may send commands, and even close the viewer, inside any of them.
class VoskarAndroidBridge {
public:
    static constexpr auto AndroidClassName = "com.zv.libostrel.plugin.VoskarPluginEntry";

    // Raises HostError when the host has no such class.
    void Initialize(const VoskarAndroidMsgListener& listener);
    void release();

    // The names of the elements and of the animations, each list a JSON array.
    void onLoadSucceed(std::string elements, std::string animators) { Send("onLoadSucceed", elements, animators); }
    void onLoadFailed(std::string errMsg) { Send("onLoadFailed", errMsg); }
    void onElementClicked(std::string elementName) { Send("onElementClicked", elementName); }
    void onTouchModelTransformChanged(std::string matrix) { Send("onTouchModelTransformChanged", matrix); }

    void onAnimatorStarted(std::string modelAnimatorName, std::string callbackId) {
        Send("onAnimatorStarted", modelAnimatorName, callbackId);
    }
    void onAnimatorFinished(std::string modelAnimatorName, bool willKeepLastFrame, std::string callbackId) {
        Send("onAnimatorFinished", modelAnimatorName, willKeepLastFrame, callbackId);
    }

    void onRotateStarted(std::string callbackId) { Send("onRotateStarted", callbackId); }
    void onRotating(std::string matrix, std::string callbackId) { Send("onRotating", matrix, callbackId); }
    void onRotateFinished(std::string callbackId) { Send("onRotateFinished", callbackId); }
    void onRotateCanceled(std::string callbackId) { Send("onRotateCanceled", callbackId); }
    void provideModelRotateXY(float rx, float ry, std::string callbackId) {
        Send("provideModelRotateXY", rx, ry, callbackId);
    }

private:
    template <class... A> void Send(std::string_view method, const A&... arguments) {
        // A copy, which outlasts a release inside the call.
        if (auto plugin = _androidObj) plugin.Call(method, arguments...);
    }

    HostObject _androidObj;
};

} // namespace Voskar
