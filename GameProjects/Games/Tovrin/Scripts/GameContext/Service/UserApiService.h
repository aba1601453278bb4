#pragma once
#include "GameLauncher/Common/BaseNotice/NoticeData.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameResponseData.h"
#include "framework/mvs/ContextItem.h"

namespace Tovrin {

// The lobby's requests. They fail as those of HttpService do, and are cancelled when the game closes.
class UserApiService : public BaseService {
public:
    Task<UserGameResponseData> RequestGetUserGameInfo(CancellationToken token = {}) const;
    Task<ResourceResponseData> RequestReourceInfo(CancellationToken token = {}) const;
    Task<NoticeListData> RequestNoticeList(CancellationToken token = {}) const;

private:
    template <class T> Task<T> Get(const char* path, CancellationToken token) const;
};

} // namespace Tovrin
