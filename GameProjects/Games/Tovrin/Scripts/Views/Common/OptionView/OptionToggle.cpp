/*
 * Keeps one switch's state and shows it: SetIsOn swaps the two images, picks the tip and reports
 * the value.
 */
#include "Tovrin/Scripts/Views/Common/OptionView/OptionToggle.h"

namespace Tovrin {

void OptionToggle::Init(OptionType optionType, std::string onTip, std::string offTip,
                        std::function<void(OptionType, bool)> changed, bool isOn) {
    _optionType = optionType;
    _onTip = std::move(onTip);
    _offTip = std::move(offTip);
    SetIsOn(isOn);
    // Set after SetIsOn, so that on the first Init the value just read is not saved back.
    _changed = std::move(changed);
}

void OptionToggle::SetIsOn(bool isOn) {
    _isOn = isOn;
    _toggleOn->Owner()->SetActive(isOn);
    _toggleOff->Owner()->SetActive(!isOn);
    _toggleTip->SetText(isOn ? _onTip : _offTip);
    _changed(_optionType, isOn);
}

} // namespace Tovrin
