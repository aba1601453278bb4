/*
 * Takes the game from the launcher to its lobby and out again. OnLauncher checks the resource
 * folders and hands the rest to EnterGameCommand: OnResUpdateDone registers models and services,
 * listens to rooms and host, fetches settings and loads the art, then InitializeGame loads the
 * main scene and opens the home. The host may speak before there is a home, so its wishes wait in
 * InLobby for _homeOpened, which InitializeGame completes. OnClose ends the fight, the views and
 * the sound; OnDestroy releases what was loaded and reports the exit.
 */
#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameLauncher/Command/CommonGameCommand/CommonApiCommands.h"
#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameLauncher/Common/AtlasLoader.h"
#include "GameLauncher/Common/BaseNotice/NoticeModel.h"
#include "GameLauncher/Common/BasePanel/AndroidBackPressedCommand.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Model/NetStatusModel.h"
#include "GameLauncher/Model/OptionModel.h"
#include "GameLauncher/Model/TRTCModel.h"
#include "GameLauncher/Service/Microphone.h"
#include "GameLauncher/Service/TRTCControlService.h"
#include "GameLauncher/UpdateRes/EnterGameCommand.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/AcceptInviteCommand.h"
#include "Zorvik/Scripts/GameContext/Command/HttpErrorCommand/GameIsOverCommand.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatRooms.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/Service/GameBridgeService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "engine/assets/Assets.h"
#include "engine/core/Numbers.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Wait.h"
#include "foundation/Fonts/TextFontFallbackLoader.h"
#include "framework/view/GlobalView.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/bridge/im/TIMLatestProcessService.h"
#include "kit/bridge/im/TIMService.h"
#include "kit/bridge/im/TIMTBSProcessService.h"
#include "kit/net/HttpService.h"

