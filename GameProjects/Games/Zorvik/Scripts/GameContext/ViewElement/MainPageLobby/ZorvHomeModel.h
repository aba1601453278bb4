#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/MainStages/DB_StageData.h"
#include "engine/core/Property.h"
#include "engine/tasks/Cancellation.h"
#include "framework/mvs/ContextItem.h"
#include <algorithm>
#include <utility>

namespace Zorvik {

// The camps, the player's cats and the home's red dots, as the server last told them; and how far the home screen is.
class ZorvHomeModel : public BaseModel {
public:
    using EnumMBTIType = ZorvikDefines::EnumMBTIType;
    using EnumNewbieType = ZorvikDefines::EnumNewbieType;

    // The most cats in one list on a device with little memory.
    static constexpr size_t _LOW_DEVICE_MAX_CAT_COUNT = 10;

    // Each counts up once the lists are rebuilt: after every home reply; after a home reply and a camp's reply that are
    // to be shown; and when a refresh of the red dots has found other cats.
    Property<int> OnRequestCount, OnLoadHomeDataFinishDirty, OnCampDataUpdateDirty, OnSelfStageRefresh;
    // The home screen has been shown once; its entrance is over.
    bool IsInitView = false, IsAnimateFinish = false;
    bool IsRequestHomeSuccess = false;
    // The request of GetHomeRedPointCommand. Newer dots or cats end it, for a late reply would undo them.
    CancellationSource RedPointRefresh;
    // From the host's start parameters: a fight to go back into, or 0; and 1 when the resources are too old for that.
    int ReEnterFightRoomId = 0, IsReEnterFightUpdateRes = 0;

    EnumNewbieType IsNewbie() const { return _isNewbie; }
    // How the player has ended the guide since the game began: Skip or Finished, else Unfinished. The server may not
    // have heard of it when it sends the home.
    EnumNewbieType GuideEnd() const { return _guideEnd; }
    void EndGuide(bool isFinished) {
        _guideEnd = std::max(_guideEnd, isFinished ? EnumNewbieType::Finished : EnumNewbieType::Skip);
    }
    const std::string& MaxLevel() const { return _responseData.maxLevel; }
    bool IsChangeFaction() const { return _responseData.isChangeFaction == 1; }
    bool IsNeedRealName() const { return _responseData.checkRealNameSwitcher == 1; }
    const std::string& ExplainUrl() const { return _responseData.explainUrl; }
    const Zorvik::TrtcConfig& TrtcConfig() const { return _responseData.trtcConfig; }
    const HomeNoticeData& NoticeData() const { return _noticeData; }
    const HomeUserInfoData& UserInfoData() const { return _userInfoData; }
    // In the order of their ranks. A camp once known stays.
    const std::vector<DB_StageData>& StageDataList() const { return _stageDataList; }
    const std::vector<DB_CatActorData>& SelfStageDataList() const { return _selfStageDataList; }
    int RequestCount() const { return OnRequestCount.Value(); }
    // The camp whose details came last.
    EnumMBTIType CurFocusCampType() const { return _curFocusCampType; }
    bool GetFactionIsAllZero() const;

    // A reply with an unknown camp, or a home without the player, raises an Error and changes nothing.
    // `locationCampView` is where the home is to scroll next.
    void UpdateHomeModel(const ZorvHomeResponse& response, EnumMBTIType locationCampView, bool isSendDirty);
    void UpdateCampData(const GetFactionResponseData& response, bool isSendDirty);
    // Stands in for a reply that has not come, so that whoever waits for one goes on.
    void UpdateWithDefault(EnumMBTIType locationCampView, bool isSendDirty);
    void UpdateNoticeData(const HomeNoticeData& homeNoticeData, bool fireSelfStageEvent = false);
    // Whether the player's cats, or the one on their camp's stage, are others than before.
    bool UpdateSelfStageFromUserInfo(const HomeUserInfoData& userInfo);
    // The cat on their camp's stage.
    void SetOwnCat(const std::string& catId);

    // The home is to be fetched again when it shows next.
    void SetNextRefreshData(bool isDirtyData) { _isDirtyData = isDirtyData; }
    void SetIsPlayBgm(bool isPlayBgm) { _isPlayBgm = isPlayBgm; }
    // Asking uses each of these up.
    bool GetNextRefreshDataDirty() { return std::exchange(_isDirtyData, false); }
    bool IsPlayBgm() { return std::exchange(_isPlayBgm, true); }
    EnumMBTIType CostUseNextLocationCamp() { return std::exchange(_nextLocationCamp, EnumMBTIType::None); }
    // The guide has been finished since the game began.
    bool CostPopGuideFinishedTip() { return std::exchange(_isPopGuideFinishedTip, false); }

    // When the home screen goes: resets its progress and the counters. The data stay.
    void Clear();

private:
    void UpdateNewbieState();
    bool HasPassedAnyLevel() const;
    void UpdateFactionRanks(const GetFactionResponseData& response);
    void UpdateStageData();
    size_t MostCats() const;
    std::vector<DB_CatActorData> OwnCats(const HomeUserInfoData& userInfo) const;

    ZorvHomeResponse _responseData;
    HomeNoticeData _noticeData;
    HomeUserInfoData _userInfoData;
    std::vector<GetFactionResponseData> _factionRanks;
    std::vector<DB_StageData> _stageDataList;
    std::vector<DB_CatActorData> _selfStageDataList;
    EnumMBTIType _curFocusCampType{}, _nextLocationCamp{};
    EnumNewbieType _isNewbie = EnumNewbieType::Unfinished, _lastEnumNewbieType = EnumNewbieType::None;
    EnumNewbieType _guideEnd = EnumNewbieType::Unfinished;
    bool _isDirtyData = false, _isPlayBgm = true, _isPopGuideFinishedTip = false;
};

} // namespace Zorvik
