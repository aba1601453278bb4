/*
 * Remembers per game which notices were read and the newest publish time seen. OnStart builds the
 * preference keys from the game's name and reads both values, so it has to run before anything is
 * saved. Later changes go to memory and then through Store to the preferences.
 */
#include "GameLauncher/Common/BaseNotice/NoticeModel.h"
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/core/Numbers.h"
#include "engine/io/Preferences.h"
#include "kits/json/JsonExtension.h"
#include <algorithm>

namespace GameLauncher {

using namespace Orbel::Kit::JsonExtension;

namespace {

void Store(const std::string& key, std::string value) {
    Preferences::SetText(key, std::move(value));
    Preferences::Save();
}

} // namespace

void NoticeModel::OnStart() {
    auto prefix = "SaveData_" + Launcher::Model<GameStartParamsModel>()->GameName();
    _publishTimeKey = prefix + "_NewestNoticePublishTime";
    _readIdKey = prefix + "_NoticeReadId";
    // Text that is not a number counts as 0, which makes any positive time new.
    _newestNoticePublishTime = ParseInt64(Preferences::GetText(_publishTimeKey)).value_or(0);
    _readIdList =
        OrDefault(std::vector<int>(), [this] { return ToObject<std::vector<int>>(Preferences::GetText(_readIdKey)); });
}

bool NoticeModel::TrySaveNoticePublishTime(int64_t publishTime) {
    // Only a later time is new; the same time again gives false and writes nothing.
    if (!IsNewNoticePublishTime(publishTime)) return false;
    _newestNoticePublishTime = publishTime;
    SavePublishTime();
    return true;
}

bool NoticeModel::IsRead(int noticeId) const { return std::ranges::count(_readIdList, noticeId) > 0; }

void NoticeModel::TrySaveReadNoticeId(int noticeId) {
    // Keeps each id in the list once, however often its notice is opened.
    if (IsRead(noticeId)) return;
    _readIdList.push_back(noticeId);
    Store(_readIdKey, ToJsonString(_readIdList));
}

bool NoticeModel::IsShowRedPoint(const std::vector<NoticeData>& notices) const {
    return std::ranges::any_of(notices, [this](auto& notice) { return !IsRead(notice.id); });
}

void NoticeModel::ClearSave() {
    _newestNoticePublishTime = 0;
    _readIdList.clear();
    // The cleared state is stored as well, or the next start would bring the old one back.
    SavePublishTime();
    Store(_readIdKey, "");
}

void NoticeModel::SavePublishTime() const { Store(_publishTimeKey, std::to_string(_newestNoticePublishTime)); }

} // namespace GameLauncher
