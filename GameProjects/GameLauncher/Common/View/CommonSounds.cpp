#include "GameLauncher/Common/View/CommonSounds.h"
#include "GameLauncher/Model/OptionModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "engine/assets/Assets.h"
#include "engine/media/AudioClip.h"
#include "kits/audio/AudioManager.h"

namespace GameLauncher {

void PlayCommonSound(CommonSound sound) {
    if (sound == CommonSound::None) return;
    auto game = Launcher::GameContext();
    if (auto options = game ? game->GetModel<OptionModel>() : nullptr; options && !options->IsSoundOn().Value()) return;
    auto address = "Common" + EnumName(sound);
    auto common = Assets::FindPackage(Assets::CommonPackage);
    // The loading screen and the question about a failed update are there while files are still missing.
    if (!common || !common->IsAtHand(address, typeid(AudioClip))) return;
    Orbel::Kit::OstrelSupport::AudioManager::PlaySound(address, "Common", false);
}

} // namespace GameLauncher
