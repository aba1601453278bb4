/*
 * Works out the user's best next step from the state of a Fight, and puts state and step into
 * words. Advise goes by the phase and hands over to a helper that fills in the Advice, with the
 * ids that a request needs and a hint for reading. Describe lists the table and hands and ends
 * with that hint. Neither changes the fight.
 */
#include "standins/games/zorvik/fight/Advice.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"

namespace StandIns::CatBand::Arena {
namespace {

std::string InWords(const Card& card) { return Format("{} {}", EnumName(card.cardType), card.cardId); }

std::string InWords(std::span<const Card> cards) {
    Lines words;
    for (auto& card : cards) words.push_back(InWords(card));
    return Join(words, " | ");
}

Advice AdviseTurn(const Battle& battle) {
    auto& hand = battle.Hand();
    auto [cell, lines] = battle.now.table.BestPlacing(hand.cardType);
    // A card that would complete no line is not played.
    if (lines == 0) return {Advice::Pass, "pass"};
    int target = battle.now.table.cards[cell].cardId;
    // The cell is counted row by row from 0 and shown from 1: with a Side of 3, cell 5 is row 2,
    // column 3. The values stand in the order of Advice's fields.
    return {Advice::Play,
            Format("play {} on {} (row {}, column {})", InWords(hand), target, cell / CardTable::Side + 1,
                   cell % CardTable::Side + 1),
            hand.cardId, target};
}

Advice AdviseSong(Advice::Deed deed, const char* verb, const Song& song) {
    return {.deed = deed, .hint = Format("{} {} ({})", verb, song.id, song.title.en), .songId = song.id};
}

Advice AdviseAnswer(const QuizChallenge& quiz) {
    // Answers count from 1 but the list from 0, so right answer 2 is read from answers[1].
    int right = quiz.question.rightAnswer;
    return {.deed = Advice::Answer,
            .hint = Format("answer {} ({})", right, quiz.question.answers[right - 1]),
            .questionNumber = quiz.number,
            .answerId = right};
}

} // namespace

std::optional<Advice> Advise(const Fight& fight) {
    auto user = fight.UserSeat();
    if (fight.IsPaused() || fight.HasGivenUp(user)) return std::nullopt;
    auto& battle = fight.Rules();
    auto& snippets = fight.Snippets();
    auto phase = fight.CurrentPhase();

    // The phases from here to Down come before the test of the mover, since they have their own
    // rule for who acts or ask the user whoever moves.
    if (phase == Phase::Choice && fight.MayChoose(user))
        return AdviseSong(Advice::Choose, "choose", *snippets.SongsLeft().front());
    // Once the take is scored, nothing more is asked of the singer.
    if (phase == Phase::Singing && snippets.singer == user && !snippets.scored)
        return AdviseSong(Advice::Sing, "sing", *snippets.song);
    if (phase == Phase::SingerCard) return AdviseSong(Advice::SingSong, "sing", *fight.SingerCard().songsLeft.front());
    // Exactly enough is enough: at a price of 30, a balance of 30 revives and 29 gives up.
    if (phase == Phase::Down && fight.backstage.world.wallet.Gold() >= battle.RevivePrice())
        return Advice{Advice::Revive, "revive"};
    if (phase == Phase::Down) return Advice{Advice::GiveUp, "give up"};

    // From here on the step belongs to the mover alone, and the user gets no advice on the
    // partner's.
    if (fight.Mover() != user) return std::nullopt;
    if (phase == Phase::Pick)
        return Advice{Advice::Pick, "pick " + InWords(battle.BestPick()), battle.BestPick().cardId};
    if (phase == Phase::Turn) return AdviseTurn(battle);
    if (phase == Phase::Question) return AdviseAnswer(fight.Quiz());
    return std::nullopt;
}

Lines Describe(const Fight& fight) {
    auto& now = fight.Rules().now;
    Lines lines{Format("level {}, round {}: {}{}, {} moves", fight.pairing.levelId, now.round,
                       EnumName(fight.CurrentPhase()), fight.IsPaused() ? " (paused)" : "",
                       fight.PlayerAt(fight.Mover()).user.nickname),
                Format("the team has {} HP, the boss has lost {} of {}", now.teamHp, now.damage,
                       fight.Rules().level.Boss_HP_Max)};
    // One line for each row: with a Side of 3, row 1 takes cells 3 to 5.
    for (int row = 0; row < CardTable::Side; ++row)
        lines.push_back(InWords(std::span(now.table.cards).subspan(row * CardTable::Side, CardTable::Side)));
    if (fight.CurrentPhase() == Phase::Pick) lines.push_back("offered: " + InWords(fight.Rules().CardsToPick()));
    for (auto seat : BothSeats)
        if (auto& hand = now.fighters[seat].hand)
            lines.push_back(Format("{} holds {}", fight.PlayerAt(seat).user.nickname, InWords(*hand)));
    // On the partner's question Advise gives nothing, so the right answer is added here.
    if (fight.CurrentPhase() == Phase::Question && fight.Mover() != fight.UserSeat())
        lines.push_back("right: " + AdviseAnswer(fight.Quiz()).hint);
    if (auto advice = Advise(fight)) lines.push_back("best: " + advice->hint);
    return lines;
}

} // namespace StandIns::CatBand::Arena
