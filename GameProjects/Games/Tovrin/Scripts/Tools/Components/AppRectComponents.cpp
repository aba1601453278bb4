/*
 * Turns the rectangle in which the host shows the game from pixels into layout units and sizes
 * parts of the UI by it. On enabling, a follower applies the area already known and then each
 * change, until disabling drops its subscriptions. One subclass derives a height from the area,
 * the other a mask, and both report back to the host.
 */
#include "Tovrin/Scripts/Tools/Components/AppRectComponents.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Tovrin/Scripts/GameBridge/BridgeCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/Image.h"
#include <cmath>

namespace Tovrin {

void AppRectFollower::OnEnable() {
    auto model = Launcher::Model<GameDynamicParamsModel>();
    if (!model) return;
    if (auto area = model->GetAppRect()) OnChangeOstrelShowAreaEvent(*area);
    _following +=
        model->OnChangeOstrelShowAreaEvent().Subscribe([this](AppRect area) { OnChangeOstrelShowAreaEvent(area); });
}

Vec2 AppRectFollower::ScreenPixels() const { return Canvas::RootOf(*Owner())->PixelSize(); }
float AppRectFollower::UnitPixels() const { return Canvas::RootOf(*Owner())->ScaleFactor(); }

void AppRectBottomHeight::OnChangeOstrelShowAreaEvent(AppRect area) {
    constexpr float Margin = 180, TabBarHeight = 208;
    float unit = UnitPixels();
    // With a screen 2400 pixels high, a unit of 2 and an area that ends at 2200, this is 1200 -
    // 1100 = 100 units. The height becomes 280, and the host is told ceil(2 * 308) = 616 pixels.
    float bottom = std::nearbyint(ScreenPixels().y / unit) - float(area.y + area.height) / unit;
    GetTransform()->SetSizeDelta({GetTransform()->SizeDelta().x, bottom + Margin});
    if (auto bridge = Game::Service<GameBridgeService>())
        bridge->NotifyTabHeight(int(std::ceil(unit * (bottom + TabBarHeight))));
}

void MaskRectUseAppTopRect::OnEnable() {
    // Read before the base class applies an area, because that already sends this colour to the
    // host.
    if (auto image = Get<Image>()) _initColor = image->GetColor();
    AppRectFollower::OnEnable();
    _following += Launcher::Command<ShowAppOperateChangedCommand>()->Execute([this](bool isShown) {
        _isShowAppOperate = isShown;
        Refresh();
    });
}

void MaskRectUseAppTopRect::OnDisable() {
    ShowTabMask(false);
    AppRectFollower::OnDisable();
}

void MaskRectUseAppTopRect::OnChangeOstrelShowAreaEvent(AppRect area) {
    _coveredSize = Vec2{ScreenPixels().x, float(area.y + area.height)} / UnitPixels();
    Refresh();
}

void MaskRectUseAppTopRect::Refresh() {
    auto mask = GetTransform();
    if (_isShowAppOperate) {
        // With anchors and pivot in the top left corner the size is absolute and grows to the
        // right and down from there.
        mask->SetAnchors({0, 1}, {0, 1});
        mask->SetPivot({0, 1});
        mask->SetAnchoredPosition({});
        mask->SetSizeDelta(_coveredSize);
    } else {
        mask->SetPivot({0.5, 0.5});
        mask->FillParent();
    }
    ShowTabMask(_isShowAppOperate);
}

void MaskRectUseAppTopRect::ShowTabMask(bool isShow) const {
    if (!Game::Context()) return;
    auto byte = [](float share) { return int(std::lround(share * 255)); };
    Game::Command<ShowTabMaskCommand>()->Execute(isShow, byte(_initColor.r), byte(_initColor.g), byte(_initColor.b),
                                                 byte(_initColor.a));
}

} // namespace Tovrin
