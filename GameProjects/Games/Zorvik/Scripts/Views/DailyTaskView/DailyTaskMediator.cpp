#include "Zorvik/Scripts/Views/DailyTaskView/DailyTaskMediator.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include <algorithm>

namespace Zorvik {

namespace {

bool PaysFish(const std::vector<AwardInfo>& awards) {
    return std::ranges::count(awards, ZorvikItemType::driedFish, &AwardInfo::itemType) > 0;
}

} // namespace

void DailyTaskMediator::InitView() {
    View()->CloseButton->OnClick([this] { Close(); });
    View()->DailyChallengePanel->Init([this](auto& task) { return OnChallengeItemClickCallBack(task.Status); });
    View()->DailyTaskPanel->Init([this](auto row) { return OnTaskItemClickCallBack(row); });
}

void DailyTaskMediator::OnShow() { PlaySound(ELocalAudioName::PageOpen); }

void DailyTaskMediator::Close() { ZorvLobbyController::ExecuteDailyTaskViewCommand(false); }

void DailyTaskMediator::ReLoadData() {
    ShowList();
    Forget(AsyncShowView(2));
}

void DailyTaskMediator::ShowList() {
    auto model = Game::Model<DailyTaskModel>();
    View()->DailyTaskTips->SetText(model->DailyTaskTips());
    View()->ResBoxItemPanel->SetDriedFishRes(model->DriedFish(), false);
    FillPanels();
}

void DailyTaskMediator::FillPanels() {
    auto model = Game::Model<DailyTaskModel>();
    View()->DailyChallengePanel->SetData(model->DailyChallengeTaskTips(), model->ChallengeTaskList());
    View()->DailyTaskPanel->SetData(model->TaskList());
}

Task<> DailyTaskMediator::OnChallengeItemClickCallBack(ETaskStatus status) {
    if (status != ETaskStatus::completed) co_return Game::Toast(LanguageKey::ClaimAfterChallenge);
    std::vector<std::string> taskIds;
    std::vector<Ref<DailyChallengeItem>> withFish;
    for (auto& step : View()->DailyChallengePanel->ItemList()) {
        auto& task = step->DbChallengeTask();
        if (task.Status != ETaskStatus::completed) continue;
        taskIds.push_back(task.TaskId);
        if (PaysFish(task.Awards)) withFish.push_back(step);
    }
    auto balance = co_await Claim(taskIds);
    if (!balance) co_return;
    std::erase_if(withFish, [](auto& step) { return !step->IsIconVisibleInViewport(); });
    for (auto& step : withFish) View()->FlyEffectTools->PlayFishFlyAnimation(step->GetIconPos(), *balance);
    if (withFish.empty()) View()->ResBoxItemPanel->SetDriedFishRes(*balance, true);
    Game::Toast(LanguageKey::ClaimSucceeded);
}

Task<> DailyTaskMediator::OnTaskItemClickCallBack(Ref<DailyTaskItem> row) {
    auto balance = co_await Claim({row->DbTask().TaskId});
    if (!balance || !PaysFish(row->DbTask().Awards)) co_return;
    View()->FlyEffectTools->PlayFishFlyAnimation(row->GetIconPos(), *balance);
    Game::Toast(LanguageKey::ClaimSucceeded);
}

Task<std::optional<int64_t>> DailyTaskMediator::Claim(std::vector<std::string> taskIds) {
    if (std::exchange(_isClaiming, true)) co_return std::nullopt;
    Subscription mayClaimAgain([this] { _isClaiming = false; });
    auto token = Token();
    auto [isPaid, reply] = (co_await Quiet(ZorvLobbyController::RequestPostReceiveCommand(taskIds))).Value;
    if (isPaid) ZorvLobbyController::RequestHomeRedPointCommand();
    if (token.IsCancelled()) co_return std::nullopt;
    if (!isPaid) {
        // The list has been fetched anew.
        ShowList();
        co_return std::nullopt;
    }
    FillPanels();
    co_return reply.driedFish;
}

} // namespace Zorvik
