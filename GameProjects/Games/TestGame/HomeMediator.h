#pragma once
#include "GameProjects/Games/TestGame/TestGameModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseScene.h"

namespace TestGame {

// The scene's root, under which the game's screens open.
class MainSceneMediator : public BaseMediator {
    void OnVisibleChanged(bool) override {}
};
class MainSceneView : public BaseScene<MainSceneMediator> {};

class HomeView : public BaseView {
public:
    Ref<Text> Status;
    // Inactive; there is a copy for each showcase.
    Ref<Button> ShowcaseKey;
    Ref<Button> Leave;
    FIELDS(Status, ShowcaseKey, Leave)
};

struct Showcase;

class HomeMediator : public MediatorOf<HomeView> {
    void OnLoaded() override;
    void AddKey(const Showcase& showcase);
};

} // namespace TestGame
