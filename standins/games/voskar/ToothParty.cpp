/*
 * Runs the match as one chain of coroutines: Run wakes the model, then plays, celebrates and asks
 * until the user leaves. SoreTooth decides turns and bites, while the code here shows them by
 * commands to the viewer. Reports come back through subscriptions that merely set _tapped,
 * _awaits, _usersAngles and _answered; the coroutines poll these in Until. _awaits says what a tap
 * means at the moment, and also decides whether the viewer takes touches at all.
 */
#include "standins/games/voskar/ToothParty.h"
#include "engine/core/Format.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"

namespace StandIns::Snapper {
namespace {

constexpr auto Shut = "voskar_shut", Open = "voskar_open";
constexpr auto FacingFront = "[1,0,0,0,0,1,0,0,0,0,1,0,0,0,0,1]";
constexpr Color UsersColor = Color::Rgb(0xFFC933), RivalsColor = Color::Rgb(0x4DB9FF);
// At 0.08 degrees a millisecond, the swing from -25 to 25 degrees in Celebrate takes 625 ms.
constexpr float MostYaw = 40, MostPitch = 15, RivalsYaw = 25, DegreesPerMillisecond = 0.08f;
// The last is shorter than the two seconds after which the viewer opens the mouth by itself.
constexpr double NudgeSeconds = 0.25, ObjectionSeconds = 2, HoverSeconds = 0.5, AcheSeconds = 0.4, BittenSeconds = 1.5;

} // namespace

ToothParty::ToothParty(World& world, VoskarPlugin& viewer, Luck& luck)
    : _world(world), _host(world.host), _viewer(viewer), _luck(luck) {}

void ToothParty::Start() {
    _listening += _viewer.ElementClicked.Subscribe([this](auto& element) { OnClicked(element); });
    _listening += _viewer.Ended.Subscribe([this](auto& id) { _answered.insert(id); });
    _listening += _viewer.AnglesProvided.Subscribe([this](float rx, float ry, auto& id) {
        // The angles are stored before the id counts as answered, so whoever waits for the id
        // finds them in place.
        _usersAngles = {rx, ry};
        _answered.insert(id);
    });
    _listening += frame.At(Stage::Animation).Subscribe([this] { UpdateTouch(); });
    Forget(Run());
}

void ToothParty::Stop() {
    _listening.Dispose();
    // The waits made by Until carry this source's token, so cancelling it reaches the game
    // wherever it stands.
    _running.Cancel();
    _host.screen.scoreboard.Set(std::nullopt);
}

void ToothParty::SetSore(int tooth) {
    // The sore tooth is 0 before the first round and from a bite until the next round opens.
    if (!_match.Sore()) throw Error("No round is being played");
    _match.SetSore(tooth);
}

Task<> ToothParty::Run() {
    _viewer.Send("updateMaximumRotateDegreeRange", {MostYaw, MostPitch});
    co_await Sleep();
    do {
        co_await PlayMatch();
        co_await Celebrate();
    } while (co_await AskForAnother());
    _host.CloseGame();
}

Task<> ToothParty::Sleep() {
    // Without a callback id the mouth stays shut.
    _viewer.Send("setAnimatorToLastFrame", {Shut, ""});
    _host.screen.scoreboard.Set(HostScoreboard{.line = _host.Say("Tap Snapper to wake him", "点一下，叫醒咔咔"),
                                               .note = _host.Say("One of his teeth is sore. Press it and he bites!\n"
                                                                 "Take turns. Two bites lose the match.",
                                                                 "他有一颗牙在疼，按到就会被咬！\n"
                                                                 "两人轮流按，被咬两次就输。")});
    _awaits = Awaiting::Waking;
    co_await Until([this] { return _awaits == Awaiting::Nothing; });
}

Task<> ToothParty::PlayMatch() {
    auto friends = _world.people.Friends();
    // The count lives in Luck and outlasts this party, so the friends take turns as rivals: with
    // three of them, matches 0 to 3 bring friends 0, 1, 2 and 0.
    _rival = friends[_luck.matches++ % friends.size()];
    _viewer.Send("updateMatrix", {FacingFront});
    // What an earlier match has left: the viewer would remember it.
    for (int tooth = 1; tooth <= SoreTooth::Teeth; ++tooth) _viewer.Send("showElement", {ToothName(tooth)});
    _match = {};

    while (!_match.IsOver()) {
        co_await OpenRound();
        // The inner wait yields a tooth and the outer one presses it. Turn is read anew for each
        // press, since a miss has passed it on.
        for (bool bitten = false; !bitten;)
            bitten = co_await Press(co_await (_match.Turn() == Side::User ? UsersChoice() : RivalsChoice()));
    }
}

Task<> ToothParty::OpenRound() {
    _match.BeginRound();
    auto standing = _match.Standing();
    _match.SetSore(standing[_luck.soreTeeth.Range(0, int(standing.size()))]);
    // Each finished round has pulled one tooth, so with two pulled this is round 3.
    Announce(Format(_host.Say("Round {}", "第 {} 回合"), _match.Pulled().size() + 1));

    // After the opening the viewer puts the teeth back as they were at a reset with the mouth at rest.
    _viewer.Send("removeAnimator", {Shut});
    for (int tooth = 1; tooth <= SoreTooth::Teeth; ++tooth) _viewer.Send("removeAnimator", {ToothName(tooth)});
    // The pulled teeth must be hidden before the reset, or the opening would bring them back.
    Hide(_match.Pulled());
    _viewer.Send("clearAnimators", {true, Open});
    // The command goes out here and is awaited further down, so that the second Hide reaches the
    // viewer after the movement has been ordered and not after it has ended.
    auto opening = Command("playAnimator", {Open, true});
    // Each movement of the mouth first shows all teeth.
    Hide(_match.Pulled());
    co_await opening;
}

Task<int> ToothParty::UsersChoice() {
    AskForPress();
    _awaits = Awaiting::Press;
    co_await Until([this] { return _awaits == Awaiting::Nothing; });
    co_return _tapped;
}

Task<int> ToothParty::RivalsChoice() {
    Announce(Format(_host.Say("{}'s turn", "轮到 {} 了"), _rival.nickname), Side::Rival);
    // A turn back from the rival's last press may still be running. Asking for the angles before
    // it ends would store a halfway position as the user's own.
    co_await _turningBack;
    co_await Command("provideModelRotateXY", {});
    co_await Command("rotateTo", {RivalsYaw, 0.f, DegreesPerMillisecond});

    auto teeth = _match.Standing();
    _luck.rivalsMoves.Shuffle(teeth);
    // The last of the kept teeth is the choice and those before it are merely hovered over. The
    // sore tooth is not consulted, so the rival can be bitten like the user. With one tooth left
    // there is no hovering.
    teeth.resize(std::min<size_t>(teeth.size(), _luck.rivalsMoves.Range(2, 4)));
    int choice = teeth.back();
    teeth.pop_back();
    for (int hovered : teeth) {
        _viewer.Send("changeElementEmissiveFactor", {ToothName(hovered), 0.3f, 0.25f, 0.f});
        co_await Pause(HoverSeconds);
        _viewer.Send("resetElementMaterial", {ToothName(hovered)});
    }
    co_return choice;
}

Task<bool> ToothParty::Press(int tooth) {
    // The side is read first, because a miss in _match.Press passes the turn.
    bool byUser = _match.Turn() == Side::User, bites = _match.Press(tooth);
    Color color = byUser ? UsersColor : RivalsColor;
    _viewer.Send("changeElementColorFactor", {ToothName(tooth), color.r, color.g, color.b, 1.f});
    co_await Command("playAnimator", {ToothName(tooth), true});
    // Not awaited, so the user can already choose while the model turns. RivalsChoice and
    // Celebrate wait for it before they turn the model again.
    if (!byUser) _turningBack = Command("rotateTo", {_usersAngles.x, _usersAngles.y, DegreesPerMillisecond});
    if (bites) co_await Bite(tooth);
    co_return bites;
}

Task<> ToothParty::Bite(int tooth) {
    Announce(_host.Say("Ouch! That is the sore one", "哎哟！就是这颗"));
    // The glow is added to the colour, and would be lost in a bright one.
    _viewer.Send("changeElementColorFactor", {ToothName(tooth), 1.f, 0.2f, 0.2f, 1.f});
    _viewer.Send("changeElementEmissiveFactor", {ToothName(tooth), 0.4f, 0.f, 0.f});
    co_await Pause(AcheSeconds);
    auto shutting = Command("playAnimator", {Shut, true});
    // The last pulled tooth is the one that has just bitten. It is left out so that it stays in
    // sight while the mouth shuts; OpenRound hides it later.
    Hide(std::span(_match.Pulled()).first(_match.Pulled().size() - 1));
    co_await shutting;
    Announce(_match.Turn() == Side::User
                 ? _host.Say("Snap! You got bitten", "咔嚓！你被咬了")
                 : Format(_host.Say("Snap! {} got bitten", "咔嚓！{} 被咬了"), _rival.nickname));
    co_await Pause(BittenSeconds);
}

// The result has its moment, in which Snapper dances, before a dialog covers it.
Task<> ToothParty::Celebrate() {
    // The match ends on a bite, and Turn is then the bitten side, so the loser has the turn.
    bool userWins = _match.Turn() == Side::Rival;
    Announce(userWins ? _host.Say("You win!", "你赢了！") : _host.Say("You lose!", "你输了！"),
             userWins ? Side::User : Side::Rival);
    co_await _turningBack;
    for (float yaw : {-RivalsYaw, RivalsYaw, -RivalsYaw, 0.f})
        co_await Command("rotateTo", {yaw, 0.f, DegreesPerMillisecond});
}

Task<bool> ToothParty::AskForAnother() {
    auto result = _match.Turn() == Side::Rival ? _host.Say("You beat {}, {} : {}!", "你赢了 {}，{} : {}！")
                                               : _host.Say("You lost to {}, {} : {}.", "你输给了 {}，{} : {}。");
    // Empty until the dialog is answered, then true for another match. It is shared because the
    // dialog's callback and the wait both hold it.
    auto again = std::make_shared<std::optional<bool>>();
    _host.screen.ShowDialog({Format(result, _rival.nickname, _match.Points(Side::User), _match.Points(Side::Rival)),
                             _host.Say("Again", "再来一局"), _host.Say("Leave", "离开"), true},
                            [again](bool sure) { *again = sure; });
    co_await Until([again] { return again->has_value(); });
    co_return **again;
}

void ToothParty::OnClicked(const std::string& element) {
    // The tap that wakes him ends here: with nothing awaited the next line returns, so it is not
    // taken for a press as well.
    if (_awaits == Awaiting::Waking) _awaits = Awaiting::Nothing;
    if (_awaits != Awaiting::Press) return;
    for (int tooth : _match.Standing()) {
        if (element != ToothName(tooth)) continue;
        // The tooth is stored before the wait is released, as UsersChoice returns _tapped once
        // nothing is awaited.
        _tapped = tooth;
        _awaits = Awaiting::Nothing;
        return;
    }
    if (element.starts_with("upper_teeth")) {
        Forget(Nudge(element));
        Forget(Object(_host.Say("Only a lower tooth can be sore", "只有下面的牙会疼")));
    }
    // The standing teeth have been handled above, so a lower tooth that gets here has been pressed
    // or pulled.
    if (element.starts_with("lower_teeth"))
        Forget(Object(_host.Say("That one is down already", "这颗已经按下去了")));
}

// Takes its text by value, since it goes on after the caller has returned.
Task<> ToothParty::Object(std::string why) {
    Announce(why, Side::User);
    co_await Pause(ObjectionSeconds);
    // The user may have pressed a tooth meanwhile. Asking again then would cover the line of a
    // later step.
    if (_awaits == Awaiting::Press) AskForPress();
}

// It gives way, comes back, and nothing has happened.
Task<> ToothParty::Nudge(std::string upperTooth) {
    _viewer.Send("playAnimator", {upperTooth, false, ""});
    co_await Pause(NudgeSeconds);
    _viewer.Send("removeAnimator", {upperTooth});
}

// The viewer reads all touches itself, also those on what the host shows over it. This runs after it has read them, so
// that the tap that takes such a cover away presses no tooth.
void ToothParty::UpdateTouch() {
    bool covered = !_host.Focused().Value() || _host.screen.Dialog().Value() || !_host.screen.Pages().empty();
    bool enabled = _awaits != Awaiting::Nothing && !covered;
    // _touchEnabled starts empty, so the first frame sends the state whatever it is; later frames
    // send changes alone.
    if (std::exchange(_touchEnabled, enabled) != enabled) _viewer.Send("setTouchEnabled", {enabled});
}

void ToothParty::Hide(std::span<const int> teeth) {
    for (int tooth : teeth) _viewer.Send("hideElement", {ToothName(tooth)});
}

// Not a coroutine itself: the command is sent during the call, and the returned task is just the
// wait. Callers may therefore send more before awaiting it, or keep it for later.
Task<> ToothParty::Command(std::string method, HostValues arguments) {
    auto id = _viewer.NewId();
    arguments.push_back(id);
    _viewer.Send(std::move(method), std::move(arguments));
    // Erasing takes the answer out as it is found, so ids that were waited for do not pile up.
    return Until([this, id] { return _answered.erase(id) > 0; });
}

Task<> ToothParty::Until(std::function<bool()> holds) {
    // Focus is tested first, so in the background the condition is not even called. That also
    // halts Pause, whose condition counts the time down.
    return Wait::Until([this, holds] { return _host.Focused().Value() && holds(); }, _running.Token());
}

Task<> ToothParty::Pause(double seconds) {
    // The remaining time is behind a pointer so that copies of the function share one countdown.
    // Half a second at frames of 0.125 seconds ends on the fourth check.
    return Until([left = std::make_shared<double>(seconds)] { return (*left -= frame.RealDeltaTime()) <= 0; });
}

void ToothParty::AskForPress() { Announce(_host.Say("Your turn: press a tooth", "轮到你了，按一颗牙"), Side::User); }

// Rebuilds the whole scoreboard, points included, so a bite shows in the score with the next line.
// Without a side neither seat has the turn.
void ToothParty::Announce(std::string line, std::optional<Side> turn) {
    _host.screen.scoreboard.Set(
        HostScoreboard{.seats = {{_host.Say("You", "你"), UsersColor, _match.Points(Side::User), turn == Side::User},
                                 {_rival.nickname, RivalsColor, _match.Points(Side::Rival), turn == Side::Rival}},
                       .line = std::move(line)});
}

} // namespace StandIns::Snapper
