#pragma once
#include "standins/games/zorvik/fight/PartnerTalk.h"

namespace StandIns::CatBand::Arena {

// What situations have ordered. The skill lasts, also into later fights.
struct PartnerOrder {
    std::optional<double> skill;
    bool refusesSave = false;
};

// The player in the other seat. It never acts before a phase has started, for the game must have shown all before it.
class Partner {
public:
    Partner(Fight& fight, PartnerOrder& order);

    void RunAway() { _fight.RunAway(_seat); }
    void SetAway(bool away);
    void AskToSave() { _fight.AskToSave(_seat); }

private:
    void OnPhaseOpened(double lead);
    void PlanHabits(double lead);
    // When no card makes a line by itself.
    void SuggestPlayingTogether(double lead);
    void Pick();
    void TakeTurn();
    bool UseAProp();
    // Where the hand card would give the user, who is still to move, more lines.
    std::optional<int> CellThatHelps() const;
    void PlanChoice(double lead);
    void Sing();
    void Answer();
    void PlanSong(double lead);
    void FinishSong(const Song& song);
    bool ShouldLeaveLastSong() const;
    void DecideOnRevival();
    void OnGaveUp(Seat seat);
    void GiveUp();
    void AnswerSaveRequest();

    // Somewhere between so many seconds after the lead.
    void Plan(double lead, float earliest, float latest, std::function<void()> deed);
    bool Succeeds();

    Fight& _fight;
    PartnerOrder& _order;
    const Battle& _battle = _fight.Rules();
    const Seat _seat = Other(_fight.UserSeat());
    Random _random = _fight.backstage.RandomFor("partner", _fight.pairing.room.roomId);
    PartnerTalk _talk{_fight};
    bool _refusedSave = false, _usedPropThisTurn = false;
    // Timers that run on in a pause.
    Subscription _answer, _return;
    Subscriptions _listening;
};

} // namespace StandIns::CatBand::Arena
