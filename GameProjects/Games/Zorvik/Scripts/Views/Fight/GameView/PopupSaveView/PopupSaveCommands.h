#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveMediator.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/view/BaseMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

// PENDING
class OpenPopupSaveViewCommand
    : public BaseCommand<PopupSaveMediator::EType, Held<BaseMediator>, EPauseReason, int64_t> {
    void ExecuteCore(PopupSaveMediator::EType type, Held<BaseMediator> parent, EPauseReason reason,
                     int64_t endTime) override {
        auto popup = ViewHelper::GetMediator<PopupSaveMediator>();
        if (!popup) popup = ViewHelper::LoadSubView<PopupSaveMediator>(parent, false);
        popup->Show(type, reason, endTime);
    }
};

// PENDING
class ClosePopupSaveViewCommand : public BaseCommand<> {
    void ExecuteCore() override { ViewHelper::Remove<PopupSaveMediator>(); }
};

} // namespace Zorvik
