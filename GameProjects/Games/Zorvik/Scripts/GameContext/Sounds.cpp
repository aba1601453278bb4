/*
 * Turns sounds and bosses into names and passes them on: single sounds go straight to
 * TRTCControlService, music goes through GameAudioService, which loops it. The service is looked
 * up at each call, and without it the request is dropped.
 */
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "GameLauncher/Service/TRTCControlService.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Service/GameAudioService.h"

namespace Zorvik {

namespace {

void PlayNamedSound(const std::string& name) {
    if (auto audio = Game::Service<TRTCControlService>()) Forget(audio->PlayLocalSound(name));
}

void PlayNamedMusic(const std::string& name) {
    if (auto audio = Game::Service<GameAudioService>()) audio->PlayBgm(name);
}

} // namespace

void PlaySound(ELocalAudioName sound) { PlayNamedSound(EnumName(sound)); }

void PlayBossSound(const std::string& bossMusic, EBossAudioType type) {
    PlayNamedSound(BossAudioName(bossMusic, type));
}

void StopSound(ELocalAudioName sound) {
    if (auto audio = Game::Service<TRTCControlService>()) audio->StopLocalAudio(EnumName(sound));
}

void PlayLobbyMusic() { PlayNamedMusic(EnumName(ELocalAudioName::GameBGM)); }

void PlayBossMusic(const std::string& bossMusic) { PlayNamedMusic(BossAudioName(bossMusic, EBossAudioType::bgm)); }

std::string BossAudioName(const std::string& bossMusic, EBossAudioType type) {
    // "tock" with bgm gives "tock_bgm". Without the check a boss with no music would give "_bgm",
    // which PlayBgm could not recognise as empty.
    return bossMusic.empty() ? "" : bossMusic + "_" + EnumName(type);
}

} // namespace Zorvik
