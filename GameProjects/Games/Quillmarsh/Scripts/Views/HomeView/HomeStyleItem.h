#pragma once
#include "Quillmarsh/Scripts/Config/VolatileConfig.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// One style's tile in the picker.
class HomeStyleItem : public Component {
public:
    Ref<LyricsPointerHandler> Button;
    Ref<Image> Bg;
    Ref<Text> Text_Style, Text_Level;
    // Mask is the lock.
    Ref<SceneObject> Img_CurrentStyle, Img_IsNew, Mask;
    FIELDS(Button, Bg, Text_Style, Text_Level, Img_CurrentStyle, Img_IsNew, Mask)

    // Also names the object after the style.
    void SetData(const StyleConfig& config);
    void RefreshStyleItemStatus();

    const StyleConfig& Config() const { return _config; }
    StyleType Type() const { return _config.Style(); }
    // The style's state, as of the last refresh.
    bool IsLock() const { return Mask->ActiveSelf(); }
    bool IsSelect() const { return Img_CurrentStyle->ActiveSelf(); }
    // Flagged as new, and never chosen.
    bool IsNew() const { return _isNew; }
    // Open, and the player has not been told yet.
    bool IsNewUnlock() const { return _isNewUnLock; }

private:
    StyleConfig _config;
    bool _isNew = false, _isNewUnLock = false;
};

} // namespace Quillmarsh
