#pragma once
#include "Zorvik/Scripts/Views/Common/CardTypeLook.h"
#include "Zorvik/Scripts/Views/Common/ShowCatImage.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinAboutPanel/LeftBuffUI.h"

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
    using SkinAction = std::function<Task<>(Held<DB_SkinItem>)>;
    static constexpr int64_t ONE_DAY_S = 86400, ONE_HOUR_S = 3600, ONE_MINUTE_S = 60;

    Ref<SceneObject> ExpirationDateUI;
    Ref<Text> ExpirationDateText;
    Ref<SkinInfoUI> SkinInfoUi;
    // May be absent.
    Ref<LeftBuffUI> LeftBuffUi;
    Ref<ZorvUIButton> UseButton;
    // May be absent. No state of a skin shows it, since the server cannot take an outfit off.
    Ref<ZorvUIButton> CancelUseButton;
    // They say how the skin stands, and cannot be tapped.
    Ref<SceneObject> ComeOnStageButton, NotHaveButton;
    FIELDS(ExpirationDateUI, ExpirationDateText, SkinInfoUi, LeftBuffUi, UseButton, CancelUseButton, ComeOnStageButton,
           NotHaveButton)

    void Init(LeftBuffUI::Handler onClickBuff, SkinAction onUse, SkinAction onCancelUse);
    // It hides itself for none.
    void SetData(Held<DB_SkinItem> skin);

    // The date, or within its last day the time that is left.
    static std::string GetExpirationText(int64_t expireTimeSeconds);

private:
    Held<DB_SkinItem> _dbSkinItem;
};

} // namespace Zorvik
