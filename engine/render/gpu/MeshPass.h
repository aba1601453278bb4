#pragma once
#include "engine/render/Camera.h"

namespace Engine::MeshPass {

// The scene's meshes as the camera sees them, lit and with smooth edges, on a clear ground. The picture lasts until the
// next call.
Texture& Draw(const Camera& camera, Vec2 pixels);

} // namespace Engine::MeshPass
