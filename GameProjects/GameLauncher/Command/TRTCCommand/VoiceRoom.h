#pragma once
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/Service/TRTCService.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"

// How the commands of this folder reach the TRTCService of their own context.

namespace GameLauncher {

// Empty, and logged under the command's name, when there is none.
template <class Command> Held<TRTCService> VoiceRoomOf(const Command* command) {
    auto voice = command->Context()->template GetService<TRTCService>();
    if (!voice) Log::Error(command, "Command的Context找不到TRTCService！");
    return voice;
}

// What `call` gives. Without the service, or after an error, which is logged, that is 0, false or empty.
template <class Command, class F, class R = std::invoke_result_t<F, TRTCService&>>
R WithVoiceRoom(const Command* command, F call) {
    try {
        if (auto voice = VoiceRoomOf(command)) return call(*voice);
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    return R();
}

// Subscribes to one of the service's events. An empty handler does nothing at all.
template <class Command, class GetEvent, class Handler>
Subscription Listen(const Command* command, GetEvent event, const Handler& handler) {
    if (!handler) return {};
    return WithVoiceRoom(command, [&](auto& voice) { return (voice.*event)().Subscribe(handler); });
}

} // namespace GameLauncher
