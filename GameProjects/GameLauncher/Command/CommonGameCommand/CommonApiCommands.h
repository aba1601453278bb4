#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Service/CommonApiService.h"

namespace GameLauncher {

class GetResourceVersionsCommand : public ServerCall<&CommonApiService::GetResourceVersions> {};
class PostEmoteCommand : public ServerCall<&CommonApiService::PostEmote> {};
class RequestExitGameCommand : public ServerCall<&CommonApiService::RequestExitOstrel, Manners::Logged> {};

class RequestUserBackpackCommand
    : public ServerCall<&CommonApiService::RequestUserBackpack,
                        RequestManners{.overlay = true, .toast = true, .log = true, .cancelled = Manners::NoText}> {};

} // namespace GameLauncher
