#include "VoskarApp/Scripts/GameContext/VoskarModel.h"

namespace Voskar {

void VoskarModel::OnStart() {
    _isDestroy.Set(false);
    _bridgeListener = std::make_shared<VoskarAndroidMsgListener>();
    _bridge.Initialize(*_bridgeListener);
}

void VoskarModel::OnDestroy() {
    // The listener goes first: what the host sends from inside `release` must not reach a model that is gone.
    if (auto listener = std::exchange(_bridgeListener, nullptr)) listener->Dispose();
    _isDestroy.Set(true);
    _initMatrix.clear();
    _bridge.release();
}

} // namespace Voskar
