/*
 * Turns the moods into whims for deliveries, edits of the servers' data, a few switches and a
 * timer. Add sets up one mood from its seed, and AddSome draws several and adds them in turn.
 * Whims and edits that wrap an earlier one call it too, so the order of adding matters. Clear
 * takes everything away again at once.
 */
#include "standins/Moods.h"
#include "engine/core/Format.h"
#include "engine/tasks/Timer.h"
#include "standins/NewerVersion.h"
#include "standins/games/GameStandIn.h"
#include <algorithm>

namespace StandIns {
namespace {

// Zero and false are values and do not count as empty.
bool IsEmpty(const Json& value) {
    return value.IsNull() || value == Json("") || value == Json(Json::Array()) || value == Json(Json::Object());
}

// With `leavesOut`, {"a": "", "b": 0, "c": [""]} becomes {"b": 0, "c": [""]}; without it, "a"
// stays as null. Items of a list are kept, so that their positions do not shift. Emptiness is
// judged before a member is thinned out, so {"d": {"e": ""}} becomes {"d": {}}.
Json Sparse(const Json& value, bool leavesOut) {
    if (value.IsArray()) {
        Json::Array items;
        for (auto& item : value.Items()) items.push_back(Sparse(item, leavesOut));
        return items;
    }
    if (!value.IsObject()) return value;
    Json::Object members;
    for (auto& [key, member] : value.Members()) {
        bool isEmpty = IsEmpty(member);
        if (!isEmpty || !leavesOut) members.Append(key, isEmpty ? Json() : Sparse(member, leavesOut));
    }
    return members;
}

} // namespace

Moods::Moods(World& world) : _world(world) {
    world.situations.Add("mood slow|uneven|hasty|late|patient|sparse|newer|absent|silent|spending [SEED]",
                         "from now on the other side is like that; see standins/Moods.h",
                         [this](const Words& words) { Add(*ParseEnum<Mood>(words[0]), words.Number(1, 1)); });
    // Here the words begin with the seed, and the calls follow it: "mood silent 3 request" has the
    // seed 3 and one call.
    world.situations.Add("mood silent SEED CALL...", "the host keeps every third callback of these calls for ever",
                         [this](const Words& words) { AddSilence({words.begin() + 1, words.end()}, words.Number(0)); });
    world.situations.Add("mood none", "it is as ever again", [this] { Clear(); });
}

void Moods::Add(Mood mood, int64_t seed) {
    // Shared, because a std::function copies what it captures, and copies with dice of their own
    // would repeat the same throws.
    auto random = std::make_shared<Random>(_world.settings.RandomFor("mood " + EnumName(mood), seed));
    auto& server = _world.server;
    switch (mood) {
    case Mood::slow:
        server.replies.whim = [this, seed](std::string_view path) {
            // The dice are made anew from path and seed at each reply, so a path gets the same
            // throw every time: it is quick throughout, or late by the same seconds.
            auto own = _world.settings.RandomFor(Format("slow {}", path), seed);
            return DeliveryFault{.lateSeconds = own.Chance(0.1) ? own.Range(5.f, 20.f) : 0};
        };
        break;
    case Mood::uneven:
        server.replies.whim = [random, before = server.replies.whim](std::string_view path) {
            // A delay from the earlier whim stands, so a path that is slow keeps its constant
            // lateness. Dice are thrown only for the other replies.
            if (before)
                if (auto fault = before(path); fault.lateSeconds > 0) return fault;
            return DeliveryFault{.lateSeconds = random->Chance(0.1) ? random->Range(1.f, 8.f) : 0};
        };
        break;
    case Mood::hasty: server.followUps.overtake = true; break;
    case Mood::late:
        server.rooms.deliveries.whim = [random](std::string_view) {
            return DeliveryFault{.lateSeconds = random->Chance(0.1) ? random->Range(2.f, 6.f) : 0};
        };
        break;
    case Mood::patient: _world.isPatient = true; break;
    case Mood::sparse:
        // Thrown once for the whole mood: empty members are either left out everywhere or null
        // everywhere.
        EditAll([leavesOut = random->Chance(0.5)](auto& data) { return Sparse(data, leavesOut); });
        break;
    case Mood::newer: EditAll([this](auto& data) { return OfNewerVersion(data, _world.settings.user.userId); }); break;
    case Mood::absent:
        // What the host says unasked, such as that a game is to close, always comes.
        _world.host.answers.whim = [random](std::string_view call) {
            if (call.empty()) return DeliveryFault();
            // The three throws are made in this order for each answer, and another order would
            // change what a seed does. A repeat of true is 1, so the answer comes twice.
            return DeliveryFault{.lateSeconds = random->Chance(0.1) ? random->Range(1.f, 8.f) : 0,
                                 .dropped = random->Chance(0.02),
                                 .repeats = random->Chance(0.1)};
        };
        break;
    case Mood::silent: AddSilence({}, seed); break;
    case Mood::spending:
        // SpendNow runs later from the timer, so the dice are copied into a member.
        _random = *random;
        _spending = Timer::Every(10, [this] { SpendNow(); }, Clock::Real);
        break;
    }
}

void Moods::AddSilence(const std::vector<std::string>& calls, int64_t seed) {
    auto random = std::make_shared<Random>(_world.settings.RandomFor("mood silent", seed));
    auto& whim = _world.host.answers.whim;
    whim = [random, calls, before = whim](std::string_view call) {
        bool isAnswer = !call.empty(), isChosen = calls.empty() || std::ranges::count(calls, call);
        // The dice are thrown for chosen answers only, so other calls do not shift what the seed
        // decides. Without a list it is 2 in 100 of all answers, with one about a third of those
        // named; the rest go to the earlier whim.
        if (isAnswer && isChosen && random->Chance(calls.empty() ? 0.02 : 0.33)) return DeliveryFault{.held = true};
        return before ? before(call) : DeliveryFault();
    };
}

std::vector<Mood> Moods::AddSome(int64_t seed) {
    auto random = _world.settings.RandomFor("moods", seed);
    std::vector<Mood> chosen;
    // With ten moods and a chance of 0.3, about three are chosen, and now and then none.
    for (auto mood : EnumValues<Mood>())
        if (random.Chance(0.3)) chosen.push_back(mood);
    // They are added in the order of the enum. There slow stands before uneven and absent before
    // silent, so the later of each pair finds the earlier one's whim and keeps it.
    for (auto mood : chosen) Add(mood, seed);
    return chosen;
}

void Moods::Clear() {
    // Removes the whims whoever set them. What is already late or held is not touched.
    _world.server.replies.whim = _world.server.rooms.deliveries.whim = _world.host.answers.whim = nullptr;
    _world.server.followUps.overtake = false;
    _world.server.edit = _world.server.rooms.edit = nullptr;
    _world.isPatient = false;
    _spending.Dispose();
}

void Moods::EditAll(const std::function<Json(const Json&)>& edit) {
    // The new edit gets what the earlier ones have made. With sparse before newer, what newer adds
    // is not thinned out.
    for (auto* all : {&_world.server.edit, &_world.server.rooms.edit})
        *all = [before = *all, edit](const Json& data) { return edit(before ? before(data) : data); };
}

void Moods::SpendNow() {
    int64_t gold = _world.wallet.Gold();
    // From 250 gold it goes to 125 or 310, each with a chance of 0.15 at every call; otherwise it
    // stays. Halving cannot take it below zero.
    if (_random.Chance(0.3)) _world.wallet.SetGold(_random.Chance(0.5) ? gold / 2 : gold + 60);
    for (auto& game : _world.games.All())
        if (_random.Chance(0.3)) game->ChangeGoods(_random);
}

} // namespace StandIns
