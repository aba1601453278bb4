#pragma once
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Testing/TovrinFixture.h"

namespace Tovrin {

// The way from the home into a duel.
class MatchFixture : public TovrinFixture {
protected:
    // As the home's key does once the server has agreed.
    void OpenMatching() {
        hand.Wait(1);
        ViewHelper::Remove<GuideMediator>();
        Run<OpenMatchViewCommand>(true);
        ViewHelper::Remove<HomeMediator>(false);
    }
    void WaitForConfirmKey() {
        hand.See("MatchSuccess");
        hand.Wait(3);
    }
    // For a regular. It returns when the pick screen's opening is over.
    void ReachPick() {
        OpenMatching();
        WaitForConfirmKey();
        hand.Tap("ConfirmBtn");
        hand.See("SelectCharacterView");
        hand.Wait(1.5);
    }
};

} // namespace Tovrin
