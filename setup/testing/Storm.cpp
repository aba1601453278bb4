/*
 * Troubles a play by chance: a Blow may spoil a message and switch the network or the focus, and
 * Calm turns both on again. How hard it blows is drawn once for each storm.
 */
#include "setup/testing/Storm.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include <array>

namespace Setup {

Storm::Storm(StandIns::World& world, Witness& witness, Random& dice, std::vector<std::string> actions)
    : _world(world),
      _witness(witness),
      _dice(dice),
      _actions(std::move(actions)),
      _severity(dice.Range(0.2f, 1.5f)),
      _meanOutage(dice.Chance(0.3) ? 20 : 3) {}

void Storm::Blow() {
    static constexpr std::array Faults{"drop", "late", "twice"};
    auto& host = _world.host;
    if (!_actions.empty() && _dice.Chance(0.05 * _severity))
        Make(Format("message {} {}", _actions[_dice.Range(0, int(_actions.size()))], Faults[_dice.Range(0, 3)]));
    // Going offline has a chance of at most 0.012 * 1.5 = 0.018 a call. Coming back has Beat /
    // _meanOutage, so with one call each Beat an outage lasts _meanOutage on average.
    if (bool isOn = host.Online().Value(); _dice.Chance(isOn ? 0.012 * _severity : Beat / _meanOutage))
        host.SetOnline(!isOn);
    if (bool isOn = host.Focused().Value(); _dice.Chance(isOn ? 0.01 * _severity : 0.08))
        host.SetFocus(!isOn, _dice.Chance(0.5));
}

void Storm::Calm() {
    _witness.Note("calm");
    _world.host.SetOnline(true);
    _world.host.SetFocus(true);
}

void Storm::Make(const std::string& situation) {
    _witness.Note(situation);
    _world.situations.Run(SplitWords(situation));
}

} // namespace Setup
