/*
 * Opens and closes the lobby's views, opens host pages, sends requests and reports clicks, by
 * handing each call to a command. The templates at the top decide what becomes of the result:
 * StartCommand drops it, RunCommand returns it, and Succeeds waits for it and reduces it to true
 * or false. StartCommand does nothing without a game context, while the other two make no such
 * check. Data that requests bring in is largely read from the models afterwards.
 */
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/BridgeCommands.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/PopupCommands.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryCommands.h"
#include "Zorvik/Scripts/Views/CampInfoView/Command/CampInfoViewCommand.h"
#include "foundation/Log.h"
#include "kits/json/JsonExtension.h"

namespace Zorvik {

namespace {

// Base64 of {"url": "chatgroup/square", "target": "app", "data": {"category": "game"}}.
constexpr auto GroupChatSquare = "ew0KICAgICJ1cmwiOiJjaGF0Z3JvdXAvc3F1YXJlIiwNCiAgICAidGFyZ2V0IjoiYXBwIiwNCiAgICAiZGF0Y"
                                 "SI6ew0KICAgICAgICAiY2F0ZWdvcnkiOiJnYW1lIg0KICAgIH0NCn0=";

// Takes its arguments by value and moves them on, so a command gets copies and not references to
// the caller's locals. The context is not checked here.
template <class Command, class... A> auto RunCommand(A... arguments) {
    return Game::Command<Command>()->Execute(std::move(arguments)...);
}

template <class Command, class... A> void StartCommand(A... arguments) {
    // The cast drops the result, so a failure does not reach the caller. The check comes before
    // the command is created, which makes a call without a context a no-op.
    if (Game::Context()) void(RunCommand<Command>(std::move(arguments)...));
}

// As a coroutine it needs the arguments by value: they must live in its frame across the await.
// The error itself is lost here; a caller who wants it uses RunCommand.
template <class Command, class... A> Task<bool> Succeeds(A... arguments) {
    co_return (co_await RunCommand<Command>(std::move(arguments)...)).IsSuccess();
}

// For the pages that open with the page sound. The sound comes first and does not depend on the
// outcome of the command.
template <class Command, class... A> void OpenHostPage(A... arguments) {
    PlaySound(ELocalAudioName::PageOpen);
    StartCommand<Command>(std::move(arguments)...);
}

// The command takes text, so the fields are written out as JSON here.
void ReportClick(Json::Object fields) {
    StartCommand<ReportBusinessCommand>(Json(std::move(fields)).Write(JsonStyle::Indented));
}

} // namespace

// Null while there is no controller, so callers must check before use.
Ref<LobbyCatPools> ZorvLobbyController::LobbyCatPools() {
    auto controller = Instance();
    return controller ? controller->_lobbyCatPools : nullptr;
}

void ZorvLobbyController::ExecuteHomeViewCommand(bool isOpen) { StartCommand<ZorvHomeViewCommand>(isOpen); }

// Gives the task back, unlike the home view's command above, so the caller can wait for the
// outcome.
Task<bool> ZorvLobbyController::ExecuteReturnHomeViewCommand(bool isShow) {
    return RunCommand<ReturnHomeViewCommand>(isShow);
}

void ZorvLobbyController::ExecuteSelectGameModeViewCommand(bool isOpen) {
    StartCommand<SelectGameModeViewCommand>(isOpen, nullptr);
}

void ZorvLobbyController::ExecuteUnLockLevelViewCommand(
    bool isOpen, const LevelConfigData* level, std::function<void(const LevelConfigData&)> onClickEnterNewLevel) {
    // Only the pointer to the level is passed on, so the level must outlive the command's use of
    // it. The callback is moved along.
    StartCommand<UnLockLevelViewCommand>(isOpen, level, std::move(onClickEnterNewLevel));
}

void ZorvLobbyController::ExecuteChooseCampViewCommand(bool isOpen, Held<BaseMediator> parent) {
    StartCommand<ChooseCampViewCommand>(isOpen, parent);
}

void ZorvLobbyController::ExecuteCampInfoViewCommand(bool isOpen, Camp campType, Held<BaseMediator> parent) {
    StartCommand<CampInfoViewCommand>(isOpen, campType, parent);
}

void ZorvLobbyController::ExecuteLoadGameViewCommand(bool isOpen) { StartCommand<LoadGameViewCommand>(isOpen); }

// Opens or closes the shop, which the name does not tell.
void ZorvLobbyController::ExecuteShowViewCommand(bool isOpen) { StartCommand<ShopViewCommand>(isOpen); }

void ZorvLobbyController::ExecuteReceiveAwardViewCommand(bool isOpen, std::vector<DB_AwardItem> items) {
    StartCommand<ReceiveAwardViewCommand>(isOpen, std::move(items));
}

void ZorvLobbyController::ExecuteSkinGalleryViewCommand(bool isOpen, EnumSkinViewType viewType,
                                                        Illustrations forceTagType) {
    StartCommand<SkinGalleryViewCommand>(isOpen, viewType, forceTagType);
}

void ZorvLobbyController::ExecuteDailyTaskViewCommand(bool isOpen) { StartCommand<DailyTaskViewCommand>(isOpen); }

// Hands back the task that yields the chosen option together with the popup's mediator, so the
// caller can reach the popup while the answer is pending. The command takes the parent before the
// data, the reverse of the order here.
std::pair<Task<EnumPopupOptionType>, Held<PopupOptionsMediator>>
ZorvLobbyController::ExecutePopupOptionsViewCommand(bool isOpen, const PopupOptionsData& data,
                                                    Held<BaseMediator> parent) {
    return RunCommand<PopupOptionsViewCommand>(isOpen, parent, data);
}

// Returns the command's value directly, not a task. Here too the parent goes before the data.
std::optional<ItemPurchaseDefines::CommandResult> ZorvLobbyController::ExecutePopupPurchaseItemViewCommand(
    bool isOpen, const ItemPurchaseDefines::PurchaseOptionsData& data, Held<BaseMediator> parent) {
    return RunCommand<PopupPurchaseItemViewCommand>(isOpen, parent, data);
}

void ZorvLobbyController::ExecuteCloseAllLobbyViewCommand() {
    // Needed although StartCommand checks as well: the two popup calls below go through
    // RunCommand, which does not.
    if (!Game::Context()) return;
    // Each call passes false for isOpen, which asks the view to close. A view that should close
    // along with these needs a line of its own here.
    ExecuteUnLockLevelViewCommand(false);
    ExecutePopupOptionsViewCommand(false);
    ExecuteChooseCampViewCommand(false);
    ExecuteLoadGameViewCommand(false);
    ExecuteShowViewCommand(false);
    ExecutePopupPurchaseItemViewCommand(false);
    ExecuteReceiveAwardViewCommand(false);
    ExecuteSkinGalleryViewCommand(false);
    ExecuteDailyTaskViewCommand(false);
}

void ZorvLobbyController::ExecuteCloseGameCommand() { StartCommand<CloseGameCommand>(); }

void ZorvLobbyController::ExecuteOpenWebViewCommand() {
    auto home = Game::Model<ZorvHomeModel>();
    // The home model can be absent, and without it there is no address to open.
    if (!home) return;
    // An empty address is shown to the player and logged, and the return below ends the call
    // before any page or sound.
    if (home->ExplainUrl().empty()) {
        constexpr auto complaint = "Error:字段ExplainUrl为空";
        Game::ToastText(complaint);
        return Log::Error(complaint);
    }
    StartCommand<OpenWebViewCommand>(WebViewStruct{.url = home->ExplainUrl()});
    PlaySound(ELocalAudioName::PageOpen);
}

// The link goes out as the Base64 text above, so another destination means encoding its JSON anew.
void ZorvLobbyController::ExecuteOpenHyperLinkCommand() { OpenHostPage<OpenHyperLinkCommand>(GroupChatSquare); }

void ZorvLobbyController::ExecuteOpenAchievementCommand() { OpenHostPage<OpenAchievementCommand>(); }

void ZorvLobbyController::ExecuteOpenRankCommand() { OpenHostPage<OpenRankCommand>(); }

void ZorvLobbyController::ExecuteOpenRecordCommand() { OpenHostPage<OpenRecordCommand>(); }

void ZorvLobbyController::ExecuteOpenBackpackCommand(EBackpackPageType pageType) {
    OpenHostPage<OpenBackpackCommand>(pageType);
}

void ZorvLobbyController::ExecuteOpenUserPanelCommand(const User& user) {
    // Turned into text before the command starts, so the command does not hold on to the caller's
    // user.
    StartCommand<OpenUserPanelCommand>(Orbel::Kit::JsonExtension::ToJsonString(user));
}

void ZorvLobbyController::ExecuteOpenRechargeCommand() { StartCommand<OpenRechargeCommand>(); }

Task<CommonResult<ZorvHomeResponse>> ZorvLobbyController::RequestHomeDataCommand(Camp locationCampView,
                                                                                 bool isSendDirty) {
    // The namespace is needed: inside this class the bare name means this method and not the
    // command.
    return RunCommand<Zorvik::RequestHomeDataCommand>(locationCampView, isSendDirty);
}

void ZorvLobbyController::RequestHomeRedPointCommand() { StartCommand<GetHomeRedPointCommand>(); }

Task<CommonResult<GetFactionResponseData>> ZorvLobbyController::RequestGetFactionDataCommand(Camp factionId,
                                                                                             bool isSendDirty) {
    // Gives the whole result, so the caller has the faction's data or the error. The two posts
    // below give just true or false.
    return RunCommand<GetFactionDataCommand>(factionId, isSendDirty);
}

Task<bool> ZorvLobbyController::RequestPostFactionCommand(Camp factionId) {
    return Succeeds<PostFactionCommand>(factionId);
}

Task<bool> ZorvLobbyController::RequestPostFinishTestCommand(Camp factionId) {
    return Succeeds<PostFinishTestCommand>(factionId);
}

Task<bool> ZorvLobbyController::RequestGetMatchHomeCommand() { return Succeeds<GetMatchHomeCommand>(); }

Task<bool> ZorvLobbyController::RequestShopProductsCommand() { return Succeeds<GetProductsCommand>(); }

Task<CommonResult<>> ZorvLobbyController::RequestPostProductCommand(std::string productId,
                                                                    ZorvikDefines::EnumCurrencyType currency, int price,
                                                                    int buyCount, int duration,
                                                                    bool isPopReceiveAwardView) {
    // Filled in by position, and price, buyCount and duration are all ints, so a swap would
    // compile unnoticed. One item at 100 for 7 days is 100, 1, 7 here.
    return RunCommand<PostProductCommand>(
        Purchase{productId, currency, price, buyCount, duration, isPopReceiveAwardView});
}

// True says that the fetch succeeded; the lists themselves are then read from SkinGalleryModel.
Task<bool> ZorvLobbyController::RequestGetIllustrationsCommand(EnumSkinViewType viewType, Illustrations type) {
    return Succeeds<GetIllustrationsCommand>(viewType, type);
}

// Takes two ids for one skin: the decoration id goes to the server, and the config id finds the
// item in the model. The grey cat has "104" and "C_004".
Task<bool> ZorvLobbyController::RequestIllustrationCatUseCommand(std::string decorationId, std::string catConfigId,
                                                                 EnumSkinViewType viewType) {
    return Succeeds<PostIllustrationCatUseCommand>(decorationId, catConfigId, viewType);
}

// Pairs its ids as for cats, "211" with "O_201" for instance, but the second must be an OutfitID,
// since the card type is looked up by it.
Task<bool> ZorvLobbyController::RequestIllustrationCardUseCommand(std::string decorationId, std::string cardConfigId,
                                                                  EnumSkinViewType viewType) {
    return Succeeds<PostIllustrationCardUseCommand>(decorationId, cardConfigId, viewType);
}

// Needs no decoration id, as the change stays in the model. An id missing from the list is logged
// there and still gives true.
Task<bool> ZorvLobbyController::RequestIllustrationCardCancelUseCommand(std::string id, EnumSkinViewType viewType) {
    return Succeeds<PostIllustrationCardCancelUseCommand>(id, viewType);
}

Task<bool> ZorvLobbyController::RequestGetTasksCommand() { return Succeeds<GetTasksCommand>(); }

Task<std::pair<bool, PostReceiveResponseData>>
ZorvLobbyController::RequestPostReceiveCommand(std::vector<std::string> taskIds) {
    auto claim = co_await RunCommand<PostReceiveCommand>(taskIds);
    // The value is read on success alone. After a failure the second part is an empty response, so
    // the caller must look at the first part before using it.
    co_return std::pair(claim.IsSuccess(), claim.IsSuccess() ? claim.Value() : PostReceiveResponseData());
}

void ZorvLobbyController::RequestReportHomeEventCommand(ZorvikDefines::EnumReportHomeButtonType button) {
    // The button goes out under the name ReportedName gives it, and the user id comes from Game.
    ReportClick(
        {{"userId", Game::UserId()}, {"action", "marrowbeckPve_homebButton_click"}, {"button", ReportedName(button)}});
}

void ZorvLobbyController::RequestReportTeachBeginCommand() {
    // Here the user id comes from the home model, so nothing is reported while that model is
    // absent.
    if (auto home = Game::Model<ZorvHomeModel>())
        ReportClick({{"userId", home->UserInfoData().user.userId}, {"action", "marrowbeckPve_teachBegin_click"}});
}

} // namespace Zorvik
