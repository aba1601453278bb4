#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/MonoSingle.h"
#include "engine/io/DateTime.h"

namespace Quillmarsh {

// The tick of a level's countdown. The server's clock is AOT::TimeHelper.
class TimeHelper : public MonoSingle<TimeHelper> {
public:
    // Once in each real second since the first Ins, with the device's time.
    Event<DateTime> ElspsedCall;

    void Dispose() override;

private:
    void Awake() override;

    Subscription _timer;
};

} // namespace Quillmarsh
