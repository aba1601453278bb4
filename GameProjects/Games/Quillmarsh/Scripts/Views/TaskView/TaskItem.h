/*
 * Declares the row that TaskMediator clones for each task, fills through SetData and asks for its
 * task when a button is tapped.
 */
#pragma once
#include "GameLauncher/Common/View/ComImageGray.h"
#include "GameLauncher/Common/View/LanternText.h"
#include "Quillmarsh/Scripts/Data/RequestStruct.h"
#include "engine/ui/controls/Button.h"

namespace Quillmarsh {

// One row of the daily tasks.
class TaskItem : public Component {
public:
    // The field hides the type of the same name within this class, so the type needs its
    // namespace.
    Ref<GameLauncher::ComImageGray> ComImageGray;
    // Hidden for a task without a reward.
    Ref<SceneObject> Reward;
    Ref<Image> Img_Icon;
    Ref<LanternText> TextCom_TaskName;
    Ref<Text> Text_Num, Text_NumGray, Text_TaskDesc, Text_BtnGo, Text_Progress, Text_Done;
    Ref<Button> Btn_Receive, Btn_Go;
    FIELDS(ComImageGray, Reward, Img_Icon, TextCom_TaskName, Text_Num, Text_NumGray, Text_TaskDesc, Text_BtnGo,
           Text_Progress, Text_Done, Btn_Receive, Btn_Go)

    void SetData(const TaskData& task);
    // The task set last. Click handlers read it at the tap, because a row may be given another
    // task.
    const TaskData& Data() const { return _data; }

private:
    void ShowReward(const TaskReward& reward);

    TaskData _data;
};

} // namespace Quillmarsh
