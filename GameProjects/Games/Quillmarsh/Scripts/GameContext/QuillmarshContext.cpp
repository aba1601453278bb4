/*
 * Runs the game from launch to teardown. OnLauncher puts up the loading model and hands the
 * launcher the callbacks for opening or giving up. Once the resources are there, OnResUpdateDone
 * loads the fonts, registers services and models, starts listening to the host and runs the
 * remaining initialization. OnClose removes the views, and OnDestroy then empties the singletons
 * that live outside the context.
 */
#include "Quillmarsh/Scripts/GameContext/QuillmarshContext.h"
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Common/AtlasLoader.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/UpdateRes/EnterGameCommand.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameLauncher/Views/InitLoadingView/ProcessInitLoadStepCommand.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Config/Tables.h"
#include "Quillmarsh/Scripts/Data/LocalDataModel/PlayerInfoPrefs.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/Data/items/PageShowToolsDataHelper.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/GameContext/Command/InitializeCommand.h"
#include "Quillmarsh/Scripts/GameContext/GameBridge/GameBridgeService.h"
#include "Quillmarsh/Scripts/GameContext/Service/TablesService.h"
#include "Quillmarsh/Scripts/LanguageKey.h"
#include "Quillmarsh/Scripts/QuillmarshTypes.h"
#include "Quillmarsh/Scripts/Utils/DataEventListener.h"
#include "Quillmarsh/Scripts/Utils/MonoSingle.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "Quillmarsh/Scripts/Views/HomeView/StartGameMediator.h"
#include "Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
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

// Gives a task without a result the bool that a loading step returns. A failure still arrives as
// an exception, so false never comes from here.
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
    // A level that is still starting has no visible view yet, so the start mediator is asked as
    // well. Without a home the tap is dropped.
    if (IsLevelShown() || (start && start->IsStarting())) return Game::Toast(LanguageKey::FinishLevelFirst);
    if (auto home = ViewHelper::GetMediator<HomeMediator>()) home->OnAppOpenPostcard(postcardId);
}

} // namespace

void QuillmarshContext::OnLauncher() {
    GameBaseContext::OnLauncher();
    SetFrameRate(true, FrameRate);
    UseSingleTouch();

    // The model has to exist before the command runs, because the download callback and both
    // properties passed below belong to it. The callback holds its own reference.
    auto loading = std::make_shared<InitLoadingModel>();
    AddModel(loading);
    GameEntry::Steps steps{.onDownload = [loading](float progress) { loading->ReportProgress(progress); },
                           .progress = {loading, &loading->LoadingProgress},
                           .tip = {loading, &loading->LoadingTip}};
    // Not awaited: OnLauncher returns while the start-up goes on.
    Forget(GetCommand<EnterGameCommand>()->Execute({.game = EGameName::Quillmarsh,
                                                    .open = [this] { return OnResUpdateDone(Token()); },
                                                    .giveUp = [this] { ExitGame(); },
                                                    .steps = steps}));
}

void QuillmarshContext::OnStart() {
    // The download fills the first eighth of the bar: half of it done shows 0.0625.
    GetModel<InitLoadingModel>()->StartStep(ELoadingStep::InitAssetPackage);
    GetCommand<UpdateStatusBarTextCommand>()->Execute(true);
    GetCommand<IosAudioActivityCommand>()->Execute();
}

Task<> QuillmarshContext::OnResUpdateDone(CancellationToken token) {
    // A false ends the start here, before any of the game's own services are registered.
    if (!co_await LoadFonts(token)) co_return;
    // The game may have been closed during the last wait, and nothing must be registered after
    // that.
    token.ThrowIfCancelled();
    AddKitServices();
    AutoRegistModelService(QuillmarshTypes());
    // Tables comes with the registration just above, so it cannot be fetched earlier.
    auto tables = GetModel<Tables>();
    AddTexts({tables, &tables->TbLanguageConfig});
    LoadBridgeImagePool::Instance()->Init(Self());
    // Needs GameBridgeService, and so has to follow the registration.
    ListenToHost();
    co_await GetCommand<InitializeCommand>()->Execute();
}

Task<bool> QuillmarshContext::LoadFonts(CancellationToken token) {
    auto loading = GetModel<InitLoadingModel>();
    loading->StartStep(ELoadingStep::LoadGlobalFont);
    // Handed over as a function, so that each call begins a fresh load. The same goes for the
    // emoji below.
    auto fonts = [token] { return Succeeds(TextFontFallbackLoader::LoadAndSetGlobalFallbackFonts(token)); };
    // The emoji step begins only after the fonts have succeeded.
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
    // A device without a saved configuration has no database path yet and passes an empty one.
    AddDownloads(folder, GameName, configuration ? configuration->DBLocalPath : "");
    AddService<Orbel::Kit::OstrelSupport::TextObjectPoolService>();
    AddService<Orbel::Kit::Sqlite::SqliteService>();
}

void QuillmarshContext::ListenToHost() {
    auto host = Launcher::Service<AppBridgeService>();
    // The host asks this before it takes the player to another room; a visible level answers no.
    host->RegisterOnIsCanJumpToOtherRoom([] { return !IsLevelShown(); });
    GetService<GameBridgeService>()->RegisterAppOpenPostCardListener(OpenPostcardForHost);
}

void QuillmarshContext::OnClose() {
    AppBridgeService::CloseAllDialogs();
    Guard([] { ViewHelper::RemoveAllSubView<GameGlobalViewMediator>(); });
    Guard([] { ViewHelper::RemoveAllSubView<MainSceneViewMediator>(); });
    Guard(ViewHelper::DestroyAllCacheAndInstance);
    // Empty if the close comes while the fonts still load, as tracking is registered after them.
    // No exit is logged then.
    if (auto tracking = EventTrackingHelper::Ins()) tracking->LogEventTracking(TrackingEventsEnum::ExitGame);
}

// These objects are not owned by the context, so they would carry this run's data into the next
// start if they were not emptied here.
void QuillmarshContext::OnDestroy() {
    AtlasLoader::Instance()->Destroy();
    if (auto pictures = LoadBridgeImagePool::Instance()) pictures->DestroyAllImage(true);
    ResourceManager::Instance()->Destroy();
    MonoSingletons::Destroy<ClearResourceseNode>();
    DataEventListener::Hander()->Dispose();
    TimerManager::UnAllRegister();
    ClearSingleton();
    TextFontFallbackLoader::Clear();

    // Takes back the true set in OnStart.
    GetCommand<UpdateStatusBarTextCommand>()->Execute(false);
}

// Ins() of GlobalConfig still answers after the close, so its contents have to be dropped
// explicitly.
void QuillmarshContext::ClearSingleton() {
    PageShowToolsDataHelper::Ins()->Destroy();
    ItemDataHelper::Ins()->Destroy();
    GlobalConfig::Ins()->Destroy();
}

} // namespace Quillmarsh
