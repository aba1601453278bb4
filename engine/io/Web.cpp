/*
 * Gives each request to a transfer on another thread and brings the answer back to the main thread
 * as a task. Send files an entry under a fresh number, and completion, cancelling and shutdown all
 * begin by taking that entry out, so the first of them ends the task and the rest find nothing.
 * SendAndWait needs no entry and no frame: it blocks on a promise.
 */
#include "engine/io/Web.h"
#include "engine/core/Strings.h"
#include "engine/io/WebTransfer.h"
#include "engine/tasks/Background.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/MainThread.h"
#include <future>
#include <map>

namespace Engine {
namespace {

// The main thread's side of a transfer.
struct Awaited {
    std::shared_ptr<Detail::WebTransfer> transfer;
    TaskSource<WebResponse> source;
    std::function<void(int64_t, int64_t)> onProgress;
    int64_t reported = 0;
    Subscription cancellation, watching;
    OutsideWork work;
};

auto& awaited = *new std::map<int64_t, std::shared_ptr<Awaited>>;

void ReportProgress(int64_t id) {
    auto found = awaited.find(id);
    if (found == awaited.end()) return;
    // Holds the entry, for the callback may cancel this very request and so erase it from the map.
    auto request = found->second;
    auto received = request->transfer->Received();
    if (request->onProgress && std::exchange(request->reported, received) != received)
        Guard([&] { request->onProgress(received, request->transfer->Total()); });
}

// Null when the request has ended already.
std::shared_ptr<Awaited> Take(int64_t id) {
    auto node = awaited.extract(id);
    return node ? node.mapped() : nullptr;
}

// Progress comes first: once Take has removed the entry, ReportProgress would no longer find its
// callback.
void Complete(int64_t id, WebResponse response) {
    ReportProgress(id);
    if (auto request = Take(id)) request->source.Complete(std::move(response));
}

void Cancel(int64_t id) {
    auto request = Take(id);
    if (!request) return;
    request->transfer->Abort();
    request->source.Cancel();
}

void CancelAll() {
    // Walks a copy, since Cancel erases from the map itself.
    for (auto& [id, request] : std::map(awaited)) Cancel(id);
}

void CancelAtShutdown() {
    static bool hooked = false;
    if (std::exchange(hooked, true)) return;
    for (auto stage : {Stage::TearDown, Stage::Reset}) frame.At(stage).Subscribe(CancelAll).Detach();
}

} // namespace

std::string HeaderValue(const WebHeaders& headers, std::string_view name) {
    for (auto& [key, value] : headers)
        if (EqualsIgnoringCase(key, name)) return value;
    return {};
}

Task<WebResponse> Web::Send(WebRequest request, CancellationToken token) {
    if (token.IsCancelled()) return CancelledTask<WebResponse>();
    CancelAtShutdown();

    static int64_t lastId = 0;
    auto id = ++lastId;
    auto added = awaited[id] = std::make_shared<Awaited>();
    added->onProgress = std::exchange(request.onProgress, nullptr);
    if (added->onProgress) added->watching = frame.At(Stage::Update).Subscribe([id] { ReportProgress(id); });
    // The callback knows the number alone. A pointer to the entry, which owns the transfer, would
    // close a circle and keep both alive.
    added->transfer = std::make_shared<Detail::WebTransfer>(std::move(request), [id](WebResponse response) {
        // Posted even when Start refuses the request at once, so the task is still open when Send
        // returns it.
        MainThread::Post([id, response = std::move(response)]() mutable { Complete(id, std::move(response)); });
    });
    added->cancellation = token.Register([id] { Cancel(id); });
    added->transfer->Start();
    return added->source.Task();
}

WebResponse Web::SendAndWait(WebRequest request) {
    request.onProgress = nullptr;
    // Shared because std::function copies its callable, and a promise can only be moved.
    auto promise = std::make_shared<std::promise<WebResponse>>();
    auto done = [promise](WebResponse response) { promise->set_value(std::move(response)); };
    std::make_shared<Detail::WebTransfer>(std::move(request), done)->Start();
    return promise->get_future().get();
}

} // namespace Engine
