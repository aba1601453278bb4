#pragma once
#include "GameLauncher/Common/ConfigTable/ConfigRow.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include <vector>

// The rows that describe what a player owns and buys. Names, texts and lines are keys for Languages.
namespace Zorvik {

struct CatSkinConfigData : ConfigRow {
    std::string CatID, CatName, CatIntroduction;
    // The text that says how to get it.
    std::string GetIntroduction;
    // A BuffID.
    std::string CatBuff;
    std::string CatImage;
    std::vector<std::string> CatEntranceText;
    // Its dance sheet, and its figure.
    std::string Dance, CatRes;
    int DressLevel = 0, DiamondPrice = 0;
    std::string CatAnimation;
    int IsDefaultRes = 0;
    FIELDS((CatID, "Cat_ID"), (CatName, "Cat_Name"), (CatIntroduction, "Cat_Introduction"),
           (GetIntroduction, "Get_Introduction"), (CatBuff, "Cat_Buff"), (CatImage, "Cat_Image"),
           (CatEntranceText, "Cat_Entrance_Text"), (Dance, "dance"), (CatRes, "Cat_Res"), (DressLevel, "Dress_Level"),
           (DiamondPrice, "Diamond_Price"), (CatAnimation, "Cat_Animation"), (IsDefaultRes, "Is_Default_Res"))
    static constexpr int GetTypeId() { return 38689983; }
};

struct CatDamageBonusConfigData : ConfigRow {
    std::string BuffID;
    // In percent, for sing, challenge, quiz and singer cards.
    int DamageBonusCK = 0, DamageBonusTZK = 0, DamageBonusCGK = 0, DamageBonusGSK = 0;
    FIELDS((BuffID, "Buff_ID"), (DamageBonusCK, "Damage_Bonus_CK"), (DamageBonusTZK, "Damage_Bonus_TZK"),
           (DamageBonusCGK, "Damage_Bonus_CGK"), (DamageBonusGSK, "Damage_Bonus_GSK"))
    static constexpr int GetTypeId() { return 1204186630; }
};

// An outfit for the cards of one type.
struct CardSkinConfigData : ConfigRow {
    std::string OutfitID;
    // The name of a ZorvikCardType.
    std::string CardType;
    std::string OutfitName, GetDescription, ShowImages;
    // The card's face on the table, and seen from near.
    std::string ResourcesCard, ResourcesDetail;
    int DressLevel = 0, DiamondPrice = 0, IsDefaultRes = 0;
    FIELDS((OutfitID, "Outfit_ID"), (CardType, "Card_Type"), (OutfitName, "Outfit_Name"),
           (GetDescription, "Get_Description"), (ShowImages, "Show_Images"), (ResourcesCard, "Resources_Card"),
           (ResourcesDetail, "Resources_Detail"), (DressLevel, "Dress_Level"), (DiamondPrice, "Diamond_Price"),
           (IsDefaultRes, "Is_Default_Res"))
    static constexpr int GetTypeId() { return 1163765433; }
};

struct ShopConfigData : ConfigRow {
    std::string ProductID;
    // The text and the icon of its shelf.
    std::string ProductCategories, IconCategories;
    // The name of a ShopItemType; a prop's id, a CatID or an OutfitID.
    std::string ProductType, ItemsID;
    // JSON: {"PriceList":[{"Expiry":0,"Price_Diamond":30,"Price_Fish":300}]}.
    std::string Price;
    int IsShow = 0;
    FIELDS((ProductID, "Product_ID"), (ProductCategories, "Product_Categories"), (IconCategories, "Icon_Categories"),
           (ProductType, "Product_Type"), (ItemsID, "Items_ID"), Price, (IsShow, "Is_Show"))
    static constexpr int GetTypeId() { return 1116880322; }
};

} // namespace Zorvik
