/*
 * Runs the home screen: its keys, red dots, scenery and start key, and the catching up with other
 * devices when the player returns. OnLoaded subscribes to what can change the screen, and both
 * OnEnable and the host's refresh call RefreshData, which redraws the style and asks for the dots
 * anew. The dots themselves follow UserRedModel through the subscriptions. CancelDownload is
 * called where the player turns away from the awaited level: on a change of style, on opening a
 * postcard from the app and when the screen is destroyed.
 */
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/Common/BasePanel/Seen.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "GameLauncher/Views/CommonRankView/CommonRankMediator.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/Data/Postcard/PostcardEvents.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include "Quillmarsh/Scripts/GameContext/GameBridge/GameBridgeService.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeStyleMediator.h"
#include "Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/OpenPostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "Quillmarsh/Scripts/Views/ResBarView/ResBarMediator.h"
#include "Quillmarsh/Scripts/Views/SettingView/SettingMediator.h"
#include "Quillmarsh/Scripts/Views/TaskView/TaskMediator.h"
#include "engine/io/Device.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "kit/bridge/app/AppBridgeService.h"
#include <algorithm>

namespace Quillmarsh {

std::string HomeMediator::LevelLabel(int level) { return Game::Text(LanguageKey::LevelNumber, level); }

void HomeMediator::OnLoaded() {
    BindKeys();
    // The host's service holds this callback, which uses this screen, so OnDestroy has to replace
    // it.
    Launcher::Service<AppBridgeService>()->RegisterOnRefreshHomePage([this] {
        // Has to be set before RefreshData, which reaches RefreshStartBtnState: that then shows
        // the level without its change.
        _isAppReturnRefresh = true;
        RefreshData();
        // The player may be back from the place that a task has led to.
        if (auto tasks = ViewHelper::GetMediator<TaskMediator>()) Forget(tasks->PullData(false));
        // A card may have arrived meanwhile.
        if (auto cards = ViewHelper::GetMediator<PostcardMediator>(); cards && cards->Visible()) cards->Refresh();
    });
    // Losing the focus does nothing. Each return renews the source and so cancels a catch-up that
    // is still waiting.
    Keep(Launcher::Model<ApplicationFocusModel>()->IsFocus().SubscribeChanges([this](bool isBack) {
        if (isBack) Forget(CatchUp(_return.Renew({Token()})));
    }));
    auto dots = UserRedModel::Ins();
    // Both counts feed one dot, so a change of either redraws all of it.
    Keep(dots->ReceiveNum.Subscribe([this](int64_t) { RefreshPostcardRed(); }));
    Keep(dots->AwardNum.Subscribe([this](int64_t) { RefreshPostcardRed(); }));
    Keep(dots->IsTaskRed.Subscribe([this](bool isRed) { View()->BtnTaskRed->SetActive(isRed); }));
    // Unlimited energy that was won in the lobby begins when the player is back.
    Keep(DataEventListener::Hander()->Register<ItemOwnerCountData>([this](auto& item) {
        if (IsInfinitePowerItem(item.itemType) && item.count > 0) BeginWelcome();
    }));
    // The first postcard may reach the server long after its level.
    Keep(DataEventListener::Hander()->Register<UpdatePostcardInfoData>([this](auto&) {
        if (GameDataHander::Ins()->GameData().IsNeedGuide()) BeginWelcome();
    }));
    Keep(DataEventListener::Hander()->Register<LevelChangeDataEvent>([this](auto& passed) {
        _isContinue = passed.isContinue;
        _postcardId = passed.postcardID;
        // The style is taken from the level entered at this moment, for the handler takes just the
        // level and the card from the event.
        auto style = GameDataHander::Ins()->CurEnterLevel().styleType;
        _passed = GameMapDownloader::Ins()->GetAppointStyle(style, passed.levelId);
    }));
}

void HomeMediator::BindKeys() {
    auto view = View();
    OnClick(view->Btn_Close, OnClickCloseBtn);
    OnClick(view->Btn_Setting, [this] { OnClickSettingBtn(); });
    OnClick(view->Btn_Start, [this] { OnClickStartBtn(); });
    OnClick(view->Btn_Rank, OnClickRankBtn);
    OnClick(view->Btn_Postcard, [this] { OnClickPostcardBtn(); });
    OnClick(view->Btn_Task, OnClickTaskBtn);
    OnClick(view->Btn_ChangeStyle, [this] { OnClickStyleChangeBtn(); });
}

void HomeMediator::OnEnable() {
    // While the game closes, the screens that covered the home go first.
    if (!Game::Context()) return;
    GameDataHander::Ins()->isGameScence = false;
    // Cleared before RefreshData, so that the start key may play its level change again.
    _isAppReturnRefresh = false;
    ShowResBar();
    RefreshData();
}

void HomeMediator::OnDestroy() {
    // An empty function replaces the callback that uses this screen. The service itself may be
    // gone by now.
    if (auto host = Launcher::Service<AppBridgeService>()) host->RegisterOnRefreshHomePage({});
    CancelDownload();
}

void HomeMediator::ShowResBar() {
    // An existing bar is shown again and not loaded twice. A new one goes under the parent, beside
    // the home and not inside it.
    if (auto bar = ViewHelper::GetMediator<ResBarMediator>())
        bar->SetVisible(true);
    else
        ViewHelper::LoadSubView<ResBarMediator>(Parent());
}

void HomeMediator::RefreshData() {
    auto token = Token();
    // True means a mere redraw: no sound is played and a running download goes on.
    SwithStyle(GameDataHander::Ins()->LevelData().LevelStyle.Value(), true);
    BeginWelcome();
    Claims::Ins()->SettleAll();
    // Neither of the two commands is waited for; both get the screen's token.
    Forget(Game::Command<PostcardDotCommand>(token)->Execute());
    Forget(Game::Command<GetDailyTasksRedCommand>(token)->Execute());
}

// Another device may have been played on meanwhile. What this one would save is older, and would be lost or, in time,
// replace that.
Task<> HomeMediator::CatchUp(CancellationToken isLatest) {
    constexpr double PauseAfterRefusal = 10;
    // Lasts as long as the screen, whereas isLatest ends at the next return too.
    auto home = Token();
    auto data = GameDataHander::Ins();
    // What the player has begun to pay for before may be on the other device by now.
    while (data->IsPaying()) co_await Wait::NextFrame(isLatest);
    data->BeginCatchUp();
    // Waits for a network first, since a request without one would cost a pause of ten seconds in
    // the loop below.
    co_await Wait::Until([] { return Device::Network() != Reachability::NotReachable; }, isLatest);
    // Tries until it succeeds, with ten seconds of real time between tries. A newer return or the
    // end of the screen breaks off the loop.
    while (!(co_await Game::Command<CatchUpCommand>(isLatest)->Execute()).IsSuccess())
        co_await Wait::RealSeconds(PauseAfterRefusal, isLatest);
    // Takes the screen's token, so from here on a newer return no longer stops this run, which has
    // its answer already.
    co_await UntilSeen(Self(), home);
    if (data->TakeOverRecord()) RefreshData();
}

void HomeMediator::SwithStyle(StyleType style, bool isInit) {
    if (!isInit) {
        PlaySound(ESoundName::SwitchBackground_11);
        // The level that was asked for is the other style's.
        CancelDownload();
    }
    View()->Text_Style->SetText(LevelConfigHelper::Ins()->GetStyleConfigLanguage(style));
    View()->ShowScenery(style);

    auto maps = GameMapDownloader::Ins();
    auto* level = GameDataHander::Ins()->LevelData().GetLevelState(style);
    // A style may have no level state, and then there is nothing to preload.
    if (level && !maps->IsStyleLevelOver(style, level->LevelId))
        maps->PreloadingPostcard(style, level->LevelId, level->MapId);
    // Reads the style from CurEnterLevel and not from the argument, so the caller must have
    // switched the game data before.
    RefreshStartBtnState();
    RefreshChangeStyleBtnState();
}

void HomeMediator::RefreshStartBtnState() {
    auto view = View();
    auto& current = GameDataHander::Ins()->CurEnterLevel();
    int level = current.LevelId;
    auto row = LevelConfigHelper::Ins()->GetLevelConfigle(current.styleType, level);
    // Without a config row the level cannot be played yet: the key turns grey and the sign for it
    // shows.
    view->ComImageGray_BtnStart->SetGray(!row);
    view->Img_NotOpen->SetActive(!row);
    view->Img_Hard->SetActive(row && row->DifficultyLabel != 0);
    // A level without a row, or a refresh by the host, shows its number at once, with no change.
    if (!row || _isAppReturnRefresh) return view->ShowLevel(LevelLabel(level));
    // Level 8 first shows 7 and then changes to 8. At level 1 the flag is false, as no level comes
    // before it.
    view->ShowLevel(LevelLabel(level - 1));
    Forget(view->ShowLevelChange(level > 1, Token(), LevelLabel(level)));
}

void HomeMediator::RefreshChangeStyleBtnState() {
    auto& tips = GameDataHander::Ins()->OptionTipsData();
    // A style is news when it is unlocked but not yet marked so in the tips data; a single one is
    // enough.
    bool hasNews = std::ranges::any_of(LevelConfigHelper::Ins()->GetStyleConfig(), [&](const StyleConfig& style) {
        return style.IsUnlock() && !tips.IsUnlockStyle(style.Id);
    });
    View()->Text_NewUnlock->SetText(Game::Text(hasNews ? LanguageKey::New : LanguageKey::ChangeStyle));
    View()->Image_New->SetActive(hasNews);
}

void HomeMediator::RefreshPostcardRed() {
    constexpr int64_t MostShown = 99;
    auto view = View();
    int64_t received = UserRedModel::Ins()->ReceiveNum.Value();
    bool hasAward = UserRedModel::Ins()->AwardNum.Value() > 0;
    // With 120 received and no award the dot shows 99 and no gift. With none received and an
    // award, the dot and the gift show without a number.
    view->Img_PostcardRed->SetActive(received > 0 || hasAward);
    view->Img_PostcardRedGift->SetActive(hasAward);
    view->Text_PostcardRedNum->Owner()->SetActive(received > 0);
    view->Text_PostcardRedNum->SetText(std::to_string(std::min(received, MostShown)));
}

void HomeMediator::OnClickCloseBtn() { Launcher::Command<CloseGameCommand>()->Execute(); }

void HomeMediator::OnClickSettingBtn() { ViewHelper::LoadSubView<SettingMediator>(Self()); }

void HomeMediator::OnClickRankBtn() { Game::Command<QuillmarshOpenRankingCommand>()->Execute(); }

// Goes under the main scene, unlike the settings, which are a child of the home.
void HomeMediator::OnClickTaskBtn() { ViewHelper::LoadSubView<MainSceneViewMediator, TaskMediator>(); }

void HomeMediator::OnClickPostcardBtn() {
    FadeOutTutorial(Token());
    OpenPostcardReceivePage(UserRedModel::Ins()->ReceiveNum.Value());
}

void HomeMediator::OnClickStyleChangeBtn() {
    auto& progress = GameDataHander::Ins()->GameData();
    // The guide moves on just when it stands at this step and its overlay shows; any other tap
    // merely opens the styles.
    if (progress.Guide == StyleGuideStep && GetSubView<TutorialMediator>()) {
        progress.AlterGuide(true);
        FadeOutTutorial(Token());
    }
    ViewHelper::LoadSubView<HomeStyleMediator>(Self(), {.bAsync = true});
}

void HomeMediator::OnAppOpenPostcard(int postcardId) {
    // A visible ranking is left alone, and the request for the postcard is dropped.
    if (auto ranks = ViewHelper::GetMediator<CommonRankMediator>(); ranks && ranks->Visible()) return;
    // Opening the collection anew would break off its guide.
    if (GameDataHander::Ins()->GameData().IsNeedGuide() && ViewHelper::GetMediator<PostcardMediator>()) return;
    // An error on the way is logged with the postcard's id and goes no further.
    try {
        CancelDownload();
        // Kept beyond the removal, as the sign that a guide was showing and has to be taken up
        // again.
        auto guide = GetSubView<TutorialMediator>();
        ViewHelper::Remove(guide);
        OpenPostcardReceivePage(postcardId);
        // The guide is taken up again when the collection has closed.
        if (guide) RefreshData();
    } catch (const std::exception& error) {
        Log::Error("APP 点击明信片异常, StackTrace = ", ", ex = ", error.what(), ", result = ", postcardId);
    }
}

void HomeMediator::OpenPostcardReceivePage(int64_t postcardId) {
    Game::Command<OpenPostcardCommand>()->Execute(postcardId);
}

} // namespace Quillmarsh
