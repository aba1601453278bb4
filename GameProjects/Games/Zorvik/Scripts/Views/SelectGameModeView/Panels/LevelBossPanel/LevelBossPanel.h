#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/BossSwitchSlider.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossActor.h"

namespace Zorvik {

struct GameStageConfigData;

// PENDING
class LevelBossPanel : public Component {
public:
    // What the screen's entrance scales, and the name's plate, which moves with the boss.
    Ref<Transform> BossActorContent, BossNamePlate;
    Ref<Zorvik::BossSwitchSlider> BossSwitchSlider;
    Ref<LevelBossActor> LevelBossActorTemplate;
    FIELDS(BossActorContent, BossNamePlate, BossSwitchSlider, LevelBossActorTemplate)

    void Init(const LevelGroups& groups, std::function<void(int index)> onPageChanged,
              std::function<void()> /*onPassInfoClick*/,
              std::function<void(Ref<SceneObject> chip, const GameStageConfigData&)> /*onGameStageClick*/) {
        _bossActorList.assign(groups.size(), LevelBossActorTemplate);
        Keep(BossSwitchSlider->OnPageChanged.Subscribe(onPageChanged));
    }
    void SetDataWithUpdateView(const LevelConfigData&, const BossConfigData&, SelectGameModel::EStatus) {}

    const std::vector<Ref<LevelBossActor>>& BossActors() const { return _bossActorList; }
    Ref<LevelBossActor> CurrentBossActor() const { return LevelBossActorTemplate; }

private:
    std::vector<Ref<LevelBossActor>> _bossActorList;
};

} // namespace Zorvik
