#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

// Whether the host has the engine's view in front.
class ApplicationFocusModel : public BaseModel {
public:
    const Property<bool>& IsFocus() const { return _isFocus; }
    bool HasFocus() const { return _isFocus.Value(); }
    // Whether the host wants the camera off meanwhile. The focus's subscribers already see the new value.
    bool IsCloseCamera() const { return _isCloseCamera; }

    void SetFocus(bool isFocus, bool isCloseCamera) {
        _isCloseCamera = isCloseCamera;
        _isFocus.Set(isFocus);
    }

protected:
    void OnStart() override { _isFocus.Set(true); }
    void OnDestroy() override {
        _isFocus.Set(false);
        _isFocus.Dispose();
    }

private:
    Property<bool> _isFocus{true};
    bool _isCloseCamera = false;
};

} // namespace GameLauncher
