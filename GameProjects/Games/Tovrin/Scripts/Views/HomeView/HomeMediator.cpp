/*
 * Runs the home screen: it sets up each visit, asks the server for the player's data and draws
 * tickets, season, rank and square from it. Requests start in RefreshData, which marks one as due;
 * Refresh loops over LoadHomeData as long as it finds the mark, and a failure arms a timer that
 * calls RefreshData again. The Show methods read UserGameModel and are not handed the reply, so
 * they can also redraw after a failure. The tabs go through SelectTab, which switches the parts of
 * the view before the host is told.
 */
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/TopView/TopView.h"
#include "Tovrin/Scripts/GameBridge/BridgeCommands.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "Tovrin/Scripts/GameContext/Command/LobbyCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Model/AppMsgListenerModel.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/Views/Common/RankMedalView/RankMedalMediator.h"
#include "Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUp.h"
#include "engine/io/DateTime.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/input/Pointers.h"
#include "foundation/Common/TransformExtension.h"
#include "foundation/Log.h"

namespace Tovrin {

namespace {

// The text goes in first, because the preferred width is measured from what the label holds.
void SetFittedText(Ref<Text> label, const std::string& text) {
    label->SetText(text);
    SetWidth(label->GetTransform(), label->PreferredWidth());
}

std::string SeasonDateText(int64_t unixSeconds) {
    // The argument is in seconds and DateTime takes milliseconds, so 1700000000 becomes
    // 1700000000000. That needs the 64 bits.
    auto date = DateTime::Local(unixSeconds * 1000);
    return Game::Text(LanguageKey::DayAndHour, date.Text("MM"), date.Text("dd"), date.Text("HH"));
}

void AnnounceGameStart() {
    if (Launcher::Model<GameConfigModel>()->IsBridge())
        Game::Command<ChangeStateCommand>()->Execute(EOstrelState::StartGame, "Tovrin");
    else
        TopView::Instance()->CloseView(SimulateStartGameView::ViewName, false);
}

} // namespace

// The object can come back from the cache with the fields of its last visit, so the flags and
// counters are set anew here. With _isFollowingHostFocus cleared, CheckDelayShow subscribes again
// for this visit.
void HomeMediator::OnLoaded() {
    auto view = View();
    _dressUp = view->Get<HomeDressUp>();
    _dressUp->RebuildAudioCache();
    Game::Command<OpenGlobalClickCommand>()->Execute();
    _isSubmitHomeMove = _isStatistics = _isFollowingHostFocus = false;
    _homeMoveDistance = 0;
    _clickHideCount = 0;
    // What ran when the screen left for the cache holds up nothing.
    _refresh = _news = CompletedTask();
    // Back at the shortest pause, the next failure counts as a first one and gets its toast.
    _retryPause = ShortestRetryPause;
    // What the last visit has not shown, or still waits for.
    if (auto user = Game::Model<UserGameModel>(); user->IsReplyAwaited() || !user->News().empty())
        _news = TellNews(Token());

    BindKeys();
    Keep(view->HomeDressUpSR->ValueChanged.Subscribe([this](Vec2 position) { SubmitMoveEvent(position); }));
    auto host = Game::Model<AppMsgListenerModel>();
    Keep(host->OnRefrushHomePage().Subscribe([this](uint64_t) { RefreshData(); }));
    Keep(host->OnClickAppArea().Subscribe([this](uint64_t) { ShowTicketDesc(false); }));

    view->NaviBtn_Home->Init(HomeNavigationType::Home, [this] { OnClickHomeBtn(true); });
    view->NaviBtn_Rank->Init(HomeNavigationType::Rank, [this] { OnClickRankBtn(); });
    view->NaviBtn_Record->Init(HomeNavigationType::Record, [this] { OnClickRecordBtn(); });
    // Selects the tab without a request of its own. If the tab is still selected from before,
    // SelectTab returns false and the host is not told again.
    OnClickHomeBtn(false);

    view->SetLeftAreaFolded(true);
    view->HomeDressUpContent->SetAnchoredPosition({});
    view->SetShowOrHideBtn(true);
    // This also sets _isShowAllState, against which SlidePanels compares, so the first tap on the
    // hide key is not taken for a repeat.
    RefrushShowAllBtnState(true);
    Forget(LetLastTapPass());
}

// The tabs lie where the last screen had its keys: the second tap of a double tap on one would open a page.
Task<> HomeMediator::LetLastTapPass() {
    // The mask is held by this local and goes when the coroutine ends, whether the time has run
    // out or the token was cancelled.
    auto mask = View()->HoldMask();
    co_await Wait::Seconds(Pointers::DoubleTapSeconds, Token());
}

// _dressUp is empty if OnLoaded has not run. The timers are dropped because their callbacks hold
// this object.
void HomeMediator::OnDestroy() {
    if (_dressUp) _dressUp->ClearAudioCache();
    _ticketDescTimer = {};
    _retry = {};
    _rankMedal = {};
    SubmitClickHideAllBtnEvent();
}

void HomeMediator::BindKeys() {
    auto view = View();
    // Fits only actions that take nothing and return nothing. The last three keys start tasks, so
    // they get lambdas that let the task run unawaited.
    auto bind = [this](Ref<Button> key, void (HomeMediator::*action)()) {
        OnClick(key, std::bind_front(action, this));
    };
    bind(view->Btn_Desc, &HomeMediator::OnClickDescBtn);
    bind(view->Btn_Close, &HomeMediator::OnClickCloseBtn);
    bind(view->Btn_JoinChat, &HomeMediator::OnClickJoinChatBtn);
    bind(view->Btn_SeasonHistory, &HomeMediator::OnClickSeasonHistoryBtn);
    bind(view->Btn_Receive, &HomeMediator::OnClickReceiveBtn);
    bind(view->Btn_SeasonAward, &HomeMediator::OnClickSeasonAwardBtn);
    bind(view->Btn_BackPack, &HomeMediator::OnClickBackPackBtn);
    bind(view->Btn_Notice, &HomeMediator::OnClickNoticeBtn);
    bind(view->Btn_Setting, &HomeMediator::OnClickSettingBtn);
    bind(view->Btn_LeftBtnExpand, &HomeMediator::OnClickLeftBtnExpand);
    bind(view->Btn_Task, &HomeMediator::OnClickTaskBtn);
    bind(view->Btn_ShowTicketDesc, &HomeMediator::OnClickShowTicketDesc);
    bind(view->Btn_CloseTicketDesc, &HomeMediator::OnClickcCloseTicketDesc);
    bind(view->Btn_SkipTween, &HomeMediator::OnClickSkipTweenBtn);
    OnClick(view->Btn_Match, [this] { Forget(OnClickMatchBtnAsync()); });
    OnClick(view->Btn_HideAll, [this] { Forget(OnClickHideAllBtn()); });
    OnClick(view->Btn_ShowAll, [this] { Forget(OnClickShowAllBtn()); });
}

// The mark is set before the test, so a running Refresh finds it after its present request and
// goes round once more. Three calls during one request therefore lead to one further request, not
// three.
void HomeMediator::RefreshData() {
    _isRefreshDue = true;
    if (_refresh.Finished()) _refresh = Refresh(Token());
}

// One request at a time, so that no late reply undoes a newer one. All refreshes that come meanwhile become one.
Task<> HomeMediator::Refresh(CancellationToken token) {
    while (std::exchange(_isRefreshDue, false)) co_await LoadHomeData(token);
}

Task<> HomeMediator::LoadHomeData(CancellationToken token) {
    // This is the next try.
    _retry = {};
    // The player hears of the first failure, and not of each try that the home makes by itself.
    if (std::exchange(_isAwaited, false)) _retryPause = ShortestRetryPause;
    // The pause exceeds the shortest only after a failure, so it also serves as the record that
    // the last try failed.
    bool isRetry = _retryPause > ShortestRetryPause;
    // A request that failed for want of a network ends as cancelled too, with a toast of its own.
    auto reply = co_await Quiet(Game::Command<GetUserGameDataCommand>(token)->Execute(isRetry));
    // Quiet hands a cancellation back as a value. A cancelled token must stop the method here, or
    // it would go on to draw on a screen that has been left and arm a new retry.
    token.ThrowIfCancelled();
    auto user = Game::Model<UserGameModel>();
    bool hasFailed = reply.Cancelled || !reply.Value.IsSuccess();
    // Before the first entry there is no earlier data to go on showing, so the failure ends in a
    // dialog and no retry is armed.
    if (hasFailed && user->IsFirstEnter())
        co_return Forget(Game::Command<AppErrorShowDialogCommand>()->Execute(Game::Text(LanguageKey::HomeNotLoaded),
                                                                             Game::Text(LanguageKey::Leave)));
    if (hasFailed && !reply.Cancelled && !isRetry) Game::Toast(LanguageKey::HomeNotLoaded);
    // The timer takes the pause as it stands, and only then is it doubled: failures in a row wait
    // 5, 10, 20, 40, 60 and again 60 seconds, and a success goes back to 5. HasTicket reads an
    // armed _retry as a sign that the request failed.
    _retry = hasFailed ? Timer::After(_retryPause, [this] { RefreshData(); }) : Subscription();
    _retryPause = hasFailed ? std::min(_retryPause * 2, LongestRetryPause) : ShortestRetryPause;

    // After a failure these draw the model's last data once more.
    ShowTickets();
    ShowSeason();
    // This reply counts as unlocked what the news is yet to reveal.
    _isSquareDue = !_news.Finished();
    if (!_isSquareDue) ShowSquare();
    if (user->IsFirstEnter()) {
        user->EnterGame();
        AnnounceGameStart();
    } else {
        CheckDelayShow();
    }
    // From now on SubmitMoveEvent counts. Scrolling before the first data has been shown is no
    // tour of the square.
    _isStatistics = true;
}

void HomeMediator::ShowTickets() {
    auto view = View();
    auto user = Game::Model<UserGameModel>();
    view->Text_Ticket->SetText(Format(":{}/{}", user->CurrentTickets(), user->DefineTickets()));

    auto& lines = user->TicketDesc();
    // A missing line leaves its label as it was. The heights below are measured after the texts
    // are set.
    if (lines.size() > 0) view->Text_TicketsDesc1->SetText(lines[0]);
    if (lines.size() > 1) view->Text_TicketsDesc2->SetText(lines[1]);
    float first = view->Text_TicketsDesc1->PreferredHeight(), second = view->Text_TicketsDesc2->PreferredHeight();
    SetHeight(view->Text_TicketsDesc2->GetTransform()->Parent(), second);
    // The panel grows with both texts but never falls below 140: heights of 30 and 40 give 117.58
    // and so 140, while 60 and 50 give 157.58.
    SetHeight(view->TicketDesc->GetTransform(), std::max(first + second + 47.58f, 140.f));
}

void HomeMediator::ShowSeason() {
    auto view = View();
    auto user = Game::Model<UserGameModel>();
    // A season id of 0 means that no reward is waiting.
    bool hasReward = user->SeasonReward().seasonId > 0;
    view->NoReceiveBg->SetActive(hasReward);
    if (hasReward) view->Text_Receive->SetText(user->SeasonReward().message);

    auto& status = user->SeasonInfo().seasonStatus;
    // Both ends must be known. With one missing, the whole time label is hidden and not shown with
    // half a range.
    bool hasDates = status.startTime > 0 && status.endTime > 0;
    if (hasDates) ShowSeasonTime(user->SeasonInfo());
    view->Img_SeasonTime->Owner()->SetActive(hasDates);
    view->MatchBtnNormal->SetActive(status.IsRunning());
    view->MatchBtnGray->SetActive(!status.IsRunning());
}

void HomeMediator::ShowSeasonTime(const SeasonInfo& seasonInfo) {
    auto label = View()->Text_SeasonTime;
    label->SetText(Format("{} {}-{}", Game::Text(LanguageKey::SeasonName, seasonInfo.seasonName),
                          SeasonDateText(seasonInfo.seasonStatus.startTime),
                          SeasonDateText(seasonInfo.seasonStatus.endTime)));
    // The background follows the text with 40 to spare, so a text 200 wide gives 240.
    SetWidth(View()->Img_SeasonTime, label->PreferredWidth() + 40);
}

// The two lists are handled apart: an empty one is logged and its part of the square stays as it
// is, while the other is still loaded.
void HomeMediator::ShowSquare() {
    auto user = Game::Model<UserGameModel>();
    auto unlocked = user->UserUnlockDressUp();
    if (unlocked.spriteIds.empty())
        Log::Error(this, "服务器下发的精灵列表异常，spriteIds");
    else
        _dressUp->LoadShowSprite(unlocked.spriteIds, user->SeasonInfo().seasonName);
    if (unlocked.resourceIds.empty())
        Log::Error(this, "服务器下发的装扮列表异常，resourceIds");
    else
        _dressUp->LoadShowDressUp(unlocked.resourceIds);
}

// It may run many times in one visit, since replies and retries end here, so each step has to bear
// repetition.
void HomeMediator::CheckDelayShow() {
    ShowRankLevel();
    // The exchange lets only the first call of a visit subscribe. Otherwise each refresh would add
    // another listener for the same notice.
    if (!std::exchange(_isFollowingHostFocus, true))
        Keep(Game::Model<AppMsgListenerModel>()->OnAppNoticeIsHome().Subscribe(
            [this](bool isHome) { PlayBGM(isHome); }));

    // The guide and the pop-ups exclude each other. Once the guide is no longer needed, one left
    // from an earlier refresh is taken down before the pop-ups.
    if (NeedsMatchGuide()) return Forget(ShowMatchGuide(Token()));
    ViewHelper::RemoveSubView<GuideMediator>(Self());
    ShowPopUpWindow();
}

bool HomeMediator::NeedsMatchGuide() {
    auto user = Game::Model<UserGameModel>();
    return user->SeasonInfo().seasonStatus.IsRunning() && user->IsNewUser();
}

// It covers the tabs, so under a page of the host there would be no way back.
Task<> HomeMediator::ShowMatchGuide(CancellationToken token) {
    co_await Wait::Until([this] { return IsSquareSeen(); }, token);
    // Several refreshes may have left a task waiting above, and the season or the player's state
    // may have changed meanwhile. So both are looked at again, and a task that finds a guide
    // standing ends here.
    if (GetSubView<GuideMediator>() || !NeedsMatchGuide()) co_return;
    co_await Game::Command<ShowGuideCommand>(token)->Execute(GuideMediator::EGuideType::HomeClickMatch,
                                                             View()->Btn_Match->Owner(), Self(),
                                                             [this] { Forget(OnClickMatchBtnAsync()); });
}

void HomeMediator::ShowRankLevel() {
    constexpr float FullBar = 146;
    auto view = View();
    auto level = Game::Model<UserGameModel>()->SeasonInfo().userSeasonLevel;
    if (level.levelId >= 1) {
        // The medal's mediator is connected once and then reused, so a later refresh only shows
        // the new level.
        if (!_rankMedal) _rankMedal = ViewHelper::ConnectMediator<RankMedalMediator>(Self(), view->RankMedalView);
        Forget(_rankMedal->Show(RankMedalLevel::Of(level)));
    }
    view->RankMedalView->Owner()->SetActive(level.levelId >= 1);

    view->ProgressParent->SetActive(level.nextProgressValue > 0);
    // Leaves before the division below, which needs a positive goal.
    if (level.nextProgressValue <= 0) return;
    // FullBar is a float, so the fraction survives: 50 of 200 gives 50 * 146 / 200 = 36.5.
    SetWidth(view->Progress, level.currentProgressValue * FullBar / level.nextProgressValue);
    SetFittedText(view->Text_RankCurrentExp, std::to_string(level.currentProgressValue));
    SetFittedText(view->Text_RankNextExp, Format("/{}", level.nextProgressValue));
}

void HomeMediator::PlayBGM(bool isPlay) {
    std::string music = EnumName(EAudioName::bgm);
    // What is playing is asked of the sound command and not kept in a flag. A repeated notice with
    // the same state ends here and leaves the loops of the square alone too.
    if (isPlay == Game::Command<IsPlayTRTCLocalSoundCommand>()->Execute(music)) return;
    if (isPlay) {
        Forget(Game::Command<PlayTRTCLocalSoundCommand>()->Execute(music, {.loopCount = PlayOptions::Endless}));
        _dressUp->PlayDressUpAudio();
    } else {
        StopSound(EAudioName::bgm);
        _dressUp->StopDressUpAudio();
    }
}

void HomeMediator::ShowTicketDesc(bool isShow) {
    // An earlier opening's timer is dropped first, or it would close a description that was opened
    // again later.
    _ticketDescTimer = {};
    auto view = View();
    if (!view) return;
    view->Btn_CloseTicketDesc->Owner()->SetActive(isShow);
    // Open, it must lie above the catcher that closes it.
    view->TicketDesc->SetParent(isShow ? view->TicketDescParent : view->Btn_ShowTicketDesc->Owner());
    // The local position counts from the parent, so it is set after the move to the new one.
    view->TicketDesc->GetTransform()->SetLocalPosition(isShow ? Vec3{} : Vec3{110.955f, 30.09985f, 0});
    view->TicketDesc->SetActive(isShow);
}

void HomeMediator::OnClickShowTicketDesc() {
    ShowTicketDesc(true);
    // The timer comes after the call, because ShowTicketDesc clears it.
    _ticketDescTimer = Timer::After(5, [this] { ShowTicketDesc(false); });
}

void HomeMediator::OnClickNavigationBtnBefore() {
    Game::Command<SetVibrateCommand>()->Execute(1, 0);
    ShowTicketDesc(false);
}

void HomeMediator::OnClickNavigationBtnAfter(bool isHomeBtn) {
    auto view = View();
    view->RankAndRecordBG->SetActive(!isHomeBtn);
    for (auto& part : {view->BgDressUp, view->LeftRectTrans->Owner(), view->RightRectTrans->Owner()})
        part->SetActive(isHomeBtn);
}

// A tap on the selected tab still vibrates and closes the ticket description, but the false keeps
// the callers from switching the host or refreshing.
bool HomeMediator::SelectTab(Ref<HomeNavigationBtn> tab) {
    OnClickNavigationBtnBefore();
    if (tab->IsSelect()) return false;
    auto view = View();
    for (auto& each : {view->NaviBtn_Home, view->NaviBtn_Rank, view->NaviBtn_Record}) each->SetSelect(each == tab);
    OnClickNavigationBtnAfter(tab->Type == HomeNavigationType::Home);
    return true;
}

void HomeMediator::OnClickHomeBtn(bool isRefreshHome) {
    if (!SelectTab(View()->NaviBtn_Home)) return;
    Game::Service<GameBridgeService>()->SwitchToHome();
    if (isRefreshHome) RefreshData();
}

void HomeMediator::OnClickRankBtn() {
    if (SelectTab(View()->NaviBtn_Rank)) Game::Command<SwitchToRankCommand>()->Execute();
}

void HomeMediator::OnClickRecordBtn() {
    if (SelectTab(View()->NaviBtn_Record)) Game::Command<SwitchToRecordCommand>()->Execute();
}

// The flag and the two keys change together, so that just one key is active and it offers the
// opposite of the present state.
void HomeMediator::RefrushShowAllBtnState(bool isShowAll) {
    _isShowAllState = isShowAll;
    View()->Btn_HideAll->Owner()->SetActive(isShowAll);
    View()->Btn_ShowAll->Owner()->SetActive(!isShowAll);
}

Task<> HomeMediator::SlidePanels(bool isShowAll) {
    if (isShowAll == _isShowAllState) co_return;
    // The state turns before the slide begins, so a second call for the same side returns at once.
    // The mask keeps taps away until the slide is over.
    RefrushShowAllBtnState(isShowAll);
    auto mask = View()->HoldMask();
    auto slide = isShowAll ? View()->ShowAllUI(Token()) : View()->HideAllUI(Token());
    co_await slide;
    // Hiding and showing both count, though the report calls the sum hide_count.
    ++_clickHideCount;
}

void HomeMediator::SubmitMoveEvent(Vec2 normalizedPosition) {
    float x = normalizedPosition.x;
    // One report a visit is enough, so after it has gone the scroll events are ignored.
    if (_isSubmitHomeMove || !_isStatistics || x == 0) return;
    _homeMoveDistance += std::abs(x - 0.5f) * HomeDressUp::SceneWidth;
    if (_homeMoveDistance < 100) return;
    _isSubmitHomeMove = true;
    Json report(Json::Object{{"action", "tovrin_home_move"}, {"userId", std::to_string(Game::UserId())}});
    Launcher::Command<ReportBusinessCommand>()->Execute(report.Write());
}

// Sent from OnDestroy, with a count of 0 too when the panels were not moved.
void HomeMediator::SubmitClickHideAllBtnEvent() {
    Json report(Json::Object{{"action", "tovrin_hide_click"}, {"hide_count", _clickHideCount}});
    Launcher::Command<ReportBusinessCommand>()->Execute(report.Write());
}

} // namespace Tovrin