namespace Zorvik {

namespace {

namespace TIM = Kesto::Kit::TIM;

// GameName goes to the atlas loader, the state reported at the start, the save data and the
// downloads alike, so a change to it reaches stored data as well as art.
constexpr auto GameName = "Zorvik", MainScene = "Scene_MainScene";

// The art that stays loaded for the whole game.
Task<bool> LoadAtlases(CancellationToken token) {
    std::vector<std::string> atlases{"CollectionPage", "Common",     "HomePage", "HomeStage", "LoadSaved", "Match",
                                     "NewGuide",       "SelectMode", "Settings", "Shop",      "Skin",      "Fight"};
    // A name the assets do not contain is dropped here, so the loader is not asked for it.
    std::erase_if(atlases, [](auto& name) { return !Assets::Contains(name); });
    return Attach(AtlasLoader::Instance()->LoadSpriteAtlas(GameName, atlases, token), token);
}

} // namespace

bool ZorvikContext::IsInFight() { return bool(Contexts::Get<ZorvikFightContext>()); }

// Looked up anew at each call, as the scene's mediators come only with the main scene; do not keep
// the list.
std::vector<Held<BaseMediator>> ZorvikContext::TopMediators() {
    return {ViewHelper::GetMediator<GlobalMediator>(), ViewHelper::GetMediator<GameGlobalViewMediator>(),
            ViewHelper::GetMediator<BlurSceneMediator>(), ViewHelper::GetMediator<MainSceneViewMediator>(),
            ViewHelper::GetMediator<FightSceneViewMediator>()};
}

void ZorvikContext::OnLauncher() {
    GameBaseContext::OnLauncher();
    SetFrameRate(true, 45);
    SetRenderScale(0.65f);
    UseSingleTouch();

    if (!CheckResourceFolders()) return ShowErrorExitGame();
    // The start takes the context's own token and hands it down, so that closing the game while it
    // opens ends the start too.
    Forget(GetCommand<EnterGameCommand>()->Execute(
        {.game = EGameName::Zorvik,
         .open = [this] { return OnResUpdateDone(Token()); },
         .giveUp = [this] { ShowErrorExitGame(); },
         .clearsCacheAfterError = true,
         .back = [] { Launcher::Command<AndroidBackPressedCommand>()->Execute(TopMediators()); }}));
}

// The order matters: AddTexts reads Tables, which AutoRegistModelService registers, and
// ListenToRooms needs the TIMService and NetStatusModel that the two Add functions before it have
// put in place.
Task<> ZorvikContext::OnResUpdateDone(CancellationToken token) {
    co_await Attach(TextFontFallbackLoader::LoadAndSetGlobalFallbackFonts(token), token);
    co_await Attach(TextFontFallbackLoader::LoadAndSetDefaultSpriteAsset(token), token);
    AddKitServices();
    AddRoomServices();
    AutoRegistModelService(ZorvikTypes());
    AddTexts(GetModel<Tables>()->TbLanguageConfig);
    ListenToRooms();
    ListenToHost();

    auto resource = co_await GetCommand<GetResourceCommand>()->Execute();
    // The throw ends the start before any atlas or scene is loaded. The player gets the connection
    // error, and the game closes.
    if (!resource.IsSuccess()) throw CancelledError();
    auto& listening = resource.Value();
    GetModel<TRTCModel>()->SetAcrConfig(listening.acrConfig, listening.acrResultSwitch,
                                        listening.acrResultSubmitInterval);
    GetModel<TRTCModel>()->SetMidiConfig(listening.scoreConfig, listening.scoreAcrSwitch);

    co_await LoadAtlases(token);
    co_await InitializeGame(token);
}

Task<> ZorvikContext::InitializeGame(CancellationToken token) {
    Assets::LoadScene(MainScene, LoadMode::Single);
    LoadBridgeImagePool::Instance()->Init(Self());
    // Registered before the home is asked for, so that the home's own request is covered as well.
    Launcher::Service<HttpService>()->RegisterCommonErrorCommand<GameIsOverCommand>({HttpErrorCode::GameIsOver});
    // Guarded, so malformed start parameters cost only themselves and the game still opens. They
    // must be read before UntilBackInFight, which decides by them.
    Guard([&] { GetGameStartParams(); });

    // False means that no home has opened. The start then ends without reporting StartGame and
    // without releasing the wishes that wait in InLobby.
    if (!co_await GetCommand<ZorvHomeViewCommand>(token)->Execute(true)) throw CancelledError();
    GetCommand<ChangeStateCommand>()->Execute(EOstrelState::StartGame, GameName);
    // Comes before the wait below: an invitation let through now sets InviteTargetInfo, which ends
    // that wait. Released later, it would be held back until the fight came or the limit ran out.
    _homeOpened.Complete();
    co_await UntilBackInFight(token);
}

// Who comes back into a fight sees that next, and no home before it. An invitation or a question to the player comes
// first, though, and a fight that is long in coming appears over the home.
Task<> ZorvikContext::UntilBackInFight(CancellationToken token) {
    constexpr double LongestWait = 15;
    // With a room id of 0 the first check already ends the wait. With 812, say, and nobody asking
    // anything, it lasts until the id is 0 again or 15 real seconds have passed.
    return Wait::Until(
        [home = GetModel<ZorvHomeModel>(), match = GetModel<MatchModel>(),
         limit = Wait::RealSeconds(LongestWait, token)] {
            bool isInvited = !match->AcceptMatchId().empty() || !match->InviteTargetInfo().empty();
            return home->ReEnterFightRoomId == 0 || isInvited || ViewHelper::GetMediator<MessageBoxMediator>() ||
                   limit.Finished();
        },
        token);
}

void ZorvikContext::AddKitServices() {
    AddModel<RedPointModel>();
    // Both channels are registered before the model is added, so whoever gets it finds them there.
    // ListenToRooms sets their status later.
    auto network = std::make_shared<NetStatusModel>();
    network->Register(ENetChannel::IM, true);
    network->Register(ENetChannel::TRTC, true);
    AddModel(network);

    auto folder = GetCommand<GetCacheDirCommand>()->Execute(ECacheDirType::file);
    AddSaveData(folder, GameName);
    AddModel<OptionModel>();
    AddModel<NoticeModel>();
    AddDownloads(folder, GameName);
}

void ZorvikContext::AddRoomServices() {
    AddService<TIM::TIMService>();
    auto ordered = std::make_shared<TIM::TIMTBSProcessService>();
    ordered->Register("baseInfo.roomId", "baseInfo.msgSeq");
    ordered->SetBeforeTimeout(1000);
    AddService(ordered);
    AddService<TIM::TIMLatestProcessService>();

    AddModel<TRTCModel>();
    AddService<TRTCService>();
    AddService<Microphone>();
    AddService<TRTCControlService>();
}

void ZorvikContext::ListenToRooms() {
    AddService<SeatRooms>();
    auto rooms = GetService<TIM::TIMService>();
    rooms->InjectCommands(ZorvikTypes());
    GetService<TIM::TIMTBSProcessService>()->InjectCommands(ZorvikTypes());

    // The model is fetched at each change, not captured, and may be gone when a late one arrives;
    // that change is dropped.
    auto setStatus = [this](ENetChannel channel, bool isConnected) {
        if (auto network = GetModel<NetStatusModel>()) network->SetStatus(channel, isConnected);
    };
    // Only Connected counts as connected; a status in between, such as one still connecting, sets
    // the channel to false.
    rooms->OnNetworkStatusChanged = [=](int status) { setStatus(ENetChannel::IM, status == TIM::IMStatus::Connected); };
    Keep(GetCommand<AddTRTCStatusChangedEvent>()->Execute(
        [=](int status) { setStatus(ENetChannel::TRTC, status == TRTCStatus::Connected); }));
}

void ZorvikContext::ListenToHost() {
    auto host = Launcher::Service<AppBridgeService>();
    // The answer is worked out when the host asks, so it follows the fight of that moment.
    host->RegisterOnIsCanJumpToOtherRoom([] { return !IsInFight(); });

    // The player leaves the present room before taking a place at the levels, and the target is
    // stored before the select screen opens, so that the screen finds it there.
    auto invite = [](std::string targetInfo) {
        LeaveRoom();
        Game::Model<SeatModel>()->ChoosePlace(ESeat::Levels);
        Game::Model<MatchModel>()->SetInviteTargetInfo(targetInfo);
        ZorvLobbyController::ExecuteSelectGameModeViewCommand(true);
    };
    auto accept = [](std::string matchId) { Forget(Game::Command<AcceptInviteCommand>()->Execute(matchId)); };
    // Acts only on a player who is at the home; in any other place the request changes nothing.
    auto chooseLevel = [] {
        if (Game::Model<SeatModel>()->Place() == ESeat::Home)
            ZorvLobbyController::ExecuteSelectGameModeViewCommand(true);
    };
    // std::bind copies the text into the wish, which may have to wait for the home long after this
    // callback has returned.
    GetService<GameBridgeService>()->RegisterListener(
        [=, this](std::string targetInfo) { Forget(InLobby(std::bind(invite, targetInfo))); },
        [=, this](std::string matchId) { Forget(InLobby(std::bind(accept, matchId))); },
        [=, this] { Forget(InLobby(chooseLevel)); });
}

// The wish is taken by value, so that the coroutine owns it while it is suspended.
Task<> ZorvikContext::InLobby(std::function<void()> wish) {
    co_await Attach(_homeOpened.Task(), Token());
    // Asked after the wait and not before it, since a fight may have begun in the meantime.
    if (IsInFight()) co_return Game::Toast(LanguageKey::NotDuringAFight);
    wish();
}

// Empty parameters leave the models as they were. A number that cannot be read becomes 0: a roomId
// of "812" gives 812, while "x" gives 0, which means no fight to come back to.
void ZorvikContext::GetGameStartParams() {
    auto& text = Launcher::Model<GameStartParamsModel>()->ExtraJson();
    if (text.empty()) return;
    auto extra = Json::Parse(text);
    auto match = GetModel<MatchModel>();
    match->SetAcceptMatchId(extra["acceptMatchId"].AsText());
    match->SetInviteTargetInfo(extra["inviteTargetInfo"].AsText());
    auto home = GetModel<ZorvHomeModel>();
    home->ReEnterFightRoomId = ParseInt(extra["roomId"].AsText()).value_or(0);
    home->IsReEnterFightUpdateRes = ParseInt(extra["isInterceptReEnterRoom"].AsText()).value_or(0);
}

// Each step has its own Guard, so that one that fails does not keep the rest from being closed.
void ZorvikContext::OnClose() {
    // First, or a show whose animation ends with its screen would go on to screens that are gone.
    Guard(ZorvikFightContext::End);
    Guard([] { ViewHelper::RemoveAllSubView<GameGlobalViewMediator>(); });
    Guard([] { ViewHelper::RemoveAllSubView<MainSceneViewMediator>(); });
    Guard(ViewHelper::DestroyAllCacheAndInstance);
    // There is no such service when the game closes before AddRoomServices has run, as after a
    // failed folder check.
    if (auto audio = GetService<TRTCControlService>()) Guard([&] { audio->StopAllAudio(); });
}

// Atlases, pictures, scene and fallback fonts are held outside this context and would outlast it,
// so they are released by hand; the next visit loads them again.
void ZorvikContext::OnDestroy() {
    AtlasLoader::Instance()->Destroy();
    if (auto pictures = LoadBridgeImagePool::Instance()) pictures->DestroyAllImage(true);
    Scenes::Unload(MainScene);
    TextFontFallbackLoader::Clear();

    // With the game's own token, which has ended: sent again later, it would take the player out of the next one.
    Forget(Launcher::Command<RequestExitGameCommand>(Game::Token())->Execute(EGameName::Zorvik));
}

} // namespace Zorvik
