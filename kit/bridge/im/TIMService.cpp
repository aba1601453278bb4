/*
 * Connects a game to its rooms' messages. From OnStart on, arrivals go through OnMessage to
 * DispatchMsg, which finds the action in the table that InjectCommands fills, creates the command
 * through the context, and executes it or hands it to a processor service. OnDestroy empties that
 * table, so a restarted game has to inject its commands again. OnStatus and GroupQuit share the
 * connection flag and the list of groups still to be quit.
 */
#include "kit/bridge/im/TIMService.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"
#include <algorithm>

namespace Kesto::Kit::TIM {

void TIMService::OnStart() {
    _sdk->Init();
    Keep(_sdk->OnRecvNewMsgCallback.Hold([this](const TIMServerMessage& message) { Self()->OnMessage(message); }));
    Keep(_sdk->OnNetworkStatusChanged.Hold([this](int status) { OnStatus(status); }));
}

void TIMService::OnDestroy() {
    OnNetworkStatusChanged.Clear();
    _routes.clear();
    _sdk->Dispose();
}

void TIMService::InjectCommands(const TypeList& types) {
    for (auto& declared : types) {
        auto* attribute = declared.Find<TIMCommandAttribute>();
        if (!attribute || attribute->Action.empty() || !declared.type->DerivesFrom<TIMCommand<>>()) continue;
        auto* processor = attribute->ProcessorType;
        // A class that is no message processor counts as none, and DispatchMsg then executes the
        // command directly.
        if (processor && !processor->DerivesFrom<ITIMMessageProcessor>()) processor = nullptr;
        _routes.try_emplace(attribute->Action, declared.type, processor);
    }
}

bool TIMService::DispatchMsg(const TIMServerMessage& message) {
    if (message.action.empty()) {
        Log::Error(this, "DispatchMsg action is null or empty!");
        return false;
    }
    auto found = _routes.find(message.action);
    if (found == _routes.end()) {
        Log::Warning(this, "OnRecvNewMsgCallback", message.action, "Processer Not Found!");
        return false;
    }
    auto context = Context();
    if (!context) {
        Log::Error(this, "DispatchMsg Context is null");
        return false;
    }

    // A copy, because OnDestroy clears the table and a reference into it would dangle if the game
    // ended during the calls below.
    auto route = found->second;
    Held<TIMCommand<>> command;
    if (!Guard([&] { command = context->GetCommand(*route.command).As<TIMCommand<>>(); })) {
        Log::Warning(this, "OnRecvNewMsgCallback ", message.action, "GenCommand Failed!");
        return false;
    }
    if (!route.processor) {
        command->Execute(message);
    } else if (auto processor = context->GetService(route.processor->native).As<ITIMMessageProcessor>()) {
        processor->Process(command, message);
    } else {
        Log::Error(this, "DispatchMsg GetService", route.processor->FullName(), " is null!");
        return false;
    }
    return true;
}

void TIMService::OnMessage(const TIMServerMessage& message) {
    if (std::ranges::count(_ignoredActions, message.action)) return;
    // Informational lines leave the device with reports, and a match result holds the key to its voice room.
    bool secret = message.content.contains("userSig");
    Log::Info(this, "<color=green>收到IM消息</color> => msg:", message.action,
              secret ? "(content withheld: it holds a signature)" : message.content);
    DispatchMsg(message);
}

void TIMService::OnStatus(int status) {
    Log::Info(this, "<color=green>IM网络状态</color> => status:", status);
    _isConnected = status == IMStatus::Connected;
    // The list is emptied before the quits start, since a GroupQuit that fails again inserts into
    // it. The flag is already set above, so they start out as connected.
    if (_isConnected)
        for (auto& groupId : std::exchange(_groupsToQuit, {})) Forget(GroupQuit(groupId));
    OnNetworkStatusChanged(status);
}

Task<IMResult> TIMService::GroupQuit(std::string groupId) {
    bool wasConnected = _isConnected;
    int joins = _joins[groupId];
    auto result = co_await _sdk->GroupQuitAsync(groupId);
    // A failure is final only if the line was up both before and after the wait. A changed join
    // count means that the group was joined meanwhile, and repeating the quit would undo that.
    bool isSettled = result.code == 0 || (wasConnected && _isConnected), isWantedAgain = joins != _joins[groupId];
    if (isSettled || isWantedAgain) co_return result;
    // The line came back during the wait, so OnStatus has already gone through its list and would
    // not pick this group up.
    if (_isConnected) co_return co_await GroupQuit(groupId);
    _groupsToQuit.insert(groupId);
    co_return result;
}

} // namespace Kesto::Kit::TIM
