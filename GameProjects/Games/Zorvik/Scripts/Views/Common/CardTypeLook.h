#pragma once
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

struct CatSkinConfigData;

// The word for a type of card, and the colour in which it is written.
std::string CardTypeName(ZorvikCardType type);
Color CardTypeColor(ZorvikCardType type);
// Gives the image that type's round mark.
void ShowCardTypeMark(Ref<Image> image, ZorvikCardType type);

// What a cat adds to the damage of that type, in percent. A cat without a row of bonuses is logged, and adds nothing.
int DamageBonusOf(const CatSkinConfigData& cat, ZorvikCardType type);

// The small face of a card in some outfit, with the word for its type: the part OutfitCard.
class OutfitCard : public Component {
public:
    Ref<Image> CardImage;
    Ref<Text> CardNameText;
    FIELDS(CardImage, CardNameText)

    // Another outfit's face is not seen while this one loads.
    void Show(const std::string& face, ZorvikCardType type);

private:
    std::string _face;
};

} // namespace Zorvik
