/*
 * Lays out the row of boss pages and refreshes what is said about the level in view. Init copies
 * the template once for each group, hands the pages to the slider and passes its page changes on
 * to the caller. Each later SetDataWithUpdateView sets texts, colours and visibility anew from the
 * level, the boss and the screen's status. Locks matter only while levels are being browsed; in
 * the other statuses the bosses get their normal colour and the unlock hint is hidden.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossPanel.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyManager.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelStanding.h"
#include "kits/viewhelpers/MethodExtension.h"
#include <ranges>

namespace Zorvik {

namespace {

// Only the endless page shows them, and it is the last that has any.
std::vector<const GameStageConfigData*> MoonsOfLastPage(const LevelGroups& groups) {
    // Searches from the back and stops at the first level that names a stage, so the moons come
    // from the last page that has some.
    for (auto& group : groups | std::views::reverse)
        for (auto* level : group)
            if (!level->GameStage.empty()) return ZorvLobbyManager::FindGameStageConfigDataList(level->GameStage);
    return {};
}

} // namespace

// Call it once: pages are appended to the list, and a second call would add a second set.
void LevelBossPanel::Init(const LevelGroups& groups, std::function<void(int)> onPageChanged,
                          std::function<void()> onPassInfoClick, GameStageClick onGameStageClick) {
    std::vector<Ref<Transform>> pages;
    for (auto& group : groups) {
        auto page = MethodExtension::CopyTargetComponent(LevelBossActorTemplate);
        page->Init(group);
        _bossActorList.push_back(page);
        pages.push_back(page->GetTransform());
    }
    LevelStageInfo->Init(MoonsOfLastPage(groups), std::move(onGameStageClick));
    LevelPassInfo->Init(std::move(onPassInfoClick));
    // The slider gets the pages in the order of _bossActorList, so the index it reports fits both.
    BossSwitchSlider->Initialize(std::move(pages));
    Keep(BossSwitchSlider->OnPageChanged.Subscribe([this, onPageChanged](int index) {
        // Stored before the callback runs, so that a caller who asks for CurrentBossActor() from
        // within it gets the new page.
        _pageIndex = index;
        onPageChanged(index);
    }));
}

void LevelBossPanel::SetDataWithUpdateView(const LevelConfigData& level, const BossConfigData& boss,
                                           SelectGameModel::EStatus status) {
    bool isBrowsing = status == SelectGameModel::EStatus::SelectLevel;
    bool isLocked = isBrowsing && !StandingOf(level).IsUnlocked();
    BossSwitchSlider->Owner()->SetActive(isBrowsing);
    EnableInput(BossMessageContent, isBrowsing);

    BossNameText->SetText(Game::Text(boss.BossName));
    BossNameText->SetColor(isLocked ? Color::Rgb(0xB2B2B2) : TitleColorOf(level));
    GreyLockedBosses(isBrowsing);
    UnLockTipInfo->Owner()->SetActive(isLocked);
    UnLockTipInfo->SetData(level);
    // Exactly one of the two shows: the moons for an endless level, the daily reward for the
    // others.
    LevelStageInfo->Owner()->SetActive(IsEndless(level));
    LevelPassInfo->Owner()->SetActive(!IsEndless(level));
    LevelPassInfo->SetData(Game::Model<SelectGameModel>()->DailyFirstClean());
}

// Page by page, for a boss comes back on later ones.
void LevelBossPanel::GreyLockedBosses(bool isBrowsing) {
    // A page is judged by its first level. The check for an empty group has to stand before
    // front(), and the else branch takes the grey off again once a level is unlocked.
    for (auto& page : _bossActorList)
        if (isBrowsing && !page->Levels().empty() && !StandingOf(*page->Levels().front()).IsUnlocked())
            page->SetBossColorGary();
        else
            page->SetBossColorNormal();
}

} // namespace Zorvik
