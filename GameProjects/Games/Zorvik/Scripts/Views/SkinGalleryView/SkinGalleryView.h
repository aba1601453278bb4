/*
 * Holds the references that the gallery's mediator works with: two complete layouts, and beside
 * them the panels and the content group that both share. The mediator binds both layouts when it
 * loads and later activates one of them, so the parts it binds must be set in each.
 */
#pragma once
#include "GameLauncher/Tool/SafeAreaUseAppRect.h"
#include "Zorvik/Scripts/Views/Common/Animations/DropAndRiseAnim.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/GalleryTopPanel.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinAboutPanel/SkinAboutPanel.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinScrollViewPanel/SkinScrollViewPanel.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/TotalBuffInfoPanel.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

// One of the gallery's two arrangements. Only the full one has the keys for the backpack and the bonuses.
class SkinGalleryLayout : public Component {
public:
    // BackpackButton is bound for the Gallery layout only, ReturnButton for both.
    Ref<ZorvUIButton> ReturnButton, BackpackButton;
    Ref<GalleryTopPanel> TopPanel;
    Ref<SkinAboutPanel> AboutPanel;
    Ref<SkinScrollViewPanel> ScrollViewPanel;
    // Its PlayAnimation gives the seconds that the mediator waits before the back key works.
    Ref<DropAndRiseAnim> GalleryTransitionAnim;
    FIELDS(ReturnButton, BackpackButton, TopPanel, AboutPanel, ScrollViewPanel, GalleryTransitionAnim)
};

class SkinGalleryView : public BaseView {
public:
    // The height of its rect goes to the scroll panels of both layouts, the hidden one too.
    Ref<GameLauncher::SafeAreaUseAppRect> SafeAreaUseAppRect;
    // Its alpha and input are switched as one, to hide the screen until it is filled.
    Ref<CanvasGroup> Content;
    Ref<SkinGalleryLayout> Gallery, DressUp;
    Ref<BuffInfoBubblePanel> GalleryBuffInfoBubblePanel;
    Ref<TotalBuffInfoPanel> GalleryTotalBuffInfoPanel;
    FIELDS(SafeAreaUseAppRect, Content, Gallery, DressUp, GalleryBuffInfoBubblePanel, GalleryTotalBuffInfoPanel)
};

} // namespace Zorvik
