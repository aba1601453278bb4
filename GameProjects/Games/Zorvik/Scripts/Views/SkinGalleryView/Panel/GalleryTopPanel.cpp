/*
 * Binds each tab to the kind it selects and to the other kind, whose marks it clears, and
 * highlights the tab its owner names.
 */
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/GalleryTopPanel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryModel.h"

namespace Zorvik {

void GalleryTopPanel::Init(std::function<void(Tag)> onSelectTag, std::function<void()> onClickTotalBuff) {
    auto bind = [&](Ref<ZorvUIButton> tab, Tag tag, Tag other) {
        tab->OnClick([=] {
            // The marks are cleared before the handler runs, so a page redrawn by it no longer
            // finds them.
            Game::Model<SkinGalleryModel>()->ClearRedPointByTag(other);
            onSelectTag(tag);
        });
    };
    bind(CatSkinPageTagButton, Tag::cat, Tag::card);
    bind(CardSkinPageTagButton, Tag::card, Tag::cat);
    if (TotalBuffButton) TotalBuffButton->OnClick(onClickTotalBuff);
}

void GalleryTopPanel::UpdateView(Tag tag) {
    CatSkinPageTagButton->SetSelected(tag == Tag::cat);
    CardSkinPageTagButton->SetSelected(tag == Tag::card);
}

} // namespace Zorvik
