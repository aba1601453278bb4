#pragma once
#include "Zorvik/Scripts/Views/SelectGameModeView/Animation/ExpandDescriptionAnim.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

struct GameStageConfigData;

// The bubble that says what a moon does. A tap anywhere closes it.
class BuffTipPanel : public Component {
public:
    Ref<CanvasGroup> Content;
    Ref<Button> MaskImage;
    Ref<Transform> BuffTipContent;
    Ref<Engine::Text> Text;
    Ref<Zorvik::ExpandDescriptionAnim> ExpandDescriptionAnim;
    FIELDS(Content, MaskImage, BuffTipContent, Text, ExpandDescriptionAnim)

    void Init();
    void Show(Ref<SceneObject> chip, const GameStageConfigData& moon);
    void Hide();

private:
    void SetShown(bool isShown);
};

} // namespace Zorvik
