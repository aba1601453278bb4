#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskModel.h"
#include "Zorvik/Scripts/Views/Common/Animations/TaskClaimHintShakeAnim.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/DailyTaskView/Panel/TaskAward.h"

namespace Zorvik {

// One step of the day's challenge: its reward over a piece of the bar.
class DailyChallengeItem : public Component {
public:
    Ref<ZorvUIButton> MainButton;
    Ref<TaskAward> Award;
    Ref<Text> ChallengeText;
    Ref<Transform> BarImage;
    Ref<SceneObject> CenterBarImage, WaitClaimParticle, WaitClaimImage, ReceivedNode;
    Ref<Zorvik::TaskClaimHintShakeAnim> TaskClaimHintShakeAnim;
    Color ReachedColor, OpenColor;
    FIELDS(MainButton, Award, ChallengeText, BarImage, CenterBarImage, WaitClaimParticle, WaitClaimImage, ReceivedNode,
           TaskClaimHintShakeAnim, ReachedColor, OpenColor)

    // The bar runs on to the middle of the first step that has not been reached.
    void SetData(const DB_ChallengeTask& task, bool isLastReached);
    void UpdateViewWithData(const DB_ChallengeTask& task);
    Ref<Transform> GetIconPos() const { return Award->ItemIconImage->GetTransform(); }
    const DB_ChallengeTask& DbChallengeTask() const { return _task; }
    bool IsIconVisibleInViewport() const;

private:
    DB_ChallengeTask _task;
    bool _isLastReached = false;
};

// The strip of those steps.
class DailyChallengePanel : public Component {
public:
    Ref<Text> TipText;
    // The steps' template.
    Ref<Zorvik::DailyChallengeItem> DailyChallengeItem;
    FIELDS(TipText, DailyChallengeItem)

    void Init(std::function<Task<>(const DB_ChallengeTask&)> onClick) { _onClickItemAction = std::move(onClick); }
    // The first call makes the steps; later ones bring them up to date.
    void SetData(const std::string& tips, const std::vector<DB_ChallengeTask>& tasks);
    const std::vector<Ref<Zorvik::DailyChallengeItem>>& ItemList() const { return _items; }

private:
    std::function<Task<>(const DB_ChallengeTask&)> _onClickItemAction;
    std::vector<Ref<Zorvik::DailyChallengeItem>> _items;
};

} // namespace Zorvik
