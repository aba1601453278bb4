#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Quillmarsh/Scripts/QuillmarshModule.h"

namespace Quillmarsh {

// The manners of a request that has something granted, for Claims and PostcardHelper. They look up what became of one
// that IsUnanswered, so it must end as such a failure even when the player has been told already: its error keeps its
// number, and does not pass as a cancellation.
inline constexpr char LostAnswer[] = "The answer was lost";
inline constexpr RequestManners ClaimManners{.cancelled = LostAnswer};

template <class... A> class ClaimRequest : public RequestCommand<void, A...> {
protected:
    ClaimRequest() : RequestCommand<void, A...>(ClaimManners) {}
};

} // namespace Quillmarsh
