/*
 * Ties the parts of the world together and gives it the situations that belong to no single game.
 * The constructor signs the user in and then registers words whose code changes the servers, the
 * host, the calendar or the song pad when they are run. Most faults are injected in advance and
 * strike a later request, call or message.
 */
#include "standins/World.h"
#include <algorithm>
#include <set>

namespace StandIns {
namespace {

// A word other than these three gives a delivery without a fault.
DeliveryFault MessageFault(const std::string& word) {
    constexpr double LateSeconds = 3;
    return {.lateSeconds = word == "late" ? LateSeconds : 0, .dropped = word == "drop", .repeats = word == "twice"};
}

} // namespace

// `given` is moved from first, so `pictures` must read the folder from `settings`. That works
// because World.h declares _settings and settings before it.
World::World(WorldSettings given) : _settings(std::move(given)), pictures(settings.contentFolder) {
    SignIn(settings.user);
    // Asked each time, so a change of the host's language counts at once.
    server.userReadsJapanese = [this] { return host.language.Value() == HostLanguage::Japanese; };

    situations.Add("fail PATH NUMBER", "the next such request gets that error", [this](const Words& words) {
        if (words.Number(1) < 1) throw Error("An error's number is above 0");
        server.Fail(server.WholePath(words[0]), {words.Number(1), "Error " + words[1]});
    });
    situations.Add("late PATH SECONDS", "from now on the replies to such requests come so much later",
                   [this](const Words& words) {
                       // Without a count this lasts, unlike "lose" and "keep", which pass 1 and
                       // are used up by one request or call.
                       server.replies.Inject(server.WholePath(words[0]), {.lateSeconds = words.Fraction(1)});
                   });
    situations.Add(
        "lose PATH", "the next such request is carried out, but its reply gets lost",
        [this](const Words& words) { server.replies.Inject(server.WholePath(words[0]), {.damaged = true}, 1); });
    situations.Add("keep CALL", "the host keeps the callback of the next such call for ever",
                   [this](const Words& words) { host.answers.Inject(words[0], {.held = true}, 1); });
    situations.Add("requests", "lists what the game server has been asked for", [this] {
        // The set drops repeats and sorts, so this shows which paths were asked for, but neither
        // how often nor in what order.
        std::set<std::string> paths;
        for (auto& request : server.Requests()) paths.insert(request.path);
        return Lines(paths.begin(), paths.end());
    });
    situations.Add("callbacks", "lists the calls with which the host was given a callback", [this] {
        std::set<std::string> methods;
        for (auto& call : host.calls.Calls())
            if (std::ranges::any_of(call.arguments, &HostValue::IsProxy)) methods.insert(call.method);
        return Lines(methods.begin(), methods.end());
    });
    situations.Add("told", "lists the toasts and dialogs with which the player was told something", [this] {
        auto lines = host.calls.Lines("showToast");
        // All toasts come first and then all dialogs, not in the order in which the player saw
        // them.
        std::ranges::move(host.calls.Lines("showDialog"), std::back_inserter(lines));
        return lines;
    });
    situations.Add("message ACTION drop|late|twice", "the next such room message is lost, 3 s late, or doubled",
                   [this](const Words& words) { server.rooms.deliveries.Inject(words[0], MessageFault(words[1]), 1); });
    situations.Add("days N", "the calendar jumps to the Nth midnight from now",
                   [this](const Words& words) { calendar.JumpDays(words.Number(0)); });
    situations.Add("sing SCORE", "every take scores that, without the song pad",
                   [this](const Words& words) { songPad.standingScore = std::clamp(words.Number(0), 0, 100); });
    // "sing pad" fits "sing SCORE" as well, but this usage takes no argument and so wins.
    situations.Add("sing pad", "the person sings on the song pad again", [this] { songPad.standingScore.reset(); });
}

void World::SignIn(UserRecord user) {
    if (user.portrait.empty()) user.portrait = pictures.Portrait(2);
    for (auto& person : people.Friends()) server.accounts.Follow(user.userId, person.userId);
    // Assigned in place, since other parts hold references to settings.user and so see the new
    // person without being told. It comes last because the record is moved from.
    _settings.user = std::move(user);
}

void World::ClearRecords() {
    host.calls.Clear();
    server.ClearRequests();
    reports.ClearReports();
    crashReports.ClearReports();
    // Each of these keeps its own list of requests. A server added to the world must be added here
    // too, or its list goes on growing.
    for (auto* http : {&server.http, &reports.http, &crashReports.http, &firstResolver.http, &secondResolver.http,
                       &cdn.http, &pictures.http})
        http->ClearRequests();
}

} // namespace StandIns
