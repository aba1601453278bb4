/*
 * Tells from the fight's sync processor whether a round is being replayed, and clears the board
 * between rounds. Both questions read shared state anew at each call, so an answer can change
 * while one of the view's tasks waits.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizView.h"
#include "Tovrin/Scripts/FightContext/FightController.h"

namespace Tovrin {

bool SongQuizView::IsSnapshotRecovery() { return FightController::Instance()->SyncGameProcessor()->IsSnapshotRecovery; }

bool SongQuizView::IsAnnounceAnswerStart() {
    return FightController::Instance()->SyncGameProcessor()->IsAnnounceAnswerStart;
}

void SongQuizView::ResetView() {
    // The reveal that would have counted them up may have been missed.
    if (IsSnapshotRecovery())
        for (auto corner : {TopPanel->LeftPlayerInfoUi, TopPanel->RightPlayerInfoUi}) corner->UpdateScore();
    OtherPanel->ResetRound();
    AnswerPanel->ResetView();
    ScoreboardPanel->ResetView();
    StagePanel->ResetView();
    EmojiAtlasPanel->SetDisplay(false, true);
}

} // namespace Tovrin
