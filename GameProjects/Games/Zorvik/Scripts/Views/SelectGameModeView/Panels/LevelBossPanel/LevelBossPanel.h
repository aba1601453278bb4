#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/BossSwitchSlider.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossActor.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelNotes.h"

namespace Zorvik {

// The middle of the select screen: a row of bosses to swipe through, and what is to be said of the one that shows.
class LevelBossPanel : public Component {
public:
    // What the screen's entrance scales, and the name's plate, which moves with the boss.
    Ref<Transform> BossActorContent, BossNamePlate;
    Ref<Text> BossNameText;
    Ref<Zorvik::BossSwitchSlider> BossSwitchSlider;
    Ref<LevelBossActor> LevelBossActorTemplate;
    // Holds the three that follow.
    Ref<CanvasGroup> BossMessageContent;
    Ref<Zorvik::LevelPassInfo> LevelPassInfo;
    Ref<Zorvik::LevelStageInfo> LevelStageInfo;
    Ref<Zorvik::UnLockTipInfo> UnLockTipInfo;
    FIELDS(BossActorContent, BossNamePlate, BossNameText, BossSwitchSlider, LevelBossActorTemplate, BossMessageContent,
           LevelPassInfo, LevelStageInfo, UnLockTipInfo)

    // Builds a page for each group.
    void Init(const LevelGroups& groups, std::function<void(int index)> onPageChanged,
              std::function<void()> onPassInfoClick, GameStageClick onGameStageClick);
    void SetDataWithUpdateView(const LevelConfigData& level, const BossConfigData& boss,
                               SelectGameModel::EStatus status);

    const std::vector<Ref<LevelBossActor>>& BossActors() const { return _bossActorList; }
    Ref<LevelBossActor> CurrentBossActor() const { return _bossActorList.at(_pageIndex); }

private:
    void GreyLockedBosses(bool isBrowsing);

    std::vector<Ref<LevelBossActor>> _bossActorList;
    int _pageIndex = 0;
};

} // namespace Zorvik
