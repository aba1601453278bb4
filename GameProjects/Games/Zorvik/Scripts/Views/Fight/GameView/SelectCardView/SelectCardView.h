#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

// PENDING
class SelectCardView : public BaseView {};

} // namespace Zorvik
