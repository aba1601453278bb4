#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"
#include "kit/bridge/app/EOstrelState.h"

namespace GameLauncher {

// Where the host shows the engine's view, in its own pixels.
struct AppRect {
    int x = 0, y = 0, width = 0, height = 0;
    FIELDS(x, y, width, height)
};

// What changes while the app runs: the state reported to the host, and the host's display rectangle.
class GameDynamicParamsModel : public BaseModel {
public:
    // Begins to listen to the bridge, which must have been added.
    void Init();

    const Property<EOstrelState>& GameState() const { return _gameState; }
    void SetGameState(EOstrelState state) { _gameState.Set(state); }

    // None until the host has reported one, and again after Reset.
    const std::optional<AppRect>& GetAppRect() const { return _appRect; }
    const Event<AppRect>& OnChangeOstrelShowAreaEvent() const { return _onChangeOstrelShowArea; }
    void Reset() { _appRect.reset(); }

protected:
    void OnDestroy() override { _gameState.Dispose(); }

private:
    Property<EOstrelState> _gameState;
    std::optional<AppRect> _appRect;
    Event<AppRect> _onChangeOstrelShowArea;
};

} // namespace GameLauncher
