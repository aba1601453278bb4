#include "setup/testing/Storm.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/tasks/Frame.h"
#include <array>

namespace Setup {

Storm::Storm(StandIns::World& world, Random& dice, std::vector<std::string> actions)
    : _world(world),
      _dice(dice),
      _actions(std::move(actions)),
      _severity(dice.Range(0.2f, 1.5f)),
      _meanOutage(dice.Chance(0.3) ? 20 : 3) {
    _toasts = world.host.screen.Toast().SubscribeChanges([this](auto& text) {
        if (text.empty()) return;
        Note("toast " + text);
        _lastToastAt = frame.RealTime();
    });
}

void Storm::Blow() {
    static constexpr std::array Faults{"drop", "late", "twice"};
    auto& host = _world.host;
    if (_dice.Chance(0.05 * _severity))
        Make(Format("message {} {}", _actions[_dice.Range(0, int(_actions.size()))], Faults[_dice.Range(0, 3)]));
    if (bool isOn = host.Online().Value(); _dice.Chance(isOn ? 0.012 * _severity : Beat / _meanOutage)) {
        Note(isOn ? "offline" : "online");
        host.SetOnline(!isOn);
    }
    if (bool isOn = host.Focused().Value(); _dice.Chance(isOn ? 0.01 * _severity : 0.08)) {
        Note(isOn ? "focus off" : "focus on");
        host.SetFocus(!isOn, _dice.Chance(0.5));
    }
}

void Storm::Calm() {
    Note("calm");
    _world.host.SetOnline(true);
    _world.host.SetFocus(true);
}

void Storm::Make(const std::string& situation) {
    Note(situation);
    _world.situations.Run(SplitWords(situation));
}

void Storm::Note(const std::string& what) { _story += Format("{:.1f} {}\n", frame.RealTime(), what); }

} // namespace Setup
