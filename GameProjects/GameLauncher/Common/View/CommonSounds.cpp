#include "GameProjects/GameLauncher/Common/View/CommonSounds.h"
#include "GameProjects/GameLauncher/Model/OptionModel.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "engine/assets/Assets.h"
#include "engine/media/AudioClip.h"
#include "kits/audio/AudioManager.h"

namespace GameLauncher {

void PlayCommonSound(CommonSound sound) {
    if (sound == CommonSound::None) return;
    auto game = Launcher::GameContext();
    if (auto options = game ? game->GetModel<OptionModel>() : nullptr; options && !options->IsSoundOn().Value()) return;
    auto address = "Common" + EnumName(sound);
    if (!Assets::Contains(address, typeid(AudioClip))) return;
    Orbel::Kit::OstrelSupport::AudioManager::PlaySound(address, "Common", false);
}

} // namespace GameLauncher
