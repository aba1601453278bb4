/*
 * Scales its object evenly so that the design resolution fills the canvas along the axis that
 * matchType picks. Start finds the scaler, and Update follows the screen's size.
 */
#include "foundation/UI/UIAutoScale.h"
#include "engine/render/Screen.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/Canvas.h"
#include "foundation/Log.h"

namespace AOT {

void UIAutoScale::Start() {
    auto scaler = Owner()->GetInParents<CanvasScaler>();
    if (!scaler) return Log::Error(this, "获取CanvasScaler失败！");
    if (!scaler->Get<Canvas>()) return Log::Error(this, "获取Canvas失败！");
    // Set only after both checks, as UpdateScale relies on the Canvas beside the scaler.
    _canvasScaler = scaler;

    if (isAutoGetCanvasDesignResolution && scaler->MatchMode() == ScreenMatchMode::MatchWidthOrHeight)
        designResolution = scaler->ReferenceResolution();
    else if (isAutoGetCanvasDesignResolution)
        Log::Error(this, "CanvasScaler的匹配模式不是MatchWidthOrHeight，不会自动获取设计分辨率！");
    UpdateScale();
}

void UIAutoScale::Update() {
    if (_screenSize != Screen::Size()) UpdateScale();
}

void UIAutoScale::UpdateScale() {
    // Remembered before the checks, so that an error is logged once for each change of size and
    // not every frame.
    _screenSize = Screen::Size();
    if (!_canvasScaler) return;
    if (designResolution.x < 1 || designResolution.y < 1) return Log::Error(this, "未正确设置设计分辨率！");

    Vec2 pixels = _canvasScaler->Get<Canvas>()->PixelSize();
    Vec2 canvasSize = pixels / _canvasScaler->ScaleFactorFor(pixels);
    int axis = matchType == EMatchType::Width ? 0 : 1;
    // A canvas 1500 wide for a design of 1000 gives a scale of 1.5.
    GetTransform()->SetLocalScale(Vec3::All(canvasSize[axis] / designResolution[axis]));
}

} // namespace AOT
