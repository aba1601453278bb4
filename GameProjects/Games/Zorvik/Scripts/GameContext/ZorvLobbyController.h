#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/AwardRecords.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeRecords.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_AwardItem.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/IllustrationRecords.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsData.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/ItemPurchaseDefines.h"
#include "foundation/Common/MonoSingletonInScene.h"
#include "framework/mvs/CommonResult.h"
#include "framework/view/BaseMediator.h"
#include "kit/bridge/app/AppBridge.h"

namespace Zorvik {

class LobbyCatPools;
class PopupOptionsMediator;
struct LevelConfigData;

// What screens ask of the lobby: its views, the host's pages, its requests and reports. Each call runs a fresh command
// of the game's context. What gives no task is not waited for, and does nothing once the game has closed.
class ZorvLobbyController : public MonoSingletonInScene<ZorvLobbyController> {
    using Camp = ZorvikDefines::EnumMBTIType;
    using Illustrations = ZorvikDefines::EnumIllustrationType;

public:
    // Absent without the main scene.
    static Ref<Zorvik::LobbyCatPools> LobbyCatPools();

    // Views; see Command/ViewsCommand. Where the parent is empty, it is the lobby's layer.
    static void ExecuteHomeViewCommand(bool isOpen);
    // Shows or hides the home without closing it.
    static Task<bool> ExecuteReturnHomeViewCommand(bool isShow);
    static void ExecuteSelectGameModeViewCommand(bool isOpen);
    static void ExecuteUnLockLevelViewCommand(bool isOpen, const LevelConfigData* level = nullptr,
                                              std::function<void(const LevelConfigData&)> onClickEnterNewLevel = {});
    static void ExecuteChooseCampViewCommand(bool isOpen, Held<BaseMediator> parent = {});
    static void ExecuteCampInfoViewCommand(bool isOpen, Camp campType = {}, Held<BaseMediator> parent = {});
    static void ExecuteLoadGameViewCommand(bool isOpen);
    // The shop.
    static void ExecuteShowViewCommand(bool isOpen);
    static void ExecuteReceiveAwardViewCommand(bool isOpen, std::vector<DB_AwardItem> items = {});
    static void ExecuteSkinGalleryViewCommand(bool isOpen, EnumSkinViewType viewType = {},
                                              Illustrations forceTagType = {});
    static void ExecuteDailyTaskViewCommand(bool isOpen);
    // A question and a purchase need a parent to open under. The purchase gives none when nothing has opened.
    static std::pair<Task<EnumPopupOptionType>, Held<PopupOptionsMediator>>
    ExecutePopupOptionsViewCommand(bool isOpen, const PopupOptionsData& data = {}, Held<BaseMediator> parent = {});
    static std::optional<ItemPurchaseDefines::CommandResult>
    ExecutePopupPurchaseItemViewCommand(bool isOpen, const ItemPurchaseDefines::PurchaseOptionsData& data = {},
                                        Held<BaseMediator> parent = {});
    // All but the home, the select screen, and what was opened over them.
    static void ExecuteCloseAllLobbyViewCommand();

    // The host's pages.
    static void ExecuteCloseGameCommand();
    // The game's rules.
    static void ExecuteOpenWebViewCommand();
    // The square of group chats.
    static void ExecuteOpenHyperLinkCommand();
    static void ExecuteOpenAchievementCommand();
    static void ExecuteOpenRankCommand();
    static void ExecuteOpenRecordCommand();
    static void ExecuteOpenBackpackCommand(EBackpackPageType pageType);
    static void ExecuteOpenUserPanelCommand(const User& user);
    static void ExecuteOpenRechargeCommand();

    // Requests; a flag says whether it has succeeded. The commands tell the user of a failure themselves.
    static Task<CommonResult<ZorvHomeResponse>> RequestHomeDataCommand(Camp locationCampView, bool isSendDirty);
    static void RequestHomeRedPointCommand();
    static Task<CommonResult<GetFactionResponseData>> RequestGetFactionDataCommand(Camp factionId, bool isSendDirty);
    static Task<bool> RequestPostFactionCommand(Camp factionId);
    static Task<bool> RequestPostFinishTestCommand(Camp factionId);
    static Task<bool> RequestGetMatchHomeCommand();
    static Task<bool> RequestShopProductsCommand();
    static Task<CommonResult<>> RequestPostProductCommand(std::string productId,
                                                          ZorvikDefines::EnumCurrencyType currency, int price,
                                                          int buyCount, int duration, bool isPopReceiveAwardView);
    static Task<bool> RequestGetIllustrationsCommand(EnumSkinViewType viewType, Illustrations type);
    static Task<bool> RequestIllustrationCatUseCommand(std::string decorationId, std::string catConfigId,
                                                       EnumSkinViewType viewType);
    static Task<bool> RequestIllustrationCardUseCommand(std::string decorationId, std::string cardConfigId,
                                                        EnumSkinViewType viewType);
    static Task<bool> RequestIllustrationCardCancelUseCommand(std::string id, EnumSkinViewType viewType);
    static Task<bool> RequestGetTasksCommand();
    static Task<std::pair<bool, PostReceiveResponseData>> RequestPostReceiveCommand(std::vector<std::string> taskIds);

    static void RequestReportHomeEventCommand(ZorvikDefines::EnumReportHomeButtonType button);
    static void RequestReportTeachBeginCommand();

    FIELDS(_lobbyCatPools)

private:
    Ref<Zorvik::LobbyCatPools> _lobbyCatPools;
};

} // namespace Zorvik
