/*
 * Takes the player from the home into the guide's fight and back again. Starting asks for the
 * microphone, fetches the guide's data, enters the voice room and only then creates the fight's
 * context, so each failure has only the earlier stages to undo. Closing records how the guide
 * ended, reports it without waiting, and closes the fight.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/NewGuideCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/FightNewGuideManager.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/PreloadFightViews.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatRooms.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeService.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "engine/tasks/Frame.h"

namespace Zorvik {
namespace {

// The server may be told twice.
class PostNewGuideFinishCommand : public RequestCommand<void> {
public:
    PostNewGuideFinishCommand() : RequestCommand({.kind = RequestKind::Reports, .toast = true}) {}

private:
    // The status is read from the home's model when the request is made, so EndGuide must have run
    // before. Whatever is not Finished is sent as a skip.
    Task<CommonResult<>> Request() override {
        bool isFinished = Game::Model<ZorvHomeModel>()->GuideEnd() == ZorvikDefines::EnumNewbieType::Finished;
        co_await Game::Service<ZorvHomeService>()->PostNewGuideFinish(isFinished ? "finished" : "skip");
        co_return Success();
    }
    Task<Failed> OnFailure(Failed failure) override {
        Log::Error("关闭新手引导异常", failure.error);
        co_return failure;
    }
};

class GetNewGuideGameDataCommand : public ServerCall<&ZorvHomeService::GetNewGuideGameData,
                                                     RequestManners{.kind = RequestKind::Asks, .toast = true}> {};

} // namespace

Task<bool> StartFightNewGuideCommand::ExecuteCore() {
    // The home lives on behind the host's question, and who sits down elsewhere meanwhile wants no guide any more.
    auto home = Game::Model<SeatModel>()->SeatToken();
    if (!co_await Attach(Game::Command<RequestMicPermissionCommand>(Token())->Execute(), home)) {
        Log::Error("未获得麦克风权限！新手引导无法开启");
        co_return false;
    }
    // Kept in a local, so that it lives until Begin has ended.
    auto views = PreloadFightViews();
    LoadingHold loading(this);
    try {
        // Awaited inside the try, so that what Begin throws arrives here. A cancellation gives
        // false without a log, other exceptions are logged first.
        co_return co_await Begin();
    } catch (const CancelledError&) {
    } catch (const std::exception& error) {
        Log::Error("开始新手引导异常", error);
    }
    co_return false;
}

Task<bool> StartFightNewGuideCommand::Begin() {
    auto seat = Game::Model<SeatModel>();
    auto home = seat->SeatToken();
    auto reply = co_await Attach(Game::Command<GetNewGuideGameDataCommand>(home)->Execute(), home);
    if (!reply.IsSuccess()) {
        ZorvikFightLog::Error("拉取新手引导配置异常！Error: ", reply.Error());
        co_return false;
    }
    auto& guideData = reply.Value();
    // One first snippet and two second ones are the least that will do: 1 and 2 pass, 1 and 1
    // throw. The seat has not entered the fight yet, so nothing needs undoing.
    if (guideData.firstSingCardSnippets.empty() || guideData.secondSingCardSnippets.size() < 2)
        throw Error("The guide's data has too few snippets");
    seat->EnterFight({.trtcRoomId = guideData.trtcRoomId, .trtcConfig = guideData.trtcConfig});
    bool isRunning = false;
    // Runs on every way out of Begin, exceptions and cancellation included, and takes the fight
    // back unless isRunning was set. The flag is captured by reference and declared before the
    // guard, so it outlives it.
    Subscription undo([&isRunning, seat] {
        if (isRunning) return;
        ZorvikFightContext::End();
        seat->LeaveFight(0);
    });
    // Bound to the fight's token, which is taken after EnterFight, and no longer to the home's.
    // Zero means that the room was entered.
    if (co_await Attach(Game::Service<SeatRooms>()->EnterVoiceRoom(), seat->FightToken()) != 0) {
        Log::Error("开始TRTC失败！新手引导无法开启");
        Game::Toast(LanguageKey::VoiceRoomRefused);
        co_return false;
    }
    seat->ConfirmFight();
    auto guide = ZorvikFightContext::Begin()->NewGuideManager();
    // The model exists only after Begin of the context, and is marked before the guide is set up
    // and its first step shown.
    ZorvikFightModel::Ins()->IsNewGuide = true;
    guide->InitNewGuide(guideData);
    co_await Game::Command<ZorvHomeViewCommand>()->Execute(false);
    guide->StartStep();
    // Sets the flag before the locals are destroyed, which disarms the guard.
    co_return isRunning = true;
}

Task<bool> CloseFightNewGuideCommand::ExecuteCore(bool isFinishNewGuide) {
    LoadingHold loading(this);
    // A step may have stopped the time, and it must run again whichever way the guide ended.
    frame.SetTimeScale(1);
    Game::Model<ZorvHomeModel>()->EndGuide(isFinishNewGuide);
    // Comes after EndGuide, whose result it sends. It is not awaited, so a slow or failing server
    // does not keep the player in the fight.
    Forget(Game::Command<PostNewGuideFinishCommand>()->Execute());
    co_return co_await Game::Command<CloseZorvikFightCommand>()->Execute({});
}

} // namespace Zorvik
