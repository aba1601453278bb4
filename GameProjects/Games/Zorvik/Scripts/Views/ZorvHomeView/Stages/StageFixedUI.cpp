/*
 * Paints a stage's own parts from its camp, rank and pass count, and controls when the leader's
 * dance picture is loaded. UpdateCampType sets what follows from the camp and remembers it for
 * SetCampButtonText, which must therefore come later. The leader depends on a camp and on being
 * wanted, and a change of either leads into SetLeaderCatType, which rebuilds the picture from
 * nothing. Init must precede ShowEnterAnimation and HideAttachment, which use the AttachmentAnim
 * that it provides.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Stages/StageFixedUI.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Stages/AttachmentAnim.h"
#include "foundation/Log.h"
#include "kits/extensions/ShowNumberUtils.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void StageFixedUI::Init() {
    std::vector<Ref<Transform>> items{Signs, RankNoIcon->GetTransform(), LeaderCatIcon};
    for (auto& represent : Represents) items.push_back(represent->GetTransform());
    GetOrAdd<AttachmentAnim>()->InitAttachmentItems(items);
}

void StageFixedUI::UpdateCampType(Camp camp) {
    _stageCampType = camp;
    SetLeaderCatType(camp);
    SetMbtiTypeImage(camp);
    SetPassCatImageType(camp);
    SetRepresentsType(camp);
    SetSignType(camp);
}

void StageFixedUI::SetMbtiTypeImage(Camp camp) {
    MethodExtension::UpdateImageSprite(MbtiTypeImage, "marrow_beck_pve_home_word_" + ToLower(EnumName(camp)));
}

void StageFixedUI::SetPassCatImageType(Camp camp) {
    // A camp without a land name leaves the former background in place.
    if (auto land = LandName(camp); !land.empty())
        MethodExtension::UpdateImageSprite(PassCatNumImage, "marrow_beck_pve_bg_number_of_passes_" + land);
}

void StageFixedUI::SetRepresentsType(Camp camp) {
    // Image names count from 1, so Represents[0] asks for number 1.
    for (int i = 0; i < std::ssize(Represents); i++)
        MethodExtension::UpdateImageSprite(Represents[i], ZorvikDefines::GetRepresentImageName(camp, i + 1));
}

void StageFixedUI::SetSignType(Camp camp) {
    std::array signs{Sign_Blue_Image, Sign_Green_Image, Sign_Purple_Image, Sign_Yellow_Image};
    // All four are gone through, so the former camp's sign goes off as the new one comes on.
    for (auto& sign : signs) sign->Owner()->SetActive(sign == OfLand(camp, signs));
}

void StageFixedUI::SetRankNum(int rank) {
    MethodExtension::UpdateImageSprite(RankNoIcon, ZorvikDefines::GetRankNoImageName(rank));
}

void StageFixedUI::SetPassCatNum(int count) {
    PassCatNumText->SetText(
        Game::Text(LanguageKey::CatsPassed, Kesto::Kit::Tools::ShowNumberUtils::ShowNumFormat2(count)));
}

void StageFixedUI::SetCampButtonText(Camp ownCamp, bool isShowSelfFirstSing) {
    bool hasCamp = ownCamp != Camp::None;
    ChangeCampButtonText->SetText(Game::Text(hasCamp ? LanguageKey::ChangeCamp : LanguageKey::ChooseCamp));
    if (hasCamp && isShowSelfFirstSing)
        Log::Info(Format("{}->{} IsShowSelfFirstSing:True", EnumName(ownCamp), EnumName(_stageCampType)));
    // On another camp's stage, or for a player without a camp, this is false and LocationIcon
    // shows instead.
    SetReturnTopIconActive(hasCamp && ownCamp == _stageCampType && !isShowSelfFirstSing);
}

void StageFixedUI::SetReturnTopIconActive(bool isActive) {
    ReturnTopIcon->SetActive(isActive);
    LocationIcon->SetActive(!isActive);
}

void StageFixedUI::SetLeaderWanted(bool isWanted) {
    // Only a change does anything, so repeated calls during swipes neither reload the picture nor
    // restart the dance.
    if (std::exchange(_isLeaderWanted, isWanted) != isWanted) SetLeaderCatType(_leaderCamp);
}

void StageFixedUI::UnregisterMcCatUVAnim() {
    // Without the pools there is no timer to leave.
    if (auto pools = ZorvLobbyController::LobbyCatPools()) pools->CatAnimFrameTimer()->UnregisterAnim(McCatUVAnim);
}

void StageFixedUI::SetLeaderCatType(Camp camp) {
    // Kept even while the leader is not wanted, so that SetLeaderWanted can later load the right
    // camp.
    _leaderCamp = camp;
    UnregisterMcCatUVAnim();
    auto picture = McCatUVAnim->CatRawImage;
    // The old picture is taken down before the early return below, so an unwanted leader keeps no
    // texture on it and a new camp does not show the old cat while loading.
    picture->SetEnabled(false);
    picture->SetTexture({});
    DestroyNow(picture->Get<AssetHandleMonoLoader>());
    if (!_isLeaderWanted || camp == Camp::None) return;
    // Only a successful load switches the picture on; until then, and after a failure, it stays
    // hidden.
    MethodExtension::UpdateRawImage(picture, Format("{}_dance", EnumName(camp)),
                                    [picture](bool success) { picture->SetEnabled(success); });
    auto clock = ZorvLobbyController::LobbyCatPools()->CatAnimFrameTimer();
    McCatUVAnim->SetData(clock, clock->WidthBit, clock->HeightBit);
    clock->RegisterAnim(McCatUVAnim);
}

void StageFixedUI::ShowEnterAnimation() { Get<AttachmentAnim>()->PlayStaggeredAnim(); }

void StageFixedUI::HideAttachment() { Get<AttachmentAnim>()->ResetView(); }

} // namespace Zorvik
