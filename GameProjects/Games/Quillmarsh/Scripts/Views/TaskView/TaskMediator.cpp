/*
 * Runs the pop-up of the daily tasks. PullData fetches the list into _dataList, and RefreshList
 * spreads it over rows that are kept and reused. A tap on a row's claim button or on the one for
 * all goes through OnClickClaim, which lets one claim run at a time, to Receive, which makes the
 * claim, shows what it brought and pulls the list again. GoTo follows a task's link and, for some
 * tasks, closes the game.
 */
#include "Quillmarsh/Scripts/Views/TaskView/TaskMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "engine/core/Format.h"
#include "engine/tasks/Wait.h"

namespace Quillmarsh {
namespace {

// Receive takes this id as the whole list, so no single task may be claimed under it.
constexpr int AllTasks = 0;

// Of a task that is ready, the first reward counts.
ItemCounts ReadyRewards(const std::vector<TaskData>& tasks) {
    // Adds up by item: two ready tasks that give 20 and 30 of the same item make one entry of 50.
    ItemCounts rewards;
    for (auto& task : tasks)
        if (task.status == TaskData::Ready && !task.rewards.empty())
            rewards[ItemTypeEnum(task.rewards.front().itemId)] += task.rewards.front().number;
    return rewards;
}

std::vector<Claim> ClaimsOfReady(const std::vector<TaskData>& tasks) {
    std::vector<Claim> claims;
    // A ready task without a reward still gets its claim, with empty rewards. Each claim carries
    // only its own task's rewards, as ReadyRewards is given a list of one.
    for (auto& task : tasks)
        if (task.status == TaskData::Ready)
            claims.push_back({ClaimKind::DailyTask, task.taskId, Claim::Rewards(ReadyRewards({task}))});
    return claims;
}

// Such a claim succeeds if any task is ready, and pays for all that are shown. So none may have become ready since, or
// have been claimed on another device.
Task<CommonResult<>> ReceiveAll(ItemCounts shownRewards) {
    // The list is fetched anew right before the request. If that fails, nothing is claimed, just
    // as when the sums differ.
    auto today = co_await Game::Command<GetDailyTasksCommand>()->Execute();
    if (!today.IsSuccess() || ReadyRewards(today.Value().tasks) != shownRewards)
        co_return Failure(Claims::NotDue, "The list is out of date");
    co_return co_await Game::Command<DailyTasksReceiveCommand>()->ExecuteReceiveAll();
}

} // namespace

void TaskMediator::OnOpen() {
    OnClick(View()->Btn_Mask, [this] { OnClickCloseBtn(); });
    OnClick(View()->Btn_NetworkError, [this] { Forget(PullData(true)); });
    // _dataList is read at the tap, so this claims what the latest list holds.
    OnClick(View()->Btn_ReceiveAll, [this] { OnClickClaim(AllTasks, _dataList); });
    Forget(PullData(true));
}

void TaskMediator::OnEnable() { Game::SetSmoothScrolling(true); }

void TaskMediator::OnDisable() { Game::SetSmoothScrolling(false); }

Task<> TaskMediator::PullData(bool isShowLoading) {
    // A late list could offer what has been claimed since.
    auto token = _pull.Renew({Token()});
    auto view = View();
    view->Btn_NetworkError->Owner()->SetActive(false);
    // Stays off if the pull fails, and comes back at the end only if the new list has a reward to
    // claim.
    view->Btn_ReceiveAll->SetInteractable(false);
    // Without the loading sign, as after a claim, the old rows stay on view until the new list is
    // here.
    view->TaskList->SetActive(!isShowLoading);
    view->Loading->SetActive(isShowLoading);
    // The list must not offer a task whose claim is on its way.
    co_await Attach(Claims::Ins()->Settle(ClaimKind::DailyTask), token);
    auto reply = co_await Game::Command<GetDailyTasksCommand>(token)->Execute();
    view->Loading->SetActive(false);
    view->TaskList->SetActive(reply.IsSuccess());
    view->Btn_NetworkError->Owner()->SetActive(!reply.IsSuccess());
    if (!reply.IsSuccess()) co_return Game::ToastLoadFailed();
    view->Text_RefreshTime->SetText(reply.Value().tip);
    _dataList = reply.Value().tasks;
    RefreshList();
    view->Btn_ReceiveAll->SetInteractable(IsHaveAwardCanReceive());
}

void TaskMediator::RefreshList() {
    while (_rows.size() < _dataList.size()) AddRow();
    // Surplus rows are hidden, not destroyed: after a list of 5, a list of 3 fills rows 0 to 2 and
    // switches off 3 and 4.
    for (size_t i = 0; i < _rows.size(); ++i) {
        _rows[i]->Owner()->SetActive(i < _dataList.size());
        if (i < _dataList.size()) _rows[i]->SetData(_dataList[i]);
    }
}

void TaskMediator::AddRow() {
    auto row = _rows.emplace_back(Instantiate(View()->TaskTemplate, View()->TaskListContent));
    OnClick(row->Btn_Receive, [this, row] { OnClickClaim(row->Data().taskId, {row->Data()}); });
    OnClick(row->Btn_Go, [this, row] { Forget(GoTo(row->Data(), _leaving.Renew({Token()}))); });
}

ItemCounts TaskMediator::GetAward() const { return ReadyRewards(_dataList); }

std::string TaskMediator::GetAwardStr(const ItemCounts& awards) {
    std::string text;
    for (auto& [type, count] : awards) text += Format("{},{};", int(type), count);
    return text;
}

void TaskMediator::OnClickClaim(int taskId, const std::vector<TaskData>& tasks) {
    // A tap during a claim is dropped, not queued. _claim starts out completed, so the first tap
    // passes.
    if (_claim.Finished()) _claim = Receive(taskId, tasks, Token());
}

// Takes the tasks by value, because it goes on after OnClickClaim has returned and its reference
// may be gone.
Task<> TaskMediator::Receive(int taskId, std::vector<TaskData> tasks, CancellationToken token) {
    auto request = [taskId, rewards = ReadyRewards(tasks)] {
        return taskId == AllTasks ? ReceiveAll(rewards) : Game::Command<DailyTasksReceiveCommand>()->Execute(taskId);
    };
    bool isGranted = co_await Claims::Ins()->Make(ClaimsOfReady(tasks), request);
    if (!isGranted) Game::ToastLoadFailed();
    // Runs after a refused claim too, and before the token is looked at, so a cancelled token does
    // not stop it.
    Forget(Game::Command<GetDailyTasksRedCommand>()->Execute());
    if (token.IsCancelled()) co_return;
    if (auto awards = ReadyRewards(tasks); isGranted && !awards.empty()) {
        auto popUp = ViewHelper::LoadSubView<GetItemMediator>(Self());
        Forget(popUp->SetData(GetItemType::ItemList, GetAwardStr(awards), token));
    }
    // Pulls after a refusal as well, and is awaited so that _claim is not finished before the new
    // list has come.
    co_await PullData(false);
}

Task<> TaskMediator::GoTo(TaskData task, CancellationToken token) {
    auto level = ViewHelper::GetMediator<LyricsMediator>();
    if (level && level->Visible()) co_return Game::Toast(LanguageKey::FinishLevelFirst);
    if (task.btnLink.empty()) co_return;
    // An exit prompt marks a task that leaves the game: it needs a yes before the link opens, and
    // the game closes afterwards. Without one the link opens at once and the game stays.
    bool leavesGame = !task.exitPrompt.empty();
    if (leavesGame) {
        auto answer = co_await Game::Command<ShowDialogCommand>(token)->Execute(
            task.exitPrompt, true, Game::Text(LanguageKey::Leave), Game::Text(LanguageKey::Stay));
        // A dialog that fails counts as a no.
        if (!answer.IsSuccess() || !answer.Value()) co_return;
    }
    Game::Command<OpenHyperLinkCommand>()->Execute(task.btnLink);
    if (!leavesGame) co_return;
    co_await Quiet(Wait::RealSeconds(0.1, token));
    if (auto close = Game::Command<CloseGameCommand>()) close->Execute();
}

} // namespace Quillmarsh
