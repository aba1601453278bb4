/*
 * Removes its view when Leave is clicked, without asking for the cache as SampleMediator does.
 */
#pragma once
#include "GameProjects/Games/TestGame/Studio/StudioView.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {

class StudioMediator : public MediatorOf<StudioView> {
    void OnLoaded() override {
        Keep(View()->Leave->Clicked.Subscribe([this] { ViewHelper::Remove(Self()); }));
    }
};

} // namespace TestGame
