#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/ScreenMediator.h"

namespace Quillmarsh {

// PENDING
class HomeMediator : public ScreenMediator {};

} // namespace Quillmarsh
