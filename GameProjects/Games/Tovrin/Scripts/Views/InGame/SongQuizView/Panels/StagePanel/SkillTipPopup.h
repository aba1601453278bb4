#pragma once
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "GameLauncher/Views/ShortcutView/BubbleAnimations.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Board.h"

namespace Tovrin {

// A bubble with a skill's name and description, whose tail points at one of the sprites.
class SkillTipPopup : public Component {
public:
    Ref<Image> LeftLayoutImage, RightLayoutImage;
    Ref<Text> NameText, SkillDesText;
    Ref<GameLauncher::NewBubbleAnim> NewBubbleAnim;
    FIELDS(LeftLayoutImage, RightLayoutImage, NameText, SkillDesText, NewBubbleAnim)

    void Init(EnumTeamCamp camp);
    void ResetView() { SetDisable({.isShow = false}); }
    void SetData(const std::string& skillName, const std::string& skillDescription);
    void SetDisable(Showing state);
};

} // namespace Tovrin
