#include "Zorvik/Scripts/Views/DailyTaskView/Panel/DailyTaskPanel.h"
#include "engine/core/Format.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void DailyTaskItem::SetData(const DB_Task& task) {
    if (task.TaskId != _task.TaskId) Award->SetAwards(task.Awards);
    _task = task;
    TaskNameText->SetText(task.Name);
    TaskDesText->SetText(task.Desc);
    ProgressText->SetText(Format("{}/{}", task.Progress, task.TargetsProgress));
    ProgressText->Owner()->SetActive(task.Status == ETaskStatus::unfinished);
    ClaimButton->Owner()->SetActive(task.Status == ETaskStatus::completed);
    WaitClaimImage->SetActive(task.Status == ETaskStatus::completed);
    ReceivedNode->SetActive(task.Status == ETaskStatus::received);
}

void DailyTaskPanel::SetData(const std::vector<DB_Task>& tasks) {
    for (size_t i = 0; i < tasks.size(); i++) {
        if (i == _items.size()) {
            auto row = _items.emplace_back(MethodExtension::CopyTargetComponent(DailyTaskItem));
            row->Owner()->SetName("Task_" + tasks[i].TaskId);
            row->ClaimButton->OnClickAwait([this, row] { return _onClickItemAction(row); });
        }
        _items[i]->SetData(tasks[i]);
    }
}

} // namespace Zorvik
