/*
 * Plays with random touches until the time is up or the application quits. Each act does one
 * thing, chosen in a fixed order: restart a game that has ended, answer a dialog, press back, drag
 * or tap. It then waits for at least a frame, which moves the clock on even after a tap that takes
 * no time.
 */
#include "setup/hand/RandomPlay.h"
#include "engine/io/Application.h"
#include "engine/io/Random.h"
#include "engine/render/Screen.h"
#include "engine/tasks/Frame.h"
#include "setup/hand/VisibleObjects.h"
#include <algorithm>

namespace Setup {
namespace {

class RandomPlayer {
public:
    // The game running at the start is remembered for restarts; if there was none, none is
    // started.
    RandomPlayer(Hand& hand, StandIns::HostApp& host) : _hand(hand), _host(host), _game(host.Game().Value()) {}

    void Act() {
        if (!_game.empty() && _host.Game().Value().empty())
            _host.StartGame(_game);
        else if (_host.screen.Dialog().Value())
            _host.screen.AnswerDialog(_random.Chance(0.5));
        else if (_random.Chance(_host.screen.Covered().Value() ? 0.5 : 0.04))
            _host.PressBack();
        else if (_random.Chance(0.25))
            Drag();
        else
            _hand.Tap(Target());
        // Some come in a hurry, to meet screens that are still opening.
        _hand.Wait(_random.Chance(0.25) ? 1.0 / ScriptClock::FramesPerSecond : _random.Range(0.1f, 0.6f));
    }

private:
    // Mostly something that answers a finger and is not covered.
    Vec2 Target() {
        if (_random.Chance(0.1)) return Anywhere();
        auto handlers = VisibleHandlers();
        // Shuffled, so that the first uncovered handler is a random one.
        _random.Shuffle(handlers);
        auto free = std::ranges::find_if(handlers, [](auto& each) { return !CoverOf(*each.first, each.second); });
        return free == handlers.end() ? Anywhere() : free->second;
    }

    Vec2 Anywhere() { return {_random.Range(1.f, Screen::Size().x - 1), _random.Range(1.f, Screen::Size().y - 1)}; }

    // Either a wander over the neighbourhood, as over tiles, or one stroke, as for a swipe or a card.
    void Drag() {
        Vec2 point = Target();
        // Points rather than names, so the hand neither looks for anything nor waits before it
        // touches.
        std::vector<Place> path{point};
        bool wanders = _random.Chance(0.4);
        // On a screen 1080 pixels wide, each leg moves at most 180 along either axis.
        float reach = Screen::Size().x / 6;
        for (int legs = wanders ? _random.Range(2, 7) : 0; legs > 0; --legs) {
            point = point + Vec2{_random.Range(-reach, reach), _random.Range(-reach, reach)};
            path.emplace_back(point);
        }
        if (!wanders) path.emplace_back(_random.Chance(0.5) ? Target() : Anywhere());
        _hand.Drag(path, _random.Range(0.1f, 0.5f));
    }

    Hand& _hand;
    StandIns::HostApp& _host;
    std::string _game;
    // Seeded from the common generator, so a run can be repeated from the common seed.
    Random _random{Random::Common().Next()};
};

} // namespace

void PlayAtRandom(Hand& hand, StandIns::HostApp& host, double seconds) {
    RandomPlayer player(hand, host);
    for (double end = frame.RealTime() + seconds; frame.RealTime() < end && !Application::QuitRequested();)
        player.Act();
}

} // namespace Setup
