#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshModule.h"
#include "framework/view/BaseMediator.h"

namespace Quillmarsh {

// The way to more acorns: their shop under the parent or, for a player who may not buy any, the daily tasks.
void OpenAcornShop(Held<BaseMediator> parent, bool isAutoOpen);

} // namespace Quillmarsh
