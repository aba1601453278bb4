#pragma once
#include "GameLauncher/Common/BaseNotice/NoticeData.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameResponseData.h"
#include "framework/mvs/ContextItem.h"
#include <deque>
#include <set>

namespace Tovrin {

// The last home reply and the last list of notices; all empty until the first has come.
class UserGameModel : public BaseModel {
public:
    // In the context's RedPointModel: shown while a task waits to be claimed.
    static constexpr auto TaskRedPoint = "Task";

    // True until the home screen has had its first reply, and calls EnterGame.
    bool IsFirstEnter() const { return _isFirstEnter; }
    void EnterGame() { _isFirstEnter = false; }

    // Each request for the home's data has a number, and a later one overtakes it. Its reply may still bring news, also
    // when the home that has asked is gone.
    int BeginRequest() { return ++_requestsBegun; }
    void EndRequest() { ++_requestsEnded; }
    bool IsReplyAwaited() const { return _requestsEnded < _requestsBegun; }
    bool IsOvertaken(int request) const { return request < _requestsBegun; }
    void SetGameInfo(UserGameResponseData data);
    const std::string& ExplainUrl() const { return _data.explainUrl; }
    const std::string& RewardUrl() const { return _data.rewardUrl; }
    bool IsNewSeason() const { return _data.isNewSeason > 0; }
    const Tovrin::SeasonInfo& LastSeasonInfo() const { return _data.lastSeasonInfo; }
    const Tovrin::SeasonInfo& SeasonInfo() const { return _data.seasonInfo; }
    // After a duel, until the home has its next reply.
    void SetSeasonLevel(UserSeasonLevel level) { _data.seasonInfo.userSeasonLevel = level; }
    void CountDuel() { ++_data.playNum; }
    // Notes a season of which the server has sent word. False when it has done so before.
    bool AnnounceSeason(int seasonId) { return _announcedSeasons.insert(seasonId).second; }
    const Tovrin::SeasonReward& SeasonReward() const { return _data.seasonReward; }
    // The allowance, up to which tickets come back.
    int DefineTickets() const { return _data.defineTickets; }
    int SupplementTickets() const { return _data.supplementTickets; }
    int CurrentTickets() const { return _data.currentTickets; }
    const std::vector<std::string>& TicketDesc() const { return _data.ticketDesc; }
    int Underage() const { return _data.underage.isOpen; }
    int PlayNum() const { return _data.playNum; }
    // Such a user is shown the guides.
    bool IsNewUser() const { return _data.playNum == 0; }
    // Without what the news is yet to reveal.
    Tovrin::UserUnlockDressUp UserUnlockDressUp() const;
    const std::vector<Tovrin::UserNewUnlockDressUp>& UserNewUnlockDressUp() const { return _data.newUnlocks; }
    // What the home has not shown yet, the oldest first. The server sends it once.
    const std::deque<HomeNews>& News() const { return _news; }
    void KeepNews(const UserGameResponseData& data);
    void ForgetOldestNews() { _news.pop_front(); }

    void SetNotice(NoticeListData notices) { _notices = std::move(notices); }
    const NoticeListData& NoticeData() const { return _notices; }

private:
    bool _isFirstEnter = true;
    int _requestsBegun = 0, _requestsEnded = 0;
    UserGameResponseData _data;
    std::deque<HomeNews> _news;
    NoticeListData _notices;
    std::set<int> _announcedSeasons;
};

} // namespace Tovrin
