#pragma once
#include "GameLauncher/Views/NetworkStateView/NetworkStateView.h"
#include "engine/core/Slot.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {

// The banner that a list lays over itself while it loads. It goes on success, and offers a retry on failure.
class NetworkStateMediator : public MediatorOf<NetworkStateView> {
public:
    enum class State { Connect, Success, Fail };

    // `loadingImage` may be absent; else it takes the place of the turning record. After a retry the owner reports the
    // result again.
    void SetPanel(Vec2 pos, Vec2 size, Color panelColor, Color fontColor, float roundCorner,
                  Ref<SceneObject> loadingImage, std::function<void()> retryConnectEvent);
    void SetResult(bool isSuccess) { SetState(isSuccess ? State::Success : State::Fail); }
    void SetState(State state);
    State GetState() const { return _state; }
    // One more dot, or none after three. The banner does this by itself while it is connecting.
    void RefreshLoadingText();

protected:
    void OnLoaded() override;
    void OnDestroy() override;

private:
    void OnPointerDown();

    State _state = State::Connect;
    Slot<> _retryConnectEvent;
    std::string _connetTipStr, _connetStateStr;
    Subscription _dots;
};

} // namespace GameLauncher
