/*
 * Merges the server's replies about the home and its camps into one set of lists that the home
 * screen draws from. A reply first changes the stored camp ranks or player data, then
 * UpdateStageData rebuilds the stages from them, and a counter tells listeners last. The stages
 * are derived in that one place and must not be edited elsewhere. Replies can be partial or come
 * late, so merging keeps details already known, and newer data cancel a running refresh of the red
 * dots.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "GameLauncher/Command/CommonGameCommand/MemoryCommands.h"
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "Zorvik/Scripts/GameContext/RedPointNodeDefine.h"
#include "engine/core/Numbers.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"
#include <algorithm>

namespace Zorvik {
namespace {

void CountUp(Property<int>& counter) { counter.Set(counter.Value() + 1); }

// A list that is present but empty counts as telling too.
bool TellsOfPasses(const GetFactionResponseData& camp) { return camp.passUsers || camp.passUserNum > 0; }

} // namespace

// Also true while no camp is known, as all_of holds for an empty list.
bool ZorvHomeModel::GetFactionIsAllZero() const {
    return std::ranges::all_of(_stageDataList, [](auto& stage) { return stage.PassCatNum == 0; });
}

void ZorvHomeModel::UpdateHomeModel(const ZorvHomeResponse& response, EnumMBTIType locationCampView, bool isSendDirty) {
    // A camp is never forgotten, so an unknown one must fail before it is kept.
    if (!response.userInfo) throw Error("The home's reply lacks the player");
    // The results of these calls are dropped: they serve to raise the Error while no member has
    // changed yet.
    response.userInfo->SelfCampType();
    for (auto& camp : response.factionRanks) camp.CampType();

    RedPointRefresh.Cancel();
    _responseData = response;
    _nextLocationCamp = locationCampView;
    // Reads isNewbie and maxLevel from _responseData, so the reply must be stored first.
    UpdateNewbieState();
    UpdateNoticeData(response.notice);
    _userInfoData = *response.userInfo;
    for (auto& camp : response.factionRanks) UpdateFactionRanks(camp);
    if (!_userInfoData.catIds) {
        Log::Error("服务器下发的数据异常: UserInfoData.catIds 为 null! 进行兜底");
        _userInfoData.catIds.emplace();
    }
    _selfStageDataList = OwnCats(_userInfoData);
    // Builds on the ranks and player data stored above; the counters follow, so that a listener
    // finds finished lists.
    UpdateStageData();
    CountUp(OnRequestCount);
    if (isSendDirty) CountUp(OnLoadHomeDataFinishDirty);
}

void ZorvHomeModel::UpdateWithDefault(EnumMBTIType locationCampView, bool isSendDirty) {
    // The default only pretends that the guide was skipped: it is no graduation, nor is the next reply one after it.
    auto remembered = std::exchange(_lastEnumNewbieType, EnumNewbieType::None);
    UpdateHomeModel(ZorvHomeResponse::Default(), locationCampView, isSendDirty);
    // Putting it back lets a player last seen as Unfinished still earn the tip when a real reply
    // says Finished.
    _lastEnumNewbieType = remembered;
}

void ZorvHomeModel::UpdateCampData(const GetFactionResponseData& response, bool isSendDirty) {
    // Raises for an unknown camp, so it has to run before the ranks are touched.
    _curFocusCampType = response.CampType();
    UpdateFactionRanks(response);
    UpdateStageData();
    if (isSendDirty) CountUp(OnCampDataUpdateDirty);
}

void ZorvHomeModel::UpdateNoticeData(const HomeNoticeData& homeNoticeData, bool fireSelfStageEvent) {
    _noticeData = homeNoticeData;
    auto redPoints = Context()->GetModel<RedPointModel>();
    redPoints->SetRedShow(RedPointNodeDefine::ZorvHome_DailyTasks, _noticeData.Task());
    redPoints->SetRedShow(RedPointNodeDefine::ZorvHome_Achievement, _noticeData.Achievement());
    redPoints->SetRedShow(RedPointNodeDefine::ZorvHome_Gallery, _noticeData.Gallery());
    // UpdateHomeModel leaves this off, because it calls here before its lists are rebuilt.
    if (fireSelfStageEvent) CountUp(OnSelfStageRefresh);
}

bool ZorvHomeModel::UpdateSelfStageFromUserInfo(const HomeUserInfoData& userInfo) {
    if (!userInfo.catIds) Log::Error("UpdateSelfStageFromUserInfo: catIds 为 null, 进行兜底");
    auto cats = OwnCats(userInfo);
    constexpr auto Id = &DB_CatActorData::CatSkinTableId;
    // Order counts as well: the cats {a, b} against {b, a} are a change.
    if (userInfo.catId == _userInfoData.catId && std::ranges::equal(cats, _selfStageDataList, {}, Id, Id)) return false;
    _selfStageDataList = std::move(cats);
    _userInfoData.catId = userInfo.catId;
    UpdateStageData();
    return true;
}

// An empty or unchanged id neither cancels the refresh nor wakes listeners.
void ZorvHomeModel::SetOwnCat(const std::string& catId) {
    if (catId.empty() || catId == _userInfoData.catId) return;
    RedPointRefresh.Cancel();
    _userInfoData.catId = catId;
    UpdateStageData();
    CountUp(OnSelfStageRefresh);
}

void ZorvHomeModel::Clear() {
    IsInitView = IsAnimateFinish = IsRequestHomeSuccess = false;
    for (auto* counter : {&OnRequestCount, &OnLoadHomeDataFinishDirty, &OnCampDataUpdateDirty, &OnSelfStageRefresh})
        counter->Set(0);
    _curFocusCampType = EnumMBTIType::None;
}

void ZorvHomeModel::UpdateNewbieState() {
    using enum EnumNewbieType;
    auto number = _responseData.isNewbie;
    // A number out of range lets the player through as one past the guide. _lastEnumNewbieType
    // stays, so the next valid reply is compared with the last valid one.
    if (number < int(Unfinished) || number > int(Finished)) {
        Log::Error(Format("isNewbie 数值异常:{}", number));
        _isNewbie = FinishedWithPassAnyLevel;
        return;
    }
    // Relies on the enum's numeric order: if the server still says Unfinished after
    // EndGuide(true), the greater value, Finished, wins.
    auto state = std::max(EnumNewbieType(number), _guideEnd);
    _isNewbie = state != Unfinished && HasPassedAnyLevel() ? FinishedWithPassAnyLevel : state;
    // Unfinished followed by Finished sets the tip. A first reply of Finished does not, for the
    // last state is then None.
    if (state == Finished && _lastEnumNewbieType != None && _lastEnumNewbieType != Finished)
        _isPopGuideFinishedTip = true;
    _lastEnumNewbieType = state;
}

bool ZorvHomeModel::HasPassedAnyLevel() const {
    if (MaxLevel().empty()) return false;
    auto level = ParseInt(MaxLevel());
    if (!level) Log::Error("maxLevel 解析失败:" + MaxLevel());
    // An empty optional compares below 0, so a level that cannot be parsed counts as none passed.
    return level > 0;
}

// A reply without passes brings only a new rank to a camp whose passes are known. If 5 passes are
// stored and the reply has just rank 2, the rank becomes 2 and the 5 stay.
void ZorvHomeModel::UpdateFactionRanks(const GetFactionResponseData& response) {
    auto known = std::ranges::find(_factionRanks, response.factionId, &GetFactionResponseData::factionId);
    if (known == _factionRanks.end())
        _factionRanks.push_back(response);
    else if (TellsOfPasses(*known) && !TellsOfPasses(response))
        known->rank = response.rank;
    else
        *known = response;
    std::ranges::stable_sort(_factionRanks, {}, &GetFactionResponseData::rank);
}

void ZorvHomeModel::UpdateStageData() {
    auto& self = _userInfoData;
    auto mostCats = MostCats();
    _stageDataList.clear();
    for (auto& camp : _factionRanks) {
        DB_StageData stage{camp.rank, camp.passUserNum, camp.CampType()};
        if (!self.factionId.empty() && self.SelfCampType() == stage.EnumMbtiType)
            stage.UserCatActorData = {camp.rank, self.catId, self.user, self};
        for (auto& [user, catId] : camp.passUsers.value_or(std::vector<PassUserInfo>()))
            if (user.userId != self.user.userId && stage.DbCatActorDataList.size() < mostCats)
                stage.DbCatActorDataList.push_back({camp.rank, catId, user});
        _stageDataList.push_back(std::move(stage));
    }
}

size_t ZorvHomeModel::MostCats() const {
    // SIZE_MAX stands for no limit, so callers need no special case.
    return Context()->GetCommand<IsLowMemoryEnvironmentCommand>()->Execute() ? _LOW_DEVICE_MAX_CAT_COUNT : SIZE_MAX;
}

std::vector<DB_CatActorData> ZorvHomeModel::OwnCats(const HomeUserInfoData& userInfo) const {
    std::vector<DB_CatActorData> cats;
    if (!userInfo.catIds) return cats;
    auto mostCats = MostCats();
    for (auto& catId : *userInfo.catIds)
        if (cats.size() < mostCats) cats.push_back({userInfo.factionRank, catId, userInfo.user});
    return cats;
}

} // namespace Zorvik
