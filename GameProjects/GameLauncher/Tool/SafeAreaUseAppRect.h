#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Property.h"
#include "engine/ui/layout/SafeArea.h"

namespace GameLauncher {

// Fits a panel to the device's safe area until the host app says where it shows the game, and to that from then on.
// Of that rectangle, the top and left edges count only where they are padded.
class SafeAreaUseAppRect : public SafeArea {
public:
    // In the parent's units, from its top left corner.
    const Property<Rect>& AppRect() const { return _appRect; }

    // In pixels, from the screen's top left corner.
    void OnChangeOstrelShowAreaEvent(int startX, int startY, int width, int height);
    void UpdateRect(Rect safeArea, int screenWidth, int screenHeight) override;

    FIELDS_OF(SafeArea, _isEnableUseAppRect)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override { _appRect.Dispose(); }

private:
    bool _isEnableUseAppRect = true;
    // The host's rectangle as it came, for the units change with the screen.
    std::optional<Rect> _hostPixels;
    Property<Rect> _appRect;
    Subscription _hostChanges;
};

} // namespace GameLauncher
