#pragma once
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// Shows a setting that is on or off, on the part SwitchRow. A tap is only reported.
class SwitchButton : public Component {
public:
    Ref<LyricsPointerHandler> Key;
    Ref<SceneObject> OpenImage, CloseImage;
    Ref<Text> ButtonText;
    FIELDS(Key, OpenImage, CloseImage, ButtonText)

    std::function<void()> OnButtonClickAction;

    // Its label while it is on, and off.
    void SetButtonDefaultText(std::string openText, std::string closeText);
    void SetButtonState(bool isOpen);

private:
    void Awake() override;

    std::string _openText, _closeText;
};

} // namespace Quillmarsh
