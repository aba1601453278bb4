/*
 * Holds the display's settings and has the Compositor draw the scene: Capture into a new picture
 * of the full size, Present into a kept one that is then shown in the window. Present compares
 * Changes and the window's size with those of its last drawing, so whatever alters the picture
 * must raise one of the counters that Changes adds up.
 */
#include "engine/render/Screen.h"
#include "engine/core/Format.h"
#include "engine/render/Compositor.h"
#include "engine/tasks/Frame.h"
#include <atomic>
#include <cmath>

namespace Engine::Screen {

namespace {

constexpr float SharpSide = 1080;
constexpr double UsualRefreshRate = 60;

struct State {
    int width = 750, height = 1624;
    Margins insets;
    float renderScale = 1;
    double refreshRate = UsualRefreshRate;

    // What the window shows.
    Held<Texture> picture;
    // The size beside it starts at 0 x 0, so the first Present for a real window draws whatever
    // the counters say.
    uint64_t presentedChanges = 0;
    std::pair<int, int> presentedSize;
};

// Materials may be set up by a thread that loads them.
std::atomic<uint64_t> invalidations;

State& Current() {
    static State& state = *[] {
        // Subscribed once, at the first use of the state. The reset also lets go of the picture
        // and forgets what was presented.
        frame.At(Stage::Reset).Subscribe([] { Current() = {}; }).Detach();
        return new State;
    }();
    return state;
}

Event<>& ChangedEvent() {
    static auto& changed = *new Event<>;
    return changed;
}

Texture& PictureAtRenderScale() {
    // The lowest scale that keeps the shorter side at 1080 pixels, or at its own length when that
    // is less. For 1440 x 3200 it is 0.75, so a render scale of 0.5 still gives 1080 x 2400; for
    // 750 x 1624 it is 1.
    float sharpScale = std::min(1.f, SharpSide / std::min(Width(), Height()));
    Vec2 exact = Size() * std::max(RenderScale(), sharpScale);
    Vec2 size{std::round(exact.x), std::round(exact.y)};
    auto& picture = Current().picture;
    if (!picture || picture->Size() != size) picture = Texture::CreateTarget(size.x, size.y);
    return *picture;
}

} // namespace

int Width() { return Current().width; }
int Height() { return Current().height; }
Vec2 Size() { return {float(Width()), float(Height())}; }

void SetSize(int width, int height) {
    if (width < 1 || height < 1) throw Error(Format("A screen cannot be {} x {} pixels", width, height));
    if (width == Width() && height == Height()) return;
    Current().width = width;
    Current().height = height;
    Invalidate();
    // Both sides are stored by now, so handlers read the new size.
    ChangedEvent()();
}

Rect SafeArea() {
    Margins insets = Current().insets;
    return Rect::Between({insets.left, insets.bottom}, Size() - Vec2{insets.right, insets.top});
}

void SetSafeInsets(Margins pixels) {
    if (std::exchange(Current().insets, pixels) != pixels) ChangedEvent()();
}

const Event<>& Changed() { return ChangedEvent(); }

float RenderScale() { return Current().renderScale; }

void SetRenderScale(float scale) {
    Current().renderScale = std::clamp(scale, 0.1f, 2.f);
    Invalidate();
}

double RefreshRate() { return Current().refreshRate; }

void SetRefreshRate(double hertz, const std::vector<double>& supported) {
    auto isRate = [](double rate) { return rate > 0 && std::isfinite(rate); };
    double highest = 0;
    for (double rate : supported)
        if (isRate(rate)) highest = std::max(highest, rate);
    // A valid rate wins, then the highest valid one of the supported: 0 with {60, 120} gives 120.
    Current().refreshRate = isRate(hertz) ? hertz : highest > 0 ? highest : UsualRefreshRate;
}

Bitmap Capture() {
    auto picture = Texture::CreateTarget(Width(), Height());
    Compositor::Prepare();
    Compositor::DrawScreen(*picture);
    return picture->ToBitmap();
}

bool Present(int windowWidth, int windowHeight) {
    auto& state = Current();
    Compositor::Prepare();
    std::pair size(windowWidth, windowHeight);
    // Compared after Prepare, so changes that its handlers make count for this picture. The count
    // is stored before drawing, so a change made during the drawing lets the next Present draw
    // again.
    if (state.presentedChanges == Changes() && state.presentedSize == size) return false;
    state.presentedChanges = Changes();
    state.presentedSize = size;

    Texture& picture = PictureAtRenderScale();
    Compositor::DrawScreen(picture);
    Painter::ShowInWindow(picture, windowWidth, windowHeight);
    return true;
}

void Invalidate() {
    // Not an atomic increment, which thousands of setters a frame would feel; any new value will do.
    invalidations.store(invalidations.load(std::memory_order_relaxed) + 1, std::memory_order_relaxed);
}

uint64_t Changes() {
    return invalidations.load(std::memory_order_relaxed) + Transform::Changes() + SceneObject::TreeChanges();
}

} // namespace Engine::Screen
