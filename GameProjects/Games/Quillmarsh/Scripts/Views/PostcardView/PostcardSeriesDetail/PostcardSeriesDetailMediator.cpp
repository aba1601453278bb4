/*
 * Loads the cards of one series and shows them in a recycling list. Show sets the series and
 * starts a visible load, which ends in the cards or in the error panel; tapping that panel loads
 * again. An update event runs the same fetch quietly. RenderItem reads _cards, so the list is
 * refreshed only after the new cards are stored, and a tap on a card fetches its copies before the
 * detail screen opens.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardSeriesDetail/PostcardSeriesDetailMediator.h"
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/Data/Postcard/PostcardEvents.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/OpenPostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardSeriesDetail/PostcardSeriesDetailCardItem.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Quillmarsh {

void PostcardSeriesDetailMediator::OnOpen() {
    View()->NetworkErrorPanel->SetClickEvent([this] { ReloadPostcardList(); });
    View()->CardList->Init(0, [this](int index) { return RenderItem(index); });
    // Runs when a new card has been reported, without the loading state, so the list stays in view
    // meanwhile.
    Keep(DataEventListener::Hander()->Register<UpdatePostcardInfoData>([this](auto&) { Forget(Fetch(true)); }));
}

void PostcardSeriesDetailMediator::Show(int64_t seriesId, const std::string& name) {
    DataEventListener::Hander()->Sender(MaskBlurEvent{.isOpen = true});
    _seriesId = seriesId;
    View()->SeriesNameText->SetText(name);
    ReloadPostcardList();
}

void PostcardSeriesDetailMediator::ChangeShowStatus(EShowStatus status) {
    auto view = View();
    view->LoadingGroup->SetActive(status == EShowStatus::Loading);
    view->NetworkErrorPanel->Owner()->SetActive(status == EShowStatus::LoadFail);
    view->DescText->Owner()->SetActive(status == EShowStatus::LoadSuccess);
    view->CardList->Owner()->SetActive(status == EShowStatus::LoadSuccess);
}

void PostcardSeriesDetailMediator::ReloadPostcardList() {
    ChangeShowStatus(EShowStatus::Loading);
    Forget(Fetch(false));
}

Task<> PostcardSeriesDetailMediator::Fetch(bool isUpdate) {
    auto series = co_await Game::Command<GetSeriesDetailCommand>(Token())->Execute(_seriesId);
    if (!isUpdate) ChangeShowStatus(series.IsSuccess() ? EShowStatus::LoadSuccess : EShowStatus::LoadFail);
    if (series.IsSuccess())
        ShowSeries(series.Value());
    else
        Log::Warning(Tag, "更新系列详情失败seriesId = ", _seriesId, "result = ", "null");
}

void PostcardSeriesDetailMediator::ShowSeries(const HttpSeriesDetailResponse& series) {
    // The server's text has its tags in square brackets: "[b]new[/b]" becomes "<b>new</b>" for the
    // rich text.
    auto richText = series.collectDisc;
    std::ranges::replace(richText, '[', '<');
    std::ranges::replace(richText, ']', '>');
    View()->DescText->SetText(richText);

    _cards = series.list;
    auto list = View()->CardList;
    if (list->Count() == std::ssize(_cards))
        list->Refresh();
    else
        list->SetCount(int(_cards.size()));
}

Ref<ListCell> PostcardSeriesDetailMediator::RenderItem(int index) {
    auto cell = View()->CardList->NewCell();
    auto item = cell->Get<PostcardSeriesDetailCardItem>();
    // The card is read from the item at the time of the tap, not when the cell is made.
    item->SetClickEvent([this, item] { Forget(OpenPostcardDetailsBoard(item->Data())); });
    item->SetBaseData(_cards[index]);
    return cell;
}

// The card is taken by value because the coroutine still needs it after the wait, when the item
// may hold another. Locked cards end here without a request.
Task<> PostcardSeriesDetailMediator::OpenPostcardDetailsBoard(HttpSeriesDetailData card) {
    if (card.number < 1) co_return;
    auto details = co_await Game::Command<GetPostcardDetailsCommand>(Token())->Execute(0, card.postcardId);
    if (!details.IsSuccess()) co_return Log::Warning(Tag, "打开明信片详情面板失败, result = ", "null");
    Game::Command<OpenPostcardDetailCommand>()->Execute(
        {.isSeries = true, .postcardId = card.postcardId, .detailsData = details.Value()});
}

} // namespace Quillmarsh
