/*
 * Keeps the player in the battle's voice room, plays question and answer audio from URLs, and
 * balances the volumes of sprites and players. EnterRoom subscribes to events and sets up the
 * microphone once, then hands over to TryRoom, which repeats itself by timer until the game is
 * over. Plays are tracked by URL in `_trtcAudioUrl`, with a serial from `_playCount` that tells
 * the newest play of a URL from an older one. Dispose ends the microphone, the listening and the
 * sounds, and resets the volumes before it leaves the room.
 */
#include "Tovrin/Scripts/FightContext/TrtcControl.h"
#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameLauncher/Command/TRTCCommand/User/RoomUserCommands.h"
#include "GameLauncher/Service/Microphone.h"
#include "Tovrin/Scripts/FightContext/Command/Request/FightRequestCommands.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "Tovrin/Scripts/GameContext/Audio/PlayTRTCAudioService.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/GameContext/TovrinContext.h"
#include "engine/core/Numbers.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "framework/mvs/Contexts.h"
#include <algorithm>

namespace Tovrin {

namespace {

constexpr int FadeSeconds = 1;

int VolumeWhen(bool isLowered) { return isLowered ? 50 : 100; }

void FadeSpriteSounds(int volume) {
    for (auto type : {EAudioType::ElfSound, EAudioType::ElfSkillSound})
        Game::Command<SetTRTCLocalAudioTypeVolumeCommand>()->Execute(type, volume, FadeSeconds);
}

} // namespace

// Listen and OpenMicrophone are called here and not in TryRoom, so that repeated tries add no
// second subscription.
Task<int> TrtcControl::EnterRoom() {
    Listen();
    OpenMicrophone();
    return TryRoom();
}

// It is entered only where the player is not in it, so this need not know why.
Task<int> TrtcControl::TryRoom() {
    constexpr double PatienceSeconds = 2;
    auto match = FightManager::RoomInfoModel()->RoomData();
    auto appId = ParseInt(match.trtcConfig.sdkAppId);
    // Thrown before the timer is set, so a bad app id ends the task and is not tried again.
    if (!appId) throw Error("The voice room's app id is no number: " + match.trtcConfig.sdkAppId);
    EnterRoomParams room{.RoomId = match.trtcRoomId, .UserSig = match.trtcConfig.userSig, .AppId = *appId};
    auto [cancelled, code] = co_await Quiet(
        Game::Command<EnterTRTCCommand>(FightManager::Instance()->GameOverCancellationToken())->Execute(room));
    if (cancelled) co_return -1;
    // Set after a success too, which is how a room that is lost later gets entered again. The two
    // seconds count from the end of this try, and a cancelled try sets no timer.
    _nextTry = Timer::After(
        PatienceSeconds,
        [this] {
            if (!FightManager::Instance()->IsGameOver()) Forget(TryRoom());
        },
        Clock::Real);
    // The flag is touched only when the code is not 0. With the codes 0, 5, 5 the first 5 is
    // logged and shown, and the second is just returned.
    if (code == 0 || std::exchange(_isToldOfSilence, true)) co_return code;
    Log::Error("EnterRoom TRTC 加入失败 错误码Code=" + std::to_string(code));
    Game::Toast(LanguageKey::NoVoiceRoom);
    co_return code;
}

// The callbacks hold copies of `match` and `token`, so they can run long after this method has
// returned. The token ties their requests to the end of the game.
void TrtcControl::OpenMicrophone() {
    auto match = FightManager::RoomInfoModel()->RoomData();
    auto token = FightManager::Instance()->GameOverCancellationToken();
    _microphone = Game::Service<Microphone>()->Enter(
        {.party = std::to_string(match.roomId),
         .voiceRoomId = match.trtcRoomId,
         .underage = Game::Model<UserGameModel>()->Underage(),
         .noVoiceRoom = Game::Text(LanguageKey::NoVoiceRoom),
         .askServer =
             [=] { return FightManager::SongFightContext()->GetCommand<SwitchVoiceCommand>(token)->Execute(true); },
         .tellServer =
             [=](bool isOn) {
                 auto tell = FightManager::SongFightContext()->GetCommand<TellVoiceCommand>(token);
                 return tell->Execute(match.roomId, isOn);
             }});
}

// Both handlers hold a bare `this`, so `_listening` must be disposed of before the object goes.
void TrtcControl::Listen() {
    _listening += Game::Command<AddTRTCUserSpeakingStatusChangedEvent>()->Execute(
        std::bind_front(&TrtcControl::OnTRTCUserSpeakingStatusChangedEvent, this));
    _listening += Contexts::Get<TovrinContext>()->IsIOSBackground.SubscribeChanges(
        [this](bool isBackground) { OnIOSBackgroundChanged(isBackground); });
}

void TrtcControl::SetTRTCOpen(bool isOpen) { Game::Service<Microphone>()->Set(isOpen); }

void TrtcControl::ExitRoom() {
    // Stopped first, or the timer would enter the room again after the exit.
    _nextTry.Dispose();
    StopPlayTRTCAudio();
    // Not through the command, whose wait would be cancelled, and logged, when the game is closing.
    Game::Service<TRTCService>()->ExitTRTC({});
}

EnumTrtcStatusType TrtcControl::GetTRTCStatus() const {
    return EnumTrtcStatusType(Game::Command<GetTRTCStatusCommand>()->Execute());
}

// The listening ends before the volumes are reset, so that a late speaking event cannot lower them
// again.
void TrtcControl::Dispose() {
    _microphone.Dispose();
    _listening.Dispose();
    StopPlayTRTCAudio();
    // The volumes belong to the game, and would stay lowered at home and in the next battle.
    SetAnswerQuestionsAdjustVolume(false);
    if (GetTRTCStatus() == EnumTrtcStatusType::Connected) ExitRoom();
}

Task<int> TrtcControl::StartPlayTRTCAudio(std::string url, int playTime, int loopCount, int volume, int intervalTime) {
    if (_trtcAudioUrl.Contains(url)) Log::Error("StartPlayTRTCAudio 播放异常,数组中存在重复的url:" + url);
    // Overwrites the serial of an earlier play of the same URL. If a URL is played as 1, stopped
    // and played again as 2, the first play ends, finds 2 instead of 1, and leaves the entry
    // alone.
    int serial = _trtcAudioUrl[url] = ++_playCount;
    auto play = Game::Command<PlayTRTCNetSoundCommand>(FightManager::Instance()->CancellationToken());
    auto [cancelled, code] = co_await Quiet(
        play->Execute(url, {.loopCount = loopCount, .smooth = true, .endTime = playTime}, volume, intervalTime));
    // The entry stays, because cancelling ends the wait and not the sound; StopPlayTRTCAudio can
    // then still find the URL and stop it.
    if (cancelled) co_return -1;
    // One that was stopped during a pause ends with 0 after it, when the URL may be playing anew.
    if (code == 0 && _trtcAudioUrl.ValueOr(url) == serial) _trtcAudioUrl.Remove(url);
    co_return code;
}

// Runs until the loop's token is cancelled, which gives 0, or until a tune ends with another code,
// which is returned. The empty list is turned away first because the index is taken modulo the
// size; three URLs give 0, 1, 2, 0.
Task<int> TrtcControl::StartPlayTRTCAudioList(std::vector<std::string> audioUrls) {
    constexpr int PlayTime = 5000, Volume = 70;
    constexpr double PauseSeconds = 0.1, LongestTune = 6;
    if (audioUrls.empty()) {
        Log::Error("StartPlayTRTCAudioList: 音频URL数组为空");
        co_return -1;
    }
    auto loop = _loop.Renew({FightManager::Instance()->CancellationToken()});
    for (size_t index = 0; !loop.IsCancelled(); index = (index + 1) % audioUrls.size()) {
        // Silences the previous tune, which may have outlasted its wait. The false is essential,
        // as the default would cancel this very loop.
        StopPlayTRTCAudio("", false);
        if ((co_await Quiet(Wait::Seconds(PauseSeconds, loop))).Cancelled) break;
        auto tune = StartPlayTRTCAudio(audioUrls[index], PlayTime, 0, Volume, 0);
        // The host may never tell its end.
        co_await Quiet(Wait::Any({tune, Wait::Seconds(LongestTune, loop)}));
        // A tune without an end after six seconds, one more than its play time, is not asked for
        // its result; the next turn stops it.
        if (tune.Finished() && tune.Result() != 0) co_return tune.Result();
    }
    co_return 0;
}

// By default, stopping a single URL ends the list as well. An unknown URL is logged, but its stop
// is still sent.
void TrtcControl::StopPlayTRTCAudio(const std::string& url, bool isStopLoop) {
    if (isStopLoop) _loop.Cancel();
    if (!url.empty() && !_trtcAudioUrl.Remove(url)) Log::Error("StopPlayTRTCAudio error:" + url + " aid=0");
    // Without a URL the map is emptied in the same step that takes its keys, so plays that end
    // later find no entry of theirs.
    auto stopped = url.empty() ? std::exchange(_trtcAudioUrl, {}).Keys() : std::vector{url};
    for (auto& each : stopped) Game::Command<StopTRTCNetSoundCommand>()->Execute(each);
}

void TrtcControl::StartPlayLocalSound(EAudioName soundName) { PlaySound(soundName); }
void TrtcControl::StartPlayLocalSound(const std::string& soundName) { PlaySound(soundName); }
void TrtcControl::StopPlayLocalSound(EAudioName soundName) { StopSound(soundName); }

void TrtcControl::StartPlayRandomSkillSound(const std::string& elfCode) {
    Game::Command<StopTRTCLocalSoundByTypeCommand>()->Execute(EAudioType::ElfSkillSound);
    Forget(Game::Command<PlayTRTCRandomSkillSoundCommand>()->Execute(elfCode, {}));
}

void TrtcControl::SetAnswerQuestionsAdjustVolume(bool isOpen) {
    // While this is set, the speaking handler leaves the sprites alone; otherwise a player falling
    // silent would bring them back to 100 during the question.
    _isAnswerQuestions = isOpen;
    FadeSpriteSounds(VolumeWhen(isOpen));
    // Only one voice fades at a time, so the user's own, which nobody hears here, must not come last.
    for (auto& player : FightManager::RoomInfoModel()->GetOtherUsers())
        Game::Command<SetTRTCRemoteSpeakVolumeCommand>()->Execute(int(player.UserId()), VolumeWhen(isOpen),
                                                                  FadeSeconds);
}

// A speaking player lowers the sprites to 50, and a silent one brings them back to 100. The user's
// own voice and ids not in the room change nothing.
void TrtcControl::OnTRTCUserSpeakingStatusChangedEvent(int userId, bool isVad, bool hasVolume) {
    auto room = FightManager::RoomInfoModel();
    if (!_isAnswerQuestions && userId != room->UserId() && room->FindUserInfoByUserId(userId))
        FadeSpriteSounds(VolumeWhen(isVad || hasVolume));
}

// Coming back to the foreground restarts nothing; the list's loop has been cancelled too.
void TrtcControl::OnIOSBackgroundChanged(bool isBackground) {
    if (!isBackground) return;
    StopPlayTRTCAudio();
    Game::Service<PlayTRTCAudioService>()->StopAllAudio();
}

} // namespace Tovrin
