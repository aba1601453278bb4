/*
 * Runs the save pop-up from its opening to its removal. Show looks up the texts of a type, resets
 * the state and fills the view; the keys then send requests, and a granted one marks the wait or
 * starts the way out. `_type` decides what a key does, while `_isWaitResult` and `_isLeaving` keep
 * a step from being taken twice. Each Show and each fade renews `_showing`, which cuts off the
 * replies and fades of what was shown before.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/UserCommands.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/Service/Microphone.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightConnection.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/QuitCommands.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "engine/tasks/Timer.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/text/ReadingOrder.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"
#include "kits/viewhelpers/MethodExtension.h"
#include <cmath>

namespace Zorvik {

namespace {

constexpr auto SavingIcon = "marrow_beck_pve_panel_img_archive1", SavedIcon = "marrow_beck_pve_panel_img_archive2",
               OverIcon = "marrow_beck_pve_panel_img_archive3";

// Null without a fight model, so callers must check it before they use the partner.
Held<PlayerData> SavePartner() {
    auto model = ZorvikFightModel::Ins();
    return model ? model->MemberPlayerInfo : nullptr;
}

bool IsNotFollowed(const PlayerData& player) {
    return Game::Command<GetUserFollowStatus>()->Execute(player.UserId()) == EUserFollowStatus::NoFollow;
}

// Who have saved a fight together will want to find each other again.
void FollowSavePartner(CancellationToken token) {
    constexpr auto FromFight = "38", AfterSave = "381";
    if (auto partner = SavePartner(); partner && IsNotFollowed(*partner))
        Forget(
            Game::Command<FollowUserCommand>(token)->Execute(partner->User(), FromFight, AfterSave, "zorvik", false));
}

// Ends the pause before it closes the fight. The way back to the home is asked for only if no home
// is open yet. Without a fight it does nothing.
void CloseEndedFight() {
    auto fight = FightManager::Ins();
    if (!fight) return;
    fight->ResumeGame();
    Forget(Game::Command<CloseZorvikFightCommand>()->Execute(
        {.isBackToHome = !ViewHelper::GetMediator<ZorvHomeMediator>()}));
}

void OpenRecordPage() {
    // Until the home request has succeeded, neither the sound nor the page comes.
    if (!Game::Model<ZorvHomeModel>()->IsRequestHomeSuccess) return;
    PlaySound(ELocalAudioName::PageOpen);
    ZorvLobbyController::ExecuteOpenRecordCommand();
}

// A long name beside it gives way.
void ShowWhole(Ref<Text> text, const std::string& words) {
    text->SetText(words);
    // Measured after the words are set; before that it would be the width of the former ones.
    text->GetOrAdd<LayoutElement>()->SetMinWidth(text->PreferredWidth());
}

} // namespace

// A partner without a nickname cannot be named, so the two final types then fall back to messages
// that need no portrait. A type without texts gives an empty Data, whose empty message makes Show
// remove the pop-up.
PopupSaveMediator::Data PopupSaveMediator::GetDataByType(EType type) {
    using namespace LanguageKey;
    auto partner = SavePartner();
    bool isKnown = partner && !partner->User().nickname.empty();
    switch (type) {
    case EType::InviteSave: return {SaveFight, SaveForLater, SavingIcon, FollowOnceSaved, AskToSave};
    case EType::AcceptOrRejectSave:
        return {PartnerAsksToSave, SaveForLater, SavingIcon, FollowIfAgreed, RefuseSave, AgreeToSave};
    case EType::SaveSuccess:
        return {Saved, isKnown ? PlayOnWith : FindAmongSaves, SavedIcon, "", TakeLook, "", isKnown};
    case EType::MemberOffline:
        return {PartnerOffline, WaitOrSave, SavingIcon, FollowIfSaved, LeaveOfflinePartner, SaveWithoutPartner};
    case EType::GameIsOver:
        return {FightIsOver, isKnown ? FightWithIsOver : FindAmongRecords, OverIcon, "", TakeLook, "", isKnown};
    }
    Log::Error(_LOG_TAG, "getDataByType type:", int(type), "is not define!");
    return {};
}

void PopupSaveMediator::OnLoaded() {
    auto view = View();
    view->CenterBtn->OnClickAwait([this] { return OnClickCenterBtn(); });
    // The type is read at the click and not here, because a pop-up that is open can change its
    // type without being loaded again. Btn1 leaves an offline partner's fight, and otherwise
    // refuses the save.
    view->Btn1->OnClickAwait(
        [this] { return _type == EType::MemberOffline ? QuitFight() : Reply<PostArchiveRefuseCommand>(); });
    // One answer serves both questions: to agree with the partner, and to save without one who is
    // offline.
    view->Btn2->OnClickAwait([this] { return Reply<PostArchiveAgreeCommand>(); });
    view->CloseBtn->OnClickAwait([this] { return OnClickCloseBtn(); });
    Keep(view->MaskBtn->Clicked.Subscribe([this] { OnClickMaskBtn(); }));
}

void PopupSaveMediator::Show(EType type, EPauseReason reason, int64_t endTime) {
    Data data = GetDataByType(type);
    if (data.message.empty()) return ViewHelper::Remove(Self());
    _type = type;
    _reason = reason;
    _isWaitResult = _isLeaving = false;
    // The former countdown would go on writing to its label, and could close what is shown now.
    _countdown.Dispose();
    // Cuts off a fade that is under way, so that it neither removes the pop-up nor calls back, and
    // drops the replies still awaited.
    _showing.Renew({Token()});
    // The question whether to take back an invitation belongs to the former type, and goes with
    // it.
    ViewHelper::RemoveSubView<PopupOptionsMediator>(Self());

    Fill(data);
    View()->Anim->ResetToHidden();
    View()->Anim->PlayShow();
    // Fill leaves Btn1Text alone, since the first tick of the countdown writes it along with the
    // seconds.
    if (!data.btn2Text.empty()) CountDown(endTime, View()->Btn1Text, Game::Text(data.btn1Text));
    if (auto fight = FightManager::Ins(); fight && IsFinal()) fight->Connection()->UnregisterNetListener();
    if (type == EType::SaveSuccess) FollowSavePartner(Token());
}

void PopupSaveMediator::Fill(const Data& data) {
    auto view = View();
    view->TitleText->SetText(Game::Text(data.title));
    view->PortraitLine->SetActive(data.isMessageWithWithPortrait);
    view->MessageText->Owner()->SetActive(!data.isMessageWithWithPortrait);
    if (data.isMessageWithWithPortrait)
        SetPortraitMessage(Languages::Get(data.message));
    else
        view->MessageText->SetText(Game::Text(data.message));

    bool hasTip = !data.tip.empty() && IsShowTipText();
    view->Tip->Owner()->SetActive(hasTip);
    if (hasTip) view->Tip->SetText(Game::Text(data.tip));
    MethodExtension::UpdateImageSprite(view->CenterIcon, data.iconPath);
    auto icon = view->CenterIcon->GetTransform();
    // Only the sign is set and the distance kept, so it can be repeated at each Show: a y of 20 or
    // -20 becomes 20 with a tip and -20 without.
    icon->SetAnchoredPosition({0, std::copysign(icon->AnchoredPosition().y, hasTip ? 1.f : -1.f)});

    // A second caption makes it a question. Btn1 and Btn2 then replace the centre and close keys,
    // so that it has to be answered or run out.
    bool isQuestion = !data.btn2Text.empty();
    for (auto key : {view->CloseBtn, view->CenterBtn}) key->Owner()->SetActive(!isQuestion);
    for (auto key : {view->Btn1, view->Btn2}) key->Owner()->SetActive(isQuestion);
    // An invitation that was waiting has left the key greyed.
    view->CenterBtn->SetGreyed(false);
    view->CenterBtnText->SetText(Game::Text(data.btn1Text));
    if (isQuestion) view->Btn2Text->SetText(Game::Text(data.btn2Text));
}

// The partner stands where the message has its brackets.
void PopupSaveMediator::SetPortraitMessage(const std::string& message) {
    auto view = View();
    // The outermost brackets count. "With [x] again" gives "With " before the portrait and "
    // again" after the name; what stands between the brackets is dropped.
    size_t open = message.find('['), close = message.rfind(']');
    bool hasPlace = open != message.npos && close != message.npos;
    view->UserPortraitView->Owner()->SetActive(hasPlace);
    for (auto& text : {view->PartnerName, view->PortraitText2}) text->Owner()->SetActive(hasPlace);
    ShowWhole(view->PortraitText1, hasPlace ? message.substr(0, open) : message);
    // Without both brackets the whole message stands in the first text, and the portrait, the name
    // and the second text stay hidden.
    if (!hasPlace) return Log::Error(_LOG_TAG, "setPortraitMessage message:", message, "find Portrait [] failed!");

    // Not checked for null: GetDataByType asks for a portrait only where the partner has a
    // nickname.
    const User& partner = SavePartner()->User();
    ViewHelper::ConnectMediator<CommonUserPortraitMediator>(Self(), view->UserPortraitView)
        ->Show(partner.portrait, {}, true);
    view->PartnerName->SetText(ReadingOrder::SetApart(partner.nickname));
    ShowWhole(view->PortraitText2, message.substr(close + 1));
}

// The tips say that saving will follow the partner.
bool PopupSaveMediator::IsShowTipText() const {
    if (auto partner = SavePartner()) return IsNotFollowed(*partner);
    Log::Error(_LOG_TAG, "isShowTipText FightModel or FightModel.MemberPlayerInfo is null!");
    return false;
}

void PopupSaveMediator::RefreshWaitInviteResultTime(int64_t endTime) {
    // Another type may have taken the invitation's place, and its own countdown must not be
    // replaced.
    if (_type != EType::InviteSave)
        return Log::Warning(_LOG_TAG, "RefreshWaitInviteResultTime type:", _type, "is not InviteSave!");
    ShowWaiting();
    CountDown(endTime, View()->CenterBtnText, Game::Text(LanguageKey::AwaitingAnswer));
}

// The server's reply and its message both lead here, in either order.
void PopupSaveMediator::ShowWaiting() {
    // The second of the two does nothing. Otherwise a late reply would wipe the seconds that the
    // countdown has put on the key.
    if (std::exchange(_isWaitResult, true)) return;
    View()->CenterBtn->SetGreyed(true);
    View()->CenterBtnText->SetText(Game::Text(LanguageKey::AwaitingAnswer));
}

void PopupSaveMediator::CountDown(int64_t endTime, Ref<Text> label, const std::string& caption) {
    auto tick = [=, this] {
        // Rounded up: 13,001 to 14,000 ms are shown as 14, and a single millisecond as 1. Zero is
        // reached only when no time is left, and the caption then stands alone while the pop-up
        // fades.
        int64_t seconds = (TimeHelper::MillisecondsUntil(endTime) + 999) / 1000;
        label->SetText(seconds > 0 ? Format("{} {}", caption, seconds) : caption);
        if (seconds <= 0) FadeOutAndHide();
    };
    _countdown = Timer::Every(0.1, tick, Clock::Real);
    // The label is right at once, not a tenth of a second later. The timer is stored first because
    // this very tick may find the time over, and FadeOutAndHide has to dispose of it.
    tick();
}

void PopupSaveMediator::FadeOutAndHide(std::function<void()> onComplete) {
    _countdown.Dispose();
    // While it is leaving, a further call changes nothing, and its `onComplete` is dropped.
    if (!std::exchange(_isLeaving, true)) Forget(FadeOut(std::move(onComplete)));
}

Task<> PopupSaveMediator::FadeOut(std::function<void()> onComplete) {
    // The renewal cancels requests still awaited and gives the fade a token of its own, which the
    // next Show cancels in turn.
    co_await View()->Anim->Hide(_showing.Renew({Token()}));
    ViewHelper::Remove(Self());
    if (onComplete) onComplete();
}

Task<> PopupSaveMediator::OnClickCenterBtn() {
    if (_type == EType::InviteSave) return InviteSave();
    if (_type == EType::SaveSuccess) return OpenSavedGames();
    // The questions hide this key, so only GameIsOver is left here.
    FadeOutAndHide(OpenRecordPage);
    return CompletedTask();
}

// An invitation that waits for its answer has to be taken back first, which asks once more. Final
// news closes the ended fight as well, as a tap on the mask does. An invitation not yet sent just
// fades.
Task<> PopupSaveMediator::OnClickCloseBtn() {
    if (_isWaitResult) return CancelInviteSave();
    if (IsFinal()) {
        OnClickMaskBtn();
    } else {
        FadeOutAndHide();
    }
    return CompletedTask();
}

void PopupSaveMediator::OnClickMaskBtn() {
    // Only final news can be tapped away, and a second tap during the fade must not close the
    // fight again.
    if (!IsFinal() || _isLeaving) return;
    FadeOutAndHide();
    CloseEndedFight();
}

bool PopupSaveMediator::OnAndroidBackPressed() {
    OnClickMaskBtn();
    // Used up even where the mask ignores it, so that the back key does not get past a question.
    return true;
}

// A reply that is slower than its message is cancelled, lest it close what that message has shown.
Task<bool> PopupSaveMediator::Granted(Task<CommonResult<>> request) {
    // A failed request yields false, and the callers then leave the pop-up as it is, with its keys
    // ready for another try.
    co_return (co_await Attach(request, _showing.Token())).IsSuccess();
}

Task<> PopupSaveMediator::InviteSave() {
    if (_isWaitResult) co_return;
    auto model = ZorvikFightModel::Ins();
    // The reply only marks the wait; the seconds come with RefreshWaitInviteResultTime.
    if (co_await Granted(Fight::Command<PostArchiveCommand>(Token())->Execute(model->RoomId(), model->PlayId())))
        ShowWaiting();
}

Task<> PopupSaveMediator::CancelInviteSave() {
    auto question = PopupOptionsData::TwoButtons(Game::Text(LanguageKey::TakeBackRequest), "",
                                                 Game::Text(LanguageKey::Confirm), Game::Text(LanguageKey::Cancel));
    auto choice = ZorvLobbyController::ExecutePopupOptionsViewCommand(true, question, Self()).first;
    // The left key is Confirm. With any other choice the invitation stays open, and a Show in the
    // meantime ends this wait.
    if (co_await Attach(choice, _showing.Token()) != EnumPopupOptionType::Left) co_return;
    auto model = ZorvikFightModel::Ins();
    if (co_await Granted(Fight::Command<PostArchiveCancelCommand>(Token())->Execute(model->RoomId(), model->PlayId())))
        FadeOutAndHide();
}

template <class Request> Task<> PopupSaveMediator::Reply() {
    auto model = ZorvikFightModel::Ins();
    // The reason given to Show goes back with the answer.
    if (co_await Granted(Fight::Command<Request>(Token())->Execute(model->RoomId(), model->PlayId(), _reason)))
        FadeOutAndHide();
}

Task<> PopupSaveMediator::QuitFight() {
    // Off before the request is sent, so that nobody hears the player while the server decides.
    // Unless it is detached below, the hold ends with this method.
    auto unheard = Game::Service<Microphone>()->KeepOff();
    auto quit = Fight::Command<QuitGameCommand>(Token())->Execute(EDeletePlayReason::partnerOffline);
    // Quiet turns the cancellation into a flag instead of an exception, so the microphone is still
    // settled when another Show has overtaken the reply.
    auto [isOvertaken, result] = co_await Quiet(Attach(quit, _showing.Token()));
    // The server's last message may come before its reply. Any other that does so keeps the player in the fight.
    auto messages = FightMessageModel::Ins();
    if (result.IsSuccess() || (messages && messages->GameOverInfo())) unheard.Detach();
    // The pop-up now shows something else, which neither a fade nor a toast of this request may
    // disturb.
    if (isOvertaken) co_return;
    if (result.IsSuccess())
        FadeOutAndHide();
    else
        Game::ToastText(result.Error());
}

Task<> PopupSaveMediator::OpenSavedGames() {
    LoadingHold loading(this);
    // Set without a fade: the mask and the close key are dead while the home loads, and cannot
    // close the fight a second time.
    _isLeaving = true;
    if (auto fight = FightManager::Ins()) {
        fight->ResumeGame();
        co_await LoadHomeHidden();
        RevealHome();
    }
    if (Game::Model<ZorvHomeModel>()->IsRequestHomeSuccess) ZorvLobbyController::ExecuteLoadGameViewCommand(true);
    // Over the home, after a refused re-entry, no fight takes it along.
    ViewHelper::Remove(Self());
    // Comes after the home has been loaded, so that CloseEndedFight finds it open and does not ask
    // for the way back.
    CloseEndedFight();
}

} // namespace Zorvik
