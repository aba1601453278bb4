/*
 * Answers the calls that the game makes to the host under ClassName, and sends the game messages
 * of the host's own. The constructor registers the methods by name; results go back through the
 * Callback that came with a call, while Tell speaks to the listener from Initialize. Between
 * Initialize and Release the plugin also saves new follows and counts the user's idle time towards
 * one invitation. An accepted invitation goes to a running game at once, or waits in
 * _acceptedMatchId until StartParameters hands it to a starting one.
 */
#include "standins/games/zorvik/host/ZorvikPlugin.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/tasks/Timer.h"
#include "standins/games/zorvik/fight/FightServer.h"

namespace StandIns::CatBand {

ZorvikPlugin::ZorvikPlugin(Backstage& backstage, Teams& teams, FightServer& fights)
    : _backstage(backstage), _teams(teams), _fights(fights) {
    // The game finds these methods by their text, so a name here can't change alone. The handlers
    // hold this, so the plugin must outlive its registration.
    auto& methods = _host.registry.Objects(ClassName);
    methods.Add("initialize", this, &ZorvikPlugin::Initialize);
    methods.Add("release", this, &ZorvikPlugin::Release);
    // The key on the record page starts no match itself. It tells the game to, through the
    // listener.
    methods.Add("openGameRecord", [this] { _pages.OpenRecord([this] { Tell("startMatch"); }); });
    methods.Add("openGameRank", [this] { _pages.OpenRanking(); });
    methods.Add("openAchievement", [this] { _pages.OpenAchievements(); });
    methods.Add("inviteFriend", this, &ZorvikPlugin::InviteFriend);
    methods.Add("sendInviteMessageToUser", this, &ZorvikPlugin::SendInvitation);
    methods.Add("openEmotionPanel", this, &ZorvikPlugin::OpenEmotionPanel);
    methods.Add("openShortcutPanel", [this](Callback callback) {
        _host.pages.OpenQuickLines(AnswerWithLine("openShortcutPanel", callback));
    });
    methods.Add("getPropInfo", this, &ZorvikPlugin::GetPropInfo);
    methods.Add("uploadAudioFile", this, &ZorvikPlugin::UploadAudioFile);

    _userPanel = _host.pages.userPanelOpening.Subscribe([this](auto& who, auto& page) { OfferToPlayWith(who, page); });
}

// After a Release this starts everything afresh: the saved follows are played back again, and the
// idle count begins at 0.
void ZorvikPlugin::Initialize(Listener listener) {
    _listener = listener.proxy;
    KeepFollows();
    InviteWhenIdle();
}

void ZorvikPlugin::Release() {
    // Without a listener UserIsFree is false, so user panels get no offer to play, although
    // _userPanel stays subscribed.
    _listener = nullptr;
    _following.Dispose();
    _idling.Dispose();
}

// The accounts forget them when the program ends.
void ZorvikPlugin::KeepFollows() {
    auto& accounts = _host.server.accounts;
    for (auto id : _backstage.User().follows) accounts.Follow(_backstage.UserId(), id);
    // Subscribed only after the replay above. Otherwise each replayed follow would be saved a
    // second time, and the list would grow while the loop walks it. Follows by other accounts are
    // not saved.
    _following = accounts.followed.Subscribe([this](int64_t userId, int64_t targetId) {
        if (userId == _backstage.UserId()) _backstage.Change([&](Profile& user) { user.follows.push_back(targetId); });
    });
}

void ZorvikPlugin::Tell(std::string method, HostValues arguments) {
    _host.answers.Answer("", _listener, std::move(method), std::move(arguments));
}

void ZorvikPlugin::InviteFriend(std::string matchId) {
    _pages.OpenFriends([this, matchId](int64_t userId) {
        _host.screen.ShowToast(_host.Say("Invitation sent", "邀请已发送"));
        _teams.Invite(matchId, userId);
    });
}

void ZorvikPlugin::SendInvitation(std::string matchId, std::string userJson) {
    // Text that does not parse becomes an empty Json, and without a numeric userId no invitation
    // is sent.
    auto user = Json::TryParse(userJson).value_or(Json());
    if (auto userId = ParseInt64(user["userId"].AsText())) _teams.Invite(matchId, *userId);
}

void ZorvikPlugin::OpenEmotionPanel(Callback callback) {
    auto onEmote = [this, callback](std::string emote) {
        _host.answers.Answer("openEmotionPanel", callback.proxy, "onEmotionSelected", {emote});
    };
    // This panel offers quick lines as well. They answer under this call's name, but through
    // onShortcutSelected.
    _host.pages.OpenEmotes(onEmote, AnswerWithLine("openEmotionPanel", callback));
}

AppPages::OnQuickLine ZorvikPlugin::AnswerWithLine(std::string call, Callback callback) {
    // Runs after the asking call has returned, so it holds copies of the name and the callback.
    return [this, call, callback](std::string text, std::string group) {
        _host.answers.Answer(call, callback.proxy, "onShortcutSelected", {text, group});
    };
}

// It answers for an unknown prop too, for the game would wait for 5 seconds.
void ZorvikPlugin::GetPropInfo(std::optional<int> propId, Callback callback) {
    // Stays empty for an unknown prop, and that is the answer then. A missing id is looked up as
    // 0.
    std::string info;
    if (auto* prop = FindProp(propId.value_or(0))) {
        // The first offer of the product with the prop's type sets the price. It stays 0 if no
        // product matches; if several do, the last one counts.
        int price = 0;
        for (auto& product : _backstage.Data().products)
            if (product.type == prop->type) price = product.offers.at(0).Price_Diamond;
        auto picture = _host.pictures.Address(prop->picture);
        info = Json(Json::Object{{"propId", int(prop->id)},
                                 {"price", price},
                                 {"icon", picture},
                                 {"preview", picture},
                                 {"name", _host.Say(prop->english, prop->chinese)},
                                 {"desc", _host.Say(prop->englishUse, prop->chineseUse)}})
                   .Write();
    }
    _host.answers.Answer("getPropInfo", callback.proxy, "onPropInfoResult", {info});
}

void ZorvikPlugin::UploadAudioFile(std::string path, std::optional<int> snippetId, Callback callback) {
    // Stays empty if the file can't be read or the host is offline, which turns the first value of
    // the answer to false.
    std::string url;
    // The counter gives each take a name of its own, take-1 and then take-2, so a later one does
    // not replace an earlier one.
    if (auto bytes = Files::TryRead(path); bytes && _host.Online().Value())
        url = _backstage.world.cdn.Upload(Format("take-{}{}", ++_uploads, Paths::Extension(path)), std::move(*bytes));
    _host.answers.Answer("uploadAudioFile", callback.proxy, "onUploadComplete",
                         {!url.empty(), snippetId.value_or(0), url});
}

bool ZorvikPlugin::UserIsFree() const { return _listener && !_teams.Current() && !_fights.IsRunning(); }

void ZorvikPlugin::OfferToPlayWith(const UserRecord& person, HostPage& page) {
    if (!UserIsFree() || !_backstage.IsFriend(person.userId)) return;
    // Written out now, since person is only a reference and the key is pressed later. The game can
    // pass this same text to sendInviteMessageToUser, which reads the userId from it.
    auto press = [this, json = WriteJson(person)] {
        _host.screen.ClosePage();
        Tell("inviteToGame", {json});
    };
    page.rows.push_back({.picture = _host.pictures.Address("zorvik_cat"),
                         .title = _host.Say("Play Zorvik", "一起玩 Zorvik"),
                         .key = _host.Say("Invite", "邀请"),
                         .press = press});
}

void ZorvikPlugin::InviteWhenIdle() {
    constexpr int LooksEvery = 5, IdleSeconds = 90;
    // The count lives in the closure and grows by 5 with each look, so 18 looks while the user is
    // free make 90 seconds. A look while the user is busy adds nothing, but does not reset it. An
    // open page lets the count go on and only holds the invitation back until a look finds no
    // page.
    auto look = [this, idle = 0] mutable {
        // The guide's fight has a voice room, but no team.
        if (!UserIsFree() || !_host.voice.RoomId().empty() || _backstage.User().guide == GuideState::unfinished) return;
        if ((idle += LooksEvery) >= IdleSeconds && _host.screen.Pages().empty()) InviteUser();
    };
    _idling = Timer::Every(LooksEvery, look, Clock::Real);
}

void ZorvikPlugin::InviteUser() {
    // Stops the count first, whoever asked for the invitation, so that no idle one follows until
    // the next Initialize.
    _idling.Dispose();
    auto invitation = _teams.InviteUser();
    auto message = Format(_host.Say("{} wants to sing {} with you.", "{} 邀请你一起唱{}。"),
                          _backstage.Person(Juniper().UserId()).user.nickname, _pages.LevelName(invitation.levelId));
    _host.screen.ShowDialog({message, _host.Say("Join", "加入"), _host.Say("Not now", "下次吧"), true},
                            [this, invitation](bool joins) {
                                if (joins) AcceptInvitation(invitation.matchId);
                            });
}

void ZorvikPlugin::AcceptInvitation(const std::string& matchId) {
    _host.screen.ClosePages([](auto&) { return true; });
    if (_host.Game().Value() == GameName) return Tell("acceptInvite", {matchId});
    // Must be set before the game starts, for StartParameters reads it.
    _acceptedMatchId = matchId;
    _host.StartGame(GameName);
}

std::string ZorvikPlugin::StartParameters() {
    Json parameters;
    // Taken out as it is read, so a later start does not accept the same invitation again.
    if (auto matchId = std::exchange(_acceptedMatchId, {}); !matchId.empty()) parameters.Set("acceptMatchId", matchId);
    // Room 0 means that there is no fight to come back to. The flag below goes out only together
    // with a room.
    if (int roomId = _fights.TakeRoomToReenter()) {
        parameters.Set("roomId", roomId);
        if (!_host.common.resourcesAreCurrent) parameters.Set("isInterceptReEnterRoom", 1);
    }
    return parameters.AsText();
}

} // namespace StandIns::CatBand
