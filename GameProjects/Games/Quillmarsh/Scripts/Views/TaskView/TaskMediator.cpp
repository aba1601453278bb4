#include "GameProjects/Games/Quillmarsh/Scripts/Views/TaskView/TaskMediator.h"
#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Puzzle.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "engine/core/Format.h"
#include "engine/tasks/Wait.h"

namespace Quillmarsh {
namespace {

constexpr int AllTasks = 0;

// Of a task that is ready, the first reward counts.
ItemCounts ReadyRewards(const std::vector<TaskData>& tasks) {
    ItemCounts rewards;
    for (auto& task : tasks)
        if (task.status == TaskData::Ready && !task.rewards.empty())
            rewards[ItemTypeEnum(task.rewards.front().itemId)] += task.rewards.front().number;
    return rewards;
}

std::vector<Claim> ClaimsOfReady(const std::vector<TaskData>& tasks) {
    std::vector<Claim> claims;
    for (auto& task : tasks)
        if (task.status == TaskData::Ready)
            claims.push_back({ClaimKind::DailyTask, task.taskId, Claim::Rewards(ReadyRewards({task}))});
    return claims;
}

// Such a claim succeeds if any task is ready, and pays for all that are shown. So none may have become ready since, or
// have been claimed on another device.
Task<CommonResult<>> ReceiveAll(ItemCounts shownRewards) {
    auto today = co_await Puzzle::Command<GetDailyTasksCommand>()->Execute();
    if (!today || ReadyRewards(today->tasks) != shownRewards)
        co_return Failure(Claims::NotDue, "The list is out of date");
    co_return co_await Puzzle::Command<DailyTasksReceiveCommand>()->ExecuteReceiveAll();
}

} // namespace

void TaskMediator::OnOpen() {
    OnClick(View()->Btn_Mask, [this] { OnClickCloseBtn(); });
    OnClick(View()->Btn_NetworkError, [this] { Forget(PullData(true)); });
    OnClick(View()->Btn_ReceiveAll, [this] { OnClickClaim(AllTasks, _dataList); });
    Forget(PullData(true));
}

void TaskMediator::OnEnable() { Puzzle::SetSmoothScrolling(true); }

void TaskMediator::OnDisable() { Puzzle::SetSmoothScrolling(false); }

Task<> TaskMediator::PullData(bool isShowLoading) {
    // A late list could offer what has been claimed since.
    auto token = _pull.Renew({Token()});
    auto view = View();
    view->Btn_NetworkError->Owner()->SetActive(false);
    view->Btn_ReceiveAll->SetInteractable(false);
    view->TaskList->SetActive(!isShowLoading);
    view->Loading->SetActive(isShowLoading);
    // Else the list could offer a task whose claim is on its way.
    co_await Attach(Claims::Ins()->Settle(ClaimKind::DailyTask), token);
    auto reply = co_await Puzzle::Command<GetDailyTasksCommand>(token)->Execute();
    view->Loading->SetActive(false);
    view->TaskList->SetActive(reply.has_value());
    view->Btn_NetworkError->Owner()->SetActive(!reply);
    if (!reply) co_return Puzzle::ToastLoadFailed();
    view->Text_RefreshTime->SetText(reply->tip);
    _dataList = reply->tasks;
    RefreshList();
    view->Btn_ReceiveAll->SetInteractable(IsHaveAwardCanReceive());
}

void TaskMediator::RefreshList() {
    while (_rows.size() < _dataList.size()) AddRow();
    for (size_t i = 0; i < _rows.size(); ++i) {
        _rows[i]->Owner()->SetActive(i < _dataList.size());
        if (i < _dataList.size()) _rows[i]->SetData(_dataList[i]);
    }
}

void TaskMediator::AddRow() {
    auto row = _rows.emplace_back(Instantiate(View()->TaskTemplate, View()->TaskListContent));
    OnClick(row->Btn_Receive, [this, row] { OnClickClaim(row->Data().taskId, {row->Data()}); });
    OnClick(row->Btn_Go, [this, row] {
        if (_leaving.Finished()) _leaving = GoTo(row->Data(), Token());
    });
}

ItemCounts TaskMediator::GetAward() const { return ReadyRewards(_dataList); }

std::string TaskMediator::GetAwardStr(const ItemCounts& awards) {
    std::string text;
    for (auto& [type, count] : awards) text += Format("{},{};", int(type), count);
    return text;
}

void TaskMediator::OnClickClaim(int taskId, const std::vector<TaskData>& tasks) {
    if (_claim.Finished()) _claim = Receive(taskId, tasks, Token());
}

Task<> TaskMediator::Receive(int taskId, std::vector<TaskData> tasks, CancellationToken token) {
    auto request = [taskId, rewards = ReadyRewards(tasks)] {
        return taskId == AllTasks ? ReceiveAll(rewards) : Puzzle::Command<DailyTasksReceiveCommand>()->Execute(taskId);
    };
    bool isGranted = co_await Claims::Ins()->Make(ClaimsOfReady(tasks), request);
    if (!isGranted) Puzzle::ToastLoadFailed();
    Forget(Puzzle::Command<GetDailyTasksRedCommand>()->Execute());
    if (token.IsCancelled()) co_return;
    if (auto awards = ReadyRewards(tasks); isGranted && !awards.empty()) {
        auto popUp = ViewHelper::LoadSubView<GetItemMediator>(Self(), false);
        Forget(popUp->SetData(GetItemType::ItemList, GetAwardStr(awards), token));
    }
    co_await PullData(false);
}

Task<> TaskMediator::GoTo(TaskData task, CancellationToken token) {
    auto level = ViewHelper::GetMediator<LyricsMediator>();
    if (level && level->Visible()) co_return Puzzle::Toast(LanguageKey::FinishLevelFirst);
    if (task.btnLink.empty()) co_return;
    bool leavesGame = !task.exitPrompt.empty();
    if (leavesGame) {
        auto answer = co_await Puzzle::Command<ShowDialogCommand>(token)->Execute(
            task.exitPrompt, true, LanguageHelper::Get(LanguageKey::Leave), LanguageHelper::Get(LanguageKey::Stay));
        if (!answer.IsSuccess() || !answer.Value()) co_return;
    }
    Puzzle::Command<OpenHyperLinkCommand>()->Execute(task.btnLink);
    if (!leavesGame) co_return;
    co_await Quiet(Wait::RealSeconds(0.1, token));
    if (auto close = Puzzle::Command<CloseGameCommand>()) close->Execute();
}

} // namespace Quillmarsh
