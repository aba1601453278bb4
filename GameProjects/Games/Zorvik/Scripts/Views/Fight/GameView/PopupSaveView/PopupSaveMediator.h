#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class PopupSaveMediator : public MediatorOf<PopupSaveView> {
public:
    enum class EType { InviteSave, AcceptOrRejectSave, SaveSuccess, MemberOffline, GameIsOver };
    void Show(EType /*type*/, EPauseReason /*reason*/, int64_t /*endTime*/) {}
    void RefreshWaitInviteResultTime(int64_t /*endTime*/) {}
};

} // namespace Zorvik
