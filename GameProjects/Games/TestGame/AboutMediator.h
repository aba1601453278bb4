#pragma once
#include "GameLauncher/Common/View/PopupMotion.h"
#include "TestGame/TestGameModule.h"
#include "engine/ui/controls/Button.h"
#include "framework/view/BaseMediator.h"

namespace TestGame {

class AboutView : public BaseView {
public:
    Ref<PopupMotion> Motion;
    Ref<Button> Mask, Done;
    FIELDS(Motion, Mask, Done)
};

// The pop-up that says what this game is for.
class AboutMediator : public MediatorOf<AboutView> {
    void OnLoaded() override;
    void Close();
};

} // namespace TestGame
