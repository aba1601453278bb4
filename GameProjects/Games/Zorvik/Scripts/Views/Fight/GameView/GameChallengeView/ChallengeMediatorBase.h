#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class ChallengeMediatorBase : public BaseMediator {
public:
    void Show(bool isShow) { SetVisible(isShow); }
    Task<> ShowTween(CancellationToken /*token*/) {
        Show(true);
        return CompletedTask();
    }
    Task<> HideTween(CancellationToken /*token*/) {
        Show(false);
        return CompletedTask();
    }
};

} // namespace Zorvik
