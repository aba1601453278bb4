/*
 * Builds what the duel sends to its room, in two streams with counters of their own: numbered
 * messages and game events. Events are also kept in written form, from which Snapshot serves a
 * game that has missed some. The builders read the scoreboard, the verdicts and the current
 * question as they are at the call, so the duel has to update those first. NewEvent uses up an id
 * as soon as it is called, so its result must be sent, and in that order.
 */
#include "engine/core/Format.h"
#include "standins/games/tovrin/duel/Duel.h"
#include <algorithm>

namespace StandIns::SongQuiz {
namespace {

Json ItemOf(const ScoreLine& line) {
    return Json::Object{{"ruleId", line.ruleId},
                        {"reason", EnumName(line.reason)},
                        {"score", line.points},
                        {"finalScore", line.roundScore},
                        {"combo", line.combo}};
}

// Win and RivalLeft both become a loss for the rival. Left does not come here, since Duel::Leave
// books it without building a GAME_OVER.
Outcome ForTheRival(Outcome users) {
    if (users == Outcome::Tie) return users;
    return users == Outcome::Loss ? Outcome::Win : Outcome::Loss;
}

} // namespace

// Adds the play id and the next number to its own copy of the content. The caller decides whether
// to keep the returned text: the one for ANSWER_TIMEOUT is dropped, so a snapshot goes on showing
// the ROUND_START.
std::string Duel::SendNumbered(const std::string& name, Json content) {
    content.Set("playId", _playId);
    content.Set("msgSeq", ++_lastMessage);
    _world.server.rooms.Send(_meeting.room, Action(name), content);
    return Json(Json::Object{{"action", Action(name)}, {"content", content}}).Write();
}

void Duel::SendEvents(Json::Array events) {
    // Has to come before the events are moved into the message. The event with id n must land at
    // index n - 1, which Snapshot counts on.
    for (auto& event : events) _events.push_back(event.Write());
    _world.server.rooms.Send(_meeting.room, Action("GAME_EVENTS"),
                             Json::Object{{"roomId", RoomId()}, {"playId", _playId}, {"events", std::move(events)}});
}

// A thrower of 0 stands for an event that belongs to neither player, such as RoundStart.
Json Duel::NewEvent(const char* name, int64_t thrower, Json::Array responses) {
    return Json::Object{{"eventId", ++_lastEvent}, {"roundId", _scores.Round()}, {"eventName", name},
                        {"eventTime", ClockIn(0)}, {"throwUserId", thrower},     {"respList", std::move(responses)}};
}

Json Duel::SelectSprite(double seconds) const {
    Json players;
    // The user may choose among the unlocked sprites only, the rival among all there are.
    for (auto seat : BothSeats)
        players.Append(
            Json::Object{{"userId", _meeting.IdOf(seat)},
                         {"availableSpriteIds", Json::From(seat == UserSeat ? _offered : EnumValues<SpriteId>())}});
    Json::Array sounds;
    // The sounds of the whole duel are listed here, before the first round. A question without a
    // sound of its own still adds those of its reveal.
    for (auto& question : _questions) {
        if (question.sound) sounds.push_back(_world.recordings.Address(*question.sound));
        for (auto& reveal : question.Reveals()) sounds.push_back(_world.recordings.Address(reveal));
    }
    return Json::Object{{"selectStartTime", ClockIn(0)},
                        {"selectEndTime", ClockIn(seconds)},
                        {"players", players},
                        {"audioUrls", sounds}};
}

// Needs the round to have begun on the scoreboard. The deadline is a time on the server's clock,
// while submitDuration is a length of 15000 ms that ends there.
Json Duel::RoundStart(int64_t deadline) const {
    int round = _scores.Round();
    Json baseScores;
    for (auto seat : BothSeats) {
        // In round 1 this also asks for the base score of round 0. The check for a later round
        // below keeps that from being shown as an increase.
        int now = _scores.BaseScore(seat, round), before = _scores.BaseScore(seat, round - 1);
        baseScores.Append(Json::Object{{"userId", _meeting.IdOf(seat)},
                                       {"roundScore", now},
                                       {"lastRoundScore", before},
                                       {"isBasicScoreIncreased", int(round > 1 && now > before)}});
    }
    // The mark is a crown, and so belongs to whoever leads.
    auto leader = _scores.Leader();
    Json content = Json::Object{{"dealer", leader ? _meeting.IdOf(*leader) : 0},
                                {"roundId", round},
                                {"submitAnswerTimout", deadline},
                                {"totalRoundNum", int(_questions.size())},
                                {"submitDuration", AnswerMs},
                                {"playersRound", baseScores},
                                {"subject", Subject()}};
    // In a later round it would freeze the game's sprites.
    if (round == 1) content.Set("pkInfo", Players());
    return content;
}

Json Duel::Subject() const {
    auto& question = CurrentQuestion();
    Json::Array texts, cards;
    for (auto& picture : question.pictures) texts.push_back(_world.pictures.Address(picture));
    if (!question.words.empty()) texts.push_back(question.words);
    // Card ids count from 1, as Answer expects them: with a rightCard of 3, the third card is
    // marked. A covered card is listed too, and OpeningSkills names it as hidden.
    for (int id = 1; auto& text : question.cards) {
        cards.push_back(Json::Object{{"answerId", id}, {"text", text}, {"isCorrect", int(id == question.rightCard)}});
        ++id;
    }
    // The subject id is the meeting's number times 100 plus the round, so round 3 of meeting 12 is
    // 1203.
    return Json::Object{{"subjectId", SubjectId()},
                        {"texts", texts},
                        {"audioUrl", question.sound ? _world.recordings.Address(*question.sound) : ""},
                        {"category", EnumName(question.kind)},
                        {"difficulty", DifficultyOf(question.kind)},
                        {"answers", cards}};
}

Json Duel::RightAnswer() const {
    Json sounds;
    for (auto& reveal : CurrentQuestion().Reveals()) sounds.Append(_world.recordings.Address(reveal));
    return Json::Object{{"answerId", CurrentQuestion().rightCard}, {"audioUrls", sounds}};
}

// Sprites come from the scoreboard and not from _choice, so they are the final ones from the first
// round on.
Json Duel::Players() const {
    Json players;
    for (auto seat : BothSeats)
        players.Append(Json::Object{{"member", Json::From(_meeting.members[seat])},
                                    {"spriteId", int(_scores[seat].sprite)},
                                    {"isVirtualUser", int(seat == RivalSeat && _meeting.rival.isVirtual)}});
    return Json::Object{{"players", players}};
}

Json::Array Duel::OpeningSkills() const {
    Json::Array responses;
    for (auto seat : BothSeats) {
        auto sprite = _scores[seat].sprite;
        // Basso's skill is announced in the first round only, those of other sprites that open a
        // round in each.
        if (!TermsOf(sprite).skill.opensRound || (sprite == SpriteId::Basso && _scores.Round() > 1)) continue;
        auto& response = responses.emplace_back(Response(seat, seat));
        response.Set("rule", RuleInfo(seat, TermsOf(sprite).RuleId(), true));
        if (sprite == SpriteId::Trio) response.Set("hiddenAnswerIds", Json::Array{CurrentQuestion().coveredCard});
    }
    return responses;
}

// The verdict must be set, as it is read without a check. After a time-out the card is NoCard,
// that is -1.
Json Duel::AnswerEnd(Seat seat, int card) {
    auto response = Response(seat, seat);
    response.Set("answerId", card);
    response.Set("answerResult", EnumName(*_verdicts[seat]));
    return NewEvent("AnswerEnd", _meeting.IdOf(seat), {response});
}

// Plain lines, with rule id 0, share the first response, and from the first skill line on each
// line gets its own. Rule ids 0, 0, 7 give a response with two items and one with a single item.
// This needs the plain lines to come first.
Json Duel::ScoreStart(Seat seat, const Settlement& settlement) {
    auto& lines = settlement.lines;
    auto firstSkill = std::ranges::find_if(lines, [](auto& line) { return line.ruleId != 0; });
    Json::Array responses{Response(seat, seat, {lines.begin(), firstSkill})};
    responses.front().Set("answerResult", EnumName(*_verdicts[seat]));
    for (auto& line : std::span(firstSkill, lines.end())) {
        // The skill's owner responds, but the points show at the seat they fall on, which may be
        // the opponent's. The text takes the bare amount, so -50 becomes 50.
        auto& response = responses.emplace_back(Response(line.SkillOwner(), line.seat, {&line, 1}));
        response.Set("rule", RuleInfo(line.SkillOwner(), line.ruleId, true, std::abs(line.points)));
    }
    // A skill that failed is shown at its owner, without points or settlement.
    for (auto owner : settlement.failures) {
        auto& response = responses.emplace_back(Response(owner, owner));
        response.Set("rule", RuleInfo(owner, TermsOf(_scores[owner].sprite).RuleId(), false));
    }
    auto event = NewEvent("ScoreStart", _meeting.IdOf(seat), std::move(responses));
    // The rival's event carries a context as well, but OnScoresShown takes only the user's.
    event.Set("onFinished", Json::Object{{"isCallback", 1}, {"callbackContext", CallbackContext(seat)}});
    return event;
}

Json Duel::Response(Seat by, Seat shownFor, std::span<const ScoreLine> lines) const {
    Json response = Json::Object{{"respUserId", _meeting.IdOf(by)}, {"displayUserId", _meeting.IdOf(shownFor)}};
    if (lines.empty()) return response;
    Json items;
    for (auto& line : lines) items.Append(ItemOf(line));
    // The final score is that of the last line, so lines must come in the order they were scored:
    // round scores of 100 and then 150 give 150.
    response.Set(
        "subjectSettlementDetail",
        Json::Object{{"userId", _meeting.IdOf(shownFor)}, {"finalScore", lines.back().roundScore}, {"items", items}});
    return response;
}

// The skill id is looked up through the owner's sprite, so the owner must be the seat whose skill
// it is. Without points the parameter list stays empty.
Json Duel::RuleInfo(Seat owner, int ruleId, bool effective, std::optional<int> points) const {
    return Json::Object{{"ruleId", ruleId},
                        {"skillId", TermsOf(_scores[owner].sprite).SkillId()},
                        {"isEffective", int(effective)},
                        {"languageParams", points ? Json::Array{std::to_string(*points)} : Json::Array()}};
}

// Reveal closes the round on the scoreboard before it calls this, and the totals are read from
// there.
Json Duel::AnnounceAnswerStart() {
    Json totals;
    for (auto seat : BothSeats)
        totals.Append(Json::Object{{"userId", _meeting.IdOf(seat)}, {"totalScore", _scores[seat].total}});
    auto event = NewEvent("AnnounceAnswerStart", 0);
    event.Set("lastSubject", Json::Object{{"answerId", CurrentQuestion().rightCard}});
    event.Set("roundResult", totals);
    return event;
}

Json Duel::GameOver(Outcome outcome, const RankChange& usersChange) {
    bool ranked = SeasonGoesOn();
    // The user's change comes from the booking. The rival has no career here, so his is worked out
    // from his points and the mirrored outcome, and stays blank when the duel is unranked.
    auto rivalsChange = ranked ? RankChange::After(ForTheRival(outcome), _meeting.rival.points) : RankChange{};
    Json players;
    for (auto seat : BothSeats) {
        auto& tally = _scores[seat];
        Json data = Json::Object{
            {"totalScore", tally.total}, {"correctNum", tally.rightAnswers}, {"maxComboNum", tally.longestCombo}};
        players.Append(Json::Object{{"user", Json::From(_meeting.members[seat].user)},
                                    {"gameData", data},
                                    {"seasonInfo", Json::From(seat == UserSeat ? usersChange : rivalsChange)}});
    }
    // 0 stands for a tie. A rival who left makes the user the victor, just as a win does.
    int64_t victor = outcome == Outcome::Tie ? 0 : _meeting.IdOf(outcome == Outcome::Loss ? RivalSeat : UserSeat);
    return Json::Object{{"seasonInfo", Json::Object{{"seasonId", _seasonId}, {"status", ranked ? "running" : "end"}}},
                        {"victor", victor},
                        {"gameOverReason", outcome == Outcome::RivalLeft ? "playerExit" : "normal"},
                        {"qrCodeLink", Format("{}/tovrin/duel/{}", _world.server.Address(), _playId)},
                        {"players", players}};
}

// Used both to write the context and to check it when it comes back, so the two cannot drift
// apart. Round 3 of play 70001201 for user 42 gives 70001201:3:42.
std::string Duel::CallbackContext(Seat seat) const {
    return Format("{}:{}:{}", _playId, _scores.Round(), _meeting.IdOf(seat));
}

} // namespace StandIns::SongQuiz
