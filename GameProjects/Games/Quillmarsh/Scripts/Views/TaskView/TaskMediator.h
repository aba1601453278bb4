#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"

namespace Quillmarsh {

// PENDING
class TaskMediator : public PopUpMediator {};

} // namespace Quillmarsh
