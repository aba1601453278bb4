#pragma once
#include "Zorvik/Scripts/Views/Common/LobbyPopup.h"
#include "Zorvik/Scripts/Views/DailyTaskView/FlyEffectTools.h"
#include "Zorvik/Scripts/Views/DailyTaskView/Panel/DailyChallengePanel.h"
#include "Zorvik/Scripts/Views/DailyTaskView/Panel/DailyTaskPanel.h"

namespace Zorvik {

class DailyTaskView : public LobbyPopupView {
public:
    Ref<ZorvUIButton> CloseButton;
    Ref<Text> DailyTaskTips;
    Ref<Zorvik::ResBoxItemPanel> ResBoxItemPanel;
    Ref<Zorvik::DailyChallengePanel> DailyChallengePanel;
    Ref<Zorvik::DailyTaskPanel> DailyTaskPanel;
    Ref<Zorvik::FlyEffectTools> FlyEffectTools;
    FIELDS_OF(LobbyPopupView, CloseButton, DailyTaskTips, ResBoxItemPanel, DailyChallengePanel, DailyTaskPanel,
              FlyEffectTools)
};

// The day's challenge and tasks, and the claiming of their rewards.
class DailyTaskMediator : public LobbyPopup<DailyTaskView> {
public:
    // Fills it from the model, and shows it.
    void ReLoadData();

private:
    void InitView() override;
    void OnShow() override;
    void Close() override;

    void ShowList();
    void FillPanels();
    // Any step that waits claims all that do.
    Task<> OnChallengeItemClickCallBack(ETaskStatus status);
    Task<> OnTaskItemClickCallBack(Ref<DailyTaskItem> row);
    // The new balance; none after a failure, and when the pop-up has gone meanwhile.
    Task<std::optional<int64_t>> Claim(std::vector<std::string> taskIds);

    bool _isClaiming = false;
};

} // namespace Zorvik
