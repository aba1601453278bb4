/*
 * Fills one cell of the skin grid, with a cat's picture or with a card, and sets its marks from
 * the state of the skin. A cell may be given another skin later, so SetData sets each mark both
 * ways.
 */
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinScrollViewPanel/SkinGalleryItem.h"
#include "foundation/TimeHelper.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void SkinGalleryItem::SetData(const DB_SkinItem& skin, int index) {
    Owner()->SetName(Format("{}_{}", index, skin.Name()));
    bool isCard = skin.IllustrationType == ZorvikDefines::EnumIllustrationType::card;
    CatWindow->SetActive(!isCard);
    CardWindow->SetActive(isCard);
    if (isCard)
        Card->Show(skin.IconName(), skin.CardType());
    else
        ShowCat(skin.IconName());

    SelectImage->SetActive(skin.IsSelected);
    LockTip->SetActive(!skin.IsUnLocked);
    TopTip->SetActive(skin.Status == EnumEIllustrationStatus::Using);
    NewTip->SetActive(skin.IsNew);
    // An ExpireTime of 0 means no time limit. With exactly 86400 seconds left TimeTip shows, with
    // 86399 DueSoonTip.
    bool isTimed = skin.ExpireTime != 0, hasADayLeft = skin.ExpireTime - AOT::TimeHelper::UtcSeconds() >= 86400;
    TimeTip->SetActive(isTimed && hasADayLeft);
    DueSoonTip->SetActive(isTimed && !hasADayLeft);
}

void SkinGalleryItem::ShowCat(const std::string& icon) {
    // A redraw with the same icon ends here, or the picture would fall back to the silhouette for
    // a moment.
    if (std::exchange(_catIcon, icon) == icon) return;
    auto reveal = [picture = CatSkinImage, silhouette = CatNoDataSkinImage](bool hasCome) {
        picture->SetEnabled(hasCome);
        silhouette->SetEnabled(!hasCome);
    };
    reveal(false);
    MethodExtension::UpdateImageSprite(CatSkinImage, icon, reveal);
}

} // namespace Zorvik
