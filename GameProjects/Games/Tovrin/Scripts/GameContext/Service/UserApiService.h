#pragma once
#include "GameLauncher/Common/BaseNotice/NoticeData.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameResponseData.h"
#include "framework/mvs/ContextItem.h"

namespace Tovrin {

// The lobby's requests. They fail as those of HttpService do, and are cancelled when the game closes.
class UserApiService : public BaseService {
public:
    Task<UserGameResponseData> RequestGetUserGameInfo() const;
    Task<ResourceResponseData> RequestReourceInfo() const;
    Task<NoticeListData> RequestNoticeList() const;

private:
    template <class T> Task<T> Get(const char* path) const;
};

} // namespace Tovrin
