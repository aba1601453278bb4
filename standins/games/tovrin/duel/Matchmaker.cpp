/*
 * Takes the user from the queue into a room with a drawn rival, and hands the meeting on once both
 * have confirmed and the user's game has joined the room's group. Join starts the wait, OpenRoom
 * draws the rival and sets the timers, and then either BeginWhenReady passes the meeting to the
 * callback or Cancel ends it. The timers of a room read _meeting without a check. That holds
 * because Leave clears the agenda and the meeting together.
 */
#include "standins/games/tovrin/duel/Matchmaker.h"
#include "engine/core/Format.h"
#include "engine/io/DateTime.h"
#include "standins/LanguageTip.h"

namespace StandIns::SongQuiz {
namespace {

// In seconds. The game shows the two players for a while before it can take the pick.
constexpr int LongestQueue = 20, ConfirmTime = 15, SecondTryTime = 8, ShortestMeeting = 5;
// The room counter is raised before it is added, so room number 1 has the id 700001.
constexpr int FirstRoomId = 700'000;

struct MatchTip {
    int weight;
    const char *english, *chinese, *korean;
};

constexpr MatchTip MatchTips[] = {
    {2, "Answer within four seconds for a Perfect", "四秒内答对，就是 Perfect", "4초 안에 맞히면 퍼펙트!"},
    {2, "Right answers in a row build a combo", "连续答对，连击加分", "연속으로 맞히면 콤보 점수가 붙어요"},
    {2, "Later rounds are worth more", "越往后的题，分数越高", "뒤 라운드일수록 점수가 높아요"},
    {1, "Every sprite has a skill of its own", "每只精灵都有自己的技能", "정령마다 고유한 스킬이 있어요"},
    {1, "Stars bring new sprites to your square", "星星够多，新精灵就会搬来广场", "별을 모으면 새 정령이 광장에 와요"},
    {1, "Headphones help when two songs play at once", "两首歌一起响时，戴耳机更好分辨",
     "두 곡이 겹칠 땐 이어폰이 좋아요"},
};

ApiError OutOfTickets(const ApiRequest& request) { return {NoTicket, request.Say("No tickets left", "门票不足")}; }

} // namespace

Matchmaker::Matchmaker(World& world, KeptCareer& career, std::function<void(Meeting)> onAgreed)
    : _world(world), _career(career), _onAgreed(std::move(onAgreed)) {}

// The time in the refusal is rounded up to a full second by adding 999 ms: a bar until
// 12:00:00.001 reads 12:00:01, and one that ends on the second stays as it is.
void Matchmaker::Check(const ApiRequest& request) {
    if (_career.status != SeasonStatus::running)
        throw ApiError(NoSeason, request.Say("No season is running", "赛季尚未开启"));
    // The game shows the text for as long as the user likes, so it names no time that runs down.
    if (auto until = _career->barredUntil; until > _world.calendar.Now())
        throw ApiError(Barred, Format(request.Say("You left a duel. You can match again at {}.",
                                                  "你中途退出了对决，{} 起可以再次匹配。"),
                                      DateTime::Local(_world.calendar.ToClock(until + 999)).Text("HH:mm:ss")));
    if (_career->tickets.count < 1) throw OutOfTickets(request);
}

Json Matchmaker::Join(const ApiRequest& request) {
    // Comes before Leave, so a refused request leaves an earlier entry or room standing.
    Check(request);
    Entry entry{request.Text("matchId"), request.language, request.Number("joinTime", 0) != 0};
    Leave();
    double wait = _world.settings.RandomFor("Tovrin/queue", _career->rooms).Range(2.f, 6.f);
    // The entry is copied, since the timer outlives the call. An absent rival uses up the wish and
    // opens no room, so the queue runs on to MATCH_FAILED at 20 seconds.
    _agenda.After(wait, [this, entry] {
        if (!std::exchange(wishes.absent, false)) OpenRoom(entry);
    });
    _agenda.After(LongestQueue, [this] { TellUser("MATCH_FAILED", Json::Object{{"reason", "opponentNotFind"}}); });

    Json tips;
    for (auto& tip : MatchTips)
        tips.Append(Json::Object{{"weight", tip.weight},
                                 {"tip", LanguageTip(tip.english, tip.chinese, tip.korean, request.language)}});
    return Json::Object{{"matchId", entry.matchId}, {"tips", tips}};
}

void Matchmaker::OpenRoom(const Entry& entry) {
    // Drops the pending MATCH_FAILED, which would otherwise reach a user who is already in a room.
    _agenda.Clear();
    _meeting = NewMeeting(entry);
    // On a second try both seats count as confirmed from the start. On a first try this wipes what
    // the previous room left behind.
    _confirmed.fill(entry.isSecondTry);
    int seconds = entry.isSecondTry ? SecondTryTime : ConfirmTime;
    auto now = _world.server.Now();
    Json voiceAccess = Json::Object{{"sdkAppId", "1400001"}, {"userSig", NewKey()}, {"logLevel", "none"}};
    TellUser("MATCH_RESULT", Json::Object{{"matchId", entry.matchId},
                                          {"roomId", RoomId()},
                                          {"imGroupId", _meeting->room.groupId},
                                          {"trtcRoomId", std::to_string(RoomId())},
                                          {"trtcConfig", voiceAccess},
                                          {"confirmStartTime", now},
                                          {"confirmEndTime", now + seconds * 1000},
                                          {"needConfirm", int(!entry.isSecondTry)}});
    if (!entry.isSecondTry) _agenda.After(_meeting->rival.confirmsAfter, [this] { LetRivalConfirm(); });
    // From 5 seconds on the room is checked again and again, until it is ready or the deadline at
    // 15 seconds, or 8 on a second try, settles it.
    _agenda.After(ShortestMeeting, [this] { BeginWhenReady(); });
    _agenda.After(seconds, [this] { OnDeadline(); });
}

Meeting Matchmaker::NewMeeting(const Entry& entry) {
    // The count is kept in the career, so a room that comes to nothing still uses up its number.
    int number = _career.Change([](Career& user) { return ++user.rooms; });
    int roomId = FirstRoomId + number;
    Meeting meeting{{roomId, Format("tovrin-{}", roomId)}, number, entry.language};
    meeting.rival = Rival::Draw(*_career, meeting.RandomFor(_world, "rival"));
    auto& user = meeting.members[UserSeat].user = _world.settings.user;
    meeting.members[RivalSeat].user = _world.people.PersonUnlike(user, meeting.rival.person);
    // The same person may practise with the user today and play tomorrow.
    _world.server.accounts.SetVirtual(meeting.IdOf(RivalSeat), meeting.rival.isVirtual);
    return meeting;
}

void Matchmaker::LetRivalConfirm() {
    // A rival drawn to decline does so only if the one before did not, so two such in a row give
    // one refusal and one confirmation. A wish overrides this. Nothing is sent on a refusal: the
    // deadline finds the seat unconfirmed.
    _lastDeclined = std::exchange(wishes.declines, false) || (_meeting->rival.declines && !_lastDeclined);
    if (_lastDeclined) return;
    _confirmed[RivalSeat] = true;
    TellConfirmed();
}

// The game repeats a confirmation that fails, so one for a room that is gone succeeds.
void Matchmaker::Confirm(const ApiRequest& request) {
    if (!_meeting || request.Number("roomId") != RoomId()) return;
    if (_career->tickets.count < 1) {
        // Put on the agenda because Cancel drops the room, while this request is still to be
        // answered with the error.
        _agenda.After(0, [this] { Cancel({UserSeat}, "ticketNotEnough"); });
        throw OutOfTickets(request);
    }
    _confirmed[UserSeat] = true;
    _agenda.After(0, [this] { TellConfirmed(); });
}

// Lists everybody who has confirmed so far, not just the latest.
void Matchmaker::TellConfirmed() {
    Json ids;
    for (auto seat : BothSeats)
        if (_confirmed[seat]) ids.Append(_meeting->IdOf(seat));
    _world.server.rooms.Send(
        _meeting->room, Action("MATCH_CONFIRM"),
        Json::Object{{"roomId", RoomId()}, {"updateTime", _world.server.Now()}, {"confirmUserIds", ids}});
}

void Matchmaker::BeginWhenReady() {
    constexpr double LooksEvery = 0.5;
    bool ready =
        _confirmed[UserSeat] && _confirmed[RivalSeat] && _world.host.messages.IsInGroup(_meeting->room.groupId);
    if (!ready) return _agenda.After(LooksEvery, [this] { BeginWhenReady(); });
    // The ticket is staked only when the duel is built, so it is counted once more right before
    // that.
    if (_career->tickets.count < 1) return Cancel({UserSeat}, "ticketNotEnough");
    // Moved out first, because Leave destroys _meeting. The callback comes last and finds the
    // matchmaker empty.
    auto meeting = std::move(*_meeting);
    Leave();
    _onAgreed(std::move(meeting));
}

void Matchmaker::OnDeadline() {
    // A user who has confirmed but not joined the group counts as missing too.
    bool userIsThere = _confirmed[UserSeat] && _world.host.messages.IsInGroup(_meeting->room.groupId);
    std::vector<Seat> missing;
    if (!userIsThere) missing.push_back(UserSeat);
    if (!_confirmed[RivalSeat]) missing.push_back(RivalSeat);
    // Both may have become ready since the last look, up to half a second ago, and then the duel
    // still begins.
    if (missing.empty()) return BeginWhenReady();
    Cancel(missing, "confirmTimeout");
}

void Matchmaker::Cancel(const std::vector<Seat>& whose, const char* reason) {
    Json ids;
    for (auto seat : whose) ids.Append(_meeting->IdOf(seat));
    // Must be sent before Leave, after which RoomId() would give 0.
    TellUser("MATCH_CANCEL", Json::Object{{"roomId", RoomId()}, {"cancelUserId", ids}, {"reason", reason}});
    Leave();
}

void Matchmaker::Leave() {
    _agenda.Clear();
    _meeting.reset();
}

// Sends with the room id alone, which is 0 while the user is still queued.
void Matchmaker::TellUser(const std::string& name, Json content) {
    _world.server.rooms.Send({.roomId = RoomId()}, Action(name), std::move(content));
}

} // namespace StandIns::SongQuiz
