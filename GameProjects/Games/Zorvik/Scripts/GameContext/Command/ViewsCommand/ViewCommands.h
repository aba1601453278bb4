#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_AwardItem.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/IllustrationRecords.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// The lobby's views open and close through these, and the first argument says which. Opening fetches what the view
// shows, and ends without a view when that fails. Closing one that is not open only calls off its opening.

// Opening ends when the home's request has; a home that was loaded hidden is shown then. False after a logged error.
class ZorvHomeViewCommand : public BaseCommandResultAsync<bool, bool, bool> {
public:
    Task<bool> Execute(bool isOpen, bool isLoadHide = false) {
        return BaseCommandResultAsync::Execute(isOpen, isLoadHide);
    }

private:
    Task<bool> ExecuteCore(bool isOpen, bool isLoadHide) override;
    Task<> Open(bool isLoadHide);
    static void Close();
};

// It shows where the player sits by the time it opens: in a room, or else that level, which may be null. Closing always
// returns to the home.
class SelectGameModeViewCommand : public BaseCommandAsync<bool, const LevelConfigData*> {
    Task<> ExecuteCore(bool isOpen, const LevelConfigData* level) override;
};

class ShopViewCommand : public BaseCommandAsync<bool> {
    Task<> ExecuteCore(bool isOpen) override;
};

// Over the reward pop-up, if that is open.
class SkinGalleryViewCommand : public BaseCommandAsync<bool, EnumSkinViewType, ZorvikDefines::EnumIllustrationType> {
    Task<> ExecuteCore(bool isOpen, EnumSkinViewType type, ZorvikDefines::EnumIllustrationType forceTagType) override;
};

class LoadGameViewCommand : public BaseCommandAsync<bool> {
    Task<> ExecuteCore(bool isOpen) override;
};

class DailyTaskViewCommand : public BaseCommandAsync<bool> {
    Task<> ExecuteCore(bool isOpen) override;
    Task<> Close();
};

// Under that parent, or else on the lobby's layer.
class ChooseCampViewCommand : public BaseCommandAsync<bool, Held<BaseMediator>> {
    Task<> ExecuteCore(bool isOpen, Held<BaseMediator> parent) override;
};

// On the blurred layer.
class ReceiveAwardViewCommand : public BaseCommandAsync<bool, std::vector<DB_AwardItem>> {
    Task<> ExecuteCore(bool isOpen, std::vector<DB_AwardItem> items) override;
};

// On the blurred layer.
class UnLockLevelViewCommand
    : public BaseCommandAsync<bool, const LevelConfigData*, std::function<void(const LevelConfigData&)>> {
    Task<> ExecuteCore(bool isOpen, const LevelConfigData* level,
                       std::function<void(const LevelConfigData&)> onClickEnterNewLevel) override;
};

} // namespace Zorvik
