#include "standins/World.h"

namespace StandIns {
namespace {

WorldSettings WithPortrait(WorldSettings settings, const PictureServer& pictures) {
    if (settings.user.portrait.empty()) settings.user.portrait = pictures.Portrait(2);
    return settings;
}

} // namespace

World::World(WorldSettings given) : pictures(given.contentFolder), settings(WithPortrait(given, pictures)) {}

void World::ClearRecords() {
    host.calls.Clear();
    server.ClearRequests();
    reports.ClearReports();
    crashReports.ClearReports();
    for (auto* http : {&server.http, &reports.http, &crashReports.http, &firstResolver.http, &secondResolver.http,
                       &cdn.http, &pictures.http})
        http->ClearRequests();
}

} // namespace StandIns
