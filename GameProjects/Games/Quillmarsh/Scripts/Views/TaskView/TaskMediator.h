#pragma once
#include "Quillmarsh/Scripts/Data/Enums.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"
#include "Quillmarsh/Scripts/Views/TaskView/TaskItem.h"

namespace Quillmarsh {

class TaskView : public PopUpBaseView {
public:
    Ref<Button> Btn_Mask, Btn_ReceiveAll, Btn_NetworkError;
    Ref<Text> Text_RefreshTime;
    Ref<SceneObject> TaskList, TaskListContent, Loading;
    Ref<TaskItem> TaskTemplate;
    FIELDS_OF(PopUpBaseView, Btn_Mask, Btn_ReceiveAll, Btn_NetworkError, Text_RefreshTime, TaskList, TaskListContent,
              Loading, TaskTemplate)
};

// Lists the daily tasks, claims their rewards, and leads to the places in the host app where they are done.
class TaskMediator : public PopUpOf<TaskView> {
public:
    Task<> PullData(bool isShowLoading);
    void RefreshList();
    // What "claim all" would bring.
    ItemCounts GetAward() const;
    bool IsHaveAwardCanReceive() const { return !GetAward().empty(); }
    // "18,20;2,1;".
    static std::string GetAwardStr(const ItemCounts& awards);

private:
    void OnOpen() override;
    void OnEnable() override;
    void OnDisable() override;

    void AddRow();
    void OnClickClaim(int taskId, const std::vector<TaskData>& tasks);
    Task<> Receive(int taskId, std::vector<TaskData> tasks, CancellationToken token);
    Task<> GoTo(TaskData task, CancellationToken token);

    // The host may never say whether the player wants to leave, so a second tap asks anew.
    CancellationSource _pull, _leaving;
    std::vector<TaskData> _dataList;
    std::vector<Ref<TaskItem>> _rows;
    // A claim lasts until the list after it has come: what is shown until then is out of date.
    Task<> _claim = CompletedTask();
};

} // namespace Quillmarsh
