#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/QuillmarshContext.h"
#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameProjects/GameLauncher/Common/AtlasLoader.h"
#include "GameProjects/GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
#include "GameProjects/GameLauncher/UpdateRes/EnterGameCommand.h"
#include "GameProjects/GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameProjects/GameLauncher/Views/InitLoadingView/ProcessInitLoadStepCommand.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Config/Tables.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/LocalDataModel/PlayerInfoPrefs.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/items/PageShowToolsDataHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Command/InitializeCommand.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/GameBridge/GameBridgeService.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/TablesService.h"
#include "GameProjects/Games/Quillmarsh/Scripts/LanguageKey.h"
#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/DataEventListener.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/MonoSingle.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/StartGameMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
#include "foundation/Common/TimerManager.h"
#include "foundation/Fonts/TextFontFallbackLoader.h"
#include "foundation/Resource/ResourceManager.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kits/sqlite/SqliteService.h"
#include "kits/textpool/TextObjectPoolService.h"

namespace Quillmarsh {
namespace {

constexpr auto GameName = "Quillmarsh";
constexpr int FrameRate = 30;

Task<bool> Succeeds(Task<> work) {
    co_await work;
    co_return true;
}

bool IsLevelShown() {
    auto level = ViewHelper::GetMediator<LyricsMediator>();
    return level && level->Visible();
}

void OpenPostcardForHost(int postcardId) {
    auto start = ViewHelper::GetMediator<StartGameMediator>();
    if (IsLevelShown() || (start && start->IsStarting())) return Puzzle::Toast(LanguageKey::FinishLevelFirst);
    if (auto home = ViewHelper::GetMediator<HomeMediator>()) home->OnAppOpenPostcard(postcardId);
}

} // namespace

void QuillmarshContext::OnLauncher() {
    GameBaseContext::OnLauncher();
    SetFrameRate(true, FrameRate);
    UseSingleTouch();

    auto loading = std::make_shared<InitLoadingModel>();
    AddModel(loading);
    GameEntry::Steps steps{.onDownload = [loading](float progress) { loading->ReportProgress(progress); },
                           .progress = {loading, &loading->LoadingProgress},
                           .tip = {loading, &loading->LoadingTip}};
    Forget(GetCommand<EnterGameCommand>()->Execute({.game = EGameName::Quillmarsh,
                                                    .open = [this] { return OnResUpdateDone(Token()); },
                                                    .giveUp = [this] { ExitGame(); },
                                                    .steps = steps}));
}

void QuillmarshContext::OnStart() {
    GetModel<InitLoadingModel>()->StartStep(ELoadingStep::InitAssetPackage);
    GetCommand<UpdateStatusBarTextCommand>()->Execute(true);
    GetCommand<IosAudioActivityCommand>()->Execute();
}

Task<> QuillmarshContext::OnResUpdateDone(CancellationToken token) {
    if (!co_await LoadFonts(token)) co_return;
    token.ThrowIfCancelled();
    AddKitServices();
    AutoRegistModelService(QuillmarshTypes());
    auto tables = GetModel<Tables>();
    Held<const LanguageTable> texts(tables, &tables->TbLanguageConfig);
    Languages::Instance()->AddProvider(std::make_shared<LanguageTableProvider>(texts));
    LoadBridgeImagePool::Instance()->Init(Self());
    ListenToHost();
    co_await GetCommand<InitializeCommand>()->Execute();
    token.ThrowIfCancelled();
    // No screen of the game answers the back key.
    Launcher::Service<AppBridgeService>()->OnAndroidBackPressedEvent.Clear();
}

Task<bool> QuillmarshContext::LoadFonts(CancellationToken token) {
    auto loading = GetModel<InitLoadingModel>();
    loading->StartStep(ELoadingStep::LoadGlobalFont);
    auto fonts = [token] { return Succeeds(TextFontFallbackLoader::LoadAndSetGlobalFallbackFonts(token)); };
    if (!co_await Attach(RunInitLoadStep(fonts, token), token)) co_return false;
    loading->StartStep(ELoadingStep::LoadEmoji);
    auto emoji = [token] { return Succeeds(TextFontFallbackLoader::LoadAndSetDefaultSpriteAsset(token)); };
    co_return co_await Attach(RunInitLoadStep(emoji, token), token);
}

void QuillmarshContext::AddKitServices() {
    auto folder = GetCommand<GetCacheDirCommand>()->Execute(ECacheDirType::file);
    AddSaveData(folder, Launcher::Model<GameStartParamsModel>()->GameName());
    AddService<TablesService>();
    auto configuration = PlayerInfoPrefs::Read<LyricsConfigData>();
    AddDownloads(folder, GameName, configuration ? configuration->DBLocalPath : "");
    AddService<Orbel::Kit::OstrelSupport::TextObjectPoolService>();
    AddService<Orbel::Kit::Sqlite::SqliteService>();
}

void QuillmarshContext::ListenToHost() {
    auto host = Launcher::Service<AppBridgeService>();
    Keep(host->OnIOSEnterBackgroundEvent.Hold([this](bool isBackground) { IsIOSBackground.Set(isBackground); }));
    host->RegisterOnIsCanJumpToOtherRoom([] { return !IsLevelShown(); });
    GetService<GameBridgeService>()->RegisterAppOpenPostCardListener(OpenPostcardForHost);
}

void QuillmarshContext::OnClose() {
    AppBridgeService::CloseAllDialogs();
    Guard([] { ViewHelper::RemoveAllSubView<GameGlobalViewMediator>(); });
    Guard([] { ViewHelper::RemoveAllSubView<MainSceneViewMediator>(); });
    Guard(ViewHelper::DestroyAllCacheAndInstance);
    if (auto tracking = EventTrackingHelper::Ins()) tracking->LogEventTracking(TrackingEventsEnum::ExitGame);
}

void QuillmarshContext::OnDestroy() {
    AtlasLoader::Instance()->Destroy();
    if (auto pictures = LoadBridgeImagePool::Instance()) pictures->DestroyAllImage(true);
    ResourceManager::Instance()->Destroy();
    MonoSingletons::Destroy<ClearResourceseNode>();
    DataEventListener::Hander()->Dispose();
    TimerManager::UnAllRegister();
    IsIOSBackground.Dispose();
    Languages::Instance()->ClearAll();
    ClearSingleton();
    TextFontFallbackLoader::Clear();

    GetCommand<UpdateStatusBarTextCommand>()->Execute(false);
}

void QuillmarshContext::ClearSingleton() {
    PageShowToolsDataHelper::Ins()->Destroy();
    ItemDataHelper::Ins()->Destroy();
    GlobalConfig::Ins()->Destroy();
}

} // namespace Quillmarsh
