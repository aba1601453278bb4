/*
 * Connects the viewer to the host's plug-in object and lets go of it again.
 */
#include "VoskarApp/Scripts/Bridge/VoskarAndroidBridge.h"
#include <utility>

namespace Voskar {

void VoskarAndroidBridge::Initialize(const VoskarAndroidMsgListener& listener) {
    _androidObj = HostObject(AndroidClassName);
    Send("initialize", listener.Proxy());
}

void VoskarAndroidBridge::release() {
    // Emptied before the call, so a release from inside it finds nothing to do.
    if (auto plugin = std::exchange(_androidObj, {})) plugin.Call("release");
}

} // namespace Voskar
