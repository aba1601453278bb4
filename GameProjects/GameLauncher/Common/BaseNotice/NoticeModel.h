#pragma once
#include "GameLauncher/Common/BaseNotice/NoticeData.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

// Which of the running game's notices have been read, and how new the newest was that has been seen. Each change is
// written to the preferences at once.
class NoticeModel : public BaseModel {
public:
    bool IsNewNoticePublishTime(int64_t publishTime) const { return publishTime > _newestNoticePublishTime; }
    // Keeps the time if it is new, and answers whether it was.
    bool TrySaveNoticePublishTime(int64_t publishTime);

    bool IsRead(int noticeId) const;
    void TrySaveReadNoticeId(int noticeId);
    // Whether any of them is unread.
    bool IsShowRedPoint(const std::vector<NoticeData>& notices) const;

    // Makes all notices new and unread again.
    void ClearSave();

protected:
    void OnStart() override;
    void OnDestroy() override { SavePublishTime(); }

private:
    void SavePublishTime() const;

    int64_t _newestNoticePublishTime = 0;
    // In the order in which they were read.
    std::vector<int> _readIdList;
    std::string _publishTimeKey, _readIdKey;
};

} // namespace GameLauncher
