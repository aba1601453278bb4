#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/CardTypeLook.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/ShowCatImage.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinAboutPanel/LeftBuffUI.h"

namespace Zorvik {

// A skin's picture and texts. A cat dances.
class SkinInfoUI : public Component {
public:
    Ref<ShowCatImage> Cat;
    Ref<SceneObject> CardStand;
    Ref<OutfitCard> Card;
    // SourceText may be absent.
    Ref<Text> SkinNameText, SkinDesText, SourceText;
    FIELDS(Cat, CardStand, Card, SkinNameText, SkinDesText, SourceText)

    void SetData(const DB_SkinItem& skin);
};

// The upper half of the gallery: the selected skin, and the one key that fits its state.
class SkinAboutPanel : public Component {
public:
    Ref<SceneObject> ExpirationDateUI;
    Ref<Text> ExpirationDateText;
    Ref<SkinInfoUI> SkinInfoUi;
    // May be absent.
    Ref<LeftBuffUI> LeftBuffUi;
    Ref<ZorvUIButton> UseButton;
    // These two only show.
    Ref<SceneObject> ComeOnStageButton, NotHaveButton;
    FIELDS(ExpirationDateUI, ExpirationDateText, SkinInfoUi, LeftBuffUi, UseButton, ComeOnStageButton, NotHaveButton)

    void Init(LeftBuffUI::Handler onClickBuff, std::function<Task<>(Held<DB_SkinItem>)> onUse);
    // It hides itself for none.
    void SetData(Held<DB_SkinItem> skin);

    // The date, or within its last day the time that is left.
    static std::string GetExpirationText(int64_t expireTimeSeconds);

private:
    Held<DB_SkinItem> _dbSkinItem;
};

} // namespace Zorvik
