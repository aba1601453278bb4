#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

// Its children are the moons' effects, each named after its asset.
class EnvironmentView : public BaseView {};

} // namespace Zorvik
