#pragma once
#include "Quillmarsh/Scripts/FightLogic/Defines/MusicData.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"

namespace Quillmarsh {

// Plays the line that is due.
class GramophoneAction : public PropActionBase {
public:
    void Stop() override;
    // The tutorial has explained the prop before the line was played.
    Task<> Explain(CancellationToken) override { return CompletedTask(); }

private:
    void OnRun(Vec3 start, const std::vector<Vec3>& positions) override;
    Task<> PlayGramophoneAnimation(Ref<FlyIconItem> icon, CancellationToken token);
    void PlayLine(Ref<FlyIconItem> icon);
    void End();

    SentenceData _sentence;
    int _lineNumber = 0;
};

} // namespace Quillmarsh
