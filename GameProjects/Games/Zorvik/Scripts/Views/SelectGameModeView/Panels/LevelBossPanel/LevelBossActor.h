#pragma once
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelGroups.h"
#include "engine/scene/Transform.h"

namespace Zorvik {

class BossControl;

// A page of the select screen: a figure for each of its levels, of which one shows.
class LevelBossActor : public Component {
public:
    // The figures stand on it.
    Ref<Transform> AnchorPoint;
    FIELDS(AnchorPoint)

    void Init(LevelGroup levels);
    const LevelGroup& Levels() const { return _levels; }

    // By the level's place on the page.
    void SwitchBoss(int index);
    // For the figure that shows, if it could be loaded.
    void SetBossColorGary() { SetBossColor({0.5f, 0.5f, 0.5f, 1}); }
    void SetBossColorNormal() { SetBossColor({1, 1, 1, 1}); }
    void SetBossAlpha(float alpha);

private:
    Ref<BossControl> LoadBossSkeleton(const std::string& name);
    Ref<BossControl> Current() const;
    void SetBossColor(Color color);

    LevelGroup _levels;
    std::vector<Ref<BossControl>> _bossControlList;
    int _currentBossIndex = 0;
};

} // namespace Zorvik
