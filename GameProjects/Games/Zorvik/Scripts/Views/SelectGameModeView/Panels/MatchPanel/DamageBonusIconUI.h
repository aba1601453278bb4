#pragma once
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// What a cat adds to the damage of one kind of card.
class DamageBonusIconUI : public Component {
public:
    ZorvikCardType CardType() const { return _cardType; }

    void Show(int percent, float alpha) {
        _addValue->SetText(std::to_string(percent) + "%");
        _addValue->SetAlpha(alpha);
        _icon->SetAlpha(alpha);
    }

    FIELDS(_cardType, _icon, _addValue)

private:
    ZorvikCardType _cardType{};
    Ref<Image> _icon;
    Ref<Text> _addValue;
};

} // namespace Zorvik
