#pragma once
#include "TestGame/TestGameModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Dropdown.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/text/InputField.h"

namespace TestGame {

// Controls that shape a long list.
class ControlsPage : public Component {
public:
    Ref<InputField> RowName;
    Ref<Dropdown> RowIcon;
    // One for each option of RowIcon.
    std::vector<Held<Sprite>> Icons;
    Ref<Slider> RowCount;
    Ref<Toggle> Unlocked;
    Ref<Button> ToEnd;
    Ref<RecyclingList> Rows;
    FIELDS(RowName, RowIcon, Icons, RowCount, Unlocked, ToEnd, Rows)

private:
    void Start() override;
    Ref<ListCell> FillRow(int index);
};

} // namespace TestGame
