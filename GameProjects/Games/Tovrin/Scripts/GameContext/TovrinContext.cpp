/*
 * Starts the game, connects it to the host app and takes it down again. OnLauncher hands
 * OnResUpdateDone to EnterGameCommand as the step that opens the game; it loads fonts, registers
 * models and services, loads tables and atlases and ends in InitializeGame, which opens the home
 * and waits for its first reply. The start runs on the context's token, so a close can end it
 * midway. OnClose then removes the views, and OnDestroy frees the assets they used.
 */
#include "Tovrin/Scripts/GameContext/TovrinContext.h"
#include "GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "GameLauncher/Command/CommonGameCommand/CommonApiCommands.h"
#include "GameLauncher/Command/CommonGameCommand/HttpCommonCommands.h"
#include "GameLauncher/Common/AtlasLoader.h"
#include "GameLauncher/Common/BaseNotice/NoticeModel.h"
#include "GameLauncher/Common/BasePanel/AndroidBackPressedCommand.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Model/NetStatusModel.h"
#include "GameLauncher/Model/OptionModel.h"
#include "GameLauncher/Service/Microphone.h"
#include "GameLauncher/UpdateRes/EnterGameCommand.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "Tovrin/Scripts/Config/Tables.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/FightContext/Network/IMCommand/TIMNetworkStatusCommand.h"
#include "Tovrin/Scripts/GameBridge/GameBridgeService.h"
#include "Tovrin/Scripts/GameContext/Command/ExitCommands.h"
#include "Tovrin/Scripts/GameContext/Config/LoadAllTablesCommand.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Model/AppMsgListenerModel.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/Scene/MainSceneView.h"
#include "Tovrin/Scripts/TovrinTypes.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Wait.h"
#include "foundation/Fonts/TextFontFallbackLoader.h"
#include "foundation/Resource/ResourceManager.h"
#include "framework/view/GlobalView.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/bridge/im/TIMService.h"

