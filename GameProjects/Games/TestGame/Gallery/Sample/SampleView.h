#pragma once
#include "GameProjects/Games/TestGame/TestGameModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/ParticleSystem.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace TestGame {

struct SampleBar {
    Ref<Transform> Filling;
    // Follows the filling a little later.
    Ref<Image> Trail;
    Ref<Text> Label;
    FIELDS(Filling, Trail, Label)
};

// The engine's sample screen, a turn of a card fight: pressing the card hits the boss, and letting the countdown run
// out hurts the team. What moves all the time is in the layout.
class SampleView : public BaseView {
public:
    Ref<Image> Boss, Sweep;
    Ref<Button> HandCard, Leave;
    Ref<Text> Damage, Countdown;
    Ref<ParticleSystem> Sparks;
    SampleBar BossBar, TeamBar;
    FIELDS(Boss, Sweep, HandCard, Leave, Damage, Countdown, Sparks, BossBar, TeamBar)

private:
    void Awake() override;
    void OnDestroy() override { _ticking.Dispose(); }
    void Tick();
    void HitBoss();
    void HurtTeam();
    void StartTurn();

    int _bossHealth = 7440, _teamHealth = 780, _secondsLeft = 0;
    Subscription _ticking;
};

} // namespace TestGame
