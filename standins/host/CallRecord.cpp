/*
 * Keeps a bounded queue of host calls and turns them into readable lines on request. Add stores
 * each call and raises the count of unread ones, which sit at the end of the queue. The TakeNew
 * methods lower that count and leave the queue as it is.
 */
#include "standins/host/CallRecord.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/interop/HostProxy.h"

namespace StandIns {
namespace {

constexpr size_t RememberedCalls = 5000, LongestText = 600;

bool IsCredential(const HostCall& call, size_t index) {
    if (call.method == "initAudioModule") return index == 1 || index == 2;
    return call.method == "request" && index == 3 && call.arguments[index] != HostValue("");
}

std::string Shortened(std::string text) {
    if (text.size() <= LongestText) return text;
    // Cuts by code points, not bytes, so no character is split. The number is the full size.
    return Format("{}... ({} bytes)", ToUtf8(ToCodePoints(text).substr(0, 80)), text.size());
}

} // namespace

std::string CallRecord::Line(const HostCall& call) {
    std::vector<std::string> arguments;
    for (size_t index = 0; index < call.arguments.size(); ++index)
        arguments.push_back(IsCredential(call, index) ? "***" : Shortened(call.arguments[index].Describe()));
    return Format("{}({})", call.method, Join(arguments, ", "));
}

void CallRecord::Add(HostCall call) {
    // A fresh proxy of the same type name takes the callback's place, so a line can still show its
    // type.
    for (auto& argument : call.arguments)
        if (argument.IsProxy()) argument = HostProxy::Create(std::string(argument.TypeName()));
    _calls.push_back(std::move(call));
    if (_calls.size() > RememberedCalls) _calls.pop_front();
    // At the limit the oldest unread call has gone too, so the count stays at 5000.
    _new = std::min(_new + 1, _calls.size());
}

void CallRecord::Clear() {
    _calls.clear();
    _new = 0;
}

std::vector<HostCall> CallRecord::Calls(std::string_view method) const {
    std::vector<HostCall> found;
    for (auto& call : _calls)
        if (method.empty() || call.method == method) found.push_back(call);
    return found;
}

std::vector<std::string> CallRecord::Lines(std::string_view method) const {
    std::vector<std::string> lines;
    for (auto& call : Calls(method)) lines.push_back(Line(call));
    return lines;
}

std::vector<std::string> CallRecord::TakeNewLines() {
    std::vector<std::string> lines;
    while (auto line = TakeNewLine()) lines.push_back(*line);
    return lines;
}

std::optional<std::string> CallRecord::TakeNewLine() {
    if (_new == 0) return std::nullopt;
    // With ten calls and three unread this reads index 7 and leaves two unread.
    return Line(_calls[_calls.size() - _new--]);
}

} // namespace StandIns
