#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

// PENDING
class CardListView : public BaseView {};

} // namespace Zorvik
