#pragma once
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/ScoreItem.h"

namespace Tovrin {

// How the user's round was scored: the word for the result, then the lines and their total, over the question's card.
class ScoreboardPanel : public Component {
public:
    Ref<CanvasGroup> Content, ScoreColumnGroup;
    // The plate behind the lines.
    Ref<Image> BlurImage;
    // The window in which the column of lines scrolls.
    Ref<Transform> ScrollView;
    Ref<ScoreItem> ScoreItemTemplate, TotalScoreInfoItem;
    Ref<ParticleSystem> TX_fankui_oops_UI, TX_fankui_good_UI, TX_fankui_perfect_UI, TX_fankui_wrong_UI;
    FIELDS(Content, ScoreColumnGroup, BlurImage, ScrollView, ScoreItemTemplate, TotalScoreInfoItem, TX_fankui_oops_UI,
           TX_fankui_good_UI, TX_fankui_perfect_UI, TX_fankui_wrong_UI)
    // The particles that play in this round.
    Ref<ParticleSystem> CurParticleSystem;

    void Init();
    void ResetView();
    void SetDisable(Showing state) { Board::Show(this, state.isShow); }
    void SetContentEnable(bool isOn) { Content->SetAlpha(isOn ? 1 : 0); }
    void SetScoreColumnGroupEnable(bool isOn) { ScoreColumnGroup->SetAlpha(isOn ? 1 : 0); }

    // The total shows the server's sum for the round, or counts on to a sum so far.
    void UpdateTotalScore(bool playAnim) { TotalScoreInfoItem->SetTotalScore(_roundScore, playAnim); }
    void SetTotalScore(int total) { TotalScoreInfoItem->SetTotalScore(total, true); }
    int ShownTotal() const { return TotalScoreInfoItem->TotalScoreUI->Value(); }
    const std::vector<Ref<ScoreItem>>& ScoreItemList() const { return _lines.List(); }

    // Of this round.
    Tovrin::EnumAnswerResultType EnumAnswerResultType() const { return _enumAnswerResultType; }
    bool IsSettlementDetailReady() const { return _isSettlementDetailReady; }
    // The rival has been scored too.
    bool IsFullSettlementDetail() const { return _data->IsFullSettlementDetail(); }
    Task<> UntilBothScored(CancellationToken token);

private:
    void OnSettlementDetail(const AnswerSettlementDetail& score);

    Held<ScoreBoardData> _data;
    ScoreLines _lines;
    Tovrin::EnumAnswerResultType _enumAnswerResultType{};
    int _roundScore = 0;
    bool _isSettlementDetailReady = false;
};

} // namespace Tovrin
