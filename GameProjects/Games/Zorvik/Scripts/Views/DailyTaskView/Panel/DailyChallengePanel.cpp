#include "Zorvik/Scripts/Views/DailyTaskView/Panel/DailyChallengePanel.h"
#include "engine/ui/controls/ScrollView.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void DailyChallengeItem::SetData(const DB_ChallengeTask& task, bool isLastReached) {
    _isLastReached = isLastReached;
    UpdateViewWithData(task);
}

void DailyChallengeItem::UpdateViewWithData(const DB_ChallengeTask& task) {
    if (task.TaskId != _task.TaskId) Award->SetAwards(task.Awards);
    _task = task;
    bool isReached = task.Status != ETaskStatus::unfinished, isWaiting = task.Status == ETaskStatus::completed;
    ChallengeText->SetText(task.Name);
    ChallengeText->SetColor(isReached ? ReachedColor : OpenColor);
    BarImage->SetLocalScale({isReached ? 1 : _isLastReached ? 0.5f : 0, 1, 1});
    CenterBarImage->SetActive(isReached);
    WaitClaimParticle->SetActive(isWaiting);
    WaitClaimImage->SetActive(isWaiting);
    TaskClaimHintShakeAnim->SetEnabled(isWaiting);
    ReceivedNode->SetActive(task.Status == ETaskStatus::received);
}

bool DailyChallengeItem::IsIconVisibleInViewport() const {
    auto scroll = Owner()->GetInParents<ScrollView>();
    if (!scroll) return true;
    auto view = scroll->Viewport()->WorldCorners(), icon = GetIconPos()->WorldCorners();
    return icon[0].x < view[2].x && icon[2].x > view[0].x && icon[0].y < view[2].y && icon[2].y > view[0].y;
}

void DailyChallengePanel::SetData(const std::string& tips, const std::vector<DB_ChallengeTask>& tasks) {
    TipText->SetText(tips);
    for (size_t i = 0; i < tasks.size(); i++) {
        if (i == _items.size()) {
            auto item = _items.emplace_back(MethodExtension::CopyTargetComponent(DailyChallengeItem));
            item->Owner()->SetName("Step_" + tasks[i].TaskId);
            item->MainButton->OnClickAwait([this, item] { return _onClickItemAction(item->DbChallengeTask()); });
        }
        _items[i]->SetData(tasks[i], i > 0 && tasks[i - 1].Status != ETaskStatus::unfinished);
    }
}

} // namespace Zorvik
