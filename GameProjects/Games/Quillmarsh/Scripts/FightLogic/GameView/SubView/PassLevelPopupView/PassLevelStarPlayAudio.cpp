/*
 * Builds one timeline that drops the earned stars in turn and, as each lands, shakes its slot,
 * bursts its sparks, plays a sound and vibrates.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PassLevelPopupView/PassLevelStarPlayAudio.h"
#include "Quillmarsh/Scripts/GameContext/Model/SettingModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void PassLevelStarPlayAudio::Play(int rating) {
    constexpr std::array Landings{0.367, 0.5, 0.7};
    constexpr double FallSeconds = 0.22;
    // There are three landing times, so a higher rating leaves here before Landings could be read
    // out of range; zero or less skips the loop.
    if (rating > std::ssize(Landings)) return;
    auto row = Sequence::Create(this);
    for (int index = 0; index < rating; index++) {
        auto star = ShowStars.at(index);
        double landing = Landings[index];
        // The star is shown one fall before it lands: 0.367 - 0.22 = 0.147 s for the first.
        row.InsertCallback(landing - FallSeconds, [star] { star->Owner()->SetActive(true); })
            .Join(Tweens::Scale(star, 1, FallSeconds).From(2.6f).SetEase(Ease::InQuad))
            .Join(Tweens::Fade(star->Get<Graphic>(), 1, FallSeconds / 2).From(0.f))
            .InsertCallback(landing, [this, index] { StarDownEffice(index); });
    }
}

void PassLevelStarPlayAudio::StarDownEffice(int star) {
    Tweens::PunchScale(ShowStars.at(star)->Parent(), {0.16f, -0.16f, 0}, 0.35, 8);
    Sparks.at(star)->Play();
    PlaySound(ESoundName::FlyArriveAudio);
    SettingModel::Ins()->Vibrate();
}

} // namespace Quillmarsh
