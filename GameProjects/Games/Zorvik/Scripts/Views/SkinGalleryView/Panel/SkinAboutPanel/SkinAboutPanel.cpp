#include "GameProjects/Games/Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinAboutPanel/SkinAboutPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Config/SkinRows.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "GameProjects/Games/Zorvik/Scripts/LanguageKey.h"
#include "foundation/TimeHelper.h"

namespace Zorvik {

void SkinInfoUI::SetData(const DB_SkinItem& skin) {
    auto showUnlessEmpty = [](Ref<Text> label, const std::string& heading, const std::string& text) {
        label->Owner()->SetActive(!text.empty());
        label->SetText(heading + text);
    };
    auto* cat = skin.CatSkinConfigData;
    Cat->Owner()->SetActive(cat);
    CardStand->SetActive(!cat);
    if (cat)
        Cat->Show(cat->CatID, true, ZorvLobbyController::LobbyCatPools()->CatAnimFrameTimer());
    else
        Card->Show(skin.IconName(), skin.CardType());

    SkinNameText->SetText(skin.Name());
    showUnlessEmpty(SkinDesText, "", cat && !cat->CatIntroduction.empty() ? Band::Text(cat->CatIntroduction) : "");
    if (SourceText)
        showUnlessEmpty(SourceText, Band::Text(ZorvikDefines::LanguageKey::HowToObtain), skin.Introduction());
}

void SkinAboutPanel::Init(LeftBuffUI::Handler onClickBuff, std::function<Task<>(Held<DB_SkinItem>)> onUse) {
    if (LeftBuffUi) LeftBuffUi->Init(onClickBuff);
    UseButton->OnClickAwait([this, onUse] { return onUse(_dbSkinItem); });
}

void SkinAboutPanel::SetData(Held<DB_SkinItem> skin) {
    _dbSkinItem = skin;
    Owner()->SetActive(bool(skin));
    if (!skin) return;
    SkinInfoUi->SetData(*skin);
    if (LeftBuffUi) LeftBuffUi->SetData(*skin);
    ExpirationDateUI->SetActive(skin->ExpireTime > 0);
    if (skin->ExpireTime > 0) ExpirationDateText->SetText(GetExpirationText(skin->ExpireTime));

    bool isWorn = skin->Status == EnumEIllustrationStatus::Using;
    NotHaveButton->SetActive(!skin->IsUnLocked);
    ComeOnStageButton->SetActive(skin->IsUnLocked && isWorn);
    UseButton->Owner()->SetActive(skin->IsUnLocked && !isWorn);
}

std::string SkinAboutPanel::GetExpirationText(int64_t expireTimeSeconds) {
    using namespace ZorvikDefines::LanguageKey;
    constexpr int64_t Minute = 60, Hour = 3600, Day = 86400;
    int64_t left = expireTimeSeconds - AOT::TimeHelper::UtcSeconds();
    if (left >= Day) return Band::Text(ExpiryDate, DateTime::Local(expireTimeSeconds * 1000).Text("yyyy.M.d"));
    if (left > Hour) return Band::Text(ExpiresInHours, left / Hour, left % Hour / Minute);
    if (left > Minute) return Band::Text(ExpiresInMinutes, left / Minute);
    return Band::Text(ExpiresWithinMinute);
}

} // namespace Zorvik
