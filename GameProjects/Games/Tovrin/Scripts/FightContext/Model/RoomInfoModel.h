#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/GameEventMessages.h"
#include "Tovrin/Scripts/FightContext/DataStruct/MatchMessages.h"
#include "Tovrin/Scripts/FightContext/DataStruct/RoundMessages.h"
#include "framework/mvs/ContextItem.h"

namespace Tovrin {

// The battle's room: the match, the members, the round on the board, and how far the server's messages have come.
class RoomInfoModel : public BaseModel {
public:
    // The user's own.
    static int64_t UserId();

    const IM_MATCHRESULT& RoomData() const { return _roomData; }
    int RoomId() const { return _roomData.roomId; }
    void SetRoomBaseData(IM_MATCHRESULT roomData) { _roomData = std::move(roomData); }

    // The round on the board. Until the first one the play's id is empty and the round is 0.
    const IM_ROUNDSTART& RoundStartData() const { return _roundStartData; }
    const std::string& PlayId() const { return _roundStartData.playId; }
    int RoundsId() const { return _roundStartData.roundId; }
    int MaxRoundsId() const { return _maxRoundsId; }
    void SetMainRoundStartData(IM_ROUNDSTART round);
    // Whether a message with this id belongs to another play than the one on the board.
    bool IsOtherPlay(const std::string& playId) const { return !PlayId().empty() && PlayId() != playId; }

    // In the server's order; empty until the first round is announced.
    const std::vector<IM_RoundStartUserInfo>& UserInfos() const { return _userInfos; }
    std::optional<IM_RoundStartUserInfo> FindUserInfoByUserId(int64_t userId) const;
    std::optional<IM_RoundStartUserInfo> FindSelfUserInfo() const { return FindUserInfoByUserId(UserId()); }
    std::vector<IM_RoundStartUserInfo> GetOtherUsers() const;
    void SetMemberChangeData(std::vector<IM_RoundStartUserInfo> players) { _userInfos = std::move(players); }
    // The member keeps the sprite.
    void SetMemberChangeData(const IM_Member& member);

    // Of the last event about the user or about both players.
    EnumGameEventType CurrentServerGameEventType() const { return _currentServerGameEventType; }
    void SetCurrentServerGameEventType(EnumGameEventType type) { _currentServerGameEventType = type; }
    int RoundStartEventId() const { return _roundStartEventId; }
    void SetCurrentRoundStartEventId(int eventId) { _roundStartEventId = eventId; }

    // The number of the first round's message, which is frame 0.
    int InitMsgSeq() const { return _initMsgSeq; }
    int OffsetMsgSeq() const { return _initMsgSeq; }
    void SetInitOffsetMsgSeq(int initMsgSeq) { _initMsgSeq = initMsgSeq; }
    int ServerMsgSeq() const { return _serverMsgSeq; }
    // Notes the newest message's number, and gives its frame.
    int SetServerMsgSeq(int seqNum);

private:
    IM_MATCHRESULT _roomData;
    IM_ROUNDSTART _roundStartData;
    std::vector<IM_RoundStartUserInfo> _userInfos;
    EnumGameEventType _currentServerGameEventType = EnumGameEventType::GameStart;
    int _maxRoundsId = 0, _roundStartEventId = 0, _initMsgSeq = 0, _serverMsgSeq = 0;
};

} // namespace Tovrin
