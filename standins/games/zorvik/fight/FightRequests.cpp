/*
 * Binds the game's requests to calls on the user's fight and turns the fight's refusals into API
 * errors with a sentence in them. Routes made with Serve or ServeQuietly look the fight up through
 * FightNamedBy, hold what Answering returns and act for the user's seat. Requests that need an
 * answer even when no running fight fits, such as the snapshot and the sung song, are registered
 * on the backstage directly and do their own lookup.
 */
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "standins/games/zorvik/Refusals.h"
#include "standins/games/zorvik/fight/Fight.h"
#include "standins/games/zorvik/fight/FightServer.h"

namespace StandIns::CatBand {
namespace {

using Arena::Refused;

std::string ReasonFor(Refused::Number number, const ApiRequest& request) {
    // NoGold doesn't reach this switch, for Worded answers it separately. Numbers without a case,
    // NotNow among them, get the general sentence.
    switch (number) {
    case Refused::NoProp: return request.Say("You have none of these left", "这个道具用完了");
    case Refused::FightIsOver: return request.Say("This fight is over", "这场对局已经结束");
    case Refused::QuestionIsClosed: return request.Say("That question is closed", "这道题已经结束了");
    case Refused::SnippetIsTaken: return request.Say("Your partner was quicker", "队友抢先了一步");
    case Refused::FightIsSaved: return request.Say("This fight has been saved", "这场对局已经存档");
    case Refused::LimitReached: return request.Say("You have reached the limit", "已经达到上限了");
    default: return request.Say("You can't do that now", "现在不能这样做");
    }
}

// Words what the fight refuses.
auto Worded(const Wallet& wallet, auto handler) {
    // The handler is copied into the closure, but the wallet is held by reference and has to
    // outlive the route.
    return [&wallet, handler](const ApiRequest& request) {
        try {
            return handler(request);
        } catch (const Refused& refused) {
            // This answer is built from the wallet as well, which is why it can't come from
            // ReasonFor.
            if (refused.number == Refused::NoGold) throw Refusals::TooLittleGold(request, wallet);
            throw ApiError(refused.number, ReasonFor(refused.number, request));
        }
    };
}

} // namespace

template <class F> void FightServer::Serve(const char* method, const char* path, F handler) {
    _backstage.Serve(method, path, Worded(_backstage.world.wallet, [this, handler](const ApiRequest& request) {
                         auto* fight = FightNamedBy(request);
                         // Thrown inside Worded, so this refusal too reaches the game as an
                         // ApiError with a sentence.
                         if (!fight) throw Refused(Refused::NotNow);
                         // Lives until the lambda is left, so it spans the handler's whole run,
                         // whether that returns or throws.
                         auto answering = fight->Answering();
                         return handler(*fight, fight->UserSeat(), request);
                     }));
}

template <class F> void FightServer::ServeQuietly(const char* method, const char* path, F handler) {
    _backstage.Serve(method, path, [this, handler](const ApiRequest& request) {
        auto* fight = FightNamedBy(request);
        // Leaves with an empty success, so a request that comes after the fight's end doesn't show
        // the player an error.
        if (!fight) return;
        auto answering = fight->Answering();
        handler(*fight, fight->UserSeat(), request);
    });
}

void FightServer::ServeMoves() {
    ServeQuietly("POST", "event/callback", [](auto& fight, auto, auto& ask) { fight.OnShown(ask.Text("params")); });
    Serve("POST", "player/card", [](auto& fight, auto seat, auto& ask) { fight.Pick(seat, ask.Number("cardId")); });
    Serve("DELETE", "player/card", [](auto& fight, auto seat, auto& ask) {
        fight.Play(seat, ask.Number("cardId"), ask.Number("targetCardId"));
    });
    Serve("DELETE", "player/round", [](auto& fight, auto seat, auto&) { fight.Pass(seat); });
    // The card may be left out and is then 0, since a swap needs none on the table.
    Serve("POST", "prop", [](auto& fight, auto seat, auto& ask) {
        return fight.UseProp(seat, ask.Number("propId"), ask.Number("cardId", 0));
    });
    Serve("POST", "revive", [](auto& fight, auto seat, auto&) { fight.Revive(seat); });
    Serve("POST", "skip/revive", [](auto& fight, auto seat, auto&) { fight.GiveUpReviving(seat); });

    ServeQuietly("DELETE", "player/voice", [](auto& fight, auto seat, auto&) { fight.SetMicrophone(seat, false); });
    ServeQuietly("POST", "player/voice", [this](auto& fight, auto seat, auto& ask) {
        // Only switching on asks for a verified name; muting above goes through without one.
        if (!_backstage.world.host.common.isRealName) throw Refusals::NotVerified.For(ask);
        fight.SetMicrophone(seat, true);
    });
}

void FightServer::ServeChallenges() {
    Serve("POST", "select/snippet",
          [](auto& fight, auto seat, auto& ask) { fight.Choose(seat, ask.Number("snippetId")); });
    ServeQuietly("POST", "sing/score", [](auto& fight, auto seat, auto& ask) {
        fight.ScoreTake(seat, ask.Number("snippetId"), ask.Number("score"));
    });
    // Answers with success and does nothing with what was sent.
    _backstage.Serve("POST", "sing/record", [](const ApiRequest&) {});
    Serve("POST", "songquiz/answer", [](auto& fight, auto seat, auto& ask) {
        fight.Answer(seat, ask.Number("subjectSeq"), ask.Number("answerId"));
    });
    // Goes round Serve, because a song sung without a fitting fight still gets a verdict, namely
    // failed, and not a refusal.
    _backstage.Serve("POST", "singer/sing", [this](const ApiRequest& request) { return SingSong(request); });
    Serve("DELETE", "singer/challenge", [](auto& fight, auto seat, auto&) { fight.GiveUpSinging(seat); });
}

void FightServer::ServeLeaving() {
    Serve("POST", "archive", [](auto& fight, auto seat, auto&) { fight.AskToSave(seat); });
    Serve("POST", "archive/cancel", [](auto& fight, auto seat, auto&) { fight.CancelSave(seat); });
    Serve("POST", "archive/agree", [](auto& fight, auto seat, auto&) { fight.AgreeToSave(seat); });
    Serve("POST", "archive/refuse", [](auto& fight, auto seat, auto&) { fight.RefuseSave(seat); });
    ServeQuietly("DELETE", "play", [](auto& fight, auto seat, auto& ask) {
        // One route serves two ways of leaving: the reason partnerOffline stops the wait for a
        // partner who is away, and any other text counts as running away.
        ask.Text("reason") == "partnerOffline" ? fight.StopWaiting(seat) : fight.RunAway(seat);
    });
}

void FightServer::ServeData() {
    // Worded, because Snapshot answers with Refused, but not bound to a running fight: one that
    // has ended must still be able to say whether it was saved.
    _backstage.Serve("GET", "sync/play",
                     Worded(_backstage.world.wallet, [this](const ApiRequest& request) { return Snapshot(request); }));
    _backstage.Serve("GET", "player/setting", [this](const ApiRequest&) {
        // FreeSaves needs no fight, so the setting can be read between fights too.
        return Json::Object{{"saveGameAvailable", Arena::Fight::FreeSaves(_backstage)}};
    });
    _backstage.Serve("GET", "play/rank", [this](const ApiRequest& request) { return Boards(request); });
    _backstage.Serve("GET", "newbie/guide/game/data", [this](const ApiRequest& request) { return GuideData(request); });
}

// What the request leaves out is taken to fit.
Arena::Fight* FightServer::FightNamedBy(const ApiRequest& request) {
    if (!IsRunning()) return nullptr;
    // The present values serve as defaults below, which makes a missing field equal to what it is
    // compared with.
    int roomId = _fight->pairing.room.roomId, round = _fight->Rules().now.round;
    auto playId = TextOrEmpty(request, "playId");
    // The round guards against late moves: a request that names round 3 and arrives in round 4
    // fits no longer and can't act on the new round.
    bool fits = request.Number("roomId", roomId) == roomId && request.Number("roundId", round) == round &&
                (playId.empty() || playId == _fight->playId);
    return fits ? _fight.get() : nullptr;
}

Json FightServer::SingSong(const ApiRequest& request) {
    using enum Arena::SongVerdict;
    constexpr int ClearsFromFailure = 2;
    // Stays so if no running fight fits the request.
    auto verdict = failed;
    if (auto* fight = FightNamedBy(request)) {
        auto answering = fight->Answering();
        // The song's id comes URL-encoded; text that doesn't parse as a number is passed on as 0.
        verdict = fight->SingSong(fight->UserSeat(), ParseInt(Url::Decode(TextOrEmpty(request, "musics"))).value_or(0));
    }
    // A duplicate clears at once, a failure only when the request reports at least 2 earlier ones:
    // failedCount 1 keeps the input and 2 clears it. Other verdicts don't clear.
    bool clears = verdict == duplicate || (verdict == failed && request.Number("failedCount", 0) >= ClearsFromFailure);
    return Json::Object{{"result", int(verdict)}, {"isClear", int(clears)}, {"isCountFailed", int(verdict == failed)}};
}

Json FightServer::Snapshot(const ApiRequest& request) {
    auto playId = TextOrEmpty(request, "playId");
    auto roomId = request.Number("roomId", 0);
    // Either the play or the room is enough here, and the fight may be over: its own Snapshot then
    // refuses with the right reason.
    if (_fight && (playId == _fight->playId || roomId == _fight->pairing.room.roomId)) return _fight->Snapshot();
    // Has to be asked before the last line, which would report a room still filling as a fight
    // that is over.
    if (isGathering(roomId)) throw Refused(Refused::NotNow);
    // The server no longer holds this fight, but the profile still shows whether a save of it
    // exists.
    throw Refused(_backstage.User().FindSave(playId) ? Refused::FightIsSaved : Refused::FightIsOver);
}

Json FightServer::GuideData(const ApiRequest& request) {
    constexpr int Snippets = 3, HintMs = 800;
    auto& world = _backstage.world;
    Arena::SetList setList(world.songbook, world.recordings, request.language);
    auto bestKnown = world.songbook.KnownSongs();
    Json users, partners;
    for (int place = 0; place < Snippets; ++place) {
        // Places 0 to 2 go to the user and 3 to 5 to the partner, so the two never share a place
        // in the list. At least 6 known songs are needed.
        users.Append(setList.PlainSnippet(*bestKnown.at(place), HintMs));
        partners.Append(setList.PlainSnippet(*bestKnown.at(Snippets + place), HintMs));
    }
    return Json::Object{{"user", Json::From(world.settings.user)},
                        {"trtcRoomId", Format("guide-{}", request.userId)},
                        {"trtcConfig", Backstage::VoiceAccess()},
                        {"firstSingCardSnippets", users},
                        {"secondSingCardSnippets", partners}};
}

} // namespace StandIns::CatBand
