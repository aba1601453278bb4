/*
 * Dresses an icon for its flight by resetting it and then switching on one of three pictures,
 * chosen by the sprite's address. The reset comes first because an earlier flight can leave the
 * icon faded out and another picture showing.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/FlyIconItem.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Quillmarsh {

void FlyIconItem::SetIcon(const std::string& address, Vec2 offset) {
    constexpr float BroomLift = 36.8f;
    ResetView();
    if (address == ItemDataHelper::BroomIconUrl) {
        // The broom's strokes slide its y and tilt it, so both are put back here, while x keeps
        // its value.
        BroomImage->SetAnchoredPosition({BroomImage->AnchoredPosition().x, BroomLift});
        BroomImage->SetLocalEulerAngles({});
        BroomImage->Owner()->SetActive(true);
    } else if (address == ItemDataHelper::GramophoneIconUrl) {
        // The throbbing can stop at any size up to 1.08, so the scale starts again from 1.
        Gramophone->SetLocalScale({1, 1, 1});
        GramophoneImage->Owner()->SetActive(true);
    } else {
        ShowSprite(address, offset);
    }
}

void FlyIconItem::SetIcon(const std::string& address) {
    ResetView();
    ShowSprite(address, {});
}

void FlyIconItem::ResetView() {
    CanvasGroup->SetAlpha(1);
    GetTransform()->SetLocalScale({1, 1, 1});
    for (auto& picture : {IconImage->Owner(), BroomImage->Owner(), GramophoneImage->Owner()}) picture->SetActive(false);
}

void FlyIconItem::ShowSprite(const std::string& address, Vec2 offset) {
    IconImage->Owner()->SetActive(true);
    IconImage->GetTransform()->SetAnchoredPosition(offset);
    MethodExtension::UpdateImageSprite(IconImage, address);
}

} // namespace Quillmarsh
