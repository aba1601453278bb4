#pragma once
#include "GameLauncher/Common/View/BaseButton.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Views/Common/Animations/PressEffectAnim.h"

namespace Zorvik {

// A key of the shared notice board that shrinks and clicks as this game's keys do.
class NoticeBtn : public BaseButton {
    void Awake() override {
        BaseButton::Awake();
        GetOrAdd<PressEffectAnim>();
    }
    void playDownAnim() override {}
    void playUpAnim() override {}
    void stopAnim() override {}
    void playDownSound() override { PlaySound(ELocalAudioName::Click); }
};

} // namespace Zorvik
