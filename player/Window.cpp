/*
 * Opens the desktop window through SDL and drives the engine from it. Run hands the waiting events
 * to the engine's input or the host's side, steps the frame by the time that has passed, draws,
 * and sleeps until the next frame is due. FollowSize divides the window's pixels between the page
 * on the left and the side on the right. That border, Screen's width, also decides in HandleButton
 * where a press belongs. Positions of the mouse pass through ScreenPoint first, which turns window
 * points into pixels with y counting up.
 */
#include "player/Window.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/render/Screen.h"
#include "engine/render/gpu/Painter.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/input/Input.h"
#include "player/host/HostSide.h"
#include <SDL.h>
#include <chrono>
#include <cmath>
#include <thread>

namespace Player {
namespace {

using Clock = std::chrono::steady_clock;
using Seconds = std::chrono::duration<double>;

constexpr int SmallestSide = 120;

// A tenth of the desktop is left for the title bar, and for panels that it does not report.
Vec2 FittedToDesktop(Vec2 size) {
    SDL_Rect desktop;
    if (SDL_GetDisplayUsableBounds(0, &desktop) != 0) return size;
    // One factor for both directions keeps the proportions, and the 1 prevents enlarging. A size
    // of 1000x2000 on a usable desktop of 1920x1000 gets min(1, 1.728, 0.45) and becomes 450x900.
    return size * std::min({1.f, 0.9f * desktop.w / size.x, 0.9f * desktop.h / size.y});
}

// SDL numbers the keys of plain characters by their ASCII codes, which are cast as they are. Its
// other keys lie far above 128 and need a case of their own, or become None, which FeedKey drops.
KeyCode KeyOf(SDL_Keycode key) {
    switch (key) {
    case SDLK_AC_BACK: return KeyCode::Escape;
    case SDLK_KP_ENTER: return KeyCode::Return;
    case SDLK_UP: return KeyCode::UpArrow;
    case SDLK_DOWN: return KeyCode::DownArrow;
    case SDLK_RIGHT: return KeyCode::RightArrow;
    case SDLK_LEFT: return KeyCode::LeftArrow;
    case SDLK_INSERT: return KeyCode::Insert;
    case SDLK_HOME: return KeyCode::Home;
    case SDLK_END: return KeyCode::End;
    case SDLK_PAGEUP: return KeyCode::PageUp;
    case SDLK_PAGEDOWN: return KeyCode::PageDown;
    default: return key < 128 ? KeyCode(key) : KeyCode::None;
    }
}

void FeedKey(KeyCode key, bool pressed) {
    if (key != KeyCode::None) pressed ? Input::Feed::PressKey(key) : Input::Feed::ReleaseKey(key);
}

// Only keys that edit text repeat: a held back key must not close one screen after the other.
bool Repeats(KeyCode key) {
    using enum KeyCode;
    return key == Backspace || key == Delete || key == LeftArrow || key == RightArrow;
}

// Asked anew for each frame, so a changed target counts from the next one. A target of 30 gives
// 33.3 ms; without a positive target the display's own rate is used.
Clock::duration FramePeriod() {
    int wanted = Application::TargetFrameRate();
    double rate = wanted > 0 ? wanted : Screen::RefreshRate();
    return std::chrono::duration_cast<Clock::duration>(Seconds(1 / rate));
}

void FollowRefreshRate() {
    SDL_DisplayMode mode{};
    std::vector<double> supported;
    for (int i = 0; i < SDL_GetNumDisplayModes(0); ++i)
        if (SDL_GetDisplayMode(0, i, &mode) == 0) supported.push_back(mode.refresh_rate);
    // Reuses `mode`, so it must come after the loop that fills it with the supported modes. An
    // unknown rate is passed on as 0.
    bool isKnown = SDL_GetCurrentDisplayMode(0, &mode) == 0;
    Screen::SetRefreshRate(isKnown ? mode.refresh_rate : 0, supported);
}

} // namespace

// `_sideShape` has to be set before Open, which computes the window's width from it. With 0 the
// side takes no room.
Window::Window(DisplaySize page, bool hasSide) : _sideShape(hasSide ? HostSide::Shape : 0) {
    if (!Open(page)) {
        // Copied before SDL_Quit, which may clear SDL's message.
        std::string reason = SDL_GetError();
        SDL_Quit();
        throw Error(
            Format("Cannot open a window: {}.\n./play --headless plays without one; --help tells more.", reason));
    }
    SDL_SetWindowMinimumSize(_window, SmallestSide, SmallestSide);
    // Needs the current drawing context that Open has made.
    SDL_GL_SetSwapInterval(1);
    FollowRefreshRate();
    FollowSize();
}

// The engine keeps its one drawing context for the whole run, so that and its driver are left to the process's end.
Window::~Window() { SDL_HideWindow(_window); }

// On failure SDL's error text holds the reason, which the constructor reports. The hints come
// before SDL_Init, and the GL attributes before the window is created, since they are read at
// those moments.
bool Window::Open(DisplaySize page) {
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    // SDL_QUIT is then the system's alone, which does not wait for answers.
    SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0");
    if (SDL_Init(SDL_INIT_VIDEO) != 0) return false;
    // Without a display SDL falls back on a driver that shows nothing.
    if (std::string_view driver = SDL_GetCurrentVideoDriver(); driver == "offscreen" || driver == "dummy") {
        SDL_SetError("there is no display");
        return false;
    }
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (auto channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE}) SDL_GL_SetAttribute(channel, 8);

