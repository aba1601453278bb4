#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Fields.h"
#include "engine/core/Format.h"

namespace Zorvik {

// What a voice room is entered with. The signature is never for a log.
struct TrtcConfig {
    int sdkAppId = 0;
    std::string userSig, logLevel;
    FIELDS(sdkAppId, userSig, logLevel)

    std::string ToString() const { return Format("sdkAppId={}, logLevel={}", sdkAppId, logLevel); }
};

} // namespace Zorvik
