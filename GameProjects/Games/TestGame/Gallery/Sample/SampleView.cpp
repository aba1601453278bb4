/*
 * Plays an endless card fight on two health bars. StartTurn sets the countdown going; a turn ends
 * either in HitBoss, when the card is pressed, or in HurtTeam, when Tick reaches zero. Both take
 * health through AfterHit, redraw a bar through Show and start the next turn.
 */
#include "GameProjects/Games/TestGame/Gallery/Sample/SampleView.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"

namespace TestGame {
namespace {

constexpr int BossFullHealth = 12000, TeamFullHealth = 1000;
constexpr int CardDamage = 360, BossDamage = 120, TurnSeconds = 12;

// 7080 becomes "7,080" and 45 stays "45"; the padding keeps the zero. There is one comma at most,
// so it suits numbers below a million.
std::string WithComma(int number) {
    return number < 1000 ? Format("{}", number) : Format("{},{:03}", number / 1000, number % 1000);
}

// Whoever is beaten gets up again, so that the sample never ends.
int AfterHit(int health, int damage, int fullHealth) { return health > damage ? health - damage : fullHealth; }

void Show(const SampleBar& bar, float share, const std::string& label) {
    bar.Label->SetText(label);
    // Read before the filling moves: the trail starts from the old edge, or from its own if an
    // earlier hit's trail is still longer.
    bar.Trail->SetFillAmount(std::max(bar.Trail->FillAmount(), bar.Filling->AnchorMax().x));
    bar.Filling->SetAnchors({0, 0}, {share, 1});
    Tweens::Kill(bar.Trail);
    Tweens::Fill(bar.Trail, share, 0.5).SetDelay(0.4);
}

void Pop(TransformOf part, float from) {
    // A pop still running is finished first; otherwise its halfway scale would be taken for the
    // full one, and the part would stay the wrong size.
    Tweens::Complete(Ref<Transform>(part));
    Tweens::Scale(part, part->LocalScale(), 0.3).From(part->LocalScale() * from).SetEase(Ease::OutBack);
}

} // namespace

void SampleView::Awake() {
    Keep(HandCard->Clicked.Subscribe([this] { HitBoss(); }));
    Tweens::MaterialFloat(Sweep->GetMaterial(), "_SweepPos", 3, 2.4)
        .From(-0.3f)
        .SetEase(Ease::Linear)
        .SetLoops(Tween::Forever)
        .SetTarget(this);
    StartTurn();
}

void SampleView::StartTurn() {
    _secondsLeft = TurnSeconds;
    Countdown->SetText(Format("{}", _secondsLeft));
    // Replaces the timer of the turn before, so an early card press still gives the next turn its
    // full 12 seconds.
    _ticking = Timer::Every(1, [this] { Tick(); });
}

void SampleView::Tick() {
    Pop(Countdown, 1.25);
    Countdown->SetText(Format("{}", --_secondsLeft));
    // The zero is not seen, since HurtTeam starts a new turn at once and writes 12 over it.
    if (_secondsLeft == 0) HurtTeam();
}

void SampleView::HitBoss() {
    _bossHealth = AfterHit(_bossHealth, CardDamage, BossFullHealth);
    Show(BossBar, float(_bossHealth) / BossFullHealth, WithComma(_bossHealth) + " / " + WithComma(BossFullHealth));
    Tweens::MaterialFloat(Boss->GetMaterial(), "_FillAmount", 0, 0.35).From(1.f).SetTarget(this);
    Pop(HandCard, 0.85);
    Pop(Damage, 0);
    Sparks->Play();
    StartTurn();
}

void SampleView::HurtTeam() {
    _teamHealth = AfterHit(_teamHealth, BossDamage, TeamFullHealth);
    Show(TeamBar, float(_teamHealth) / TeamFullHealth, Format("{} / {}", _teamHealth, TeamFullHealth));
    Tweens::Shake(Boss, {24, 8}, 0.5, 20);
    StartTurn();
}

} // namespace TestGame
