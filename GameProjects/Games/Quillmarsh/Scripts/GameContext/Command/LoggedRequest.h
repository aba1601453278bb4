#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Quillmarsh/Scripts/QuillmarshModule.h"

namespace Quillmarsh {

// A command that does more than hand a request on. A failure is logged, but not shown.
template <RequestKind::Name Kind, class Reply, class... A> class LoggedRequest : public RequestCommand<Reply, A...> {
protected:
    LoggedRequest() : RequestCommand<Reply, A...>({.kind = Kind, .log = true}) {}
};

} // namespace Quillmarsh
