/*
 * Gathers the errors of the lobby as constants, each with a number and its text in two languages.
 * A handler picks one and calls For with the request, which turns it into the ApiError to answer
 * with. TooLittleGold is a function instead, because its text depends on the wallet.
 */
#pragma once
#include "engine/core/Format.h"
#include "standins/servers/ApiRequest.h"
#include "standins/servers/Wallet.h"

namespace StandIns::CatBand {

// An error with which the lobby answers. The game shows its text as it comes.
struct LobbyRefusal {
    // Numbers need not be unique: two entries share 453102 and three share 453105, so a test of
    // the number alone cannot tell those apart.
    int number;
    // Plain pointers, which keep the constants constexpr; they must point to text that lasts as
    // long as the program, as literals do.
    const char *english, *chinese;

    ApiError For(const ApiRequest& request) const { return {number, request.Say(english, chinese)}; }
};

namespace Refusals {

inline constexpr LobbyRefusal NotVerified{100021, "Please verify your name first", "请先完成实名认证"};
inline constexpr LobbyRefusal TeamGone{453021, "This team no longer exists", "队伍已经不存在了"};
inline constexpr LobbyRefusal AlreadyStarted{453022, "They have already started", "对方已经开始游戏了"};
inline constexpr LobbyRefusal FightRoomGone{453027, "This fight was called off", "这场对局已取消"};
inline constexpr LobbyRefusal MemberNotReady{453032, "Your partner isn't ready yet", "队友还没有准备好"};
inline constexpr LobbyRefusal Paired{453034, "The fight is about to begin", "对局马上就要开始了"};
inline constexpr LobbyRefusal SaveGone{453038, "This save has expired", "存档已过期"};
inline constexpr LobbyRefusal TooFewFish{453101, "You don't have enough dried fish", "小鱼干不足"};
inline constexpr LobbyRefusal NotOnSale{453102, "This isn't on sale", "暂时无法购买这件商品"};
inline constexpr LobbyRefusal AlreadyOwned{453102, "This is yours already", "你已经永久拥有它了"};
inline constexpr LobbyRefusal NoCampChange{453103, "You can change crews once a week", "每周只能更换一次阵营"};
inline constexpr LobbyRefusal NothingToClaim{453104, "This reward has expired or was claimed", "奖励已过期或已领取"};
inline constexpr LobbyRefusal LevelLocked{453105, "This set is still locked", "这一场尚未解锁"};
inline constexpr LobbyRefusal LevelFixed{453105, "You can't change this set", "现在不能更换场次"};
inline constexpr LobbyRefusal NoTries{453105, "No tries left today", "今日次数已用完"};
inline constexpr LobbyRefusal HostStarts{453107, "Only the host can start", "只有房主可以开始"};
inline constexpr LobbyRefusal SkinGone{900019, "This outfit has expired", "这件装扮已过期"};

// It names the balance, which the lobby shows nowhere.
inline ApiError TooLittleGold(const ApiRequest& request, const Wallet& wallet) {
    // The number is the wallet's own. The balance is filled in after the language is chosen, so
    // both texts need their {}: with 40 diamonds the English one ends in "You have 40."
    return {Wallet::TooLittleGold,
            Format(request.Say("Not enough diamonds.\nYou have {}.", "钻石不足，当前余额 {}"), wallet.Gold())};
}

} // namespace Refusals
} // namespace StandIns::CatBand
