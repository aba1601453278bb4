#pragma once
#include "TestGame/TestGameModule.h"
#include "engine/scene/audio/AudioSource.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "framework/view/BaseView.h"

namespace TestGame {

// All that the engine can draw, on a few pages: each tab shows the page of its number.
class StudioView : public BaseView {
public:
    Ref<Button> Leave;
    std::vector<Ref<Toggle>> Tabs;
    std::vector<Ref<SceneObject>> Pages;
    Ref<AudioSource> TabSound;
    FIELDS(Leave, Tabs, Pages, TabSound)

private:
    void Awake() override;
};

} // namespace TestGame
