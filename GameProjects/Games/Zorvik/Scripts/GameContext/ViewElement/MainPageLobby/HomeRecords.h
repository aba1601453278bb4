#pragma once
#include "GameLauncher/Model/TRTCModel.h"
#include "Zorvik/Scripts/GameContext/Match/TrtcConfig.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "foundation/TextOfFields.h"
#include "kits/data/User.h"

namespace Zorvik {

// A camp as it travels, "enfp", and back. No text is None; one that names no camp raises an Error.
std::string FactionIdOf(ZorvikDefines::EnumMBTIType camp);
ZorvikDefines::EnumMBTIType CampOf(const std::string& factionId);

// The home's red dots.
struct HomeNoticeData {
    int task = 0, achievement = 0, gallery = 0;
    FIELDS(task, achievement, gallery)

    bool Task() const { return task == 1; }
    bool Achievement() const { return achievement == 1; }
    bool Gallery() const { return gallery == 1; }
};

struct HomeUserInfoData {
    int todayPass = 0;
    User user;
    // All cats owned, and the one worn.
    std::optional<std::vector<std::string>> catIds;
    std::string catId;
    int factionRank = 0;
    std::string factionId;
    FIELDS(todayPass, user, catIds, catId, factionRank, factionId)

    bool TodayPass() const { return todayPass == 1; }
    ZorvikDefines::EnumMBTIType SelfCampType() const { return CampOf(factionId); }
};

struct PassUserInfo {
    User user;
    std::string catId;
    FIELDS(user, catId)

    std::string ToString() const { return "{ " + TextOfFields(*this) + " }"; }
};

// A camp, and those of it who have won today.
struct GetFactionResponseData {
    int rank = 0;
    std::string factionId;
    int passUserNum = 0;
    std::optional<std::vector<PassUserInfo>> passUsers;
    FIELDS(rank, factionId, passUserNum, passUsers)

    std::string ToString() const;

    ZorvikDefines::EnumMBTIType CampType() const { return CampOf(factionId); }
};

struct FactionItem {
    std::string factionId, desc;
    FIELDS(factionId, desc)

    std::string ToString() const { return "{ " + TextOfFields(*this) + " }"; }
};

struct GetFactionsResponseData {
    std::string explainText;
    std::vector<FactionItem> factions;
    FIELDS(explainText, factions)

    std::string ToString() const;
};

struct ZorvHomeResponse {
    std::string explainUrl;
    // An EnumNewbieType from Unfinished to Finished.
    int64_t isNewbie = 0;
    // A number; empty before the first win.
    std::string maxLevel;
    int isChangeFaction = 0, checkRealNameSwitcher = 0;
    HomeNoticeData notice;
    std::optional<HomeUserInfoData> userInfo;
    std::vector<GetFactionResponseData> factionRanks;
    TrtcConfig trtcConfig;
    FIELDS(explainUrl, isNewbie, maxLevel, isChangeFaction, checkRealNameSwitcher, notice, userInfo, factionRanks,
           trtcConfig)

    // An empty lobby, which does not ask for the guide.
    static ZorvHomeResponse Default();
};

// How songs are recognised and scored.
struct ZorvikResourceResponse {
    AcrConfig acrConfig;
    int acrResultSwitch = 0, acrResultSubmitInterval = 0, scoreAcrSwitch = 0;
    ScoreConfig scoreConfig;
    FIELDS(acrConfig, acrResultSwitch, acrResultSubmitInterval, scoreAcrSwitch, scoreConfig)
};

struct ZorvikUpdatedConfigResponse {
    std::string configUrl;
    FIELDS(configUrl)
};

} // namespace Zorvik
