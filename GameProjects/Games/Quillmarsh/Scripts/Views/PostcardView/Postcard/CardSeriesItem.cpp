/*
 * Fills one series cell of the collection and handles taps on its card and its gift. SetBaseData
 * binds the cell to a series and resets what the last one left behind. A tap on the card opens the
 * series, or a single card during the tutorial; a tap on the gift claims a ready reward and
 * otherwise toggles the preview. A cell can be bound to another series while a claim runs, so
 * GainGift holds on to its own series and compares before it touches the cell.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/CardSeriesItem.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/Postcard/PostcardEvents.h"
#include "Quillmarsh/Scripts/Utils/ImageLoaderHelper.h"
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/OpenPostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardRewards.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/HitTest.h"
#include "kits/touch/InputHelper.h"

namespace Quillmarsh {

namespace {

constexpr double GiftPreviewSeconds = 0.1;

} // namespace

void CardSeriesItem::Awake() {
    Keep(CardSeriesBtn->OnPointerClickEvent.Subscribe([this] { Forget(ClickCardSeriesButton()); }));
    Keep(_seriesProgress->GiftBtn->OnPointerClickEvent.Subscribe([this] { OnShowGift(); }));
}

void CardSeriesItem::SetBaseData(Held<HttpSeriesListData> series, Ref<PostcardSeriesList> list) {
    _series = series;
    _list = list;
    _songNameText->SetText(series->name);
    _loadSuccess->SetUnlockMaskActive(series->unlockNumber < 1);
    // Renew cancels the picture still loading for the previous series, which could otherwise
    // arrive late and cover this one.
    ImageLoaderHelper::LoadScrollListPicture(_loadSuccess->Abbrev, series->image,
                                             _cover.Renew({PostcardMediator::ScreenToken()}));
    OnUpdatePostcardInfoData();
    BuildRewardPreview();
    // Hidden at once, without CloseGift's fade, as an open preview would belong to the previous
    // series.
    _isShowGift = false;
    _rewardList->Owner()->SetActive(false);
}

void CardSeriesItem::OnUpdatePostcardInfoData() {
    _enableSendSign->SetActive(_series->canPost == 1);
    _seriesProgress->SetBaseData(*_series);
}

void CardSeriesItem::BuildRewardPreview() {
    auto rewards = LevelConfigHelper::GetItemsDictionaryByString(_series->awards);
    // Up to four rewards stand in one row. From five on there are three columns, so 5 rewards make
    // rows of 3 and 2.
    _rewardList->SetColumns(rewards.size() < 5 ? int(rewards.size()) : 3);
    // The items are pooled and their number never shrinks. After a series with 4 rewards, one with
    // 2 fills the first two items and hides the others.
    while (_rewardItemList.size() < rewards.size())
        _rewardItemList.push_back(Instantiate(_rewardItem, _rewardList->Owner()));
    for (size_t i = 0; auto& item : _rewardItemList) item->Owner()->SetActive(i++ < rewards.size());
    for (size_t i = 0; auto& [type, count] : rewards) _rewardItemList[i++]->Show(type, count);
}

void CardSeriesItem::ShowGift() {
    if (_isShowGift) return CloseGift();
    _isShowGift = true;
    DataEventListener::Hander()->Sender(ShowGiftData{});
    // A fade begun by CloseGift may still be running, and its completion would switch the list off
    // under the new preview. The fade also lowers the alpha, hence the reset below.
    Tweens::Kill(_rewardList);
    _rewardList->Owner()->SetActive(true);
    _rewardList->Get<CanvasGroup>()->SetAlpha(1);
    Tweens::Scale(_rewardList, 1, GiftPreviewSeconds).From(0).SetEase(Ease::Linear).SetTarget(_rewardList);
}

void CardSeriesItem::CloseGift() {
    // The state changes at once, while the list stays active until the fade has ended. A tap
    // during the fade therefore opens the preview again.
    _isShowGift = false;
    Tweens::Kill(_rewardList);
    Tweens::Fade(_rewardList->Get<CanvasGroup>(), 0, GiftPreviewSeconds)
        .SetEase(Ease::Linear)
        .SetTarget(_rewardList)
        .OnComplete([this] { _rewardList->Owner()->SetActive(false); });
}

void CardSeriesItem::Update() {
    if (!_isShowGift || !InputHelper::IsTouchDown()) return;
    auto touch = InputHelper::GetTouchPos();
    // A touch on the progress area is left to the gift button. Closing here as well would make the
    // click that follows open the preview again.
    if (!touch || HitTest::Contains(*_seriesProgress->GetTransform(), {touch->x, touch->y})) return;
    CloseGift();
    DataEventListener::Hander()->Sender(CloseSeriesGiftEvent{.isGiftFocusOutClose = true});
}

Task<> CardSeriesItem::ClickCardSeriesButton() {
    auto token = PostcardMediator::ScreenToken();
    FadeOutTutorial(token);
    // While a preview is open, the tap only asks for it to be closed; no screen opens.
    if (_list->IsShowGift()) co_return DataEventListener::Hander()->Sender(CloseSeriesGiftEvent{});

    auto& game = GameDataHander::Ins()->GameData();
    if (!game.IsNeedGuide())
        co_return Game::Command<OpenPostcardSeriesDetailCommand>()->Execute(_series->seriesId, _series->name);

    // The tutorial goes straight to its card, whichever series was tapped.
    int64_t postcardId = game.guidePostcardId;
    // On a failure nothing opens, and nothing is said here, because the command has already told
    // the player.
    auto details = co_await Game::Command<GetPostcardDetailsCommand>(token)->Execute(0, postcardId);
    if (details.IsSuccess())
        Game::Command<OpenPostcardDetailCommand>()->Execute(
            {.isSeries = true, .postcardId = postcardId, .detailsData = details.Value()});
}

void CardSeriesItem::OnShowGift() {
    // Until the last claim has finished, its pop-up included, further taps on the gift do nothing.
    if (!_claim.Finished()) return;
    if (_series->rewardReceive == HttpSeriesListData::RewardReady)
        _claim = GainGift(_series);
    else
        ShowGift();
}

Task<> CardSeriesItem::GainGift(Held<HttpSeriesListData> series) {
    if (!co_await PostcardRewards::ClaimSeries(*series)) co_return Game::ToastLoadFailed();
    // Set before the pop-up, so that a redraw from this record meanwhile already shows the badge,
    // and another tap does not claim again.
    series->rewardReceive = HttpSeriesListData::RewardClaimed;

    co_await PostcardRewards::Show(series->awards);
    // The pop-up can stay open for long. By now the cell may be destroyed or show another series,
    // whose bar must not play this animation.
    if (!IsDestroyed() && _series == series) _seriesProgress->PlayCompletedAnim();
}

} // namespace Quillmarsh
