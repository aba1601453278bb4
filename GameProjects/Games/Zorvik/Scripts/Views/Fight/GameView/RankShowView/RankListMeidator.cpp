/*
 * Shows the player's place on a rank board, and rolls the number over when it changes. RefreshView
 * sets the state at rest from the fight model; ShowRankChangeTween moves the old place out and the
 * new one in, and RollToNewPlace refreshes after it.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankListMeidator.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

namespace {

// Swells to the peak in two fifths of the time, and spends the rest on the way to its end.
Sequence SwellAndSettle(TransformOf part, float start, float peak, float end, double seconds, Ease ease,
                        double overshoot = 0) {
    // For 0.12 s, the swell takes 0.048 s and the settling 0.072 s.
    return Sequence::Create()
        .Append(Tweens::Scale(part, peak, seconds * 0.4).From(start))
        .Append(Tweens::Scale(part, end, seconds * 0.6).SetEase(ease, overshoot));
}

} // namespace

Task<> RankListView::ShowRankChangeTween(CancellationToken token) {
    constexpr double Scroll = 0.32, Exit = 0.12;
    auto model = ZorvikFightModel::Ins();
    // Without a former place there is no number to send away, so the NoRank label leaves instead.
    auto outgoing = model->IsLastInRank(RankType) ? Text_ShowRankText->Owner() : NoRank->Owner();
    auto incoming = Text_CurrentRankText->Owner();
    // Copied before the next line overwrites it, or both texts would show the new place.
    Text_ShowRankText->SetText(Text_CurrentRankText->GetText());
    Text_CurrentRankText->SetText(std::to_string(model->GetRankNum(RankType)));
    outgoing->SetActive(true);
    incoming->SetActive(true);

    // All parts start together. The old place has faded after 0.12 s, though its slide lasts 0.32
    // s, so the two overlap only briefly.
    return Sequence::Create(this)
        .Append(Tweens::SlideY(outgoing, 24, Scroll).From(0))
        .Join(SwellAndSettle(outgoing, 1, 1.06f, 0.88f, Exit, Ease::InQuad))
        .Join(Tweens::Fade(outgoing->GetOrAdd<CanvasGroup>(), 0, Exit).From(1))
        .Join(Tweens::SlideY(incoming, 0, Scroll).From(-28).SetEase(Ease::OutBack, 1.2))
        .Join(SwellAndSettle(incoming, 0.88f, 1.12f, 1, Scroll, Ease::OutBack, 1.2))
        .Join(Tweens::Fade(incoming->GetOrAdd<CanvasGroup>(), 1, Scroll).From(0))
        .Join(SwellAndSettle(Rival->TextText_TotalDamage->Owner()->Parent(), 1, 1.12f, 1, 0.25, Ease::OutBack, 2))
        .OnComplete([outgoing] { outgoing->SetActive(false); })
        .Wait(token, OnCancel::Finish);
}

void RankListMeidator::Show(bool isShow) {
    SetVisible(isShow);
    if (isShow) RefreshView();
}

void RankListMeidator::RefreshView() {
    auto view = View();
    auto model = ZorvikFightModel::Ins();
    auto board = view->RankType;
    bool isOnBoard = model->IsInRank(board);
    int place = model->GetRankNum(board);
    // Off the board no number is written, and NoRank stands in its place.
    if (isOnBoard) view->Text_CurrentRankText->SetText(std::to_string(place));
    view->Text_CurrentRankText->Owner()->SetActive(isOnBoard);
    view->Text_ShowRankText->Owner()->SetActive(false);
    view->NoRank->Owner()->SetActive(!isOnBoard);

    bool canSwitch = model->IsRankCanShow(OtherBoard(board));
    view->Btn_SwitchRank->SetEnable(canSwitch);
    view->Img_SwitchRank->SetActive(canSwitch);
    // Third place chases 3 - 1 = 2; the first is told of the second instead. If the rival's
    // Refresh fails, the old words stay.
    if (view->Rival->Refresh(board))
        view->TextText_Desc->SetText(model->IsRankFirst(board) ? Game::Text(LanguageKey::AheadOfPlace, 2)
                                                               : Game::Text(LanguageKey::ChasingPlace, place - 1));
}

Task<> RankListMeidator::RollToNewPlace() {
    // Taken before the wait, because the view may be gone when the tween ends. Renewing `_linkCt`
    // below cuts short a roll that is still running.
    auto life = Token();
    co_await View()->ShowRankChangeTween(_linkCt.Renew({life}));
    if (!life.IsCancelled() && View()) RefreshView();
}

} // namespace Zorvik
