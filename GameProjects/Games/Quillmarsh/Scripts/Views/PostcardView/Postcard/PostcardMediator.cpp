/*
 * Runs the collection screen: it fetches the list of the chosen tab and shows the panel that fits
 * the outcome. Show and SelectTab set the tab and _firstEnter, then ReloadSeriesList puts up the
 * loading panel, and Refresh starts LoadSeries or LoadReceived. Both loads renew the same _load,
 * so the latest request cancels the one before, whichever tab that was for. _firstEnter stays set
 * until a list is shown; it chooses between an entrance and a quiet update, and whether a failure
 * takes over the screen.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/Data/Postcard/PostcardEvents.h"
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Timer.h"
#include "foundation/Log.h"

namespace Quillmarsh {

// Work such as PostcardRewards::Show may ask for this after the screen has closed. A token that is
// cancelled from the start stops it, where an empty one would let it run on.
CancellationToken PostcardMediator::ScreenToken() {
    if (auto screen = ViewHelper::GetMediator<PostcardMediator>()) return screen->Token();
    CancellationSource gone;
    gone.Cancel();
    return gone.Token();
}

void PostcardMediator::OnLoaded() {
    auto view = View();
    view->NetworkErrorPanel->SetClickEvent([this] { ReloadSeriesList(); });
    OnClick(view->BackButton, [this] { Close(); });
    OnClick(view->SeriesMenuBtn->Btn, [this] { SelectTab(true); });
    OnClick(view->ReceiveMenuBtn->Btn, [this] { SelectTab(false); });
    // Only the series are fetched again. The list of received cards registers for the same event
    // itself and redraws its cells.
    Keep(DataEventListener::Hander()->Register<UpdatePostcardInfoData>([this](auto&) {
        if (_isSelectedSeries) Refresh();
    }));
    Game::SetSmoothScrolling(true);
}

void PostcardMediator::OnDestroy() {
    // The timer's handler uses this mediator and its view, so it must not fire once they are
    // going.
    _mask = {};
    if (auto view = View()) view->NetworkErrorPanel->SetClickEvent({});
    Game::SetSmoothScrolling(false);
}

void PostcardMediator::Show(int64_t pid) {
    // The host may ask for the received cards while a series or a card is open.
    ViewHelper::RemoveAllSubView(Self());
    // A pending tutorial comes first: with a pid of 5 the series tab is still the one that opens.
    _isSelectedSeries = pid <= 0 || GameDataHander::Ins()->GameData().IsNeedGuide();
    // Cleared as soon as the request is taken up, even if the tutorial has turned the choice to
    // the series.
    if (pid > 0) EventBlackboard::Ins()->SetEnterPostcard(0);
    _firstEnter = true;
    UpdateMenuData(true);
    ReloadSeriesList();
}

void PostcardMediator::Refresh() { Forget(_isSelectedSeries ? LoadSeries() : LoadReceived()); }

void PostcardMediator::Close() {
    ViewHelper::Remove(Self(), false);
    LoadBridgeImagePool::Instance()->DestroyAllImage(false);
    // These requests run on the game's token, because the screen's own would end them along with
    // the screen.
    Forget(Game::Command<PostcardDotCommand>(Game::Token())->Execute());
    // Sending a card is a task.
    Forget(Game::Command<GetDailyTasksRedCommand>(Game::Token())->Execute());
    DataEventListener::Hander()->Sender(MaskBlurEvent{.isOpen = false});
}

// Derives each group's visibility from the one value, so two panels cannot be up together. Loading
// and failure use the same group for both tabs, and None hides everything.
void PostcardMediator::SetCurPanel(PostcardPanel panel) {
    using enum PostcardPanel;
    _curPanel = panel;
    auto view = View();
    view->LoadingGroup->SetActive(panel == LoadingSeries || panel == LoadingReceive);
    view->NetworkErrorPanel->Owner()->SetActive(panel == LoadSeriesFail || panel == LoadReceiveFail);
    view->SeriesList->Owner()->SetActive(panel == SeriesData);
    view->ReceiveList->Owner()->SetActive(panel == ReceiveData);
    view->LockGroup->SetActive(panel == NotUnlockSeries);
    view->NotReceiveGroup->SetActive(panel == NotReceive);
}

void PostcardMediator::SelectTab(bool isSeries) {
    // The exchange stores the new tab and gives back the old one, so a tap on the tab already
    // selected neither fetches nor animates.
    if (std::exchange(_isSelectedSeries, isSeries) == isSeries) return;
    _firstEnter = true;
    UpdateMenuData(false);
    ReloadSeriesList();
}

void PostcardMediator::UpdateMenuData(bool isFirst) {
    auto view = View();
    view->SeriesMenuBtn->SetSelect(_isSelectedSeries);
    view->ReceiveMenuBtn->SetSelect(!_isSelectedSeries);
    auto selected = _isSelectedSeries ? view->SeriesMenuBtn : view->ReceiveMenuBtn;
    Tweens::Kill(view->SelectBtnBg);
    auto slide = Tweens::Slide(view->SelectBtnBg, selected->GetTransform()->AnchoredPosition(), 0.125);
    // When the screen opens, the highlight jumps to its tab; after that it slides.
    if (isFirst) slide.Complete();
}

void PostcardMediator::ReloadSeriesList() {
    View()->AllMask->SetActive(false);
    SetCurPanel(_isSelectedSeries ? PostcardPanel::LoadingSeries : PostcardPanel::LoadingReceive);
    Refresh();
}

Task<> PostcardMediator::LoadSeries() {
    auto reply = co_await Game::Command<GetPostcardSeriesCommand>(_load.Renew({Token()}))->Execute();
    if (!reply.IsSuccess()) {
        Log::Error("PostcardMediator", "加载明信片系列列表失败！result = ", "null");
        co_return ShowFailure(PostcardPanel::LoadSeriesFail);
    }
    // Before the check for a locked collection, so that the tabs' counts are right even when no
    // list follows.
    ShowCounts(reply.Value());
    if (reply.Value().unlock < 1) co_return SetCurPanel(PostcardPanel::NotUnlockSeries);
    SetCurPanel(PostcardPanel::SeriesData);
    // _firstEnter is used up only here, after a success. A failed load leaves it set, and the next
    // one still plays the entrance.
    View()->SeriesList->Show(std::exchange(_firstEnter, false), reply.Value().list);
    ShowMaskAndDelayRemove(0.1);
}

Task<> PostcardMediator::LoadReceived() {
    auto reply = co_await Game::Command<GetPostcardReceiveCommand>(_load.Renew({Token()}))->Execute(0);
    if (!reply.IsSuccess()) {
        Log::Error("PostcardMediator", "加载我收到的明信片失败！result = ", "null");
        co_return ShowFailure(PostcardPanel::LoadReceiveFail);
    }
    ShowCounts(reply.Value());
    if (reply.Value().received < 1) co_return SetCurPanel(PostcardPanel::NotReceive);
    SetCurPanel(PostcardPanel::ReceiveData);
    // The first answer replaces the rows. A later one goes through Refresh, which can keep the
    // pages that the player has already scrolled through.
    if (std::exchange(_firstEnter, false))
        View()->ReceiveList->Show(reply.Value());
    else
        View()->ReceiveList->Refresh(reply.Value());
}

// A list that is shown stays.
void PostcardMediator::ShowFailure(PostcardPanel panel) {
    // _firstEnter is also still set behind NotUnlockSeries and NotReceive, so there a failed
    // refresh does bring up the error panel.
    if (_firstEnter) SetCurPanel(panel);
}

// A template, because the two tabs' replies are different types that both carry unlock, total and
// received. Either answer thus updates both tabs.
void PostcardMediator::ShowCounts(const auto& reply) {
    View()->SeriesMenuBtn->Progress->SetText(Format("{}/{}", reply.unlock, reply.total));
    View()->ReceiveMenuBtn->Progress->SetText(std::to_string(reply.received));
}

void PostcardMediator::ShowMaskAndDelayRemove(double seconds) {
    View()->AllMask->SetActive(true);
    // Assigning the new timer drops the one before, which could otherwise lift the mask too early.
    _mask = Timer::After(seconds, [this] { View()->AllMask->SetActive(false); });
}

} // namespace Quillmarsh
