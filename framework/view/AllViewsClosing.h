#pragma once
#include "framework/view/ViewHelper.h"

namespace Orbel::Kit::View {

// Raised before all views are destroyed at once, as a game closes or the application quits. Work that drives several
// of them ends here: afterwards they go one by one, and each wakes whoever was waiting for its animations.
const Event<>& AllViewsClosing();

} // namespace Orbel::Kit::View
