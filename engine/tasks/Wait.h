#pragma once
#include "engine/tasks/Cancellation.h"

// The waits that the frame drives resume in its task step, in the order in which they were begun. They look at their
// token at each check, not inside Cancel, and never end inside the call that began them unless the token is already
// cancelled. Shutting the frame down cancels them.
namespace Engine::Wait {

// Always ends in a later frame.
Task<> NextFrame(CancellationToken token = {});
Task<> Frames(int count, CancellationToken token = {});

// Ends in the first frame in which that much scaled, or real, time has passed.
Task<> Seconds(double seconds, CancellationToken token = {});
Task<> RealSeconds(double seconds, CancellationToken token = {});

// The condition is tested once a frame, after the token; its error fails the wait.
Task<> Until(std::function<bool()> condition, CancellationToken token = {});

// Resumes after layout and drawing.
Task<> EndOfFrame(CancellationToken token = {});
// Resumes in the next fixed step; none comes while the time scale is 0.
Task<> FixedStep(CancellationToken token = {});

// The following resume inside the call that ends what they wait for.

// Waits for every task, failed ones too, then raises the first failure in the list. Read values with Result().
Task<> All(std::vector<AnyTask> tasks);
// Gives the index of the first task to end, or raises its failure. The others run on.
Task<size_t> Any(std::vector<AnyTask> tasks);
// Ends normally when the token is cancelled.
Task<> UntilCancelled(CancellationToken token);

} // namespace Engine::Wait
