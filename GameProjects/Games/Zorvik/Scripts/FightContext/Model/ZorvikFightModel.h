#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/BossData.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/PlayerData.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/FightContext/Service/FightResponses.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"
#include <array>
#include <set>

namespace Zorvik {

// The state of the running fight. Each message puts the server's values in. Where these are from before its events,
// each of them is applied whole as its show begins, and the show only draws it.
class ZorvikFightModel : public BaseModel {
public:
    static constexpr auto SavaDataKey = "ZorvikFightModel_LocalSaveData";
    // The seconds for which a line of quick chat is shown.
    static constexpr float ShortcutHoldDuration = 3;
    static constexpr int TableRows = 3;

    // The running fight's; empty outside one.
    static Held<ZorvikFightModel> Ins();
    // Whether one runs that the server has begun.
    static bool HasBegun() { return Ins() && !Ins()->PlayId().empty(); }

    // The scripted fight for new players, which has no server.
    bool IsNewGuide = false;
    // While a snapshot is being applied. It also applies the events, and leaves the shows only the outcome to draw.
    bool IsOnSnapshot = false;
    void SetIsOnSnapshot(bool isOnSnapshot) { IsOnSnapshot = isOnSnapshot; }
    bool IsPlayTween() const { return !IsOnSnapshot; }
    // Saved when the fight ends.
    ZorvikFightLocalSaveData LocalSaveData;

    ZorvikProcess FightProcess{};
    ZorvikChallengeProcess ChallengeProcess{};
    void SetFightProcess(ZorvikProcess process) { FightProcess = process; }
    void SetChallengeProcess(ZorvikChallengeProcess process) { ChallengeProcess = process; }
    // Counts the pauses.
    Property<int64_t> GamePauseEvent;
    void GamePause() { Raise(GamePauseEvent); }

    IM_GameStartInfo GameStartInfo;
    // Of the last message.
    IM_GameDataInfo BaseInfo;
    ZorvikGameStageType GameStage{};
    // Level, boss and players are empty until SetGameStartInfo, which makes them anew.
    Held<Zorvik::LevelData> LevelData;
    Held<Zorvik::BossData> BossData;
    void SetGameStartInfo(const IM_GameStartInfo& startInfo);
    // Boss, team HP, moon, table and hands. Raises an Error for an unknown stage of the boss.
    void UpdateGameDataInfo(const IM_GameDataInfo& baseInfo);
    const std::string& PlayId() const { return BaseInfo.play.playId; }
    int RoomId() const { return BaseInfo.roomId; }
    // 0 before the first.
    int Round() const { return BaseInfo.play.round ? BaseInfo.play.round->roundId : 0; }
    // What the challenge of that type asks for under the present moon.
    std::string GetCardDesc(ZorvikCardType cardType) const;

    // The events of the frame being shown: the last of each kind, but all card erases, which only the list has.
    std::map<IMEventType, Held<IM_EventInfo>> CurrentEventCache;
    std::vector<Held<IM_CardEraseEvent>> CardEraseEventList;
    // Replace them. False when there were no texts.
    bool UpdateGameEvent(const std::vector<std::string>& events);
    void UpdateGameEvent(const std::vector<Held<IM_EventInfo>>& eventInfos);
    // Empty when the frame has none.
    template <class T = IM_EventInfo> Held<T> GetEventInfo(IMEventType eventType) const {
        auto found = CurrentEventCache.find(eventType);
        return found == CurrentEventCache.end() ? nullptr : found->second.As<T>();
    }

