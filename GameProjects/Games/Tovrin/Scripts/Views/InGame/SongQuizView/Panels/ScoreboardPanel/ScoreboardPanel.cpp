/*
 * Gathers the result and the scores of a round from the score board's data. Init subscribes to
 * both, the user's own scores become lines and a round sum, and ResetView empties it all. An
 * arriving score leaves the shown total alone until UpdateTotalScore or SetTotalScore is called.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/ScoreboardPanel.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "engine/tasks/Wait.h"

namespace Tovrin {

void ScoreboardPanel::Init() {
    _data = FightManager::ViewModel()->ScoreBoardData;
    _lines.Init(ScoreItemTemplate);
    // Comes before the subscriptions, so that it can't wipe what they deliver.
    ResetView();
    Keep(_data->EnumAnswerResultType.Subscribe([this](auto result) { _enumAnswerResultType = result; }));
    Keep(_data->SettlementDetail.Subscribe([this](auto& score) {
        if (score) OnSettlementDetail(*score);
    }));
}

void ScoreboardPanel::ResetView() {
    // Has to be 0 before UpdateTotalScore below writes it.
    _roundScore = 0;
    _isSettlementDetailReady = false;
    _enumAnswerResultType = Tovrin::EnumAnswerResultType::None;
    _lines.Clear();
    SetContentEnable(false);
    SetScoreColumnGroupEnable(false);
    UpdateTotalScore(false);
    TotalScoreInfoItem->Content->SetAlpha(0);
    BlurImage->SetAlpha(0);
    CurParticleSystem = nullptr;
    Board::Hide({BlurImage, TX_fankui_oops_UI, TX_fankui_good_UI, TX_fankui_perfect_UI, TX_fankui_wrong_UI});
}

Task<> ScoreboardPanel::UntilBothScored(CancellationToken token) {
    co_await Wait::Until([this] { return IsFullSettlementDetail(); }, token);
}

void ScoreboardPanel::OnSettlementDetail(const AnswerSettlementDetail& score) {
    if (score.UserId == RoomInfoModel::UserId()) {
        _roundScore = score.Detail->RoundScore;
        _lines.Update(score, _data->EnumDifficultyType.Value(), "ScoreboardPanel");
    }
    // Stands outside the user's branch, so the rival's score can set it too.
    if (score.OnFinished && score.OnFinished->isCallback == 1) _isSettlementDetailReady = true;
}

} // namespace Tovrin
