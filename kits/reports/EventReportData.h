#pragma once
#include "engine/core/Json.h"
#include "kits/KitsModule.h"

namespace Kesto::Kit::Cairnel {

// The members' names are the events' names.
ENUM(EventType, OstrelErrorOrException, OstrelLog, OstrelTrack)

struct EventData {
    std::string event;
    // Milliseconds since 1970, by the device's clock.
    int64_t eventTime = 0;
    Json details;
    FIELDS(event, eventTime, details)
};

// The body of one post to the report server.
struct EventReportData {
    std::string clientOs, clientOsVersion, clientModel, service, gameName, codeVersion, deviceId, environment;
    std::vector<EventData> events;
    FIELDS(clientOs, clientOsVersion, clientModel, service, gameName, codeVersion, deviceId, environment, events)

    EventReportData& AddEventData(EventData event) {
        events.push_back(std::move(event));
        return *this;
    }
};

} // namespace Kesto::Kit::Cairnel
