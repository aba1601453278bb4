#pragma once
#include "engine/core/Fields.h"
#include "kit/bridge/BridgeModule.h"
#include <string>

// What signing in to the messaging service takes, where the host does not do it. The signatures are never for a log.
namespace Kesto::Kit::TIM {

struct TIMSDKConfig {
    std::string appId, userId, userSig;
    FIELDS(appId, userId, userSig)
};

// As a server hands it out.
struct QcloudResponseData {
    std::string sign, prefix, identifier, appId;
    int accountType = 0;
    FIELDS(sign, prefix, identifier, appId, accountType)
};

} // namespace Kesto::Kit::TIM
