#pragma once
#include "GameLauncher/Common/BaseNotice/NoticeData.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameResponseData.h"
#include "framework/mvs/ContextItem.h"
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
    const Tovrin::UserUnlockDressUp& UserUnlockDressUp() const { return _data.unlocked; }
    const std::vector<Tovrin::UserNewUnlockDressUp>& UserNewUnlockDressUp() const { return _data.newUnlocks; }
    // For whoever tells the user: the same reply has none the next time.
    HomeNews TakeNews();

    void SetNotice(NoticeListData notices) { _notices = std::move(notices); }
    const NoticeListData& NoticeData() const { return _notices; }

private:
    bool _isFirstEnter = true;
    UserGameResponseData _data;
    NoticeListData _notices;
    std::set<int> _announcedSeasons;
};

} // namespace Tovrin
