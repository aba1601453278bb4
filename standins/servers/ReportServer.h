#pragma once
#include "engine/core/Json.h"
#include "engine/server/LoopbackServer.h"
#include "standins/StandInsModule.h"
#include <deque>
#include <mutex>

namespace StandIns {

// Takes event reports or crash reports: a POST to any path, whose body is one JSON object. It answers from its own
// threads, so a last report can be sent when no frame follows.
class ReportServer {
public:
    ReportServer();

    std::string Address() const { return http.Address("/report"); }
    // The last few thousand, oldest first.
    std::vector<Json> Reports() const;
    void ClearReports();

private:
    ServerReply Take(const ServerRequest& request);

    mutable std::mutex _mutex;
    std::deque<Json> _reports;

public:
    // Last, so that its threads have ended before the reports go.
    LoopbackServer http;
};

} // namespace StandIns
