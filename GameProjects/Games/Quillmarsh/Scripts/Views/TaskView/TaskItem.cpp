/*
 * Fills one row of the task list from a task: its texts, the icon and amount of its first reward,
 * and the control that fits its status. A row is filled again whenever a list comes, so SetData
 * sets each switch both on and off and leaves nothing over from the task before.
 */
#include "Quillmarsh/Scripts/Views/TaskView/TaskItem.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardIconItem.h"
#include "engine/core/Format.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Quillmarsh {

void TaskItem::SetData(const TaskData& task) {
    _data = task;
    Reward->SetActive(!task.rewards.empty());
    if (!task.rewards.empty()) ShowReward(task.rewards.front());
    TextCom_TaskName->TryPlayLantern(task.title);
    Text_TaskDesc->SetText(task.tips);
    Text_BtnGo->SetText(task.btnText);
    Text_Progress->SetText(Format("{}/{}", task.finished, task.frequency));

    bool isOpen = task.status == TaskData::InProgress, isClaimed = task.status == TaskData::Claimed;
    // An open task shows either the button or the progress: with finished 1, frequency 3 and no
    // button text the row reads "1/3", with a button text it shows Btn_Go.
    Btn_Go->Owner()->SetActive(isOpen && !task.btnText.empty());
    Text_Progress->Owner()->SetActive(isOpen && task.btnText.empty());
    Btn_Receive->Owner()->SetActive(task.status == TaskData::Ready);
    Text_Num->Owner()->SetActive(!isClaimed);
    Text_NumGray->Owner()->SetActive(isClaimed);
    Text_Done->Owner()->SetActive(isClaimed);
    ComImageGray->SetGray(isClaimed);
}

void TaskItem::ShowReward(const TaskReward& reward) {
    auto type = ItemTypeEnum(reward.itemId);
    MethodExtension::UpdateImageSprite(Img_Icon, RewardIconItem::GetItemUrl(type));
    // Both get the amount, since SetData only switches which of the two is seen.
    for (auto& text : {Text_Num, Text_NumGray}) text->SetText(RewardIconItem::GetAmount(type, reward.number));
}

} // namespace Quillmarsh
