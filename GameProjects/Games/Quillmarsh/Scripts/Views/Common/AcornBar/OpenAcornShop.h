#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "framework/view/BaseMediator.h"

namespace Quillmarsh {

// The way to more acorns: their shop under the parent or, for a player who may not buy any, the daily tasks.
void OpenAcornShop(Held<BaseMediator> parent);
// Whether the player can pay. If not, the shop opens under the parent, or a toast tells a player who may not buy any.
bool HasAcornsElseOffer(int64_t price, Held<BaseMediator> parent);

} // namespace Quillmarsh
