/*
 * Opens the studio view as a plain gallery screen, adding nothing.
 */
#pragma once
#include "TestGame/Gallery/GalleryScreen.h"
#include "TestGame/Gallery/Studio/StudioView.h"

namespace TestGame {

class StudioMediator : public GalleryScreen<StudioView> {};

} // namespace TestGame
