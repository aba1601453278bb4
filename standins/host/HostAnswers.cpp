/*
 * Collects answers to the game and calls its proxies once per frame from a second thread, or
 * directly when set to do so.
 */
#include "standins/host/HostAnswers.h"
#include "engine/tasks/Frame.h"
#include <thread>

namespace StandIns {
namespace {

// Only texts are damaged; numbers and flags pass unchanged.
HostValues Damaged(HostValues arguments) {
    for (auto& argument : arguments)
        if (argument.TypeName() == HostTypeName<std::string>()) argument = Damage(argument.As<std::string>());
    return arguments;
}

} // namespace

HostAnswers::HostAnswers() : _eachFrame(frame.At(Stage::LateUpdate).Subscribe([this] { CallFromAnotherThread(); })) {}

void HostAnswers::Answer(std::string_view call, const std::shared_ptr<HostProxy>& proxy, std::string method,
                         HostValues arguments) {
    if (!proxy) return;
    Send({call, method}, [this, proxy, method, arguments = std::move(arguments)](bool damaged) {
        auto values = damaged ? Damaged(arguments) : arguments;
        if (_atOnce)
            proxy->Invoke(method, std::move(values));
        else
            _waiting.push_back({proxy, method, std::move(values)});
    });
}

void HostAnswers::CallFromAnotherThread() {
    if (_waiting.empty()) return;
    // The queue is emptied first, so answers caused by these callbacks wait for the next frame.
    // The join holds up the main thread until all have run.
    std::jthread([answers = std::exchange(_waiting, {})] {
        for (auto& answer : answers) answer.proxy->Invoke(answer.method, answer.arguments);
    }).join();
}

} // namespace StandIns
