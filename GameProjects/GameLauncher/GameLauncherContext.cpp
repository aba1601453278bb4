/*
 * Brings the launcher up: services first, then texts and the game configuration, then the
 * listeners that turn the host's requests into messages for GameManagerModel. The order in OnStart
 * matters, as later steps fetch the services and models that earlier ones have set up. The host is
 * told of the Initialized state only after the listeners are registered, so a request made in
 * answer to it finds them in place.
 */
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Command/CommonGameCommand/SendApplicationFocus.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/CommonTables.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/ConfigTable/LanguageProvider.h"
#include "GameLauncher/CrashReport/CrashReportHelper.h"
#include "GameLauncher/LauncherSettings.h"
#include "GameLauncher/LauncherTypes.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Service/HostMusicService.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/net/HttpService.h"
#include "kit/scheduler/AndroidRequestSchedulerService.h"
#include "kits/reports/CairnelSenderService.h"

namespace GameLauncher {

using Kesto::Kit::AndroidRequestScheduler::AndroidRequestSchedulerService;
using Kesto::Kit::Cairnel::CairnelSenderService;

namespace {

std::string TransferErrorText(int errorno) {
    if (errorno == HttpErrno::NoNetwork) return CommonLanguages::Get(ELanguageKey::NoNetwork);
    // A failed result is built only to ask it whether this number means that no answer came, so
    // that rule stays in CommonResult. NoNetwork is tested before it, to get a text of its own.
    bool isLost = CommonResult<>::Failure(errorno, "").IsUnanswered();
    return CommonLanguages::Get(isLost ? ELanguageKey::NetworkBusy : ELanguageKey::DataError);
}

} // namespace

// Comes before OnStart, which fetches models by type from the first step on.
void GameLauncherContext::OnCreate() { AutoRegistModelService(LauncherTypes()); }

void GameLauncherContext::OnStart() {
    AddHostServices();
    auto tables = GetModel<CommonTables>();
    // The table is a member of CommonTables and has no owner of its own, so the Held gets the
    // owner of the whole along with the pointer to the part.
    Held<const TbCommonLanguage> texts(tables, &tables->TbCommonLanguage);
    CommonLanguages::Instance()->AddProvider(std::make_shared<LanguageProvider<TbCommonLanguage>>(texts));
    LoadGameConfig();
    ListenToHost();

    GetModel<GameDynamicParamsModel>()->SetGameState(EOstrelState::Initialized);
    GetService<AppBridgeService>()->ChangeState(EOstrelState::Initialized, "");
    Guard(CrashReportHelper::Initialize);
}

void GameLauncherContext::AddHostServices() {
    AddService<AppBridgeService>();
    AddService<HttpService>();
    // HttpService has no texts itself; this function supplies the user's wording for an error
    // number.
    GetService<HttpService>()->TransferErrorText = TransferErrorText;
    AddService<CairnelSenderService>();
    GetService<CairnelSenderService>()->SetLogServerUrl(LauncherSettings::Current().eventReportUrl);

    auto dynamicParams = GetModel<GameDynamicParamsModel>();
    // Init comes before GameState() is handed to the scheduler below.
    dynamicParams->Init();
    auto scheduler = std::make_shared<AndroidRequestSchedulerService>();
    scheduler->Register(dynamicParams->GameState(), GetModel<GameStartParamsModel>()->IsOstrelPageCreated());
    AddService(scheduler);
    AddService<HostMusicService>();
}

void GameLauncherContext::LoadGameConfig() {
    auto model = GetModel<GameConfigModel>();
    auto config = GameConfig::OverrideRuntimeConfigByHotUpdate();
    // Must be read before the fallback: after the next line, config is filled in either case, and
    // the built-in one would pass for a hot fix.
    model->SetHotFixModeTip(config.has_value());
    if (!config) config = GameConfig::Builtin();
    // The exception leaves OnStart before ListenToHost and the change of state, so without a
    // configuration the host never hears of Initialized.
    if (!config) throw Error("请检查游戏配置文件！");
    model->SetGameConfig(std::move(*config));
}

void GameLauncherContext::ListenToHost() {
    // Nothing may follow when the launcher ends.
    auto onStartGame = [this](const StartGameRequest& request) {
        if (Status() == STATUS_STARTED) GetModel<GameManagerModel>()->PushGameStartMsg({request});
    };
    auto onCloseGame = [this](const std::string& gameName) {
        if (Status() == STATUS_STARTED) GetModel<GameManagerModel>()->PushGameCloseMsg(gameName);
    };
    auto onActive = [this](bool isFocus, bool isCloseCamera) {
        GetCommand<SendApplicationFocus>()->Execute(isFocus, isCloseCamera);
    };
    auto bridge = GetService<AppBridgeService>();
    bridge->RegisterLobbyListener(onStartGame, onCloseGame, onActive);
    // Sets the value that AddHostServices has registered with the request scheduler, next to the
    // game state.
    bridge->RegisterOnNoticeOstrelPageCreated(
        [this] { GetModel<GameStartParamsModel>()->SetIsOstrelPageCreated(true); });
}

} // namespace GameLauncher
