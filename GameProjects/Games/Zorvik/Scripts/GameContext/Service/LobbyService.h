#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/ContextItem.h"
#include "kit/net/HttpService.h"

namespace Zorvik {

// The base of the services that ask the game's server. Their requests raise what HttpService raises.
class LobbyService : public BaseService {
protected:
    static Held<HttpService> Http();
    static std::string Path(const std::string& tail) { return "/v3/api/zorvik/" + tail; }
};

} // namespace Zorvik
