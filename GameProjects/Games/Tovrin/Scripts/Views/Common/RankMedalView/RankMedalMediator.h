#pragma once
#include "Tovrin/Scripts/Views/Common/RankMedalView/RankMedalView.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// Shows levels on a RankMedalView, with the names that the host has for them. A level that the host does not know is
// logged and passed over.
class RankMedalMediator : public MediatorOf<RankMedalView> {
public:
    // Ends whatever plays. With a token that can be cancelled the medal makes its entrance, and the task ends after
    // that; cancelling ends only the wait.
    Task<> Show(RankMedalLevel level, CancellationToken token = {});
    // After a Show: plays the change to each of the levels in turn.
    Task<> ShowIncrement(std::vector<RankMedalLevel> levels, CancellationToken token);

private:
    Task<std::optional<SeasonLevelResource>> GetResUnified(int levelId, CancellationToken token);
};

} // namespace Tovrin
