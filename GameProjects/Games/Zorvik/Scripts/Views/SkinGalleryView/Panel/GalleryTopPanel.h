#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/ZorvikDefines.h"

namespace Zorvik {

// The gallery's two tabs. A tap on one takes the "new" marks off the other's skins.
class GalleryTopPanel : public Component {
public:
    using Tag = ZorvikDefines::EnumIllustrationType;

    // TotalBuffButton may be absent.
    Ref<ZorvUIButton> CatSkinPageTagButton, CardSkinPageTagButton, TotalBuffButton;
    FIELDS(CatSkinPageTagButton, CardSkinPageTagButton, TotalBuffButton)

    void Init(std::function<void(Tag)> onSelectTag, std::function<void()> onClickTotalBuff);
    // Highlights that tab, which a tap alone does not.
    void UpdateView(Tag tag);
};

} // namespace Zorvik
