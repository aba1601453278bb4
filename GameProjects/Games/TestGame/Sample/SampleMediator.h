#pragma once
#include "GameProjects/Games/TestGame/Sample/SampleView.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {

// Leaves into the cache, so that the fight goes on where it was.
class SampleMediator : public MediatorOf<SampleView> {
    void OnLoaded() override {
        Keep(View()->Leave->Clicked.Subscribe([this] { ViewHelper::Remove(Self(), false); }));
    }
};

} // namespace TestGame
