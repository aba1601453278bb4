/*
 * Turns a card type into its name, colour, mark and damage bonus, by looking it up in the tables
 * of ZorvikDefines and the lobby's cat data. OutfitCard puts the name and colour beside a face
 * image, which it loads only when the face changes.
 */
#include "Zorvik/Scripts/Views/Common/CardTypeLook.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyManager.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

std::string CardTypeName(ZorvikCardType type) { return Game::Text(ZorvikDefines::CardNameLanguageKeyMaping.at(type)); }

Color CardTypeColor(ZorvikCardType type) {
    // A colour that can't be parsed becomes the default Color.
    return Color::Parse(ZorvikDefines::CardColorMaping.at(type)).value_or(Color());
}

void ShowCardTypeMark(Ref<Image> image, ZorvikCardType type) {
    MethodExtension::UpdateImageSprite(image, ZorvikDefines::CardBigIconPathMaping.at(type));
}

int DamageBonusOf(const CatSkinConfigData& cat, ZorvikCardType type) {
    auto* bonuses = ZorvLobbyManager::FindCatSkinBuffConfigData(cat.CatBuff);
    if (!bonuses) return 0;
    switch (type) {
    case ZorvikCardType::sing: return bonuses->DamageBonusCK;
    case ZorvikCardType::challenge: return bonuses->DamageBonusTZK;
    case ZorvikCardType::songquiz: return bonuses->DamageBonusCGK;
    case ZorvikCardType::singer: return bonuses->DamageBonusGSK;
    // A type without a bonus column of its own adds nothing.
    default: return 0;
    }
}

void OutfitCard::Show(const std::string& face, ZorvikCardType type) {
    Owner()->SetActive(true);
    // Stores the new face and compares the old one with it, so showing the same face again neither
    // reloads nor blinks.
    if (std::exchange(_face, face) != face) {
        CardImage->SetEnabled(false);
        // The image comes back on only if the load succeeds; after a failure it stays off and the
        // name stands alone.
        MethodExtension::UpdateImageSprite(CardImage, face,
                                           [image = CardImage](bool success) { image->SetEnabled(success); });
    }
    CardNameText->SetText(CardTypeName(type));
    CardNameText->SetColor(CardTypeColor(type));
}

} // namespace Zorvik
