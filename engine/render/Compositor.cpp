/*
 * Paints what the cameras see into a picture. Prepare lets subscribers bring their draw lists up
 * to date; neither drawing function calls it, so callers must do so first. Each camera then paints
 * its background, its meshes and what the subscribers of Drawing add, in this order.
 */
#include "engine/render/Compositor.h"
#include "engine/render/gpu/MeshPass.h"

namespace Engine::Compositor {

namespace {

constexpr Color EmptyScreen{0, 0, 0, 1};

struct Events {
    Event<> preparing;
    Event<const Camera*, Painter&> drawing;
};

Events& AllEvents() {
    static auto& events = *new Events;
    return events;
}

void Draw(const Camera& camera, Painter& painter) {
    if (camera.Background()) painter.Clear(*camera.Background());
    if (camera.Perspective()) Guard([&] { painter.Cover(MeshPass::Draw(camera, painter.Target().Size())); });
    AllEvents().drawing(&camera, painter);
}

} // namespace

const Event<>& Preparing() { return AllEvents().preparing; }
const Event<const Camera*, Painter&>& Drawing() { return AllEvents().drawing; }

void Prepare() { AllEvents().preparing(); }

void DrawScreen(Texture& picture) {
    auto cameras = Camera::All();
    for (auto& camera : cameras)
        if (camera->Target()) Guard([&] { DrawTarget(*camera); });

    Painter painter(picture);
    painter.Clear(EmptyScreen);
    for (auto& camera : cameras)
        if (!camera->Target()) Draw(*camera, painter);
    AllEvents().drawing(nullptr, painter);
}

void DrawTarget(const Camera& camera) {
    Painter painter(*camera.Target());
    // Transparent, whereas the screen starts opaque black: where nothing is drawn, the target's
    // picture keeps alpha 0.
    painter.Clear({0, 0, 0, 0});
    Draw(camera, painter);
}

} // namespace Engine::Compositor
