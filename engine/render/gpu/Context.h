#pragma once

// The OpenGL ES 3 context of the main thread. There is one for the whole run of the program.
namespace Engine::Context {

// Takes the context that is current, as a window's is; else makes one that needs no display. Raises an Error when
// that fails.
void Ensure();

int MaxTextureSide();

} // namespace Engine::Context