    // A page of 1000x2000 with a side shape of 0.5 asks for 2000x2000 before it is fitted.
    Vec2 size = FittedToDesktop({page.width + page.height * _sideShape, float(page.height)});
    _window =
        SDL_CreateWindow("Ostrel", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, std::lround(size.x),
                         std::lround(size.y), SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    // Creating the context also makes it current on this thread.
    return _window && SDL_GL_CreateContext(_window);
}

// The constructor has already kept the room free, but there was no side yet to be told its size.
void Window::SetSide(Ref<HostSide> side) {
    _side = side;
    FollowSize();
}

void Window::Run() {
    auto last = Clock::now(), due = last;
    while (!Application::QuitRequested()) {
        for (SDL_Event event; SDL_PollEvent(&event);) Handle(event);
        auto now = Clock::now();
        // The exchange yields the time of the previous turn and stores the present one in a single
        // step.
        frame.Step(Seconds(now - std::exchange(last, now)).count());
        // A minimised window still steps the frame, so the game's time goes on.
        if (!_minimised.Value()) Draw();

        // A late frame is not made up for.
        due = std::max(due + FramePeriod(), Clock::now());
        // With a period of 16 ms and a frame due at 100, work that ends at 110 sleeps until 116.
        // Work that ends at 130 does not sleep, and the next period counts from 130.
        std::this_thread::sleep_until(due);
    }
}

void Window::Draw() {
    // Without a new picture of the page nothing is swapped, and the window keeps what it shows.
    if (!Screen::Present(Screen::Width(), Screen::Height())) return;
    if (_side) {
        Texture& picture = _side->Picture();
        Painter::ShowInWindow(picture, picture.Width(), picture.Height(), Screen::Width());
    }
    SDL_GL_SwapWindow(_window);
}

void Window::FollowSize() {
    constexpr float LargestSideShare = 0.6f;
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(_window, &width, &height);
    // Keeps the last sizes. From 2 pixels on, the page has at least one: of a width of 2 the side
    // gets at most 1.2, rounded to 1.
    if (width < 2 || height < 2) return;
    _pixels = {float(width), float(height)};
    // The side follows the height but leaves the page 40% of the width. A window of 1000x1000 with
    // a shape of 0.8 gives the side 600 instead of 800.
    int sideWidth = std::lround(std::min(height * _sideShape, width * LargestSideShare));
    Screen::SetSize(width - sideWidth, height);
    if (_side) _side->SetSize(sideWidth, height);
}

void Window::Handle(const SDL_Event& event) {
    switch (event.type) {
    case SDL_QUIT: return Application::Quit();
    case SDL_WINDOWEVENT: return HandleWindowEvent(event.window.event);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        return HandleButton(event.button.button, event.button.state, ScreenPoint(event.button.x, event.button.y));
    case SDL_MOUSEMOTION:
        Input::Feed::Move(ScreenPoint(event.motion.x, event.motion.y));
        return Input::Feed::Hover(ScreenPoint(event.motion.x, event.motion.y));
    case SDL_MOUSEWHEEL: return Input::Feed::Wheel({event.wheel.preciseX, event.wheel.preciseY});
    case SDL_TEXTINPUT: return Input::Feed::Type(event.text.text);
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        // The release of a key is not marked as a repeat and so gets through for all keys.
        if (KeyCode key = KeyOf(event.key.keysym.sym); !event.key.repeat || Repeats(key)) FeedKey(key, event.key.state);
    }
}

void Window::HandleWindowEvent(int kind) {
    switch (kind) {
    case SDL_WINDOWEVENT_SIZE_CHANGED: return FollowSize();
    case SDL_WINDOWEVENT_EXPOSED: return Screen::Invalidate();
    case SDL_WINDOWEVENT_MINIMIZED: return _minimised.Set(true);
    // A minimised window may come back maximised at once.
    case SDL_WINDOWEVENT_MAXIMIZED:
    case SDL_WINDOWEVENT_RESTORED: return _minimised.Set(false);
    // The release of a button or key may go to another window from now on.
    case SDL_WINDOWEVENT_FOCUS_LOST: return Input::Feed::Cancel();
    case SDL_WINDOWEVENT_CLOSE: return Close();
    }
}

void Window::Close() {
    if (!_side) return Application::Quit();
    // There may be a question to see.
    if (_minimised.Value()) SDL_RestoreWindow(_window);
    // With a side, the decision to quit is left to it.
    _side->CloseWindow();
}

void Window::HandleButton(int button, bool pressed, Vec2 position) {
    // Measured from the side's left edge: with a page 400 wide, an x of 450 becomes 50, and 300
    // becomes -100. The side is told of left clicks on the page too, with such a negative x.
    Vec2 onSide = position - Vec2{Screen::Size().x, 0};
    if (_side && button == SDL_BUTTON_LEFT) pressed ? _side->Press(onSide) : _side->Release(onSide);
    // A finger that came down on the page may be lifted anywhere.
    if (pressed && onSide.x >= 0) return;
    switch (button) {
    case SDL_BUTTON_LEFT: return pressed ? Input::Feed::Press(position) : Input::Feed::Release(position);
    case SDL_BUTTON_RIGHT: return FeedKey(KeyCode::Mouse1, pressed);
    case SDL_BUTTON_MIDDLE: return FeedKey(KeyCode::Mouse2, pressed);
    }
}

// A dense display has several pixels to one of the window's points.
Vec2 Window::ScreenPoint(int x, int y) const {
    int width = 1, height = 1;
    SDL_GetWindowSize(_window, &width, &height);
    // Aims at the middle of a window point. In a window of 500x1000 points and 1000x2000 pixels,
    // the point 0, 0 becomes 1, 1999.
    return Vec2{(x + 0.5f) / width, 1 - (y + 0.5f) / height} * _pixels;
}

} // namespace Player
