#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// Shows a setting that is on or off, on the part SwitchRow. A tap changes nothing by itself.
class SwitchButton : public Component {
public:
    Ref<LyricsPointerHandler> Key;
    Ref<SceneObject> OpenImage, CloseImage;
    Ref<Text> ButtonText;
    // The ids of its label while it is on, and off.
    int _openText = 0, _closeText = 0;
    FIELDS(Key, OpenImage, CloseImage, ButtonText, _openText, _closeText)

    void SetButtonState(bool isOpen);
};

} // namespace Quillmarsh
