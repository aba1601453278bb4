#pragma once
#include "Quillmarsh/Scripts/Utils/MonoSingle.h"
#include "engine/io/DateTime.h"

namespace Quillmarsh {

// The tick of a level's countdown. The server's clock is AOT::TimeHelper.
class TimeHelper : public MonoSingle<TimeHelper> {
public:
    // Once for each real second since the first Ins, with the device's time. A long frame brings several; the seconds
    // that the application spends in the background bring none.
    Event<DateTime> ElspsedCall;

    void Dispose() override;

private:
    void Awake() override;
    void Update() override;

    double _passed = 0;
    bool _wasInBackground = false;
    Subscription _leaving;
};

} // namespace Quillmarsh
