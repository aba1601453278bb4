#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/ui/text/Text.h"

namespace Tovrin {

// Writes the smoothed frame rate into its text.
class FPSDisplay : public Component {
public:
    Ref<Text> fpsText;
    FIELDS(fpsText)

private:
    void Update() override;

    double _deltaTime = 0;
};

// Its object is shown only in the environments LITE_DEV and LITE_TEST.
class QualityDebugButton : public Component {
    void Awake() override;
};

// Marks the place of the sprites' rules in a layout, and does nothing.
class ElfRulesControl : public Component {};

} // namespace Tovrin
