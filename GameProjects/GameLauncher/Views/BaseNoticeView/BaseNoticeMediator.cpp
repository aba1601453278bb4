/*
 * Fills a strip of summaries and a row of pages from one list of notices and keeps both on the
 * same chosen index. Show takes the notices it is given or requests them, and ShowNotices then
 * fills the items, chooses the first and makes the content visible. Taps and swipes both end in
 * Choose, which marks the notice as read and updates the strip, while the callers move the row by
 * a jump or a slide. Closing only sets a flag, for which a single removal task waits on behalf of
 * every Show.
 */
#include "GameLauncher/Views/BaseNoticeView/BaseNoticeMediator.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "foundation/Common/TransformExtension.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace GameLauncher {

namespace {
constexpr double PageScrollSeconds = 0.2;
}

void BaseNoticeMediator::OnLoaded() {
    auto view = View();
    Keep(view->Mask->Clicked.Subscribe([this] { OnClickCloseBtn(nullptr); }));
    Keep(view->Btn_Close->OnPointerClickEvent.Hold([this](auto button) { OnClickCloseBtn(button); }));
    Keep(view->Btn_NetErrorRetry->Clicked.Subscribe([this] { Forget(RequestNoticeList()); }));

    // Inactive items count too, since RefreshItems copies the first item of each list, hidden or
    // not.
    _summaryItems = view->SummaryListContent->Owner()->GetAllInChildren<NoticeSummaryItem>(Search::IncludeInactive);
    _contentItems = view->ContentListContent->Owner()->GetAllInChildren<NoticeContentItem>(Search::IncludeInactive);
    view->Content->Owner()->SetActive(true);
    // The strip's resting place, from which CenterChosenSummary measures every shift.
    _summaryListInitPosX = view->SummaryListContent->GetTransform()->AnchoredPosition().x;
    _isPlayComplete = false;
    _removal = {};
}

Task<> BaseNoticeMediator::Show(std::vector<NoticeData> noticeList) {
    co_await ToTask();
    // A board that is opened twice is still one board, and both callers wait for it.
    if (!_removal) _removal = RemoveWhenClosed(Token());
    // Drops a request still under way, whose answer would otherwise replace the notices shown
    // here.
    _request.Cancel();
    if (noticeList.empty())
        Forget(RequestNoticeList());
    else
        ShowNotices(std::move(noticeList));
    co_await _removal;
}

void BaseNoticeMediator::OnClickCloseBtn(Ref<BaseButton>) { _isPlayComplete = true; }

Task<> BaseNoticeMediator::RemoveWhenClosed(CancellationToken token) {
    co_await Wait::Until([this] { return _isPlayComplete; }, token);
    // The motion belongs to the view, so it has to be started before the view is removed.
    if (auto motion = View()->Motion) motion->Leave();
    ViewHelper::Remove(Self());
}

Held<NoticeModel> BaseNoticeMediator::NoticeModel() {
    return Launcher::GameContext()->GetModel<GameLauncher::NoticeModel>();
}

Task<> BaseNoticeMediator::RequestNoticeList() {
    auto token = _request.Renew({Token()});
    ShowOnly(Showing::Nothing);
    auto request = co_await Attempt(RequestNoticeListData(token, true));
    // An overtaken request stops here, before its answer can change what the board now shows.
    if (token.IsCancelled()) co_return;

    // Only an exception is logged. A cancelled request has no value either, and leads to the retry
    // button just as a refused answer does.
    if (request.Status == TaskStatus::Faulted) Log::Exception(request.Exception);
    if (!request.Value || !request.Value->IsSuccess())
        ShowOnly(Showing::Retry);
    else if (auto& notices = request.Value->Value().notices; notices.empty())
        ShowOnly(Showing::Empty);
    else
        ShowNotices(notices);
}

void BaseNoticeMediator::ShowOnly(Showing what) {
    auto view = View();
    // The content is hidden by its alpha and by ignoring touches, but its object stays active, so
    // ShowNotices can fill the items before they are seen.
    view->Content->SetAlpha(what == Showing::Notices ? 1 : 0);
    view->Content->SetBlocksRaycasts(what == Showing::Notices);
    view->ContentEmpty->SetActive(what == Showing::Empty);
    view->Btn_NetErrorRetry->Owner()->SetActive(what == Showing::Retry);
}

