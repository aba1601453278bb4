#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikCardInfo.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// A card seen from near, with its damage and what its challenge asks for.
class CardDetailsInfo : public Component {
public:
    Ref<Image> CardDetailsInfoBg;
    Ref<Text> Text_Damage, Text_CardName, Text_CardDesc;
    FIELDS(CardDetailsInfoBg, Text_Damage, Text_CardName, Text_CardDesc)

    // A picture that the package lacks is logged, and the former one stays.
    void SetData(const ZorvikCardInfo& info);
};

} // namespace Zorvik
