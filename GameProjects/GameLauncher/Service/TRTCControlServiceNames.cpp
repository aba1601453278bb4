/*
 * Resolves a sound's name through the AudioConfig to a path in the game's directory and hands that
 * path to the calls that work by URL or path. The name is looked up afresh in each call, so after
 * a change of language a translated sound may resolve to another path than the one it was played
 * under. A name that resolves to nothing makes playing end at once with 0, and the other calls do
 * nothing.
 */
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Service/TRTCControlService.h"
#include "foundation/Lang/Languages.h"
#include "foundation/Log.h"

namespace GameLauncher {

namespace {

std::string PathOf(const LocalAudioData& sound) {
    auto params = Launcher::Model<GameStartParamsModel>();
    // Nothing is put between the game's name and AudioPath, so a separator has to come with the
    // configured path.
    return params->GameDirectoryPath() + "/" + params->GameName() + sound.AudioPath;
}

} // namespace

bool TRTCControlService::CheckConfig() const {
    if (!_localAudioConfig.AudioNameToPathList.empty()) return true;
    Log::Error(this, "AudioConfig is null or AudioNameToPathList is null!");
    return false;
}

const LocalAudioData* TRTCControlService::FindLocal(const std::string& soundName) const {
    // Screens that go after their context may still stop their sounds.
    if (!Context() || !CheckConfig() || soundName.empty()) return nullptr;

    auto language = Languages::Instance()->CurLang();
    const LocalAudioData* fallback = nullptr;
    // A default-language entry is only remembered, since a better one may follow: with "Win"
    // listed for zh, the default, and then for ja, the language ja passes over the first and
    // returns the second.
    for (auto& sound : _localAudioConfig.AudioNameToPathList) {
        if (sound.AudioName != soundName) continue;
        if (!sound.IsLanguage || sound.Language == language) return &sound;
        if (!fallback && sound.Language == Languages::GetDefaultLanguageStr()) fallback = &sound;
    }
    if (fallback)
        Log::Error(this, "getLocalDataByAudioName language:", language, " audioName:", soundName, " not find!");
    else
        Log::Error(this, "getLocalDataByAudioName audioName:", soundName, " not find!");
    return fallback;
}

Task<int> TRTCControlService::PlayLocalAudio(const std::string& soundName, PlayOptions options,
                                             CancellationToken token) {
    auto* sound = FindLocal(soundName);
    return sound ? PlayAudio(PathOf(*sound), sound->AudioType, options, token) : CompletedTask(0);
}

Task<int> TRTCControlService::PlayLocalSound(const std::string& soundName, CancellationToken token) {
    return PlayLocalAudio(soundName, {}, token);
}

void TRTCControlService::StopLocalAudio(const std::string& soundName) {
    auto* sound = FindLocal(soundName);
    if (!sound) return;
    // Worked out before the listeners run, so nothing they do changes which audio is stopped.
    auto path = PathOf(*sound);
    _onStopLocalAudio(soundName);
    StopAudio(path);
}

void TRTCControlService::PauseLocalAudio(const std::string& soundName) {
    if (auto* sound = FindLocal(soundName)) PauseAudio(PathOf(*sound));
}

void TRTCControlService::ResumeLocalAudio(const std::string& soundName) {
    if (auto* sound = FindLocal(soundName)) ResumeAudio(PathOf(*sound));
}

bool TRTCControlService::IsPlayLoadAudio(const std::string& soundName) const {
    auto* sound = FindLocal(soundName);
    return sound && IsPlayAudio(PathOf(*sound));
}

} // namespace GameLauncher
