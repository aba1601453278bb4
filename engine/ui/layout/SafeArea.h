#pragma once
#include "engine/scene/Transform.h"

namespace Engine {

// Flags.
ENUM(SafeAreaEdges, None = 0, Top = 1, Bottom = 2, TopAndBottom = 3, Left = 4, Right = 8, All = 15)

// Stretches its rectangle over the parent, which is taken to fill the screen, and keeps the chosen edges clear of
// notches and system bars. It follows the screen while it is enabled.
class SafeArea : public Component {
public:
    SafeAreaEdges Padding() const { return _padding; }
    void SetPadding(SafeAreaEdges edges);

    // All in pixels.
    virtual void UpdateRect(Rect safeArea, int screenWidth, int screenHeight);
    // UpdateRect for the screen as it is now.
    void Fit();

    FIELDS(_padding)

protected:
    bool Pads(SafeAreaEdges edge) const { return (int(_padding) & int(edge)) != 0; }
    void OnEnable() override;
    void OnDisable() override { _screenChanges.Dispose(); }

private:
    SafeAreaEdges _padding = SafeAreaEdges::All;
    Subscription _screenChanges;
};

} // namespace Engine
