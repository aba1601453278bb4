#include "Quillmarsh/Scripts/Utils/TimeHelper.h"
#include "engine/io/Application.h"
#include "engine/tasks/Frame.h"

namespace Quillmarsh {

void TimeHelper::Awake() {
    MonoSingle::Awake();
    // There may be no frame between leaving and coming back, and then the next one is long.
    _leaving = Application::Paused().SubscribeChanges([this](bool) { _wasInBackground = true; });
}

void TimeHelper::Update() {
    if (!std::exchange(_wasInBackground, Application::Paused().Value())) _passed += frame.RealDeltaTime();
    for (; _passed >= 1; _passed--) ElspsedCall(DateTime::Now());
}

void TimeHelper::Dispose() {
    ElspsedCall.Clear();
    _leaving.Dispose();
    MonoSingle::Dispose();
}

} // namespace Quillmarsh
