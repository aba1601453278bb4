#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/render/Camera.h"
#include "framework/view/BaseScene.h"

namespace Zorvik {

// The three layers of Scene_MainScene, from the back to the front: lobby, fight, and pop-ups over a blurred picture of
// both. Each has a camera, which rests while the host asks for that.

// Opens a sub view, and resumes when it has loaded. It is cancelled with the token, and when the view is removed first.
// The token calls off the loading only: an open page has a way out of its own.
template <class T> Task<Held<T>> LoadView(Held<BaseMediator> parent, CancellationToken token, bool visible = true) {
    token.ThrowIfCancelled();
    auto mediator = parent ? ViewHelper::LoadSubView<T>(parent, {.bAsync = true, .defaultVisible = visible}) : nullptr;
    if (!mediator) throw Error(TypeName(typeid(T)) + " cannot be opened");
    auto callingOff = token.Register([mediator] { ViewHelper::Remove(mediator); });
    co_await Attach(mediator->ToTask(), token);
    co_return mediator;
}

class MainSceneViewMediator : public BaseSceneMediator {
    void OnLoaded() override;
};

class FightSceneViewMediator : public BaseSceneMediator {
    void OnLoaded() override;
};

// Its camera is on only while it holds a pop-up.
class BlurSceneMediator : public BaseSceneMediator {
public:
    template <class T> Task<Held<T>> AddSubView() {
        auto popup = co_await LoadView<T>(Self(), Token());
        OnGameFocus();
        co_return popup;
    }
    template <class T> void RemoveSubView() {
        ViewHelper::Remove<T>();
        OnGameFocus();
    }

    bool CameraEnabledState() const;
    // Applies that state. The layer does so itself once a frame, whoever has added or removed a pop-up.
    void OnGameFocus();

private:
    void OnLoaded() override;
};

class MainSceneView : public BaseScene<MainSceneViewMediator> {
public:
    Ref<Camera> MainCamera;
    FIELDS(MainCamera)
};

class FightSceneView : public BaseScene<FightSceneViewMediator> {
public:
    Ref<Camera> MainCamera;
    FIELDS(MainCamera)
};

class BlurSceneView : public BaseScene<BlurSceneMediator> {
public:
    Ref<Camera> MainCamera;
    FIELDS(MainCamera)

private:
    void LateUpdate() override;
};

} // namespace Zorvik
