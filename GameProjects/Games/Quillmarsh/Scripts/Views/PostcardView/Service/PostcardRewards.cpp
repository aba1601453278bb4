/*
 * Claims what a completed series or a sent card pays, and shows it to the player. Both claims give
 * Claims the rewards parsed from the awards text together with the call that earns them, a server
 * request for a series and the host's sharing for a card. Showing is a separate step that the
 * caller takes with the same text.
 */
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Service/PostcardRewards.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/GameBridge/GameBridgeService.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"

namespace Quillmarsh {

namespace {

std::vector<ItemDataCount> ParseAwards(const std::string& awards) {
    return Claim::Rewards(LevelConfigHelper::GetItemsDictionaryByString(awards));
}

Task<bool> RequestSeriesAward(int64_t seriesId) {
    co_return (co_await Puzzle::Command<PostGetSeriesAwardCommand>()->Execute(seriesId)).has_value();
}

} // namespace

Task<bool> PostcardRewards::ClaimSeries(const HttpSeriesListData& series) {
    // The id is copied into the bound call, so the request does not depend on the caller's series
    // staying alive.
    return Claims::Ins()->Make({{ClaimKind::Series, series.seriesId, ParseAwards(series.awards)}},
                               std::bind_front(RequestSeriesAward, series.seriesId));
}

Task<bool> PostcardRewards::SendCopy(const HttpDetailsData& copy, int64_t postcardId) {
    // The share command takes an int. An id such as 2147483648 would become another number in the
    // cast below, so it fails here, before there is a claim.
    if (!std::in_range<int>(copy.id)) {
        Log::Error("PostcardRewards", "The host cannot send the copy ", copy.id);
        return CompletedTask(false);
    }
    return Claims::Ins()->Make({{ClaimKind::SentCopy, copy.id, ParseAwards(copy.awards), postcardId}},
                               [id = int(copy.id)] { return Puzzle::Command<SharePostcardCommand>()->Execute(id); });
}

// Takes the text by value, because the coroutine still needs it after the caller has gone on.
Task<> PostcardRewards::Show(std::string awards) {
    if (ParseAwards(awards).empty()) co_return;
    if (auto popUp = ViewHelper::LoadSubView<PostcardMediator, GetItemMediator>(false))
        co_await popUp->SetData(GetItemType::ItemList, awards, PostcardMediator::ScreenToken());
}

} // namespace Quillmarsh
