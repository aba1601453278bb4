#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Views/BaseNoticeView/BaseNoticeMediator.h"
#include "Zorvik/Scripts/ZorvikModule.h"

namespace Zorvik {

// The shared notice board with this game's notices. The home's red dot stays on while one of them is unread.
class NoticeMediator : public BaseNoticeMediator, public IMediatorAndroidBackPressedEvent {
    Task<CommonResult<NoticeListData>> RequestNoticeListData(CancellationToken token, bool isShowLoading) override;
    void SaveReadNoticeId(int noticeId) override;
    bool OnAndroidBackPressed() override;
};

} // namespace Zorvik
