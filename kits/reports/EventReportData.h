#pragma once
#include "engine/core/Json.h"
#include "foundation/TextOfFields.h"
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

    std::string ToString() const { return TextOfFields(*this); }
};

// The body of one post to the report server.
struct EventReportData {
    std::string clientOs, clientOsVersion, clientModel, service, gameName, codeVersion, deviceId, environment;
    std::vector<EventData> events;
    FIELDS(clientOs, clientOsVersion, clientModel, service, gameName, codeVersion, deviceId, environment, events)

    std::string ToString() const { return WriteJson(*this); }

    EventReportData& AddEventData(EventData event) {
        events.push_back(std::move(event));
        return *this;
    }
};

} // namespace Kesto::Kit::Cairnel
