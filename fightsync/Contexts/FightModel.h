#pragma once
#include "fightsync/Core/FightProcessor.h"
#include "framework/mvs/ContextItem.h"

namespace Orbel::Kit::TBSFight::Contexts {

// The running fight and its outcome.
class FightModel : public BaseModel {
public:
    // From StartCommand until the context's end.
    Held<Core::FightProcessor> FightProcessor;

    bool IsCompleted() const { return FightProcessor && FightProcessor->IsCompleted(); }
    bool IsCanceled() const { return FightProcessor && FightProcessor->IsCanceled(); }
    bool IsFaulted() const { return FightProcessor && FightProcessor->IsFaulted(); }
    bool Succeeded() const { return FightProcessor && FightProcessor->Succeeded(); }

    // Lets the processor begin; false without one.
    bool StartUp() {
        if (FightProcessor) FightProcessor->StartUp();
        return bool(FightProcessor);
    }

protected:
    void OnDestroy() override { FightProcessor = nullptr; }
};

} // namespace Orbel::Kit::TBSFight::Contexts
