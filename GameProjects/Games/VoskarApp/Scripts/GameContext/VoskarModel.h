#pragma once
#include "VoskarApp/Scripts/Bridge/VoskarAndroidBridge.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"

namespace Voskar {

// The viewer's line to the host, open from this model's start to its end.
class VoskarModel : public BaseModel {
public:
    // The pose to begin in, as a matrix text; empty for the file's own.
    const std::string& InitMatrix() const { return _initMatrix; }
    void SetInitMatrix(std::string matrix) { _initMatrix = std::move(matrix); }

    // Outside the model's run it reports nothing.
    VoskarAndroidBridge& Bridge() { return _bridge; }
    // Empty outside the model's run.
    const Held<VoskarAndroidMsgListener>& BridgeListener() const { return _bridgeListener; }
    const Property<bool>& IsDestroy() const { return _isDestroy; }

private:
    void OnStart() override;
    void OnDestroy() override;

    std::string _initMatrix;
    VoskarAndroidBridge _bridge;
    Held<VoskarAndroidMsgListener> _bridgeListener;
    Property<bool> _isDestroy;
};

} // namespace Voskar
