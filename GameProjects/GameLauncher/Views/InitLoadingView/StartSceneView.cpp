/*
 * Keeps the start scene's canvas one sorting step below the canvas that holds the overlays, and on
 * the same camera.
 */
#include "GameLauncher/Views/InitLoadingView/StartSceneView.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "engine/ui/graphics/Canvas.h"

namespace GameLauncher {

void StartSceneView::LateUpdate() {
    auto overlays = ViewHelper::GetMediator<GameGlobalViewMediator>();
    if (!overlays || !overlays->ViewObject()) return;
    auto canvas = Get<Canvas>(), above = Canvas::RootOf(*overlays->ViewObject());
    int order = above->SortingOrder() - 1;
    // Checked each frame, as the overlays' canvas may change; nothing is written while both values
    // already match.
    if (canvas->GetCamera() == above->GetCamera() && canvas->SortingOrder() == order) return;
    canvas->SetCamera(above->GetCamera());
    canvas->SetSortingOrder(order);
}

} // namespace GameLauncher
