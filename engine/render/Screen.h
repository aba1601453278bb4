#pragma once
#include "engine/core/Event.h"
#include "engine/core/Geometry.h"
#include "engine/media/Bitmap.h"

// The display. Screen points are pixels from its lower left corner. A frame only prepares its picture: nothing reaches
// the graphics device until Present or Capture asks for it. All settings are forgotten at shutdown.
namespace Engine::Screen {

// 750 x 1624 until it is set.
int Width();
int Height();
Vec2 Size();
// Canvases follow inside the call. Raises an Error for a side below 1.
void SetSize(int width, int height);

// What notches and system bars leave free, in pixels.
Rect SafeArea();
void SetSafeInsets(Margins pixels);
// After the size or the safe area has changed.
const Event<>& Changed();

// The share of the display's resolution that is drawn, in 0.1..2. It is there to spare dense displays work, and never
// takes the picture's shorter side below 1080 pixels. Screenshots are not affected.
float RenderScale();
void SetRenderScale(float scale);

// The display's frames a second. Where the display does not say, it is the highest rate that it supports, else 60.
double RefreshRate();
void SetRefreshRate(double hertz, const std::vector<double>& supported = {});

// Draws the scene as it is now, changes of this very frame included. Without a current OpenGL ES 3 context it makes
// one that needs no display, and raises an Error when that fails too.
Bitmap Capture();

// Draws the scene into the window of the current context, stretched to its size in pixels. That context must be
// current from before anything is drawn. False when the window would look the same as after the last call: nothing
// has been drawn then, and its buffers must not be swapped.
bool Present(int windowWidth, int windowHeight);
// Makes the next Present draw. All that can be seen calls it when it changes; a window does when it is uncovered.
void Invalidate();
// Grows with Invalidate and with every change of the scene.
uint64_t Changes();

} // namespace Engine::Screen
