/*
 * Shows a skill's name and description in a bubble, with one layout image for each side, and
 * starts hidden.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/StagePanel/SkillTipPopup.h"
#include "engine/tasks/Task.h"

namespace Tovrin {

void SkillTipPopup::Init(EnumTeamCamp camp) {
    Board::Show(LeftLayoutImage, camp == EnumTeamCamp::LeftSolo);
    Board::Show(RightLayoutImage, camp == EnumTeamCamp::RightSolo);
    ResetView();
}

void SkillTipPopup::SetData(const std::string& skillName, const std::string& skillDescription) {
    NameText->SetText(skillName);
    SkillDesText->SetText(skillDescription);
}

void SkillTipPopup::SetDisable(Showing state) {
    // Alpha drops to zero either way, so a bubble being shown starts out transparent.
    GetOrAdd<CanvasGroup>()->SetAlpha(0);
    Board::Show(this, state.isShow);
    if (state.isShow) Forget(NewBubbleAnim->Show(Token()));
}

} // namespace Tovrin
