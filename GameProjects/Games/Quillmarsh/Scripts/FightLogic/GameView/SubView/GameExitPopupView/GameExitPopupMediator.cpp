/*
 * Wires the two keys of the question: one closes it through the controller and leaves the level as
 * it was, the other reports and then ends the level as failed. The reward list is filled on
 * opening, from the style and level that the manager holds.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/GameExitPopupView/GameExitPopupMediator.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Command/LevelReportCommands.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"

namespace Quillmarsh {

void GameExitPopupMediator::OnOpen() {
    UpdateRewardListBox();
    OnClick(View()->ContinueButton, [this] { OnClickCloseBtn(); });
    OnClick(View()->ExitButton, [this] { LeaveLevel(); });
}

void GameExitPopupMediator::UpdateRewardListBox() {
    auto& level = LyricsFightManager::Instance()->GameViewData;
    View()->RewardListBox->SetData(level.curStyleType, level.curLevel);
}

void GameExitPopupMediator::OnClickCloseBtn() { LyricsFightController::Instance()->OpenGameExitPopupView(false); }

void GameExitPopupMediator::LeaveLevel() {
    // Both reports go out before DisposeController, which ends the level that they tell of.
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::ClickExitLevel);
    ReportFightDuration();
    LyricsFightController::Instance()->DisposeController(LevelCompleteState::Failed);
}

} // namespace Quillmarsh
