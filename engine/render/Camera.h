#pragma once
#include "engine/core/Color.h"
#include "engine/render/Texture.h"
#include "engine/scene/Transform.h"

namespace Engine {

struct Ray {
    Vec3 origin, direction;
};

// Draws the canvases that name it and, when it has perspective, the meshes behind them. It looks along its z axis.
// Enabled cameras draw over each other in the order of their depths.
class Camera : public Component {
public:
    // The enabled cameras, in the order in which they draw.
    static std::vector<Ref<Camera>> All();
    // The first of them that draws on the screen; absent when there is none.
    static Ref<Camera> Main();

    int Depth() const { return _depth; }
    void SetDepth(int depth);
    // Covers what earlier cameras have drawn.
    std::optional<Color> Background() const { return _background; }
    void SetBackground(std::optional<Color> background);

    bool Perspective() const { return _perspective; }
    void SetPerspective(bool perspective);
    // Without perspective: half the height that it sees, in world units. Its canvas sets this whenever it fits itself.
    float OrthographicSize() const { return _orthographicSize; }
    void SetOrthographicSize(float size) { _orthographicSize = size; }

    // With a target the camera draws into that, and not on the screen.
    const Held<Texture>& Target() const { return _target; }
    void SetTarget(Held<Texture> target);
    // Of the target, else of the screen.
    Vec2 PixelSize() const;

    Vec2 WorldToScreen(Vec3 worldPoint) const;
    // Without perspective it lies in the plane z = 0, with perspective one unit ahead.
    Vec3 ScreenToWorld(Vec2 screenPoint) const;
    Ray RayThrough(Vec2 screenPoint) const;
    // From the world to the device's cube of -1..1.
    Matrix Projection() const;

    // Draws what this camera alone sees now, enabled or not. Its canvases fit themselves to that size, which may be
    // far taller than the screen, and are back as they were when the call ends.
    Bitmap Capture(int width, int height);

    FIELDS(_depth, _background, _perspective, _fieldOfView, _orthographicSize, _near, _far)

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Vec2 HalfView() const;

    int _depth = 0;
    std::optional<Color> _background;
    bool _perspective = false;
    // The field is in degrees, from the bottom to the top.
    float _fieldOfView = 40, _orthographicSize = 8.12f, _near = 0.1f, _far = 200;
    Held<Texture> _target;
};

} // namespace Engine
