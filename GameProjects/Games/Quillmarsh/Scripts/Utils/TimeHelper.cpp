#include "GameProjects/Games/Quillmarsh/Scripts/Utils/TimeHelper.h"
#include "engine/tasks/Timer.h"

namespace Quillmarsh {

void TimeHelper::Awake() {
    MonoSingle::Awake();
    _timer = Timer::Every(1, [this] { ElspsedCall(DateTime::Now()); }, Clock::Real);
}

void TimeHelper::Dispose() {
    ElspsedCall.Clear();
    _timer.Dispose();
    MonoSingle::Dispose();
}

} // namespace Quillmarsh
