#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/DanmakuQueueAnim.h"

namespace Tovrin {

// A player's lines as small plates that pass by above the sprite.
class MiniScoreboard : public Component {
public:
    Ref<CanvasGroup> MainContent;
    Ref<Tovrin::DanmakuQueueAnim> DanmakuQueueAnim;
    // Stands where a new line arrives.
    Ref<ScoreItem> ScoreItemTemplate;
    FIELDS(MainContent, DanmakuQueueAnim, ScoreItemTemplate)

    void Init() { _lines.Init(ScoreItemTemplate); }
    void ResetView() {
        MainContent->SetAlpha(0);
        _lines.Clear();
    }
    void SetDifficultyType(EnumDifficultyType difficulty) { _enumDifficultyType = difficulty; }
    void SetData(const AnswerSettlementDetail& score) { _lines.Update(score, _enumDifficultyType, "MiniScoreboard"); }
    const std::vector<Ref<ScoreItem>>& ScoreItemList() const { return _lines.List(); }

private:
    ScoreLines _lines;
    EnumDifficultyType _enumDifficultyType{};
};

} // namespace Tovrin
