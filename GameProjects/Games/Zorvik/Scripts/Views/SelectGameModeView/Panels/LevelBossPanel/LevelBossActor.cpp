/*
 * Builds a boss figure for each level of a page and lets one of them show at a time. Init fills
 * the list in the order of the levels, so a level's place on the page is also its figure's index.
 * A level whose boss cannot be found or loaded leaves null there, and whatever touches a figure
 * checks for that. Init has to run before the other methods have anything to act on.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossActor.h"
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/Skeleton/BossControl.h"
#include "Zorvik/Scripts/Skeleton/LoadBossSkeletonCommand.h"
#include "engine/scene/Template.h"
#include "foundation/Log.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void LevelBossActor::Init(LevelGroup levels) {
    _levels = std::move(levels);
    if (_levels.empty()) return Log::Error("生成BOSS形象失败,关卡组数组长度为0");
    for (auto* level : _levels) {
        auto* boss = Game::Model<SelectGameModel>()->GetBossConfigByLevelConfig(*level);
        // Only the first level can name the object, since the list is empty for it alone. If that
        // one has no boss, the object keeps its old name.
        if (boss && _bossControlList.empty()) Owner()->SetName("BossActor_" + boss->BossName);
        // Pushes an entry even when the load fails; skipping it would shift the later figures away
        // from their levels.
        _bossControlList.push_back(LoadBossSkeleton(boss ? boss->BossRes1 : ""));
    }
    SwitchBoss(0);
}

Ref<BossControl> LevelBossActor::LoadBossSkeleton(const std::string& name) {
    constexpr float Scale = 1.4f;
    auto handle = Game::Command<LoadBossSkeletonCommand>()->Execute(name, 1);
    if (!handle) {
        Log::Error("LoadBossSkeleton", name + " 资源加载失败");
        return nullptr;
    }
    auto figure = handle.Get<Template>()->Instantiate(AnchorPoint->Owner())->Get<BossControl>();
    MethodExtension::Reset(figure->GetTransform(), Scale);
    // The figure takes over the handle here, so this has to come after the Instantiate that reads
    // it.
    figure->SetData(name, std::move(handle));
    figure->SetDefaultAnimation(EBossAnimationType::idle);
    return figure;
}

void LevelBossActor::SwitchBoss(int index) {
    // Also turns away the 0 from Init when the list is empty. With this check the stored index
    // stays within the list, which Current() relies on.
    if (index < 0 || index >= std::ssize(_bossControlList)) return;
    _currentBossIndex = index;
    for (auto& figure : _bossControlList)
        if (figure) figure->Owner()->SetActive(figure == Current());
}

Ref<BossControl> LevelBossActor::Current() const {
    return _bossControlList.empty() ? nullptr : _bossControlList[_currentBossIndex];
}

void LevelBossActor::SetBossColor(Color color) {
    if (Current()) Current()->SetColor(color);
}

void LevelBossActor::SetBossAlpha(float alpha) {
    if (Current()) Current()->SetAlpha(alpha);
}

} // namespace Zorvik
