#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_AwardItem.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class ReceiveAwardView;

// Celebrates what was bought or earned. ReceiveAwardViewCommand opens and closes it.
class ReceiveAwardMediator : public MediatorOf<ReceiveAwardView>, public IMediatorAndroidBackPressedEvent {
public:
    // Adds these to the rewards that it shows already, and starts the show.
    void ReLoadStageData(const std::vector<DB_AwardItem>& rewards);
    // Resumes as the show begins: inside the call, unless it is delayed.
    Task<> AsyncShowView(int delayFrame);
    void SetDisable(Showing state);
    bool OnAndroidBackPressed() override { return true; }

private:
    void OnLoaded() override;
    void Continue();
    static void GoAndUse(const DB_AwardItem& skin);

    std::vector<Ref<Transform>> _awardItemList;
    bool _isDurationAwardItem = false;
};

} // namespace Zorvik
