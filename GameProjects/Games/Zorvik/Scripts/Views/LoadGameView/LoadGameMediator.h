#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/PendingView.h"

namespace Zorvik {

// PENDING
class LoadGameMediator : public MediatorOf<PendingView> {
public:
    void ReLoadSavedData(bool /*showAnimation*/) {}
};

} // namespace Zorvik
