#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

inline constexpr double CountUpSeconds = 0.3;

// Shows the numbers from `current` up to `target`, for as long as `owner` lives; a target that is not higher at once.
// Cancelling jumps to the target and ends normally.
inline Task<> CountUp(TweenKey owner, int64_t current, int64_t target, std::function<void(int64_t)> show,
                      CancellationToken token) {
    show(std::min(current, target));
    if (current >= target) return CompletedTask();
    return Tweens::Value(owner, current, target, CountUpSeconds, show).Wait(token, OnCancel::Finish);
}

} // namespace Quillmarsh
