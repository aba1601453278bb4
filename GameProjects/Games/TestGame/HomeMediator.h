#pragma once
#include "GameProjects/GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameProjects/Games/TestGame/TestGameModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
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

class ShowcaseKey : public Component {
public:
    Ref<Button> Key;
    Ref<Image> Icon;
    Ref<Text> Label;
    FIELDS(Key, Icon, Label)
};

class HomeView : public BaseView {
public:
    Ref<Text> Status;
    // The template is inactive; there is a copy for each showcase after the first.
    Ref<ShowcaseKey> MainKey, KeyTemplate;
    Ref<Button> Leave;
    FIELDS(Status, MainKey, KeyTemplate, Leave)
};

struct Showcase;

class HomeMediator : public MediatorOf<HomeView>, public IMediatorAndroidBackPressedEvent {
    void OnLoaded() override;
    bool OnAndroidBackPressed() override;
    Ref<ShowcaseKey> NewKey();
    void Offer(const Showcase& showcase, Ref<ShowcaseKey> key);
    Task<> AskToLeave();
};

} // namespace TestGame
