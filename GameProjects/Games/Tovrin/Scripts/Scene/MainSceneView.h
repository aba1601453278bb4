#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/render/Camera.h"
#include "framework/view/BaseScene.h"

namespace Tovrin {

// The parent of all of the game's screens. It rests the camera while the host asks for that.
class MainSceneViewMediator : public BaseSceneMediator {
    void OnLoaded() override;
};

class MainSceneView : public BaseScene<MainSceneViewMediator> {
public:
    Ref<Camera> MainCamera;
    FIELDS(MainCamera)
};

} // namespace Tovrin
