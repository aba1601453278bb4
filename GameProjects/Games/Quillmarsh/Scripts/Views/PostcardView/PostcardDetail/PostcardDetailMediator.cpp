/*
 * Runs the postcard screen from the page it is given to the sending of a copy. Show picks a single
 * card or a carousel, and _entry names the copy that the buttons, the counter and the reward refer
 * to. The preview switch reaches the faces through an event, so those on screen follow together.
 * Sending goes through the host, fetches the copy again, plays its departure and closes the screen
 * before the reward appears.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/ShareCommands.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/GameContext/GameBridge/GameBridgeService.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardRewards.h"
#include "engine/tasks/Timer.h"
#include "foundation/Log.h"
#include <utility>

namespace Quillmarsh {

void PostcardDetailMediator::OnLoaded() {
    auto view = View();
    OnClick(view->CloseButton, [this] { ViewHelper::Remove(Self()); });
    OnClick(view->PreviewButton, [this] { OnClickPreviewBtn(); });
    // Both buttons share one toggle, as only one of them shows at a time.
    OnClick(view->NotPreviewButton, [this] { OnClickPreviewBtn(); });
    OnClick(view->DownloadButton, [this] { Forget(SavePostcardScreenShot()); });
    OnClick(view->EnlargeButton, [this] { EnlargePostcard(); });
    OnClick(view->EnlargeCloseButton, [this] { ShowEnlarged(false); });
    OnClick(view->SendButton, [this] { SendPostcard(); });

    auto scroll = view->PostcardList->Scroll();
    // A new drag halts a glide that is still under way, so the two don't pull against each other.
    Keep(scroll->DragBegan.Subscribe([scroll] { scroll->StopMovement(); }));
    Keep(scroll->DragEnded.Subscribe([this] { JudgeCenterIdx(); }));
}

void PostcardDetailMediator::OnDisable() {
    // Once the game's own token is cancelled, no more commands or events go out.
    if (Game::Token().IsCancelled()) return;
    Game::Command<StopMusicCommand>()->Execute();
    DataEventListener::Hander()->Sender(MaskBlurEvent{.isOpen = true});
    DataEventListener::Hander()->Sender(UpdatePostcardInfoData{});
}

void PostcardDetailMediator::Show(PostcardDetailPageData page) {
    using enum ShowPostcardType;
    // Checked before anything changes: with no copies, CopyAt would take a remainder by zero.
    if (page.detailsData.list.empty()) throw Error(Format("The postcard {} has no copy to show", page.postcardId));
    DataEventListener::Hander()->Sender(MaskBlurEvent{.isOpen = true});
    _page = std::move(page);
    // A received card is shown singly whatever its count. A series gets the carousel only from two
    // copies on.
    _showType = !_page.isSeries ? Receive : Copies().size() > 1 ? MultiSeries : SingleSeries;

    auto view = View();
    view->Tips->SetActive(_showType == MultiSeries);
    view->PostcardList->Owner()->SetActive(_showType == MultiSeries);
    view->SeriesAndReceivePostcard->Owner()->SetActive(_showType != MultiSeries);
    // Comes before the cards are shown, since it sets _entry back to 0 and ShowSingle reads the
    // current copy through it.
    UpdatePostcardInfo(0);
    if (_showType == MultiSeries)
        ShowCarousel();
    else
        ShowSingle();

    if (!_page.isSeries) return;
    // Touches are swallowed for a tenth of a second, until the guide has had its chance to open.
    view->ControlMask->SetActive(true);
    Keep(Timer::After(0.1, [this] {
        View()->ControlMask->SetActive(false);
        ShowGuide();
    }));
}

void PostcardDetailMediator::ShowSingle() {
    _isLoadPicSuccess = false;
    // An unopened copy keeps its buttons hidden until the face calls back. This is set before
    // SetDetailData, which may call back at once and show them.
    View()->CommonButtonGroup->SetActive(CurCardData().status != PostcardStatus::Unopened);
    View()->SeriesAndReceivePostcard->SetDetailData(CurCardData(), _isPreview, _page.receiveData, [this](bool isThere) {
        _isLoadPicSuccess = isThere;
        View()->CommonButtonGroup->SetActive(true);
    });
}

void PostcardDetailMediator::ShowCarousel() {
    // Enough entries to swipe on and on: with three copies, entry 4 shows the copy at index 1. The
    // list starts at entry 0, so the round goes only forward from there.
    constexpr int Entries = 9999;
    auto list = View()->PostcardList;
    // However wide the screen is, the card at the list's start lies where a single one does.
    float side = (list->GetTransform()->Size().x - View()->SeriesAndReceivePostcard->GetTransform()->Size().x) / 2;
    // In a list 1334 wide, a card of 702 leaves 316 on each side.
    list->SetPadding({.left = side, .right = side});
    list->Init(Entries, [this](int entry) { return NewCarouselCell(entry); });
}

Ref<ListCell> PostcardDetailMediator::NewCarouselCell(int entry) {
    auto cell = View()->PostcardList->NewCell();
    cell->Owner()->SetName(std::to_string(entry % Copies().size()));
    _isLoadPicSuccess = false;
    // The empty row means that a carousel card marks nothing as opened and plays no song.
    cell->Get<PostcardDetailItem>()->SetDetailData(CopyAt(entry), _isPreview, {},
                                                   [this](bool isThere) { _isLoadPicSuccess = isThere; });
    return cell;
}

void PostcardDetailMediator::JudgeCenterIdx() {
    auto list = View()->PostcardList;
    // Keeps the entry within the list when the nearest index lies past its end.
    int entry = std::min(list->NearestIndex(), list->Count() - 1);
    // Leftover momentum is stopped first, so that only the glide moves the list.
    list->Scroll()->StopMovement();
    list->GlideTo(entry, 0.2);
    UpdatePostcardInfo(entry);
}

bool PostcardDetailMediator::IsScrolling() const {
    auto scroll = View()->PostcardList->Scroll();
    return scroll->IsDragging() || scroll->IsGliding();
}

void PostcardDetailMediator::UpdatePostcardInfo(int entry) {
    // Set first, because CurCardData and ShowPreviewButtons below depend on it.
    _entry = entry;
    auto view = View();
    // Entry 4 of three copies reads "2/3": the remainder is 1, and counting starts at 1.
    view->MultiCardNum->SetText(Format("{}/{}", entry % Copies().size() + 1, Copies().size()));
    view->SendGroup->SetActive(_page.isSeries && CurCardData().status == PostcardStatus::Unsent);
    ShowPreviewButtons();

    auto reward = LevelConfigHelper::GetItemsDictionaryByString(CurCardData().awards);
    view->SendRewardItem->Owner()->SetActive(!reward.empty());
    // Only the first item of the awards is shown here.
    if (!reward.empty()) view->SendRewardItem->Show(reward.begin()->first, reward.begin()->second);
}

void PostcardDetailMediator::ShowGuide() {
    auto& game = GameDataHander::Ins()->GameData();
    if (!game.IsNeedGuide()) return;
    // Only the send key takes the overlay down again.
    if (CurCardData().status != PostcardStatus::Unsent) return game.GuideFinish();

    auto key = View()->SendButton->GetTransform();
    Game::Command<OpenTutorialCommand>()->Execute(
        {.HoleWorldPos = View()->SendGroup->GetTransform()->Position() + Vec3{0, 0.1, 0},
         .HoleSize = {394, 238},
         .HoleSpritePath = "tarnwick_sliding_bar_01",
         .HandWorldPos = key->Position(),
         .TipWorldPos = key->Position() + Vec3{-2.02, 1.6, 0},
         .Tip = Game::Text(LanguageKey::SendPostcard)},
        {key}, Self());
}

void PostcardDetailMediator::OnClickPreviewBtn() {
    _isPreview = !_isPreview;
    // Each face decides by its own status: one that isn't unsent keeps its address in either mode.
    DataEventListener::Hander()->Sender(PreviewPostcardInfoEvent{.isPreview = _isPreview});
    ShowPreviewButtons();
}

void PostcardDetailMediator::ShowPreviewButtons() {
    auto view = View();
    // The holder hides both buttons unless the copy is unsent, as preview makes no difference to
    // others.
    view->PreviewHolder->SetActive(CurCardData().status == PostcardStatus::Unsent);
    view->PreviewButton->Owner()->SetActive(!_isPreview);
    view->NotPreviewButton->Owner()->SetActive(_isPreview);
}

void PostcardDetailMediator::EnlargePostcard() {
    // During a drag _entry still names the former copy, which need not be the one in the middle.
    if (IsScrolling()) return;
    ShowEnlarged(true);
    View()->EnlargeGroup->SetDetailData(CurCardData(), _isPreview);
}

void PostcardDetailMediator::ShowEnlarged(bool isEnlarged) {
    View()->SetPageVisible(!isEnlarged);
    View()->EnlargeGroup->Owner()->SetActive(isEnlarged);
    View()->EnlargeCloseButton->Owner()->SetActive(isEnlarged);
}

Task<> PostcardDetailMediator::SavePostcardScreenShot() {
    // Saving waits until the list is at rest and a picture has come, so no half-loaded card is
    // saved.
    if (IsScrolling() || !_isLoadPicSuccess) co_return;
    auto preview = [](bool isPreview) {
        // Without animation the address changes at once, so the capture that follows sees the
        // final look.
        DataEventListener::Hander()->Sender(PreviewPostcardInfoEvent{.isPreview = isPreview, .isPlayAnimate = false});
    };
    // An unsent copy is saved without its placeholder address.
    preview(true);
    auto picture = View()->CaptureScreenshot();
    // Puts the player's own choice back before the first co_await, so the wait for saving doesn't
    // leave the card altered.
    preview(_isPreview);
    bool isSaved = co_await Game::Command<SaveImageCommand>(Token())->Execute(std::move(picture));
    Game::Toast(isSaved ? LanguageKey::PictureSaved : LanguageKey::PictureNotSaved);
}

// The host may never say whether it has sent the copy. Asking again puts an end to that wait, but to nothing else: a
// copy that has gone after all is not sent twice.
void PostcardDetailMediator::SendPostcard() {
    Game::Service<GameBridgeService>()->WithdrawPostcard();
    // The copy is taken by value now, so swiping on during the wait doesn't change what is sent.
    Forget(Send(CurCardData(), Token()));
}

Task<> PostcardDetailMediator::Send(HttpDetailsData copy, CancellationToken token) {
    // The tutorial ends with the tap, whether or not the host then sends the copy.
    GameDataHander::Ins()->GameData().GuideFinish();
    FadeOutTutorial(token);
    if (!co_await PostcardRewards::SendCopy(copy, _page.postcardId)) co_return;
    // SendCopy doesn't take the token, so its answer can come after the screen has closed.
    // Listeners are then told to update, and nothing more is shown.
    if (token.IsCancelled()) co_return DataEventListener::Hander()->Sender(UpdatePostcardInfoData{});

    auto sent = co_await Game::Command<GetPostcardDetailsCommand>(token)->Execute(copy.id, _page.postcardId);
    // Without the fresh copy there is nothing to let fly, so the screen just closes.
    if (!sent.IsSuccess() || sent.Value().list.empty()) co_return ViewHelper::Remove(Self());
    co_await FlyAway(sent.Value().list.front(), token);
    ViewHelper::Remove(Self());
    // The awards come from this task's own copy and outlast the screen that was just removed.
    co_await PostcardRewards::Show(copy.awards);
}

Task<> PostcardDetailMediator::FlyAway(HttpDetailsData sentCopy, CancellationToken token) {
    auto view = View();
    // This makes the page visible again, so the page must be hidden after it, not before.
    ShowEnlarged(false);
    view->SetPageVisible(false);
    view->SendPostcardGroup->SetActive(true);
    view->SendPostcard->SetDetailData(sentCopy, false);
    return view->PlaySendAnimate(token);
}

} // namespace Quillmarsh
