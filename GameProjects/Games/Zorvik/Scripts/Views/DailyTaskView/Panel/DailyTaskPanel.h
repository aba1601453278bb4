#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskModel.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/DailyTaskView/Panel/TaskAward.h"

namespace Zorvik {

// One task's row.
class DailyTaskItem : public Component {
public:
    Ref<TaskAward> Award;
    Ref<Text> TaskNameText, TaskDesText, ProgressText;
    Ref<ZorvUIButton> ClaimButton;
    Ref<SceneObject> WaitClaimImage, ReceivedNode;
    FIELDS(Award, TaskNameText, TaskDesText, ProgressText, ClaimButton, WaitClaimImage, ReceivedNode)

    void SetData(const DB_Task& task);
    Ref<Transform> GetIconPos() const { return Award->ItemIconImage->GetTransform(); }
    const DB_Task& DbTask() const { return _task; }

private:
    DB_Task _task;
};

class DailyTaskPanel : public Component {
public:
    using ClaimHandler = std::function<Task<>(Ref<Zorvik::DailyTaskItem>)>;

    // The rows' template.
    Ref<Zorvik::DailyTaskItem> DailyTaskItem;
    FIELDS(DailyTaskItem)

    void Init(ClaimHandler onClaim) { _onClickItemAction = std::move(onClaim); }
    // The first call makes the rows; later ones bring them up to date.
    void SetData(const std::vector<DB_Task>& tasks);

private:
    ClaimHandler _onClickItemAction;
    std::vector<Ref<Zorvik::DailyTaskItem>> _items;
};

} // namespace Zorvik
