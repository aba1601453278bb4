#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/graphics/Canvas.h"
#include "framework/view/BaseScene.h"

namespace Quillmarsh {

// The mediator of a view that stands on a canvas of the scene. It rests the camera while the host asks for that.
class SceneRootMediator : public BaseSceneMediator {
public:
    Ref<Canvas> GetCanvas() const { return ViewObject()->Get<Canvas>(); }
    Ref<Camera> GetCamera() const { return GetCanvas()->GetCamera(); }

protected:
    void OnLoaded() override;
};

// A second root, above the screens.
class PanelMediator : public SceneRootMediator {};
class PanelView : public BaseScene<PanelMediator> {};

} // namespace Quillmarsh
