#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/PendingView.h"

namespace Zorvik {

// PENDING
class ShopMediator : public MediatorOf<PendingView> {
public:
    void ReLoadData(bool /*isRePlayAnim*/) {}
    Task<> AsyncShowView() { co_return; }
};

} // namespace Zorvik
