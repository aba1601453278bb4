#pragma once
#include "GameLauncher/Common/Emotion/EmoteData.h"
#include "Tovrin/Scripts/FightContext/DataStruct/GameEventMessages.h"
#include "Tovrin/Scripts/FightContext/DataStruct/RoundMessages.h"
#include "Tovrin/Scripts/FightContext/Model/DataView/TimeCountDownUIData.h"

namespace Tovrin {

// A player's corner of the top panel.
struct PlayerInfoUIData {
    int64_t UserId = 0;
    // The portrait is a URL.
    std::string Name, Portrait;
    int SpriteId = 0;
    // The total, set with each reveal.
    Property<int> Score;
    Property<EnumOnlineStateType> OnLineState;
    Property<bool> MicSwitch, IsVirtualUser;
    Property<int> ShowComboParticle;
    // 0 before the first round.
    Property<int64_t> DealerUserId{0, Report::EverySet};
    Property<IM_EMOTE> Emote{{}, Report::EverySet};
    Property<std::string> Shortcut{"", Report::EverySet};

    bool IsSelf() const;
    void SetData(const IM_RoundStartUserInfo& player);
    void UpdateData(const IM_Member& member);
    void SetDealerUserId(int64_t userId) { DealerUserId.Set(userId); }
    void SetEmote(const IM_EMOTE& emote) { Emote.Set(emote); }
    void SetShortcut(const std::string& text) { Shortcut.Set(text); }
    void SetScore(int score) { Score.Set(score); }
    void SetIsShowComboParticle(int combo) { ShowComboParticle.Set(combo); }
};

struct TopPanelData {
    // True once the players are known, which is with the first round.
    Property<bool> IsReady;
    // In the server's order.
    Property<std::vector<Held<Tovrin::PlayerInfoUIData>>> PlayerInfoUIData;
    const Held<Tovrin::TimeCountDownUIData> TimeCountDownUIData = std::make_shared<Tovrin::TimeCountDownUIData>();

    // Empty for a stranger.
    Held<Tovrin::PlayerInfoUIData> GetPlayerInfoUiDataByUserId(int64_t userId) const;
    // The first call makes the players and sets the countdown; later ones only refresh the players.
    void UpdatePkInfoData(const IM_PkInfo& pkInfo, int submitDuration, int64_t submitAnswerTimeout, bool isFastRefresh);
    void UpdateUserInfoData(const std::vector<IM_MemberItem>& members);
    void SetDealerUserId(int64_t dealer);
    void SetTotals(const std::vector<RoundResult>& totals);
};

} // namespace Tovrin
