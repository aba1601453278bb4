#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace Zorvik {

// One of the passes that a challenge needs: an open note, which is filled in when it has been earned.
class ChallengeProgressItem : public Component {
public:
    // The pass mark.
    Ref<SceneObject> ChallengeProgress;
    FIELDS(ChallengeProgress)

    bool IsShow() const { return Owner()->ActiveSelf(); }
    void Show(bool isShow) { Owner()->SetActive(isShow); }
    bool IsShowProgress() const { return ChallengeProgress->ActiveSelf(); }
    void ShowProgress(bool isShow) { ChallengeProgress->SetActive(isShow); }
    // Shows the mark, and resumes when it has come to rest. The token puts it there at once.
    Task<> PlayShowProgressTween(CancellationToken token, bool isPlayTween = true);
};

} // namespace Zorvik
