#pragma once
#include <functional>

// The way onto the main thread, for any thread. What the work has captured is let go there too.
namespace Engine::MainThread {

bool IsCurrent();

// Runs after the late updates of the next frame that gets there, in the order of posting. Its error is logged.
void Post(std::move_only_function<void()> work);

// At once on the main thread, else posted.
void Run(std::move_only_function<void()> work);

// For the frame: carries out what has been posted so far, or lets it go unrun.
void RunPosted();
void DropPosted();

} // namespace Engine::MainThread
