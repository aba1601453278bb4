/*
 * Declares the parts of the acorn shop's pop-up and of its rows. A row keeps the product it shows,
 * so a tap can be turned into a purchase from the row alone. The pop-up owns the one flying acorn
 * that the rows share.
 */
#pragma once
#include "Quillmarsh/Scripts/Data/RequestStruct.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpBaseView.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Quillmarsh {

// One pack on sale.
class AcornItem : public Component {
public:
    Ref<Text> Text_Num, Text_Coin;
    Ref<LyricsPointerHandler> Btn_Purchase;
    Ref<Transform> AcornFlyParent;
    FIELDS(Text_Num, Text_Coin, Btn_Purchase, AcornFlyParent)

    void SetData(const HttpProductListData& data);
    // Refers to the row's own record, which the next SetData overwrites. Copy it before awaiting
    // anything.
    const HttpProductListData& Data() const { return _data; }

private:
    HttpProductListData _data;
};

class PurchaseAcornView : public PopUpBaseView {
public:
    Ref<SceneObject> AcornContent, AcornShopList, Loading;
    Ref<Text> Text_Gold, TaskTip;
    // Btn_NetworkError is both the sign of a failed fetch and the way to repeat it.
    Ref<Button> Btn_Recharge, Btn_NetworkError;
    Ref<Transform> AcornFly, AcornFlyParent, TaskPanel;
    // Sparkles where an acorn lands.
    Ref<ParticleSystem> SY_daibibuchong;
    Ref<LyricsPointerHandler> GetTaskBtn;
    FIELDS_OF(PopUpBaseView, AcornShopList, Loading, AcornContent, Text_Gold, TaskTip, Btn_Recharge, Btn_NetworkError,
              AcornFly, AcornFlyParent, TaskPanel, SY_daibibuchong, GetTaskBtn)

    // One at a time. Cancelling stops it, and it ends as cancelled.
    Task<> FlyAcorn(Ref<Transform> startPos, Ref<Transform> endPos, CancellationToken token, double duration);
};

} // namespace Quillmarsh
