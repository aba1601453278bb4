#pragma once
#include "engine/core/Event.h"
#include "engine/render/Camera.h"
#include "engine/render/gpu/Painter.h"

// Puts a picture together from what the cameras see. The interface, which it does not know, joins in by the events.
namespace Engine::Compositor {

// Before any picture: the time to bring draw lists up to date.
const Event<>& Preparing();
// For each camera, after its meshes; at last without a camera, for what lies over them all.
const Event<const Camera*, Painter&>& Drawing();

void Prepare();
// Cameras with a target draw first, so that the screen can show their pictures.
void DrawScreen(Texture& picture);
// Into its target, which it clears.
void DrawTarget(const Camera& camera);

} // namespace Engine::Compositor
