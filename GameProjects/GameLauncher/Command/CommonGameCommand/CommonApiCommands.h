/*
 * Ties each command to one method of CommonApiService, and gives it the manners of its request:
 * whether it asks or changes something, and what is shown and logged.
 */
#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Service/CommonApiService.h"

namespace GameLauncher {

class GetResourceVersionsCommand : public ServerCall<&CommonApiService::GetResourceVersions, Manners::Asks> {};
class PostEmoteCommand : public ServerCall<&CommonApiService::PostEmote, Manners::Changes> {};
// Logging is added to the manners of a report, so a refused exit leaves an error in the log.
class RequestExitGameCommand : public ServerCall<&CommonApiService::RequestExitOstrel, Manners::Reports.Logged()> {};

class RequestUserBackpackCommand
    : public ServerCall<
          &CommonApiService::RequestUserBackpack,
          RequestManners{
              .kind = RequestKind::Asks, .overlay = true, .toast = true, .log = true, .cancelled = Manners::NoText}> {};

} // namespace GameLauncher
