#pragma once
#include "GameLauncher/Model/OptionModel.h"
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Slot.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/input/PointerHandler.h"
#include "engine/ui/text/Text.h"

namespace Tovrin {

// One switch of the settings. A tap anywhere on its row flips it.
class OptionToggle : public Component, public IClickHandler {
public:
    // `changed` hears of what is set from then on.
    void Init(OptionType optionType, std::string onTip, std::string offTip,
              std::function<void(OptionType, bool)> changed, bool isOn);
    void SetIsOn(bool isOn);
    FIELDS(_toggleOn, _toggleOff, _toggleTip)

private:
    void OnPointerClick(const PointerEvent&) override { SetIsOn(!_isOn); }

    Ref<Image> _toggleOn, _toggleOff;
    Ref<Text> _toggleTip;

    OptionType _optionType{};
    bool _isOn = true;
    std::string _onTip, _offTip;
    Slot<OptionType, bool> _changed;
};

} // namespace Tovrin
