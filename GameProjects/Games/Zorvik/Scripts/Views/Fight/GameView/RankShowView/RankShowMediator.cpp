/*
 * Runs the rank panel of a fight: the full list of either board, or the small form, with a slide
 * off screen to cover each change between them. Clicks and rank changes set CurrentRankType first
 * and then start a slide, whose change step rebuilds the content from that field. Which form is
 * showing is not stored apart: it is read from whether the small form's object is active. Input is
 * off from the start of a slide until its completion.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankShowMediator.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

// Both directions run between the x noted in Awake and a point OffScreenOffsetX to its left, so
// they don't depend on where the panel is now. Only x is written; y is read afresh at each step.
Tween RankShowView::Slide(bool isIn) {
    float hiddenX = _shownX - OffScreenOffsetX;
    auto place = [rect = GetTransform()](float x) { rect->SetAnchoredPosition({x, rect->AnchoredPosition().y}); };
    auto slide = isIn ? Tweens::Value(this, hiddenX, _shownX, ShowDuration, place)
                      : Tweens::Value(this, _shownX, hiddenX, HideDuration, place);
    return slide.SetEase(MoveEase);
}

Task<> RankShowView::Play(Tween tween, CancellationToken token) {
    // Input comes back in the completion, which a cancelled token also reaches because the wait
    // finishes the tween instead of dropping it. Without that, a slide cut short would leave the
    // panel dead to touches.
    SetIsCanOperation(false);
    return tween.OnComplete([this] { SetIsCanOperation(true); }).Wait(token, OnCancel::Finish);
}

Task<> RankShowView::ShowTween(CancellationToken token) {
    // The explicit start puts the panel off screen at once, so it isn't seen in place before it
    // slides in.
    return Play(Slide(true).From(_shownX - OffScreenOffsetX), token);
}

Task<> RankShowView::HideTween(CancellationToken token) { return Play(Slide(false), token); }

Task<> RankShowView::ChangeTween(std::function<void()> change, CancellationToken token) {
    // A completion, unlike a timed callback, also runs when the slide is cut short.
    double turn = HideDuration - ShowDuration;
    return Play(Sequence::Create(this)
                    .Insert(0, Slide(false))
                    .Insert(0, Tweens::After(this, turn, std::move(change)))
                    .Insert(turn, Slide(true)),
                token);
}

void RankShowView::SetIsCanOperation(bool canOperate) { EnableInput(GetOrAdd<CanvasGroup>(), canOperate); }

void RankShowMediator::OnLoaded() {
    auto view = View();
    _friendsRankList = ViewHelper::ConnectMediator<RankListMeidator>(Self(), view->FriendsRank);
    _totalRankList = ViewHelper::ConnectMediator<RankListMeidator>(Self(), view->TotalRank);
    // Needs both lists connected, since it hides each of them.
    ResetView();

    view->Btn_ShowRank->OnClick([this] { Forget(ShowRankList(true)); });
    view->Btn_SwitchRank->OnClick([this] { Forget(SwitchShrinkRank(OtherBoard(CurrentRankType))); });
    for (auto& list : {view->FriendsRank, view->TotalRank}) {
        // The board is taken from the list itself, so a panel's button leads to the other board
        // whatever CurrentRankType holds.
        list->Btn_SwitchRank->OnClick([this, board = list->RankType] { Forget(SwitchRank(OtherBoard(board))); });
        list->Btn_HideRank->OnClick([this] { Forget(ShowRankList(false)); });
    }
}

void RankShowMediator::OnEnable() {
    _rankChanges =
        ZorvikFightModel::Ins()->RankListChangeEvent.SubscribeChanges([this](int64_t) { Forget(OnRankChange()); });
}

void RankShowMediator::Show(bool isShow, bool isPlayTween) {
    SetVisible(isShow);
    if (!isPlayTween) return;
    auto token = _linkCt.Renew();
    Forget(isShow ? View()->ShowTween(token) : View()->HideTween(token));
}

Held<RankListMeidator> RankShowMediator::CurrentList() const {
    return CurrentRankType == PlayRankType::TotalRank ? _totalRankList : _friendsRankList;
}

void RankShowMediator::ShowRank(PlayRankType rankType) {
    CurrentRankType = rankType;
    // Everything is hidden first, so that no two forms are on screen together.
    ResetView();
    CurrentList()->Show(true);
}

void RankShowMediator::RefreshView() {
    if (IsShrunk())
        RefreshShrinkRank();
    else
        ShowRank(CurrentRankType);
}

void RankShowMediator::ResetView() {
    View()->ShrinkRank->Owner()->SetActive(false);
    _friendsRankList->Show(false);
    _totalRankList->Show(false);
}

void RankShowMediator::RefreshShrinkRank() {
    auto view = View();
    // With no rival the small form keeps its former portraits, button and colours.
    if (!view->ShrinkRank->Refresh(CurrentRankType)) return;
    bool isFriends = CurrentRankType == PlayRankType::FriendsRank;
    view->Btn_SwitchRank->Owner()->SetActive(ZorvikFightModel::Ins()->IsRankCanShow(OtherBoard(CurrentRankType)));
    // The button shows the board it leads to, while the rims below take the colour of the current
    // one.
    view->Img_SwitchRank->SetSprite(isFriends ? view->SwitchTotalRankSprite : view->SwitchFriendsRankSprite);
    for (auto& rim : {view->LeftUserPortraitViewBg, view->RightUserPortraitViewBg})
        rim->SetColor(Color::Rgb(isFriends ? 0xEB9CF9 : 0xF1B54E));
}

Task<> RankShowMediator::ShowRankList(bool isShow) {
    // The slide may run this when it is finished early, so the mediator's own token is checked
    // before the view is touched.
    auto change = [this, isShow, life = Token()] {
        if (life.IsCancelled()) return;
        ResetView();
        // Must come after ResetView, which turns the small form off, and before RefreshView, which
        // looks at it to choose what to fill in.
        View()->ShrinkRank->Owner()->SetActive(!isShow);
        RefreshView();
    };
    return View()->ChangeTween(change, _linkCt.Renew());
}

Task<> RankShowMediator::SwitchRank(PlayRankType rankType) {
    CurrentRankType = rankType;
    return ShowRankList(true);
}

Task<> RankShowMediator::SwitchShrinkRank(PlayRankType rankType) {
    CurrentRankType = rankType;
    return ShowRankList(false);
}

// Of two rises, that among everybody is shown.
Task<> RankShowMediator::OnRankChange() {
    auto life = Token();
    auto model = ZorvikFightModel::Ins();
    auto board = model->IsRankUpdate(PlayRankType::TotalRank) ? PlayRankType::TotalRank : PlayRankType::FriendsRank;
    // An open panel on the right board needs no slide. Otherwise the roll waits until that board's
    // panel is in place.
    if (IsShrunk() || CurrentRankType != board) co_await SwitchRank(board);
    // The slide takes time, and by its end the view may be gone or the board switched, so all of
    // it is checked again against the current board.
    if (!life.IsCancelled() && View() && model->IsRankUpdate(CurrentRankType)) CurrentList()->ShowViewChange();
}

} // namespace Zorvik
