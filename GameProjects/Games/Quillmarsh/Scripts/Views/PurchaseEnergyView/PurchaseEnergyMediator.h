#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"

namespace Quillmarsh {

// PENDING
class PurchaseEnergyMediator : public PopUpMediator {
public:
    void SetData(bool /*isAutoOpen*/) {}
};

} // namespace Quillmarsh