    // Each of these applies an event whole, and answers what its show cannot ask the model any more: how the boss was
    // before it, and which cards are new.
    std::pair<Zorvik::BossData, std::vector<ZorvikCardInfo>> SyncLocalData(const IM_CardEraseEvent& event);
    std::vector<ZorvikCardInfo> SyncLocalData(const IM_EraserUsedEvent& event);
    void SyncLocalData(const IM_RoundOverEvent& event);
    void SyncLocalData(const IM_SwapCardUsedEvent& event, int64_t userId) {
        GetPlayerData(userId)->UpdateCard(event.newCard);
    }
    // After a lost challenge: the played card returns to the hand, the taken one to the table. Answers the latter's id.
    std::optional<int> PlayCardRollback(int64_t userId, IM_CardInfo playerOrgCard);
    // All events of that player's move at once, for a snapshot.
    void SyncEvents(int64_t userId);

    // The team's.
    int PlayerHp = 0;
    void PlayerDeductedHp(int playerDeductedHp);
    void PlayerRevive();
    // What the boss had lost before this round.
    int64_t BossRoundInitDeductedTotalHp = 0;
    void UpdateBossInitDeductTotalHp(int64_t deductedHp) { BossRoundInitDeductedTotalHp = deductedHp; }
    // Adds to it.
    void UpdateBaseInfoDeductTotalHp(int64_t deductedHp) {
        BaseInfo.boss.deductedHpTotal += std::clamp<int64_t>(deductedHp, 0, Zorvik::BossData::MostDamage);
    }
    bool IsCurrentRoundBossDamage() const { return BossRoundInitDeductedTotalHp < BaseInfo.boss.deductedHpTotal; }

    // There are two players: by their order, and as the own one and the partner.
    Held<PlayerData> FirstPlayerInfo, SecondPlayerInfo, SelfPlayerInfo, MemberPlayerInfo;
    // Empty for anybody else.
    Held<PlayerData> GetPlayerData(int64_t userId) const;
    // Who holds that card.
    Held<PlayerData> GetSelectCardUserId(int cardId) const;
    bool IsCanSelectCard() const { return !SelfPlayerInfo->CurrentCard; }
    // Empties both hands.
    void PlayerDiscard();
    // As the game's Microphone is; the own player's flag follows it too.
    Property<bool> IsSelfPlayerVoiceOpen;
    // Only states and the partner's microphone are taken from these messages.
    void UpdateMemberChange(const IM_GameDataInfo& baseInfo);
    void UpdatePlayerState(const std::vector<IM_PlayerInfo>& players);
    Property<bool> FirstPlayerIsConnect{true}, SecondPlayerIsConnect{true};
    void SetNetStatus(bool isOwn, bool isConnect);
    // Whose challenge runs, or 0.
    int64_t CurrentChallengePlayerId = 0;
    // To the player whose turn it is.
    void UpdateCurrentChallengePlayerId();
    void ResetCurrentChallengePlayerId() { CurrentChallengePlayerId = 0; }
    Held<PlayerData> GetChallengePlayer() const { return GetPlayerData(CurrentChallengePlayerId); }

    // By row, then column. An empty cell has the card id 0.
    std::array<std::array<ZorvikCardInfo, TableRows>, TableRows> CardTable;
    // The server's table; and one card in place of another.
    void CoverCardTable(const std::vector<std::vector<IM_CardInfo>>& cardTable);
    void CoverCardTable(IM_CardInfo tableCardInfo, IM_CardInfo newCardInfo);
    // The lines of the last scan: rows 0 to 2, columns 3 to 5, 6 from the top left and 7 from the top right.
    std::vector<int> CardEarseTypeListCache;
    // The ids of the cards that go, each once.
    std::vector<int> CardEarseIdList;
    // Of the first of those lines.
    ZorvikCardType FirstEarseCardType{};
    // Scans the table for lines.
    void CalAndCacheEarseCardList();
    // The cards that a prop takes instead.
    void RecordAndCacheEarseCardList(const std::vector<int>& erasedCardIds);
    // Fills the cells of the cards that go, row by row, and answers their new cards.
    std::vector<ZorvikCardInfo> UpdateNewCardList(const std::vector<IM_CardInfo>& newCards);

