#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/ScreenMediator.h"

namespace Quillmarsh {

// PENDING
class HomeMediator : public ScreenMediator {
public:
    // The player has tapped that postcard in the host app.
    void OnAppOpenPostcard(int /*postcardId*/) {}
};

} // namespace Quillmarsh
