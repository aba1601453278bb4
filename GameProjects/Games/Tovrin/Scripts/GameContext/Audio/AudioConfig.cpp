/*
 * Builds the list of packaged sounds and answers lookups in it. Load reads the table, settles the
 * language of its rows, and appends the voices it finds as files. Find and SkillSounds both filter
 * that list through ChooseSounds, which decides between languages. The pointers they return lead
 * into AudioNameToPathList itself, so they hold only while that config lives and its list is not
 * changed.
 */
#include "Tovrin/Scripts/GameContext/Audio/AudioConfig.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "foundation/Lang/Languages.h"
#include "foundation/Log.h"

namespace Tovrin {
namespace {

constexpr auto AudioConfigTag = "TRTCPlayAudioService";

struct SoundChoice {
    std::vector<const AudioData*> sounds;
    bool isFallback = false;
};

// Sorts what fits into two lists in one pass. With zh the default, en the current language and
// rows in ko and zh, the ko row is dropped and the zh row comes back as the fallback.
template <class Test> SoundChoice ChooseSounds(const std::vector<AudioData>& all, Test fits) {
    SoundChoice own, fallback{.isFallback = true};
    for (auto& sound : all) {
        if (!fits(sound)) continue;
        if (!sound.IsLanguage || sound.Language == Languages::Instance()->CurLang())
            own.sounds.push_back(&sound);
        else if (sound.Language == Languages::GetDefaultLanguageStr())
            fallback.sounds.push_back(&sound);
    }
    // With both lists empty this gives `own`, so isFallback is true only together with at least
    // one sound, and a caller does not log a fallback for a name that has no sound.
    return own.sounds.empty() && !fallback.sounds.empty() ? fallback : own;
}

void AddVoices(std::vector<AudioData>& sounds) {
    constexpr std::pair<const char*, EAudioType> Voices[] = {{"pick", EAudioType::ElfSound},
                                                             {"victory", EAudioType::ElfSound},
                                                             {"defeat", EAudioType::ElfSound},
                                                             {"skill", EAudioType::ElfSkillSound}};
    // Above those of the table, and below those of the network's sounds.
    int id = 1000;
    // A file "TKL_pick.wav" becomes the name "TKL_pick" with the path "/Audio/TKL_pick.wav".
    for (auto& [voice, type] : Voices) {
        for (auto& file : Files::List(AudioConfig::Folder() + "/Audio", Format("*_{}.wav", voice))) {
            auto& sound = sounds.emplace_back();
            sound.AudioName = Paths::Stem(file);
            sound.AudioPath = "/Audio/" + Paths::Name(file);
            sound.AudioType = EnumName(type);
            // The first voice gets 1001. The count runs on across the four endings, so no two
            // voices share an id.
            sound.AudioId = ++id;
        }
    }
}

} // namespace

std::string AudioData::ToString() const {
    return Format("AudioName:{} AudioPath:{} AudioId:{} AudioType:{}", AudioName, AudioPath, AudioId, AudioType);
}

AudioConfig AudioConfig::Load() {
    AudioConfig config;
    if (auto table = Assets::Load<TextAsset>("AudioConfig").Get<TextAsset>())
        Guard([&] { config = ReadJson<AudioConfig>(table->Text()); });
    // Rows that state a language keep it. For the others SetAudioPath reads it from the path:
    // "/Languages/zh/a" gives "zh".
    for (auto& sound : config.AudioNameToPathList)
        if (sound.Language.empty()) sound.SetAudioPath(sound.AudioPath);
    // Checked before the voices are added, which would fill the list and hide a missing table.
    if (config.AudioNameToPathList.empty())
        Log::Error(AudioConfigTag, "AudioConfig is null or AudioNameToPathList is null!");
    AddVoices(config.AudioNameToPathList);
    return config;
}

std::string AudioConfig::Folder() {
    auto start = Launcher::Model<GameStartParamsModel>();
    return start->GameDirectoryPath() + "/" + start->GameName();
}

const AudioData* AudioConfig::Find(const std::string& audioName) const {
    auto choice = ChooseSounds(AudioNameToPathList, [&](auto& sound) { return sound.AudioName == audioName; });
    if (choice.sounds.empty()) {
        Log::Error(AudioConfigTag, "getDataByAudioName audioName:", audioName, " not find!");
        return nullptr;
    }
    if (choice.isFallback)
        Log::Error(AudioConfigTag, "getDataByAudioName language:", Languages::Instance()->CurLang(),
                   " audioName:", audioName, " not find!");
    // The first in list order, so a row of the table wins over a voice file of the same name.
    return choice.sounds.front();
}

std::vector<const AudioData*> AudioConfig::SkillSounds(const std::string& elfCode) const {
    auto choice = ChooseSounds(AudioNameToPathList, [&](auto& sound) {
        // The type is needed besides the prefix, for the pick, victory and defeat voices begin
        // with the same code.
        return sound.AudioName.starts_with(elfCode) && sound.Type() == EAudioType::ElfSkillSound;
    });
    if (choice.sounds.empty())
        Log::Error(AudioConfigTag, "PlayRandomSkillSound elfCode:", elfCode, " not find skill sound!");
    if (choice.isFallback)
        Log::Error(AudioConfigTag, "PlayRandomSkillSound language:", Languages::Instance()->CurLang(), "not find!");
    return choice.sounds;
}

} // namespace Tovrin
