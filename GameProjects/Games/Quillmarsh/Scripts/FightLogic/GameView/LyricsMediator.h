#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/ScreenMediator.h"

namespace Quillmarsh {

// PENDING. The context asks whether it is Visible.
class LyricsMediator : public ScreenMediator {};

} // namespace Quillmarsh
