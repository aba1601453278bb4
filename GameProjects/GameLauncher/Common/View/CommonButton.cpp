/*
 * Moves the scale between rest and nine tenths of it, and hands the press sound to the running
 * game as a command. The movements carry the owner as their id, which is how stopAnim finds them.
 */
#include "GameLauncher/Common/View/CommonButton.h"
#include "GameLauncher/Command/TRTCCommand/Audio/AudioControlCommands.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "engine/motion/Tweens.h"
#include "foundation/Log.h"

namespace GameLauncher {
namespace {

constexpr float PressScale = 0.9f;
constexpr double PressDuration = 0.2, ReleaseDuration = 0.4;

} // namespace

// Taken from the resting scale, not the current one, so that hasty presses do not add up to 0.81.
void CommonButton::playDownAnim() { ScaleTo(_originScale * PressScale, PressDuration); }

void CommonButton::playUpAnim() { ScaleTo(_originScale, ReleaseDuration); }

void CommonButton::stopAnim() { Tweens::Kill(Owner()); }

void CommonButton::ScaleTo(Vec3 scale, double seconds) {
    // Otherwise the ways down and up would both pull at the scale.
    stopAnim();
    Tweens::Scale(this, scale, seconds).SetClock(Clock::Real).SetId(Owner());
}

void CommonButton::playDownSound() {
    if (_clickSound.empty())
        return Log::Warning(this, "playDownSound _clickSound is null or empty, gameObject:", Owner()->Name());
    auto game = Launcher::GameContext();
    if (!game) return Log::Error(this, "playDownSound GameContext is null, gameObject:", Owner()->Name());
    Forget(game->GetCommand<PlayTRTCLocalSoundCommand>()->Execute(_clickSound));
}

} // namespace GameLauncher
