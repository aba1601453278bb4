/*
 * Takes the picture by changing the live scene for a moment. Capture checks its arguments and
 * hands over to Draw, which keeps an undoing Subscription for each change, renders, and drops them
 * all as it returns or throws. The callback comes after that, so it finds the scene restored.
 */
#include "kits/viewhelpers/LongScreenshotWithList.h"
#include "engine/ui/graphics/CanvasScaler.h"
#include "engine/ui/graphics/Mask.h"
#include "engine/ui/layout/Layout.h"
#include "foundation/Log.h"
#include <cmath>

namespace Orbel::Kit::OstrelSupport::LongScreenshotWithList {
namespace {

constexpr auto Tag = "LongScreenshotWithList";

// Each change lasts as long as the subscription that it gives.

Subscription Disabled(Ref<Component> component) {
    // A component that is missing or already off gives an empty Subscription, so the undoing does
    // not switch on what was off before.
    if (!component || !component->Enabled()) return {};
    component->SetEnabled(false);
    return Subscription([component] { component->SetEnabled(true); });
}

Subscription ScrolledToTop(Ref<Transform> content) {
    auto moveTo = [content](Vec2 position) {
        content->SetAnchoredPosition(position);
        Layout::Rebuild(content);
    };
    Vec2 position = content->AnchoredPosition();
    moveTo({position.x, 0});
    return Subscription([=] { moveTo(position); });
}

Subscription UnitForPixel(Ref<CanvasScaler> scaler, Vec2 pixels) {
    if (!scaler) return {};
    Vec2 resolution = scaler->ReferenceResolution();
    scaler->SetReferenceResolution(pixels);
    return Subscription([=] { scaler->SetReferenceResolution(resolution); });
}

Held<Texture> Draw(Canvas& canvas, Camera& camera, Ref<ScrollView> list, int height) {
    // The small tolerance keeps rounding noise from adding a column: 100.00005 gives 100, while
    // 100.2 gives 101.
    int width = int(std::ceil(canvas.GetTransform()->Size().x - 1e-3f));
    Subscription mask = Disabled(list->Viewport()->Get<Mask>());
    Subscription clip = Disabled(list->Viewport()->Get<RectMask>());
    // The list is off before its content moves, and on again only once the content is back, since
    // locals are destroyed in reverse order.
    Subscription scrolling = Disabled(list);
    Subscription position = ScrolledToTop(list->Content());
    Subscription scale = UnitForPixel(canvas.Get<CanvasScaler>(), {float(width), float(height)});
    return Texture::Create(camera.Capture(width, height), {.mipmaps = false});
}

} // namespace

void Capture(Ref<Canvas> targetCanvas, Ref<Camera> canvasCamera, Ref<ScrollView> scrollRect, int captureHeight,
             const std::function<void(Held<Texture>)>& onCompleteCallback) {
    if (!onCompleteCallback) return Log::Error(Tag, "Capture onCompleteCallback is null!");
    Held<Texture> texture;
    if (!targetCanvas)
        Log::Error(Tag, "Capture targetCanvas is null!");
    else if (!canvasCamera)
        Log::Error(Tag, "Capture canvasCamera is null!");
    else if (!scrollRect)
        Log::Error(Tag, "Capture scrollRect is null!");
    else
        Guard([&] { texture = Draw(*targetCanvas, *canvasCamera, scrollRect, captureHeight); });
    onCompleteCallback(texture);
}

} // namespace Orbel::Kit::OstrelSupport::LongScreenshotWithList
