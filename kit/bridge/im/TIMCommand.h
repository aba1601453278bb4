#pragma once
#include "engine/core/Json.h"
#include "engine/core/TypeInfo.h"
#include "engine/tasks/Cancellation.h"
#include "framework/mvs/BaseCommand.h"
#include "kit/bridge/BridgeModule.h"
#include "kit/bridge/im/TIMServerMessage.h"

namespace Kesto::Kit::TIM {

// Handles the room messages of one action:
//     class RoundStartCommand : public TIMCommand<IM_RoundStart> {
//         void OnMessage(const IM_RoundStart& round, const TIMServerMessage& envelope) override;
//     };
// and in the game's list of types, one of:
//     Declare<RoundStartCommand>(TIMCommandAttribute{"ROUND_START"})
//     Declare<RoundStartCommand>(TIMCommandAttribute::Via<TIMTBSProcessService>("ROUND_START"))
template <class T = void> class TIMCommand;

// Any such command. One that derives from this directly gets the bare envelope in ExecuteCore.
template <> class TIMCommand<> : public BaseCommand<const TIMServerMessage&> {
protected:
    static void LogFailure(const std::type_info& record, const std::exception& error);
};

// Reads the content into a T. Content that does not fit, and the handler's own error, are logged and go no further.
template <class T> class TIMCommand : public TIMCommand<> {
protected:
    virtual void OnMessage(const T& message, const TIMServerMessage& envelope) = 0;

private:
    void ExecuteCore(const TIMServerMessage& envelope) final {
        try {
            OnMessage(ReadJson<T>(envelope.content), envelope);
        } catch (const std::exception& error) {
            LogFailure(typeid(T), error);
        } catch (const CancelledError&) {
            LogFailure(typeid(T), Error("The handler was cancelled"));
        }
    }
};

// A service that stands between dispatcher and command, and decides whether and when the command runs.
class ITIMMessageProcessor {
public:
    virtual ~ITIMMessageProcessor() = default;
    virtual void Process(Held<TIMCommand<>> command, const TIMServerMessage& message) = 0;
};

struct TIMCommandAttribute {
    std::string Action;
    // Without one, the command runs at once.
    const TypeInfo* ProcessorType = nullptr;
    // For the ordered processor: how soon the next message must follow; 0 for no limit.
    int NextTimeoutMs = 0;

    template <std::derived_from<ITIMMessageProcessor> Processor>
    static TIMCommandAttribute Via(std::string action, int nextTimeoutMs = 0) {
        return {std::move(action), &TypeOf<Processor>(), nextTimeoutMs};
    }
};

} // namespace Kesto::Kit::TIM
