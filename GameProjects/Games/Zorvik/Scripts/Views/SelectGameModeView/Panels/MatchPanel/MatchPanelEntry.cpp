#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Command/CommonGameCommand/UntilSuccessCommand.h"
#include "GameLauncher/Command/IMCommand/IMGroupCommands.h"
#include "GameLauncher/Command/TRTCCommand/Audio/AudioControlCommands.h"
#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameLauncher/UpdateRes/CheckResVersionCommand.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/VoiceRoom.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Common/ShowCatImage.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/bridge/im/TIMTBSProcessService.h"

namespace Zorvik {

namespace {

// Tries the step every half second until it gives 0. False once `goOn` says no.
Task<bool> KeepTrying(std::string name, std::function<Task<int>()> step, std::function<bool()> goOn,
                      CancellationToken token) {
    constexpr double _FAIL_REQUEST_INTERVAL = 0.5;
    auto result =
        co_await Game::Command<UntilSuccessCommand>(token)->Execute(step, name, _FAIL_REQUEST_INTERVAL, goOn, {});
    co_return result == EUntilSuccessResult::Success;
}

Task<int> JoinFightGroup(std::string groupId, CancellationToken token) {
    co_return (co_await Game::Command<JoinIMGroupCommand>(token)->Execute(groupId)).code;
}

Task<int> PostEntry(std::string matchId, int roomId, std::shared_ptr<bool> isRoomGone, CancellationToken token) {
    auto result = co_await Game::Command<PostMembersCommand>(token)->Execute(matchId, roomId);
    if (result.IsSuccess()) co_return 0;
    *isRoomGone = result.ErrorCode() == HttpErrorCode::FightRoomNotExist;
    co_return -1;
}

Task<int> EnterVoice(std::string roomId, std::shared_ptr<bool> isRefused, CancellationToken token) {
    int code = co_await EnterVoiceRoom(roomId, Game::Model<MatchModel>()->MatchData().trtcConfig, token);
    *isRefused = code != 0;
    co_return code;
}

bool HasFightBegun() {
    auto fight = ZorvikFightModel::Ins();
    return fight && !fight->PlayId().empty();
}

Task<bool> CloseAnyFight() { return Game::Command<CloseZorvikFightCommand>()->Execute({.isBackToHome = false}); }

} // namespace

void MatchPanel::WaitForFight() {
    Model()->ShowLoadSaveLoading();
    LimitTheWait();
}

Task<> MatchPanel::ShowMatchSuccessPanel() {
    ViewHelper::Remove<PopupOptionsMediator>();
    LimitTheWait();
    if (Model()->IsHaveMember() || MatchSuccessBg->Owner()->ActiveSelf()) co_return;

    MatchSuccessBg->Owner()->SetActive(true);
    if (auto* self = Model()->GetMatchUserData(EMatchSeat::Host))
        MatchSuccessCat->Show(self->outfits.catId, true, CatAnimFrameTimer);
    Tweens::Fade(MatchSuccessBg, 1, 0.18).From(0);
    Tweens::Scale(MatchSuccessTitle, 1, 0.45).From(Vec3{0.2f, 0.2f, 1}).SetEase(Ease::OutBack);
    Game::Command<SetVibrateCommand>()->Execute(3);
    co_await Game::Command<PlayTRTCLocalSoundCommand>(_room.Token())
        ->Execute(Format("{}", ELocalAudioName::MatchSuccess));
}

// The server waits ten seconds for the players, and then says that it has failed. That message is lost off line.
void MatchPanel::LimitTheWait() {
    constexpr double LongestWait = 15;
    _waitLimit = Timer::After(LongestWait, [this] {
        if (HasFightBegun()) return;
        Game::Toast(LanguageKey::ConnectionLost);
        _screen->GiveUpRoom();
    });
}

Task<> MatchPanel::OnMatchSuccess() {
    auto model = Model();
    auto fight = model->MatchSuccessData();
    // The host app brings outdated resources up to date by itself.
    if (!Game::Command<CheckResVersionCommand>()->Execute("", fight.GetGameResourceUrl(), true))
        co_return _screen->GiveUpRoom();
    if (!IsMatch() && !model->IsHaveMember()) _screen->Show(model->SelectLevelData(), EScreenStatus::Match, true);

    if (_enteredGroupId) CallOffEntry();
    auto token = _entry.Renew({_room.Token()});
    _enteredGroupId = fight.imGroupId;
    try {
        if (co_await EnterFight(fight, token) || HasFightBegun()) co_return;
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    // Whether the server still searches, or the room is gone, is for it to say.
    CallOffEntry();
    model->UpdateStatusByMode(_parentStatus);
    _screen->ReUpdateView();
    co_await SyncMatch();
}

Task<bool> MatchPanel::EnterFight(IM_MatchSuccess fight, CancellationToken token) {
    // The fight must be listening before the server begins it.
    constexpr double FightStartsUp = 0.55;
    ZorvLobbyController::ExecuteCloseAllLobbyViewCommand();
    // Else the first turns would run out behind the backpack or a friend's page.
    AppBridgeService::CloseAllDialogs();
    _switchLevelToastMediator->SetVisible(false);
    co_await Attach(ShowMatchSuccessPanel(), token);
    if (Model()->IsHaveMember()) Model()->ShowLoadSaveLoading();
    co_await Attach(Game::Command<ExitTRTCCommand>()->Execute(), token);
    co_await Attach(CloseAnyFight(), token);
    if (!co_await JoinFightRooms(fight, token)) co_return false;

    Game::Service<Kesto::Kit::TIM::TIMTBSProcessService>()->SetCurrentId(std::to_string(fight.roomId), 0);
    Model()->Status.Set(EMatchStatus::StartFight);
    Model()->ShowLoadSaveLoading();
    Forget(Game::Command<StartZorvikFightCommand>()->Execute());
    co_await Attach(Wait::Seconds(FightStartsUp, token), token);
    co_return co_await ReportEntry(fight.roomId, token);
}

Task<bool> MatchPanel::JoinFightRooms(IM_MatchSuccess fight, CancellationToken token) {
    _isVoiceRefused = std::make_shared<bool>();
    auto group = KeepTrying("加IM群组", [=] { return JoinFightGroup(fight.imGroupId, token); }, {}, token);
    auto voice = KeepTrying(
        "进TRTC房间", [=, isRefused = _isVoiceRefused] { return EnterVoice(fight.trtcRoomId, isRefused, token); }, {},
        token);
    bool isInBoth = co_await group;
    isInBoth &= co_await voice;
    co_return isInBoth;
}

Task<bool> MatchPanel::ReportEntry(int roomId, CancellationToken token) {
    auto isRoomGone = std::make_shared<bool>();
    return KeepTrying(
        "进房", [=, matchId = _matchId] { return PostEntry(matchId, roomId, isRoomGone, token); },
        [=] { return !*isRoomGone; }, token);
}

// Uncovers the screen, and undoes as much of an entry as has been done.
void MatchPanel::CallOffEntry() {
    _entry.Cancel();
    _waitLimit.Dispose();
    Model()->RemoveLoadSaveLoading();
    MatchSuccessBg->Owner()->SetActive(false);
    auto groupId = std::exchange(_enteredGroupId, std::nullopt);
    if (!groupId) return;
    Forget(CloseAnyFight());
    Forget(Game::Command<QuitIMGroupCommand>()->Execute(*groupId));
    Forget(Game::Command<ExitTRTCCommand>()->Execute());
}

void MatchPanel::OnMatchFail() {
    ViewHelper::Remove<PopupOptionsMediator>();
    CallOffEntry();
    Forget(_screen->BackToTeamUp());
    auto reason = std::exchange(*_isVoiceRefused, false) ? LanguageKey::VoiceRoomRefused : LanguageKey::NobodyFound;
    auto news = PopupOptionsData::SingleButton(Game::Text(reason), "", Game::Text(LanguageKey::GotIt), false);
    ZorvLobbyController::ExecutePopupOptionsViewCommand(true, news, _screen);
}

void MatchPanel::OnGameStartFail() {
    // The member may have left on the way in.
    bool wasTeam = Model()->GetMatchUserData(EMatchSeat::Member) || (_enteredGroupId && IsTeamUp());
    bool isVoiceRefused = std::exchange(*_isVoiceRefused, false);
    ViewHelper::Remove<PopupOptionsMediator>();
    CallOffEntry();
    if (wasTeam) {
        Game::Toast(isVoiceRefused ? LanguageKey::VoiceRoomRefused : LanguageKey::TeamCouldNotStart);
        Forget(_screen->BackToTeamUp());
    } else if (IsMatch()) {
        Game::Toast(isVoiceRefused ? LanguageKey::VoiceRoomRefused : LanguageKey::SearchGoesOn);
        StartMatchTime();
    }
}

} // namespace Zorvik
