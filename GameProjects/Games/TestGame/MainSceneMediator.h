#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "TestGame/TestGameModule.h"
#include "framework/view/BaseScene.h"

namespace TestGame {

// The scene's root, under which the game's screens open.
class MainSceneMediator : public BaseSceneMediator, public IMediatorAndroidBackPressedEvent {
    // Closes the newest screen, when that has not answered the key itself.
    bool OnAndroidBackPressed() override;
};

class MainSceneView : public BaseScene<MainSceneMediator> {};

} // namespace TestGame
