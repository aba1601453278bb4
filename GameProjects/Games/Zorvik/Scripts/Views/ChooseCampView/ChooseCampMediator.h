#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/PendingView.h"

namespace Zorvik {

// PENDING
class ChooseCampMediator : public MediatorOf<PendingView> {
public:
    void ReLoadData() {}
    Task<> AsyncHideView() { co_return; }
};

} // namespace Zorvik
