#pragma once
#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Color.h"
#include "engine/scene/Transform.h"

namespace Tovrin {

// Follows the area in which the host shows the game, while it is enabled.
class AppRectFollower : public Component {
public:
    // In pixels, from the top of the screen.
    virtual void OnChangeOstrelShowAreaEvent(AppRect area) = 0;

protected:
    void OnEnable() override;
    void OnDisable() override { _following.Dispose(); }
    // Of the screen, and of one layout unit.
    Vec2 ScreenPixels() const;
    float UnitPixels() const;

    Subscriptions _following;
};

// Is as high as the room below that area and a margin, and tells the host the height of the tab bar.
class AppRectBottomHeight : public AppRectFollower {
public:
    void OnChangeOstrelShowAreaEvent(AppRect area) override;
};

// A mask that fills its parent. While the host shows its own controls it ends where the area does, and the host dims
// the rest in the same colour.
class MaskRectUseAppTopRect : public AppRectFollower {
public:
    void OnChangeOstrelShowAreaEvent(AppRect area) override;

private:
    void OnEnable() override;
    void OnDisable() override;
    void Refresh();
    void ShowTabMask(bool isShow) const;

    bool _isShowAppOperate = false;
    Vec2 _coveredSize;
    Color _initColor{0, 0, 0, 0.4f};
};

} // namespace Tovrin
