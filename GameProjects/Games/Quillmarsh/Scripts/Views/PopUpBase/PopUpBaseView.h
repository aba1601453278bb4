#pragma once
#include "Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarView.h"
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarView.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"

namespace Quillmarsh {

// What the parts MarshPopup and ScenePopup fill. A view adds its own with FIELDS_OF(PopUpBaseView, …).
class PopUpBaseView : public BaseView {
public:
    Ref<Image> Mask;
    Ref<Transform> Panel, Content;
    Ref<Text> Text_Title;
    Ref<LyricsPointerHandler> Btn_Close;
    // Either may be absent.
    Ref<Quillmarsh::AcornBarView> AcornBarView;
    Ref<Quillmarsh::EnergyBarView> EnergyBarView;
    FIELDS(Mask, Panel, Content, Text_Title, Btn_Close, AcornBarView, EnergyBarView)

    // Its bars stand where those of the screen below were, which it hides: so they neither fade in nor out.
    bool TakesPlaceOfBars = false;

    // Ends with the panel's movement, see LyricsCommonAnimate.
    Task<> ShowTween(CancellationToken token, Ref<Transform> extraPanel = {});
    // Ends with the panel's exit, which moves what the last entrance moved.
    Task<> CloseTween(CancellationToken token);

private:
    // Those that come and go with it.
    std::vector<Ref<Transform>> Bars() const;

    std::vector<Ref<Transform>> _tweenList;
};

} // namespace Quillmarsh
