/*
 * Drives a team room by timers from TeamUp to Fighting. Start pairs a present partner directly or
 * goes through Search for a stranger; both paths meet in FixPair, which announces the room and
 * waits for Enter, and Begin hands the pairing over. _steps holds the next moves and is cleared
 * whenever the course changes, while _deadline limits the search as a whole. Failures end in
 * CallOff, except that a lone user whose entry fails goes back to searching.
 */
#include "standins/games/zorvik/team/Matchmaker.h"
#include "standins/games/zorvik/Refusals.h"

namespace StandIns::CatBand {
namespace {

// In seconds.
constexpr double TeamStart = 1, EntryTime = 10, LongestSearch = 60, FruitlessSearch = 5;
// In a slow search the offer comes at 4 seconds and lapses at 10, well before the stranger is
// found at 18. Accepting it brings one 2 seconds later.
constexpr double UntilOffer = 4, OfferHolds = 6, AfterOffer = 2, SlowSearch = 18;
constexpr float QuickestSearch = 2, LongestQuickSearch = 4;
constexpr int SlowEvery = 3;

} // namespace

void Matchmaker::Start() {
    if (_team.phase != Team::Phase::TeamUp) return;
    _pairing.reset();
    // The noshow wish is used up here, as it concerns the entry; the other wishes are left for
    // Search to take.
    _partnerStaysAway = _wish == SearchWish::noshow;
    if (_partnerStaysAway) _wish = SearchWish::usual;
    if (!_team.partner) return Search();
    _team.phase = Team::Phase::Starting;
    _steps.After(TeamStart, [this] { FixPair(*_team.partner); });
}

void Matchmaker::Search() {
    _team.phase = Team::Phase::Searching;
    // The count of searches seeds the random choices and also makes every third usual search slow:
    // the 3rd, 6th, 9th.
    int number = _backstage.Change([](Profile& user) { return ++user.searches; });
    _random = _backstage.RandomFor("search", number);
    auto wish = std::exchange(_wish, SearchWish::usual);
    _deadline.After(wish == SearchWish::nobody ? FruitlessSearch : LongestSearch, [this] { GiveUp(); });
    // No stranger is scheduled, so only the deadline can end this search, after 5 seconds.
    if (wish == SearchWish::nobody) return;

    bool isSlow = wish == SearchWish::usual ? number % SlowEvery == 0 : wish == SearchWish::slow;
    if (isSlow) _steps.After(UntilOffer, [this] { OfferAnotherLevel(); });
    FindStrangerAfter(isSlow ? SlowSearch : _random.Range(QuickestSearch, LongestQuickSearch));
}

void Matchmaker::FindStrangerAfter(double seconds) {
    _steps.After(seconds, [this] { FixPair(_backstage.Stranger(_backstage.User().rooms)); });
}

void Matchmaker::OfferAnotherLevel() {
    auto& user = _backstage.User();
    std::vector<std::string> others;
    // Offers only levels that are open and have tries left, as the user could not play the others.
    for (auto& level : _backstage.Data().levels)
        if (level.Level_ID != _team.levelId && user.MayPlay(level)) others.push_back(level.Level_ID);
    if (others.empty()) return;

    _offer = {NewKey(), others[_random.Range(0, int(others.size()))]};
    _team.Tell("MATCH_CHANGE_INVITE", Json::Object{{"inviteMatchId", _offer->matchId},
                                                   {"levelId", _offer->levelId},
                                                   {"inviteUserId", _backstage.Stranger(user.rooms).user.userId}});
    _steps.After(OfferHolds, [this] { _offer.reset(); });
}

void Matchmaker::AcceptOffer(const ApiRequest& request) {
    if (!_offer || _offer->matchId != request.Text("inviteMatchId")) throw Refusals::AlreadyStarted.For(request);
    _team.levelId = _offer->levelId;
    _offer.reset();
    // Drops the slow search's pending stranger as well as the offer's expiry; the deadline runs
    // on.
    _steps.Clear();
    FindStrangerAfter(AfterOffer);
}

// May be reached while an offer is open, so that is withdrawn first. The 10 seconds for entering
// start only once the message has gone out.
void Matchmaker::FixPair(Player partner) {
    _steps.Clear();
    _offer.reset();
    _userHasEntered = false;
    _pairing = _backstage.Pair(_team.levelId, std::move(partner));
    _steps.After(Team::MessageDelay, [this] {
        _team.Tell("MATCH_SUCCESS", Json::Object{{"levelId", _pairing->levelId},
                                                 {"roomId", _pairing->room.roomId},
                                                 {"imGroupId", _pairing->room.groupId},
                                                 {"trtcRoomId", _pairing->trtcRoomId},
                                                 {"iosResourceUrl", "packed"},
                                                 {"androidResourceUrl", "packed"}});
        _steps.After(EntryTime, [this] { Abandon(); });
    });
}

void Matchmaker::Enter(const ApiRequest& request) {
    if (!HasPairedFor(request.Number("roomId"))) throw Refusals::FightRoomGone.For(request);
    // With a partner who stays away the request succeeds but changes nothing, and the entry time
    // runs out. A repeated entry is ignored too, so Begin is scheduled once.
    if (_partnerStaysAway || std::exchange(_userHasEntered, true)) return;
    _steps.Clear();
    _deadline.Clear();
    _steps.After(Team::MessageDelay, [this] { Begin(); });
}

void Matchmaker::Begin() {
    if (!_team.playId.empty()) {
        // The save is looked up only now, as it may have run out since the room was made. It is
        // copied because BeginFight erases it from the profile.
        auto* save = _backstage.User().FindSave(_team.playId);
        if (!save) return Abandon();
        _pairing->save = *save;
    }
    _pairing->user = _team.User();
    _pairing->userIsFirst = _team.userIsHost;
    _team.phase = Team::Phase::Fighting;
    // Must come after the save is set, by which BeginFight decides whether a try is spent.
    _backstage.Change([this](Profile& user) { user.BeginFight(*_pairing); });
    began(*_pairing);
}

// One who is alone goes on searching: the game does not ask again.
void Matchmaker::Abandon() {
    bool isTeam = _team.partner.has_value();
    _team.Tell("GAME_START_FAILED", Json::Object{{"roomId", std::to_string(_pairing->room.roomId)},
                                                 {"reason", "enterTimeout"},
                                                 {"matchMode", int(isTeam)}});
    // Cleared before the search goes on, so that Enter refuses the old room and Stop is allowed
    // again.
    _pairing.reset();
    _partnerStaysAway = false;
    if (isTeam) return CallOff();
    FindStrangerAfter(_random.Range(QuickestSearch, LongestQuickSearch));
}

void Matchmaker::GiveUp() {
    _team.Tell("MATCH_FAIL", Json::Object{{"reason", "timeout"}});
    CallOff();
}

void Matchmaker::Stop(const ApiRequest& request) {
    if (_team.phase == Team::Phase::TeamUp) return;
    // Once a pair is fixed the user can no longer back out, in the fight either.
    if (_pairing) throw Refusals::Paired.For(request);
    CallOff();
}

void Matchmaker::CallOff() {
    _steps.Clear();
    _deadline.Clear();
    _offer.reset();
    _pairing.reset();
    _team.phase = Team::Phase::TeamUp;
    // Comes last, so that listeners find the room back at TeamUp with nothing pending.
    calledOff();
}

} // namespace StandIns::CatBand
