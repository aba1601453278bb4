#pragma once
#include "engine/core/Geometry.h"
#include "player/Options.h"

struct SDL_Window;
union SDL_Event;

namespace Player {

// The desktop window that stands in for a phone's display. The left mouse button is a finger.
class Window {
public:
    // Makes its drawing context current and the screen follow its size. Raises an Error where there is no display.
    explicit Window(std::optional<DisplaySize> size);
    Window(const Window&) = delete;
    ~Window() { Close(); }

    // Steps the frame by the wall clock until the window is closed or the application quits.
    void Run();

private:
    bool Open(std::optional<DisplaySize> size);
    void Close();
    void FollowSize();
    void Handle(const SDL_Event& event);
    void HandleWindowEvent(int kind);
    void HandleButton(int button, bool pressed, Vec2 position);
    Vec2 ScreenPoint(int x, int y) const;

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
};

} // namespace Player
