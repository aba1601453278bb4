/*
 * Keeps a short story of a play and asks at intervals whether its truths still hold. The
 * constructor subscribes to the hand and the host, whose events become lines of the story, and to
 * the clock, whose steps drive Watch. Watch hands each unbroken truth to Ask, which reports a
 * failure together with the story so far.
 */
#include "setup/testing/Witness.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/tasks/Frame.h"
#include "setup/hand/VisibleObjects.h"
#include <gtest/gtest.h>

namespace Setup {
namespace {
constexpr size_t RememberedLines = 300;
} // namespace

Witness::Witness(ScriptClock& clock, Hand& hand, StandIns::World& world) : _hand(hand) {
    auto note = [this](const std::string& what) { Note(what); };
    // Subscribes to a property's changes and notes the words that `describe` makes of the new
    // value.
    auto tell = [this](auto& property, auto describe) {
        _watching += property.SubscribeChanges([=, this](auto& value) { Note(describe(value)); });
    };
    auto& host = world.host;
    _watching += clock.Stepped.Subscribe([this](double) { Watch(); });
    _watching += hand.Touching.Subscribe(note);
    _watching += host.registry.Calling().Subscribe(
        [this](const HostCall& call) { Note("  host: " + StandIns::CallRecord::Line(call)); });
    tell(host.Game(), [](auto& game) { return game.empty() ? "the host closes the game" : "the host starts " + game; });
    tell(host.Focused(), [](bool isOn) { return isOn ? "focus on" : "focus off"; });
    tell(host.Online(), [](bool isOn) { return isOn ? "online" : "offline"; });
    tell(host.screen.Covered(), [](bool isCovered) { return isCovered ? "a page covers the game" : "no page"; });
    tell(host.screen.Toast(), [this](auto& text) {
        // Only a toast that appears sets the time; one that goes leaves it as it was.
        if (!text.empty()) _lastToastAt = frame.RealTime();
        return text.empty() ? "the toast goes" : "toast " + text;
    });
}

void Witness::Always(std::string truth, std::function<bool()> holds, double patience) {
    // Counts as held at this moment, so that a truth that is false from the start still gets its
    // full patience.
    _truths.push_back({std::move(truth), std::move(holds), patience, frame.RealTime()});
}

void Witness::Note(const std::string& what) {
    _story.push_back(Format("{:.1f} {}", frame.RealTime(), what));
    if (_story.size() > RememberedLines) _story.pop_front();
}

std::string Witness::Story() const { return Join({_story.begin(), _story.end()}, "\n") + "\n"; }

void Witness::Watch() {
    // The clock may step far more often than this, and asking is limited to once a beat.
    if (frame.RealTime() < _askedAt + Beat) return;
    _askedAt = frame.RealTime();
    for (auto& truth : _truths)
        if (!truth.isBroken) Ask(truth);
}

void Witness::Ask(Truth& truth) {
    std::string error;
    try {
        if (truth.holds()) return void(truth.heldAt = frame.RealTime());
    } catch (const std::exception& raised) {
        error = Format(" ({})", raised.what());
    }
    // Extra patience is added only where there is some already: 2 with an extra 3 allows 5
    // seconds, but 0 stays 0 and fails at the first no.
    double patience = truth.patience > 0 ? truth.patience + _hand.extraPatience : 0;
    if (patience > 0 && frame.RealTime() - truth.heldAt <= patience) return;
    // Watch passes over broken truths, so each is reported once. ADD_FAILURE does not stop the
    // play.
    truth.isBroken = true;
    ADD_FAILURE() << "Not always so: " << truth.words << error << "\n"
                  << Story() << Join(DescribeVisibleObjects(), "\n");
}

} // namespace Setup