// Needs at least one notice, which both callers check. The list is stored first because HasNotice,
// and through it the refresh and the choice, depends on it. The first notice is taken as the
// newest, and its time is saved.
void BaseNoticeMediator::ShowNotices(std::vector<NoticeData> notices) {
    _notices = std::move(notices);
    RefreshItems(_summaryItems);
    RefreshItems(_contentItems);
    OnClickNoticeItem(0);
    SaveNoticePublishTime(_notices.front().publishTime);
    ShowOnly(Showing::Notices);
}

// Items are added but never removed. With two items, five notices add three copies of the first;
// two notices later on merely deactivate the last three.
template <class Item> void BaseNoticeMediator::RefreshItems(std::vector<Ref<Item>>& items) {
    while (items.size() < _notices.size()) {
        items.push_back(Instantiate(items.at(0), items.at(0)->Owner()->Parent()));
        items.back()->GetTransform()->SetLocalScale(Vec3::All(1));
    }
    for (int index = 0; index < std::ssize(items); ++index) {
        items[index]->Owner()->SetActive(HasNotice(index));
        if (!HasNotice(index)) continue;
        // The item holds the board weakly, so a click that comes after the board or its view has
        // gone does nothing.
        items[index]->Init([weak = Weak()](int clicked) {
            if (auto board = weak.lock(); board && board->View()) board->OnClickNoticeItem(clicked);
        });
        items[index]->SetItemData(_notices[index], index);
    }
}

void BaseNoticeMediator::OnClickNoticeItem(int index) {
    if (!HasNotice(index)) return;
    Choose(index);
    // A slide still running would go on moving the row away from the position set next.
    _tweener.Kill();
    SetAnchoredPosX(View()->ContentListContent->GetTransform(), ChosenPageX());
}

void BaseNoticeMediator::OnListScroll(int direction) {
    // Without a neighbour the choice stays: at index 0 a direction of -1 asks for -1, which
    // HasNotice rejects, and the row slides back to page 0.
    if (direction != 0 && HasNotice(_currentChooseIndex + direction)) Choose(_currentChooseIndex + direction);
    _tweener.Kill();
    auto row = View()->ContentListContent->GetTransform();
    if (row->AnchoredPosition().x != ChosenPageX())
        _tweener = Tweens::SlideX(row, ChosenPageX(), PageScrollSeconds).SetEase(Ease::Linear);
}

// The index must already have passed HasNotice. Saving comes before the loop, so the chosen item's
// own dot is judged by the new state.
void BaseNoticeMediator::Choose(int index) {
    _currentChooseIndex = index;
    SaveReadNoticeId(_notices[index].id);
    for (int other = 0; HasNotice(other); ++other) {
        auto item = _summaryItems[other];
        item->SetIsSelected(other == index);
        if (item->UnreadDot) item->UnreadDot->SetActive(!NoticeModel()->IsRead(item->Data().id));
    }
    CenterChosenSummary();
}

// Centres the chosen item but never moves the strip right of its resting place. With a strip 676
// wide, items of 236 and a spacing of 12, the margin is 220: index 0 gives 220, cut to 0, index 1
// gives -28 and index 2 gives -276.
void BaseNoticeMediator::CenterChosenSummary() {
    auto view = View();
    float itemWidth = _summaryItems.front()->GetTransform()->Size().x;
    float margin = (view->SummaryList->GetTransform()->Size().x - itemWidth) / 2;
    float shift = margin - (itemWidth + view->SummaryListContent->Spacing()) * _currentChooseIndex;
    view->SummaryList->StopMovement();
    SetAnchoredPosX(view->SummaryListContent->GetTransform(), _summaryListInitPosX + std::min(shift, 0.f));
}

// The distance from one page to the next, gap included; page 2 therefore lies at minus twice this.
float BaseNoticeMediator::SingleListWidth() const {
    return View()->ContentList->GetTransform()->Parent()->Size().x + View()->ContentListContent->Spacing();
}

} // namespace GameLauncher
