/*
 * Fetches the tasks and claims their rewards, keeping DailyTaskModel in step with the server. A
 * claim passes through Claim, the update of the model and ShowAwards, in that order; if it fails,
 * the tasks are fetched again before the error goes on. UnansweredClaims lives in the model and so
 * outlasts a command, which lets a later try recognise a claim whose answer was lost.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskCommands.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/GetPropResInfoCommand.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewOpeningsModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskService.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardMediator.h"
#include "engine/core/Numbers.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Zorvik {

Task<CommonResult<GetTasksResponseData>> GetTasksCommand::Request() {
    auto reply = co_await Game::Service<DailyTaskService>()->GetTasks(Token());
    // An incomplete reply raises here, so it never counts as a success.
    Game::Model<DailyTaskModel>()->UpdateData(reply);
    co_return Success(reply);
}

Task<CommonResult<PostReceiveResponseData>> PostReceiveCommand::Request(std::vector<std::string> taskIds) {
    // Taken before the server is asked, so that views closed during the claim hold back the
    // pop-up.
    auto opening = Game::Model<ViewOpeningsModel>()->Supersede<ReceiveAwardMediator>(Token());
    auto reply = co_await Claim(taskIds);
    Game::Model<DailyTaskModel>()->UpdateReceiveData(taskIds, reply.driedFish);
    // The server has paid out by now, so trouble with the pop-up must not make the claim look
    // failed.
    try {
        co_await ShowAwards(reply.awards, opening);
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return Success(reply);
}

// A refused claim is of a list that is out of date: a new day has begun, or another device has claimed. Once an answer
// was lost, the server may also have agreed before.
Task<PostReceiveResponseData> PostReceiveCommand::Claim(std::vector<std::string> taskIds) {
    auto token = Token();
    auto model = Game::Model<DailyTaskModel>();
    auto request = Game::Service<DailyTaskService>()->PostReceive(taskIds, token);
    // The error is held as a value while the list is looked up; request.Result() raises it again
    // at the end.
    auto claim = co_await Attempt(request);
    if (claim.Value) co_return *claim.Value;
    token.ThrowIfCancelled();
    if (IsUnanswered(claim)) model->UnansweredClaims.insert(taskIds.begin(), taskIds.end());
    // Every task must have been sent once without an answer, now or earlier. If only a of {a, b}
    // was, a refusal stands, since b may have been claimed elsewhere.
    bool wasAsked = std::ranges::all_of(taskIds, [&](auto& id) { return model->UnansweredClaims.contains(id); });
    TimeLimit lookUp(SoonAfterLoss, token);
    auto tasks = (co_await Quiet(Game::Command<RenewTasksCommand>(lookUp.Token())->Execute())).Value;
    // The fresh list has to show all the tasks as received; then its balance and awards stand in
    // for the lost reply.
    if (tasks.IsSuccess() && wasAsked)
        if (auto awards = model->AwardsReceived(taskIds)) co_return {model->DriedFish(), *awards};
    co_return request.Result();
}

Task<> PostReceiveCommand::ShowAwards(std::vector<AwardInfo> awards, CancellationToken opening) {
    auto token = Token();
    std::vector<DB_AwardItem> items;
    for (auto& award : awards) {
        // Dried fish is already in the balance that the model has taken over.
        if (award.itemType == ZorvikItemType::driedFish) continue;
        std::optional<PropResInfo> description;
        // Only types from hammer on, with a number for an id, have a description to ask for; the
        // others are shown without.
        if (auto propId = ParseInt(award.itemId); propId && award.itemType >= ZorvikItemType::hammer)
            description = co_await Context()->GetCommand<GetPropResInfoCommand>(token)->Execute(*propId);
        items.emplace_back().SetData(award.itemType, award.itemId, award.number, description, 0);
    }
    // Asked after the descriptions have come, because the views may have closed during those
    // waits.
    if (!items.empty() && !opening.IsCancelled()) ZorvLobbyController::ExecuteReceiveAwardViewCommand(true, items);
}

} // namespace Zorvik
