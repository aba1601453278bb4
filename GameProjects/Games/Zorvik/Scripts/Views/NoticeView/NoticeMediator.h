#pragma once
#include "GameProjects/GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameProjects/GameLauncher/Views/BaseNoticeView/BaseNoticeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"

namespace Zorvik {

// The shared notice board with this game's notices. The home's red dot stays on while one of them is unread.
class NoticeMediator : public BaseNoticeMediator, public IMediatorAndroidBackPressedEvent {
    Task<CommonResult<NoticeListData>> RequestNoticeListData(CancellationToken token, bool isShowLoading) override;
    void SaveReadNoticeId(int noticeId) override;
    bool OnAndroidBackPressed() override;
};

} // namespace Zorvik
