#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "framework/view/BaseMediator.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

// PENDING: the view of every screen that has none yet. It goes with the last of them, and so does its layout.
class PendingView : public BaseView {};

} // namespace Zorvik
