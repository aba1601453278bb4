#pragma once
#include "GameProjects/Games/TestGame/Gallery/GalleryScreen.h"
#include "GameProjects/Games/TestGame/Gallery/Sample/SampleView.h"

namespace TestGame {

// Leaves into the cache, so that the fight goes on where it was.
class SampleMediator : public GalleryScreen<SampleView> {
    void Leave() override { ViewHelper::Remove(Self(), false); }
};

} // namespace TestGame
