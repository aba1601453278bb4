#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/PendingView.h"

namespace Zorvik {

// PENDING
class ZorvHomeMediator : public MediatorOf<PendingView> {
public:
    Task<> AsyncShowView(int /*delayFrame*/, bool /*isFastUpdateView*/) { co_return; }
    void SetDisable(bool isShow) { ViewTransform()->SetLocalScale(isShow ? Vec3{1, 1, 1} : Vec3{}); }

private:
    void OnLoaded() override { Forget(ReEnterFight()); }
    Task<> ReEnterFight();
};

} // namespace Zorvik
