#include "GameLauncher/Model/AudioConfig.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"

namespace GameLauncher {
namespace {
constexpr std::string_view _LANGUAGES_DIR_NAME = "/Languages/";
} // namespace

bool LocalAudioData::IsLanguageAudio(std::string_view audioPath) { return audioPath.contains(_LANGUAGES_DIR_NAME); }

void LocalAudioData::SetAudioPath(std::string audioPath) {
    AudioPath = std::move(audioPath);
    IsLanguage = IsLanguageAudio(AudioPath);
    if (!IsLanguage) return;
    auto below = AudioPath.substr(AudioPath.find(_LANGUAGES_DIR_NAME) + _LANGUAGES_DIR_NAME.size());
    Language = below.substr(0, below.find('/'));
    EngineLog::Info(AudioPath + " Language:" + Language);
}

std::string LocalAudioData::ToString() const {
    return Format("AudioName:{} AudioPath:{} AudioType:{}", AudioName, AudioPath, AudioType);
}

AudioConfig AudioConfig::Load() {
    AudioConfig config;
    if (auto table = Assets::Load<TextAsset>("AudioConfig").Get<TextAsset>())
        Guard([&] { config = ReadJson<AudioConfig>(table->Text()); });
    for (auto& entry : config.AudioNameToPathList)
        if (entry.Language.empty()) entry.SetAudioPath(entry.AudioPath);
    return config;
}

} // namespace GameLauncher
