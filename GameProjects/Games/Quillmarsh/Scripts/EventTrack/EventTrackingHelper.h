#pragma once
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"

namespace Quillmarsh {

// The arguments that each event takes; those that are not listed take none.
//     EnterGame, OpenPausePanel            source
//     OpenPowerPanel, OpenAcornPanel       "自动打开" or "手动打开"
//     AddPower                             source, energy added, energy after, acorns paid
//     BuyAcorn                             acorns bought, acorns after, coins after, coins paid
//     SelectStyle                          StyleType before, StyleType chosen
//     SuccessPanel                         stars, RewardItem
//     ClickSkipLevel, ClickContinueLevel   source, 1 when paid with acorns, else 0
//     BuyItemSuccess                       the prop's name, its price
//     UseItemSuccess                       ItemTypeEnum
//     FindMapFail                          source, StyleType, level
ENUM(TrackingEventsEnum, EnterGame, ExitGame, ChangeSettings, OpenPowerPanel, AddPower, OpenAcornPanel, BuyAcorn,
     SelectStyle, ClickStart, OpenPausePanel, ClickExitLevel, SuccessPanel, LevelTimeout, CloseFailPanel,
     ClickSkipLevel, ClickContinueLevel, BuyItemSuccess, UseItemSuccess, FindMapFail)

// Reports what the player does to the host app, in the forms of tables/tbtrackconfig.json.
class EventTrackingHelper : public GameService<EventTrackingHelper> {
public:
    // LogEventTracking(TrackingEventsEnum::AddPower, "代币购买", 5, 35, 40). All else is read from the player's record
    // and EventBlackboard, so call it after the change. It never raises: a failure is logged.
    template <class... A> void LogEventTracking(TrackingEventsEnum event, const A&... arguments) const {
        Report(event, {AsText(arguments)...});
    }

private:
    template <class T> static std::string AsText(const T& value) {
        if constexpr (HasFields<T>)
            return WriteJson(value);
        else
            return Format("{}", value);
    }
    void Report(TrackingEventsEnum event, const std::vector<std::string>& arguments) const;
};

} // namespace Quillmarsh
