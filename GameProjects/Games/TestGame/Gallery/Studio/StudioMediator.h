#pragma once
#include "GameProjects/Games/TestGame/Gallery/GalleryScreen.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/StudioView.h"

namespace TestGame {

class StudioMediator : public GalleryScreen<StudioView> {};

} // namespace TestGame
