/*
 * Connects the game's duel requests to the matchmaker and the current duel, and starts and ends
 * that duel. A request finds its duel by the room id, and most raise an error if there is none.
 * Settings arranged beforehand shape the next duel and are then used up. A duel is left when the
 * user joins a new match, asks to leave or exits the game.
 */
#include "standins/games/tovrin/TovrinStandIn.h"

namespace StandIns {

void TovrinStandIn::ServeDuels() {
    using Request = const ApiRequest&;
    Serve("POST", "match/check", [this](Request request) { _matchmaker.Check(request); });
    // Joins before leaving the old duel, so that a join that raises an error leaves that duel
    // running.
    Serve("POST", "match", [this](Request request) {
        auto reply = _matchmaker.Join(request);
        LeaveDuel();
        return reply;
    });
    Serve("POST", "match/confirm", [this](Request request) { _matchmaker.Confirm(request); });
    Serve("DELETE", "match", [this](Request) { _matchmaker.Leave(); });

    Serve("POST", "selected/sprite", [this](Request request) { DuelOf(request).Pick(request); });
    Serve("POST", "answer", [this](Request request) { return DuelOf(request).Answer(request); });
    // Takes no room id and passes over a missing duel in silence, unlike the requests that go
    // through DuelOf.
    Serve("POST", "event/callback", [this](Request request) {
        if (auto* duel = CurrentDuel()) duel->OnScoresShown(request.Text("params"));
    });
    // The game would repeat an error for a quarter of an hour. An empty snapshot sends it home.
    Serve("GET", "sync/play", [this](Request request) -> Json {
        if (auto* duel = FindDuel(request)) return duel->Snapshot(request.Number("startEventId", 0));
        return Json::Object{{"latestIm", ""}, {"events", Json::Array()}};
    });
    Serve("POST", "player/voice", [this](Request request) { SetMicrophone(request, true); });
    Serve("DELETE", "player/voice", [this](Request request) { SetMicrophone(request, false); });
    Serve("DELETE", "play", [this](Request request) { LeaveRoom(request); });
    Serve("POST", "replay", [](Request request) {
        throw ApiError(ApiError::NotFound, request.Say("Duels are not recorded", "对决没有回放"));
    });

    _exits = world.launcherRequests.exited.Subscribe([this](int64_t, const std::string& game) {
        if (game == "tovrin") LeaveAll();
    });
}

void TovrinStandIn::BeginDuel(SongQuiz::Meeting meeting) {
    constexpr double LeavesAfter = 3;
    // Takes the arranged settings and clears them in one step, so they hold for one duel only.
    auto next = std::exchange(_next, {});
    meeting.rival.sprite = next.rivalsSprite.value_or(meeting.rival.sprite);
    meeting.rival.answering = next.rivalsAnswers;

    SongQuiz::QuestionSetter setter(world.songbook, meeting.language, _career->asked,
                                    meeting.RandomFor(world, "questions"));
    auto questions = next.questions.empty() ? setter.WholeDuel() : setter.ToOrder(next.questions);
    // The setter knows what it has asked only once the questions are drawn, so this must follow
    // them. The next duel's setter starts from this record.
    _career.Change([&](SongQuiz::Career& user) { user.asked = setter.Asked(); });
    // Moves the meeting away, so whatever needs its language or random numbers has to come before.
    _duel.emplace(world, _career, std::move(meeting), std::move(questions), _luck);
    if (next.rivalLeaves)
        _rivalLeaving = world.server.followUps.AfterReply(LeavesAfter, [this] { _duel->LetRivalLeave(); });
}

SongQuiz::Duel* TovrinStandIn::FindDuel(const ApiRequest& request) {
    auto* duel = CurrentDuel();
    return duel && duel->RoomId() == request.Number("roomId", 0) ? duel : nullptr;
}

SongQuiz::Duel& TovrinStandIn::DuelOf(const ApiRequest& request) {
    if (auto* duel = FindDuel(request)) return *duel;
    throw SongQuiz::NoSuchDuel(request);
}

void TovrinStandIn::SetMicrophone(const ApiRequest& request, bool on) {
    // Only switching on is refused. A minor can still switch off, and gets this error before the
    // room is even looked up.
    if (on && _career->underage)
        throw ApiError(CommonPlugin::NotVerified,
                       request.Say("The microphone is for verified adults", "完成实名认证的成年人才能开麦"));
    DuelOf(request).SetMicrophone(on);
}

void TovrinStandIn::LeaveRoom(const ApiRequest& request) {
    // The user may still be in the matchmaker's room, with no duel begun. The first test keeps a
    // request without a room id, read as 0, from matching when there is no room.
    if (_matchmaker.RoomId() && _matchmaker.RoomId() == request.Number("roomId", 0)) return _matchmaker.Leave();
    auto* reason = request.parameters.Find("reason");
    DuelOf(request).Leave(reason && *reason == "exitGame");
}

void TovrinStandIn::LeaveAll() {
    _matchmaker.Leave();
    LeaveDuel();
}

void TovrinStandIn::LeaveDuel() {
    // Stops the rival's planned departure first, or it could still strike after the user has left.
    _rivalLeaving.Dispose();
    if (auto* duel = CurrentDuel()) duel->Leave(false);
}

} // namespace StandIns
