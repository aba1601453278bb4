/*
 * Fills the panel of the selected skin: its picture, texts, bonuses, expiry and the key or sign
 * for its state. SkinAboutPanel keeps the skin and passes it on to SkinInfoUI and LeftBuffUI. The
 * handlers bound in Init read the kept skin at the time of the tap, so Init is needed once and
 * SetData for each new selection or change of state.
 */
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinAboutPanel/SkinAboutPanel.h"
#include "Zorvik/Scripts/Config/SkinRows.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "foundation/TimeHelper.h"

namespace Zorvik {

void SkinInfoUI::SetData(const DB_SkinItem& skin) {
    // Emptiness is judged without the heading, so a label never shows a heading alone.
    auto showUnlessEmpty = [](Ref<Text> label, const std::string& heading, const std::string& text) {
        label->Owner()->SetActive(!text.empty());
        label->SetText(heading + text);
    };
    // Cat data decides between the two pictures; without it the skin is drawn as a card.
    auto* cat = skin.CatSkinConfigData;
    Cat->Owner()->SetActive(cat);
    CardStand->SetActive(!cat);
    if (cat)
        Cat->Show(cat->CatID, true, ZorvLobbyController::LobbyCatPools()->CatAnimFrameTimer());
    else
        Card->Show(skin.IconName(), skin.CardType());

    SkinNameText->SetText(skin.Name());
    // The introduction is a key for Game::Text and is looked up only if there is one.
    showUnlessEmpty(SkinDesText, "", cat && !cat->CatIntroduction.empty() ? Game::Text(cat->CatIntroduction) : "");
    if (SourceText) showUnlessEmpty(SourceText, Game::Text(LanguageKey::HowToObtain), skin.Introduction());
}

void SkinAboutPanel::Init(LeftBuffUI::Handler onClickBuff, SkinAction onUse, SkinAction onCancelUse) {
    if (LeftBuffUi) LeftBuffUi->Init(onClickBuff);
    UseButton->OnClickAwait([this, onUse] { return onUse(_dbSkinItem); });
    if (CancelUseButton) CancelUseButton->OnClickAwait([this, onCancelUse] { return onCancelUse(_dbSkinItem); });
}

void SkinAboutPanel::SetData(Held<DB_SkinItem> skin) {
    // Stored before the check for none, so that an earlier skin is not kept behind the hidden
    // panel.
    _dbSkinItem = skin;
    Owner()->SetActive(bool(skin));
    if (!skin) return;
    SkinInfoUi->SetData(*skin);
    if (LeftBuffUi) LeftBuffUi->SetData(*skin);
    // An ExpireTime of 0 means that no expiry is shown.
    ExpirationDateUI->SetActive(skin->ExpireTime > 0);
    if (skin->ExpireTime > 0) ExpirationDateText->SetText(GetExpirationText(skin->ExpireTime));

    bool isWorn = skin->Status == EnumEIllustrationStatus::Using;
    // Exactly one of the three is active: locked, worn, or owned but not worn.
    NotHaveButton->SetActive(!skin->IsUnLocked);
    ComeOnStageButton->SetActive(skin->IsUnLocked && isWorn);
    UseButton->Owner()->SetActive(skin->IsUnLocked && !isWorn);
}

std::string SkinAboutPanel::GetExpirationText(int64_t expireTimeSeconds) {
    using namespace LanguageKey;
    // With 5400 seconds left it says 1 hour and 30 minutes. Exactly 3600 gives 60 minutes, and 60
    // or fewer, even a time already past, gives the last text.
    int64_t left = expireTimeSeconds - AOT::TimeHelper::UtcSeconds();
    if (left >= ONE_DAY_S) return Game::Text(ExpiryDate, DateTime::Local(expireTimeSeconds * 1000).Text("yyyy.M.d"));
    if (left > ONE_HOUR_S) return Game::Text(ExpiresInHours, left / ONE_HOUR_S, left % ONE_HOUR_S / ONE_MINUTE_S);
    if (left > ONE_MINUTE_S) return Game::Text(ExpiresInMinutes, left / ONE_MINUTE_S);
    return Game::Text(ExpiresWithinMinute);
}

} // namespace Zorvik
