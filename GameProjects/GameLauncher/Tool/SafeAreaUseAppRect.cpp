/*
 * Places a panel by the rectangle the host app announces, or by the device's safe area while none
 * is known. The rectangle is kept in pixels, and UpdateRect turns it into the parent's units at
 * each fit.
 */
#include "GameLauncher/Tool/SafeAreaUseAppRect.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "engine/ui/graphics/Canvas.h"

namespace GameLauncher {

void SafeAreaUseAppRect::OnEnable() {
    SafeArea::OnEnable();
    auto params = Launcher::Model<GameDynamicParamsModel>();
    if (!_isEnableUseAppRect || !params) return;
    auto apply = [this](GameLauncher::AppRect area) {
        OnChangeOstrelShowAreaEvent(area.x, area.y, area.width, area.height);
    };
    _hostChanges = params->OnChangeOstrelShowAreaEvent().Subscribe(apply);
    // Picks up a rectangle that was announced while the panel was disabled.
    if (auto area = params->GetAppRect()) apply(*area);
}

void SafeAreaUseAppRect::OnDisable() {
    _hostChanges.Dispose();
    SafeArea::OnDisable();
}

void SafeAreaUseAppRect::OnChangeOstrelShowAreaEvent(int startX, int startY, int width, int height) {
    _hostPixels = Rect{float(startX), float(startY), float(width), float(height)};
    Fit();
}

void SafeAreaUseAppRect::UpdateRect(Rect safeArea, int screenWidth, int screenHeight) {
    if (!_hostPixels) return SafeArea::UpdateRect(safeArea, screenWidth, screenHeight);

    auto [x, y, width, height] = *_hostPixels;
    float left = Pads(SafeAreaEdges::Left) ? x : 0, top = Pads(SafeAreaEdges::Top) ? y : 0;
    auto canvas = Canvas::RootOf(*Owner());
    float scale = canvas ? canvas->ScaleFactor() : 1;
    // Dropping an edge leaves the far side where it was: with x 100, width 800 and no left
    // padding, left is 0 and the width becomes 900.
    Rect area{left / scale, top / scale, (x + width - left) / scale, (y + height - top) / scale};

    auto panel = GetTransform();
    panel->SetAnchors({0, 1}, {0, 1});
    panel->SetPivot({0, 1});
    // The rectangle's y counts downwards, the anchored position's upwards.
    panel->SetAnchoredPosition({area.x, -area.y});
    panel->SetSizeDelta({area.width, area.height});
    _appRect.Set(area);
}

} // namespace GameLauncher
