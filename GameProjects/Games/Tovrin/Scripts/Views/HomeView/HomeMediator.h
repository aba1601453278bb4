#pragma once
#include "GameProjects/Games/Tovrin/Scripts/TovrinModule.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// PENDING, with its .cpp and HomeView.xml
class HomeMediator : public BaseMediator {
public:
    void CheckDelayShow() {}

private:
    void OnLoaded() override { Forget(RefreshData()); }
    Task<> RefreshData();
};

} // namespace Tovrin
