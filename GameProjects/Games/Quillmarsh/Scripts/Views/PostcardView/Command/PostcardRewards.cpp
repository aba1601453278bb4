/*
 * Pays for completed series and sent cards. Both become a claim of a kind, an id and the parsed
 * rewards, handed to Claims::Make with the step that has to succeed. For a series that step is one
 * request; for a copy it is a check of the status and then the host's dialog. Show is separate:
 * the caller presents the awards once the claim has come true.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardRewards.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/GameContext/GameBridge/GameBridgeService.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Quillmarsh {

namespace {

// The claims and Show use the same parse, so what is credited and what counts as nothing to show
// cannot differ.
std::vector<ItemDataCount> ParseAwards(const std::string& awards) {
    return Claim::Rewards(LevelConfigHelper::GetItemsDictionaryByString(awards));
}

// The host does not say why it has not sent a copy. One that had been sent before, perhaps on another device, must not
// be taken for sent by this try.
Task<CommonResult<>> Share(int copyId, int64_t postcardId) {
    // Run without the screen's token, since a claim goes on after the collection has closed.
    auto copies = co_await Game::Command<GetPostcardDetailsCommand>()->Execute(copyId, postcardId);
    // The order matters: Value() is read only after a success, and front() only from a list that
    // is not empty.
    if (!copies.IsSuccess() || copies.Value().list.empty() ||
        copies.Value().list.front().status != PostcardStatus::Unsent) {
        Game::ToastLoadFailed();
        co_return Failure(Claims::NotDue, "The copy cannot be sent");
    }
    bool isSent = co_await Game::Command<SharePostcardCommand>()->Execute(copyId);
    co_return isSent ? Success() : CommonResult<>();
}

} // namespace

Task<bool> PostcardRewards::ClaimSeries(const HttpSeriesListData& series) {
    // The id is captured by value, because the step may run after the caller's series has gone.
    return Claims::Ins()->Make(
        {{ClaimKind::Series, series.seriesId, ParseAwards(series.awards)}},
        [id = series.seriesId] { return Game::Command<PostGetSeriesAwardCommand>()->Execute(id); });
}

Task<bool> PostcardRewards::SendCopy(const HttpDetailsData& copy, int64_t postcardId) {
    // The host's id is an int. Without this check the conversion below would turn 3000000000 into
    // -1294967296 and name another copy.
    if (!std::in_range<int>(copy.id)) {
        Log::Error("PostcardRewards", "The host cannot send the copy ", copy.id);
        return CompletedTask(false);
    }
    return Claims::Ins()->Make({{ClaimKind::SentCopy, copy.id, ParseAwards(copy.awards), postcardId}},
                               std::bind_front(Share, int(copy.id), postcardId));
}

Task<> PostcardRewards::Show(std::string awards) {
    if (ParseAwards(awards).empty()) co_return;
    // One pop-up at a time: an earlier one has to close first. The token is the collection's, so
    // the wait does not outlast that screen. The awards are taken by value because they are needed
    // after it.
    co_await Wait::Until([] { return !ViewHelper::GetMediator<GetItemMediator>(); }, PostcardMediator::ScreenToken());
    if (auto popUp = ViewHelper::LoadSubView<PostcardMediator, GetItemMediator>())
        co_await popUp->SetData(GetItemType::ItemList, awards, PostcardMediator::ScreenToken());
}

} // namespace Quillmarsh
