#pragma once
#include "engine/render/Texture.h"

namespace Engine {

// A texture of a picture file; raises an Error for what is none. For the main thread, another one decodes a PNG, and
// whoever first needs its pixels waits for them.
Held<Texture> DecodeTexture(std::string bytes, Sampling sampling = {});

} // namespace Engine
