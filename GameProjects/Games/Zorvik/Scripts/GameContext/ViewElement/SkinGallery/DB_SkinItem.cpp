#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/DB_SkinItem.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "Zorvik/Scripts/Config/SkinRows.h"
#include "engine/core/Strings.h"
#include "foundation/Lang/Languages.h"

namespace Zorvik {
namespace {

std::string ToUpperFirst(std::string text) { return text.replace(0, 1, ToUpper(text.substr(0, 1))); }

} // namespace

std::string DB_SkinItem::ConfigId() const {
    if (CatSkinConfigData) return CatSkinConfigData->CatID;
    return CardSkinConfigData ? CardSkinConfigData->OutfitID : "";
}

std::string DB_SkinItem::Name() const {
    if (CatSkinConfigData) return Languages::Get(CatSkinConfigData->CatName);
    return CardSkinConfigData ? Languages::Get(CardSkinConfigData->OutfitName) : "";
}

std::string DB_SkinItem::Introduction() const {
    if (CatSkinConfigData) return Languages::Get(CatSkinConfigData->GetIntroduction);
    return CardSkinConfigData ? Languages::Get(CardSkinConfigData->GetDescription) : "";
}

std::string DB_SkinItem::IconName() const {
    if (CatSkinConfigData) return CatSkinConfigData->CatImage;
    return CardSkinConfigData ? CardSkinConfigData->ResourcesCard : "";
}

ZorvikCardType DB_SkinItem::CardType() const {
    return CardSkinConfigData ? EnumNamed<ZorvikCardType>(CardSkinConfigData->CardType) : ZorvikCardType::none;
}

void DB_SkinItem::SetCatConfigData(int configIndex, const Zorvik::CatSkinConfigData& row) {
    ConfigIndex = configIndex;
    IllustrationType = ZorvikDefines::EnumIllustrationType::cat;
    CatSkinConfigData = &row;
}

void DB_SkinItem::SetCardConfigData(int configIndex, const Zorvik::CardSkinConfigData& row) {
    ConfigIndex = configIndex;
    IllustrationType = ZorvikDefines::EnumIllustrationType::card;
    CardSkinConfigData = &row;
}

void DB_SkinItem::InitState(int decorationId, const std::string& status, int isNew, int64_t expireTime) {
    Status = EnumNamed<EnumEIllustrationStatus>(ToUpperFirst(status));
    DecorationId = std::to_string(decorationId);
    ExpireTime = expireTime;
    IsNew = isNew == 1;
    IsUnLocked = true;
}

void DB_SkinItem::SetSelected(bool isSelected) {
    IsSelected = isSelected;
    if (isSelected) IsNew = false;
}

void DB_SkinItem::SetUseState(EnumEIllustrationStatus status) {
    if (IsUnLocked) Status = status;
}

} // namespace Zorvik
