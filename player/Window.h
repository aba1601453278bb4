#pragma once
#include "engine/core/Geometry.h"
#include "engine/core/Property.h"
#include "engine/scene/Ref.h"
#include "player/Options.h"

struct SDL_Window;
union SDL_Event;

namespace Player {

class HostSide;

// The desktop window: the page, which stands in for a phone's display, and to its right the host's side. On the page
// the left mouse button is a finger.
class Window {
public:
    // Makes its drawing context current and the screen follow the page's size. All is scaled down where the desktop is
    // too small for it. Raises an Error where there is no display.
    Window(DisplaySize page, bool hasSide);
    Window(const Window&) = delete;
    ~Window();

    // For a window that has room for it.
    void SetSide(Ref<HostSide> side);
    const Property<bool>& Minimised() const { return _minimised; }

    // Steps the frame by the wall clock until the application quits.
    void Run();

private:
    bool Open(DisplaySize page);
    void FollowSize();
    void Draw();
    void Handle(const SDL_Event& event);
    void HandleWindowEvent(int kind);
    void Close();
    void HandleButton(int button, bool pressed, Vec2 position);
    Vec2 ScreenPoint(int x, int y) const;

    SDL_Window* _window = nullptr;
    // The side's width to the window's height.
    float _sideShape;
    Ref<HostSide> _side;
    // Of the whole window.
    Vec2 _pixels;
    Property<bool> _minimised;
};

} // namespace Player
