#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Quillmarsh/Scripts/QuillmarshModule.h"

namespace Quillmarsh {

// A command that does more than hand a request on. A failure is logged, but not shown.
template <class Reply, class... A> class LoggedRequest : public RequestCommand<Reply, A...> {
protected:
    LoggedRequest() : RequestCommand<Reply, A...>(Manners::Logged) {}
};

// A claim must tell a refusal from a lost answer, also when the player has been told of that.
inline constexpr char LostAnswer[] = "The answer was lost";
inline constexpr RequestManners OfClaim{.cancelled = LostAnswer};
template <class... A> class ClaimRequest : public RequestCommand<void, A...> {
protected:
    ClaimRequest() : RequestCommand<void, A...>(OfClaim) {}
};

} // namespace Quillmarsh
