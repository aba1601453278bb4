#pragma once
#include "GameProjects/GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameProjects/Games/TestGame/TestGameModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseScene.h"

namespace TestGame {

// The scene's root, under which the game's screens open.
class MainSceneMediator : public BaseMediator, public IMediatorAndroidBackPressedEvent {
    // Closes the newest screen, when that has not answered the key itself.
    bool OnAndroidBackPressed() override;
    void OnVisibleChanged(bool) override {}
};
class MainSceneView : public BaseScene<MainSceneMediator> {};

class HomeView : public BaseView {
public:
    Ref<Text> Status;
    Ref<Button> Leave;
    FIELDS(Status, Leave)
};

class HomeMediator : public MediatorOf<HomeView>, public IMediatorAndroidBackPressedEvent {
    void OnLoaded() override;
    bool OnAndroidBackPressed() override;
    Task<> AskToLeave();
};

} // namespace TestGame
