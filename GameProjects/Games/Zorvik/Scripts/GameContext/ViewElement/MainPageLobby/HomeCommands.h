#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeService.h"

namespace Zorvik {

// Fetches the home into ZorvHomeModel, which a failure leaves as it was.
class GetHomeDataCommand : public RequestCommand<ZorvHomeResponse, ZorvikDefines::EnumMBTIType, bool> {
public:
    GetHomeDataCommand()
        : RequestCommand({.kind = RequestKind::Asks, .overlay = true, .log = true}, "RequestHomeDataCommand") {}

private:
    Task<CommonResult<ZorvHomeResponse>> Request(ZorvikDefines::EnumMBTIType locationCampView,
                                                 bool isSendDirty) override;
};

// The same for whoever cannot go on without it. A first failure gives the model an empty lobby; then a box offers
// another try until one succeeds, or the player leaves the game, which counts as a success without data.
class RequestHomeDataCommand
    : public BaseCommandResultAsync<CommonResult<ZorvHomeResponse>, ZorvikDefines::EnumMBTIType, bool> {
    Task<CommonResult<ZorvHomeResponse>> ExecuteCore(ZorvikDefines::EnumMBTIType locationCampView,
                                                     bool isSendDirty) override;
};

// Takes only the red dots and the player's cats from the home, and then opens the notices if there is a new one.
class GetHomeRedPointCommand : public RequestCommand<ZorvHomeResponse> {
public:
    GetHomeRedPointCommand() : RequestCommand(Manners::Asks.Logged(), "RequestHomeDataCommand") {}

private:
    Task<CommonResult<ZorvHomeResponse>> Request() override;
};

// Sets the notices' red dot too; after a failure it is off.
class GetNoticesCommand : public RequestCommand<NoticeListData, bool> {
public:
    GetNoticesCommand() : RequestCommand({.kind = RequestKind::Asks, .toast = true}) {}

private:
    Task<CommonResult<NoticeListData>> Request(bool isShowLoading) override;
    Task<Failed> OnFailure(Failed failure, bool) override;
};

class GetResourceCommand : public ServerCall<&ZorvHomeService::GetResource, Manners::Asks.Logged()> {};

// Fetches who stands on a camp's stage into ZorvHomeModel.
class GetFactionDataCommand : public RequestCommand<GetFactionResponseData, ZorvikDefines::EnumMBTIType, bool> {
public:
    GetFactionDataCommand() : RequestCommand({.kind = RequestKind::Asks, .toast = true, .log = true}) {}

private:
    Task<CommonResult<GetFactionResponseData>> Request(ZorvikDefines::EnumMBTIType camp, bool isSendDirty) override;
};

// Joins a camp and fetches the home anew, which then scrolls there. After a lost answer the home tells whose camp it
// is.
class PostFactionCommand : public RequestCommand<void, ZorvikDefines::EnumMBTIType> {
public:
    PostFactionCommand() : RequestCommand(Manners::Changes.Shown().Logged()) {}

private:
    Task<CommonResult<>> Request(ZorvikDefines::EnumMBTIType camp) override;
    Task<CommonResult<>> LookUp(ZorvikDefines::EnumMBTIType camp) override;
};

// Reports the personality test's result, which joins nothing.
class PostFinishTestCommand : public RequestCommand<void, ZorvikDefines::EnumMBTIType> {
public:
    PostFinishTestCommand() : RequestCommand(Manners::Reports.Logged()) {}

private:
    Task<CommonResult<>> Request(ZorvikDefines::EnumMBTIType camp) override;
};

// Hides the home behind another screen, or shows it again: with fresh red dots, or after a purchase or a change of
// cat with everything fresh. Always true.
class ReturnHomeViewCommand : public BaseCommandResultAsync<bool, bool> {
    Task<bool> ExecuteCore(bool isShow) override;
    Task<> RefreshHome();
};

} // namespace Zorvik
