#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// A drawer at the screen's edge with a player's bonus for each type of card.
class PlayerDamageBonus : public Component {
public:
    // The first player's is on the left.
    bool IsFirstPlayer = false;
    Ref<Button> Btn_CloseDamageDescBubble;
    Ref<Transform> PlayerDamageDesc;
    Ref<Text> TextText_PlayerDamageDesc;
    Ref<SceneObject> Content;
    Ref<ZorvUIButton> Btn_Hide, Btn_Show;
    FIELDS(IsFirstPlayer, Btn_CloseDamageDescBubble, PlayerDamageDesc, TextText_PlayerDamageDesc, Content, Btn_Hide,
           Btn_Show)

    void SetData();
    // Opens or shuts it. It takes no touches while it slides.
    void RefreshBonusState(bool isShow, bool isPlayTween);
    // A bubble at that x of the world, until the next tap.
    void ShowPlayerDesc(const std::string& text, float x);

private:
    void Awake() override;
    void OnEnable() override;
    void ShowDescBubble(bool isShown);
};

// One badge in that drawer.
class PlayerDamageBonusItem : public Component {
public:
    ZorvikCardType CardType{};
    Ref<ZorvUIButton> Button;
    Ref<Text> TmText_AddValue;
    FIELDS(CardType, Button, TmText_AddValue)

    void SetData(bool isFirst, Ref<PlayerDamageBonus> panel);
};

} // namespace Zorvik
