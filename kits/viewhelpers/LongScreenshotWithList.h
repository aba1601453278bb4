#pragma once
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/graphics/Canvas.h"
#include "kits/KitsModule.h"

namespace Orbel::Kit::OstrelSupport::LongScreenshotWithList {

// Draws the canvas, made `captureHeight` layout units tall, with the list unclipped and at its top: a pixel for each
// unit. All is as it was before when the callback runs, inside this call; it gets no texture after a failure.
void Capture(Ref<Canvas> targetCanvas, Ref<Camera> canvasCamera, Ref<ScrollView> scrollRect, int captureHeight,
             const std::function<void(Held<Texture>)>& onCompleteCallback);

} // namespace Orbel::Kit::OstrelSupport::LongScreenshotWithList