namespace Tovrin {
namespace {

constexpr auto GameName = "Tovrin", MainScene = "Scene_MainScene";
constexpr int FrameRate = 45;

// False before a duel begins, once it is over and when there is no FightManager. While it is true,
// the host may not jump to another room.
bool IsInBattle() {
    auto battle = FightManager::Instance();
    return battle && battle->IsGaming() && !battle->IsGameOver();
}

} // namespace

// Looked up anew at each press of the back key, so the list follows the roots that exist at that
// moment.
std::vector<Held<BaseMediator>> TovrinContext::TopMediators() {
    return {ViewHelper::GetMediator<GlobalMediator>(), ViewHelper::GetMediator<GameGlobalViewMediator>(),
            ViewHelper::GetMediator<MainSceneViewMediator>()};
}

void TovrinContext::OnLauncher() {
    GameBaseContext::OnLauncher();
    SetFrameRate(true, FrameRate);
    UseSingleTouch();

    if (!CheckResourceFolders()) return ShowErrorExitGame();
    GetCommand<RegisterHttpCommonCommand>()->Execute();
    Forget(GetCommand<EnterGameCommand>()->Execute(
        {.game = EGameName::Tovrin,
         .open = [this] { return OnResUpdateDone(Token()); },
         .giveUp = [this] { ShowErrorExitGame(); },
         .clearsCacheAfterError = true,
         .back = [] { Launcher::Command<AndroidBackPressedCommand>()->Execute(TopMediators()); }}));
}

Task<> TovrinContext::OnResUpdateDone(CancellationToken token) {
    co_await Attach(TextFontFallbackLoader::LoadAndSetGlobalFallbackFonts(token), token);
    co_await Attach(TextFontFallbackLoader::LoadAndSetDefaultSpriteAsset(token), token);
    // ListenToHost comes after both registrations because it takes TIMService from AddKitServices,
    // and AppMsgListenerModel and GameBridgeService from the registered types. AddTexts needs the
    // Tables model from there too.
    AddKitServices();
    AutoRegistModelService(TovrinTypes());
    AddTexts(GetModel<Tables>()->TbTarselLanguage);
    ListenToHost();

    // A request that failed for want of a network ends as cancelled too.
    auto tables = co_await Quiet(GetCommand<LoadAllTablesCommand>()->Execute());
    // Quiet has turned a cancellation into a plain value, so the token has to be asked whether the
    // game itself is ending before a lack of success counts as a failed load.
    token.ThrowIfCancelled();
    // The error has been logged or told. This makes EnterGameCommand give up.
    if (!tables.Value.success) throw CancelledError();

    std::vector<std::string> atlases{"Common",          "UI",     "Home",      "SeasonSettle", "Match",
                                     "SelectCharacter", "InGame", "GameFinish"};
    // An atlas that the assets do not contain is not asked for, so its absence does not stop the
    // start.
    std::erase_if(atlases, [](auto& name) { return !Assets::Contains(name); });
    co_await Attach(AtlasLoader::Instance()->LoadSpriteAtlas(GameName, atlases, token), token);
    co_await InitializeGame(token);
}

Task<> TovrinContext::InitializeGame(CancellationToken token) {
    Assets::LoadScene(MainScene, LoadMode::Single);
    _sceneGlobalObject = Assets::Load<Template>("GlobalSingletonInScene").Get<Template>()->Instantiate(nullptr);
    // Keeps the object when another scene is loaded. In return, unloading the main scene does not
    // remove it, and OnDestroy has to destroy it.
    _sceneGlobalObject->SurviveSceneLoads();
    LoadBridgeImagePool::Instance()->Init(Self());

    auto home = ViewHelper::LoadSubView<MainSceneViewMediator, HomeMediator>();
    if (!home) throw Error("The home screen cannot be opened");
    // IsFirstEnter turns false when the home has its first reply. The start waits for that, but
    // not for the host's page, which may come later: hence the Forget below.
    co_await Wait::Until([user = GetModel<UserGameModel>()] { return !user->IsFirstEnter(); }, token);
    Forget(ShowWhatNeedsThePage(home, token));
}

// The medal, the guide and the pop-ups need the first home reply as much as the host's page.
Task<> TovrinContext::ShowWhatNeedsThePage(Held<HomeMediator> home, CancellationToken token) {
    auto start = Launcher::Model<GameStartParamsModel>();
    auto hasPage = [start] { return start->IsOstrelPageCreated().Value(); };
    if (!hasPage()) co_await Wait::Until(hasPage, token);
    // A duel may have taken its place by then.
    if (home->View()) home->CheckDelayShow();
}

void TovrinContext::AddKitServices() {
    AddModel<RedPointModel>();
    auto network = std::make_shared<NetStatusModel>();
    network->Register(ENetChannel::Http, false);
    network->Register(ENetChannel::IM, true);
    AddModel(network);

    AddSaveData(GetCommand<GetCacheDirCommand>()->Execute(ECacheDirType::file), GameName);
    AddModel<OptionModel>();
    AddModel<NoticeModel>();
    AddService<Kesto::Kit::TIM::TIMService>();
    AddService<TRTCService>();
    AddService<Microphone>();
}

void TovrinContext::ListenToHost() {
    auto rooms = GetService<Kesto::Kit::TIM::TIMService>();
    rooms->InjectCommands(TovrinTypes());
    rooms->OnNetworkStatusChanged = [this](int status) { GetCommand<TIMNetworkStatusCommand>()->Execute(status); };

    auto listener = GetModel<AppMsgListenerModel>();
    GetService<GameBridgeService>()->RegisterGameMainContrlChangedListener(
        [listener](bool isHome) { listener->AppNoticeIsHome(isHome); });

    auto host = Launcher::Service<AppBridgeService>();
    host->RegisterOnIsCanJumpToOtherRoom([] { return !IsInBattle(); });
    host->RegisterOnRefreshHomePage([listener] { listener->RefrushHomePage(); });
}

void TovrinContext::OnClose() {
    // Set before the steps below, so that what they run already finds IsClosing true. Each step
    // has its own Guard, so one that throws does not keep the next from running.
    _isClosing = true;
    // First, for it looks whether the matching screen is open.
    Guard([&] { GetCommand<CloseGameRequestCommand>()->Execute(); });
    Guard([] { ViewHelper::RemoveAllSubView<GameGlobalViewMediator>(); });
    Guard([] { ViewHelper::RemoveAllSubView<MainSceneViewMediator>(); });
    Guard(ViewHelper::DestroyAllCacheAndInstance);
}

// Runs after OnClose, when the views that drew from these atlases and pictures are gone. A game
// closed midway through its start comes here too, perhaps before the scene or its global object
// was loaded.
void TovrinContext::OnDestroy() {
    AtlasLoader::Instance()->Destroy();
    if (auto pictures = LoadBridgeImagePool::Instance()) pictures->DestroyAllImage(true);
    Resource::ResourceManager::Instance()->Destroy();
    DestroyNow(_sceneGlobalObject);
    Scenes::Unload(MainScene);
    TextFontFallbackLoader::Clear();

    // With the game's own token, which has ended: sent again later, it would take the player out of the next one.
    Forget(Launcher::Command<RequestExitGameCommand>(Game::Token())->Execute(EGameName::Tovrin));
}

} // namespace Tovrin
