#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Quillmarsh {

// The part EnergyBar.
class EnergyBarView : public BaseView {
public:
    Ref<Button> Btn_Energy;
    Ref<Image> EnergyProgress, EnergyIcon, UnLimitEnergyProgress, UnLimitEnergyIcon;
    Ref<Text> Text_Energy;
    FIELDS(Btn_Energy, EnergyProgress, EnergyIcon, UnLimitEnergyProgress, UnLimitEnergyIcon, Text_Energy)

    // Fades the bar in as it was before a change; see LyricsCommonAnimate.
    Task<> ShowEnergyTween(float oldFill, const std::string& oldText, CancellationToken token);
    // Then plays the change. Cancelling jumps to its end and ends normally.
    Task<> PlayEnergyProgressTween(float newFill, const std::string& newText, CancellationToken token);
    void ShowText(const std::string& text) { Text_Energy->SetText(text); }
};

} // namespace Quillmarsh
