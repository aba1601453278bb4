#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Slot.h"
#include "engine/ui/controls/Button.h"

namespace Tovrin {

enum class HomeNavigationType { Home, Rank, Record };

// One tab of the home's bar.
class HomeNavigationBtn : public Component {
public:
    Ref<Engine::Button> Button;
    Ref<SceneObject> Bg, SelectedImg, UnselectedImg;
    Ref<Transform> BtnIconParent;
    FIELDS(Button, Bg, SelectedImg, UnselectedImg, BtnIconParent)

    HomeNavigationType Type = HomeNavigationType::Home;
    Slot<> OnClickAction;

    // Leaves it unselected.
    void Init(HomeNavigationType type, std::function<void()> onClickAction);
    bool IsSelect() const { return _isSelect; }
    // Says whether that was a change.
    bool SetSelect(bool isSelect);
    // Moves the icon even when nothing changes.
    void SetSelectState(bool isSelect);

private:
    void OnEnable() override;
    void OnDisable() override;

    bool _isSelect = false;
    Subscription _click;
};

} // namespace Tovrin
