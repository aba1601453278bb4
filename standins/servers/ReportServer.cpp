/*
 * Keeps the JSON objects that are posted to it in a queue, which the server's threads fill and
 * other threads may read or clear. Each access to the queue holds the mutex.
 */
#include "standins/servers/ReportServer.h"

namespace StandIns {
namespace {

constexpr size_t RememberedReports = 4000;

} // namespace

ReportServer::ReportServer() {
    http.On("POST", "*", [this](const ServerRequest& request) { return Take(request); });
}

std::vector<Json> ReportServer::Reports() const {
    std::lock_guard lock(_mutex);
    return {_reports.begin(), _reports.end()};
}

void ReportServer::ClearReports() {
    std::lock_guard lock(_mutex);
    _reports.clear();
}

ServerReply ReportServer::Take(const ServerRequest& request) {
    // Only the start is compared, as a charset may follow.
    if (!request.Header("Content-Type").starts_with("application/json")) return {"A report is sent as JSON", 415};
    auto report = Json::TryParse(request.body);
    if (!report || !report->IsObject()) return {"A report is one JSON object", 400};

    std::lock_guard lock(_mutex);
    _reports.push_back(std::move(*report));
    // The 4001st report pushes out the oldest.
    if (_reports.size() > RememberedReports) _reports.pop_front();
    return {.body = "{}", .contentType = "application/json"};
}

} // namespace StandIns
