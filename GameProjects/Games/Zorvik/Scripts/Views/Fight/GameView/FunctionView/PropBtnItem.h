#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

class PropData;

// A prop's key. A tap uses or arms the prop, or offers to buy one; a long press describes it.
class PropBtnItem : public Component {
public:
    Ref<ZorvUIButton> Button;
    Ref<SceneObject> Img_UsingBg;
    // The layout's own icon stands until the host's has come.
    Ref<SceneObject> DefaultIcon;
    Ref<RawImage> RawImg_Icon;
    // The uses in this fight over their limit, and the stock.
    Ref<Text> Text_Count, Text_PropNum;
    FIELDS(Button, Img_UsingBg, DefaultIcon, RawImg_Icon, Text_Count, Text_PropNum)

    void SetData(Held<PropData> propData);
    // A hammer or an eraser that waits for its card.
    bool IsUsing() const { return _isUsing; }

private:
    void Awake() override;
    void OnDisable() override { _turn.Cancel(); }

    Task<> LoadIcon(std::string url);
    void OnClickPropBtn();
    void OnPressPropBtn();
    Task<> OfferSwap();

    Held<PropData> _propData;
    // Ends as the key hides, which shows while props may be used.
    CancellationSource _turn;
    bool _isUsing = false;
};

} // namespace Zorvik
