/*
 * Does the work of the two props offered when time has run out: one adds time to the level, the
 * other passes it without play. The skip records the result, credits the reward, tells the
 * listeners, moves on to the next level and then closes the running one.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/TimeOverActions.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Command/LevelReportCommands.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LevelReward.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"

namespace Quillmarsh {

void AddGameTimer::OnRun(Vec3, const std::vector<Vec3>&) {
    // An item without data falls back on a default ItemDataConfig.
    auto item = ItemDataHelper::Ins()->GetItemData(ItemTypeEnum::AddTime).value_or(ItemDataConfig());
    LyricsFightController::Instance()->ExecuteAddGameTimeCommand(item.PropParameter);
    LyricsFightController::LevelScreen()->View()->TopPanel->CountDownUI->GetAddTimeTween();
}

void JumpLevelAction::OnRun(Vec3, const std::vector<Vec3>&) {
    auto data = GameDataHander::Ins();
    // A copy, so the calls below still speak of the skipped level after EnterNextLevel has moved
    // on.
    LevelInfos level = data->CurEnterLevel();
    auto row = LyricsFightManager::Instance()->LevelRow().value_or(LevelConfigle());
    // Read before the state is updated, since it picks both the new state and the size of the
    // token reward.
    bool isFirstTry = level.LeveState == LevelCompleteState::New;

    data->LevelData().UpdataLevelState(level.styleType,
                                       isFirstTry ? LevelCompleteState::FirstSucceed : LevelCompleteState::Succeed);
    CreditLevelReward(isFirstTry ? row.FirstPassRewardTokens : row.NotFirstPassRewardTokens, row.RewardStamina);
    data->GameData().GetRewards();

    auto* bus = DataEventListener::Hander();
    bus->Sender(LevelChangeDataEvent{.levelId = level.LevelId, .postcardID = row.RewardPostcard});
    bus->Sender(RefreshEconomyEvent{.economyType = EconomyType::Power | EconomyType::Acorn});
    data->LevelData().EnterNextLevel(level.styleType);
    ReportFightDuration();
    LyricsFightController::Instance()->DisposeController();
}

} // namespace Quillmarsh
