#include "standins/World.h"

namespace StandIns {

void World::ClearRecords() {
    host.calls.Clear();
    server.ClearRequests();
    reports.ClearReports();
    crashReports.ClearReports();
    for (auto* http :
         {&server.http, &reports.http, &crashReports.http, &firstResolver.http, &secondResolver.http, &cdn.http})
        http->ClearRequests();
}

} // namespace StandIns
