#pragma once
#include "Zorvik/Scripts/ZorvikDefines.h"

namespace Zorvik {

struct CardSkinConfigData;
struct CatSkinConfigData;

ENUM(EnumEIllustrationStatus, Have, Using)

// A cat or a card's outfit in the gallery, owned or not.
struct DB_SkinItem {
    // What the server calls it; empty while it is not owned.
    std::string DecorationId;
    // Its place in the table, from 1.
    int ConfigIndex = 0;
    EnumEIllustrationStatus Status{};
    bool IsNew = false, IsUnLocked = false, IsSelected = false;
    // In seconds since 1970; 0 is for good.
    int64_t ExpireTime = 0;
    // Says which of the two rows it has.
    ZorvikDefines::EnumIllustrationType IllustrationType{};
    const Zorvik::CatSkinConfigData* CatSkinConfigData = nullptr;
    const Zorvik::CardSkinConfigData* CardSkinConfigData = nullptr;

    std::string ConfigId() const;
    std::string Name() const;
    // How it is obtained.
    std::string Introduction() const;
    std::string IconName() const;
    // A cat has none.
    ZorvikCardType CardType() const;

    // The row is one of Tables.
    void SetCatConfigData(int configIndex, const Zorvik::CatSkinConfigData& row);
    void SetCardConfigData(int configIndex, const Zorvik::CardSkinConfigData& row);
    // Makes it an owned one. Raises an Error for an unknown status.
    void InitState(int decorationId, const std::string& status, int isNew, int64_t expireTime);
    // One that is selected is new no longer.
    void SetSelected(bool isSelected);
    void SetNewState(bool isNew) { IsNew = isNew; }
    // Ignored by one that is not owned.
    void SetUseState(EnumEIllustrationStatus status);
};

// The outfit worn on one type of card, and that type's bonus in percent.
struct DB_CardStatus {
    ZorvikCardType CardType{};
    std::string OutfitId;
    int Bonus = 0;
};

} // namespace Zorvik
