#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// The badge of the moon that is up. A tap on it tells the moon's rules.
class GameStageState : public Component {
public:
    Ref<ZorvUIButton> Btn_ShowDesc;
    Ref<SceneObject> BloodMoon, LunarEclipse, GameStageDesc;
    Ref<Button> Btn_CloseGameStageDescBubble;
    Ref<Text> TextText_GameStageDesc;
    FIELDS(Btn_ShowDesc, BloodMoon, LunarEclipse, GameStageDesc, Btn_CloseGameStageDescBubble, TextText_GameStageDesc)

    // Fades in with the model's moon, or out when there is none.
    void ShowTween();
    void ShowDesc(bool isShow);
    void CloseDesc() { ShowDesc(false); }

private:
    void Awake() override;
};

} // namespace Zorvik