    // From the own player's use of a hammer or an eraser until its message.
    bool IsUsingProp = false;
    // By ZorvikPropType: the one that is armed, if any.
    std::array<bool, 5> CurrentUsePropStateCache{};
    bool IsPropArmed(ZorvikPropType propType) const { return CurrentUsePropStateCache.at(size_t(propType)); }
    // Counts the changes of that, and the purchases.
    Property<int64_t> PropNumChangeEvent;
    // Counts a use and disarms; false when none is in stock.
    bool UseProp(ZorvikPropType propType);
    // Arms or disarms the hammer or the eraser; false, and logged, for another prop.
    bool ChangePropUseState(ZorvikPropType propType, bool isStartUse);
    void ResetPropUseState();
    void UpdatePlayerPropNum(const ProductData& productData);
    // Whether a player has had the guide vocal of a snippet in this round.
    void SaveGuideVocalUsed(int64_t userId, int snippetId);
    bool GetGuideVocalUsed(int64_t userId, int snippetId) const;
    std::string GetGuideVocalUsedKey(int64_t userId, int snippetId) const;
    // The stock that comes with a take: only the own player's is kept.
    void UpdateGuideVocals(int64_t singUserId, const IM_PlayerPropInfo& guideProp) {
        if (singUserId == SelfPlayerInfo->UserId()) SelfPlayerInfo->UpdatePlayerGuidePropInfo(guideProp);
    }

    // The boss's loss of HP when the places were last updated.
    int64_t TeamDamage() const { return _teamDamage; }
    // The team's place by its damage on the two boards, now and before its last rise. 1 is the top, and one more than
    // a board's places is outside it.
    int FriendsRankCurrentRankNum() const { return _friendsBoard.current; }
    int FriendsRankLastRankNum() const { return _friendsBoard.last; }
    int TotalRankCurrentRankNum() const { return _totalBoard.current; }
    int TotalRankLastRankNum() const { return _totalBoard.last; }
    // Counts the rises.
    Property<int64_t> RankListChangeEvent;
    // The team starts outside both.
    void SetRankList(const PlayRankResponseData& playRankResponseData);
    bool IsHaveRankData() const { return _hasRankData; }
    // After the boss has lost HP; true when a place has improved.
    bool UpdatePlayerBossTotalDamageRank();
    // The place that the damage earns from `currentRank` on. Equal damage does not pass.
    int CalDamageRankNum(PlayRankType rankType, int rankTotalNum, int currentRank) const;
    // The board has entries and the team has done damage. Without that, all below answer false, 0, none or -1.
    bool IsCanRank(PlayRankType rankType) const;
    int GetRankNum(PlayRankType rankType) const;
    bool IsInRank(PlayRankType rankType) const;
    bool IsLastInRank(PlayRankType rankType) const;
    bool IsRankFirst(PlayRankType rankType) const;
    // The team is on the board, or close to it.
    bool IsRankCanShow(PlayRankType rankType) const;
    bool IsRankUpdate(PlayRankType rankType) const;
    // The team just above; at the top, the best of the others.
    std::optional<PlayRankData> GetPreviousRankData(PlayRankType rankType) const;
    // That team's damage from the start of the boss's present stage; -1 when there is none to show.
    int64_t GetPreviousRankDataCurrentBossStageHp(PlayRankType rankType) const;

private:
    struct Board {
        std::vector<PlayRankData> entries;
        int places = 0, current = 0, last = 0;
    };

    void OnStart() override;
    void OnDestroy() override;

    static void Raise(Property<int64_t>& counter) { counter.Set(counter.Value() + 1); }
    void ApplyToPlayer(int64_t userId, const std::function<void(PlayerData&)>& apply);
    void CheckServersWordOfMicrophone();
    void MarkForErase(int cardId);
    const Board& BoardOf(PlayRankType rankType) const;

    std::set<std::string> _usedGuideVocals;
    bool _hasRankData = false;
    int64_t _teamDamage = 0;
    Board _friendsBoard, _totalBoard;
};

} // namespace Zorvik
