/*
 * The home screen, which shows the version's answer and guards the way out of the game.
 */
#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "TestGame/TestGameModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseMediator.h"

namespace TestGame {

class HomeView : public BaseView {
public:
    Ref<Text> Status;
    Ref<Button> Leave, About;
    FIELDS(Status, Leave, About)
};

class HomeMediator : public MediatorOf<HomeView>, public IMediatorAndroidBackPressedEvent {
    void OnLoaded() override;
    // True means that the key is dealt with, false leaves it to others.
    bool OnAndroidBackPressed() override;
    Task<> AskToLeave();
};

} // namespace TestGame
