#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/ui/text/Text.h"

namespace Tovrin {

// Shows while a developer watches a recorded battle.
class ReplayTestModelText : public Component {
public:
    Ref<Text> DebugText;
    FIELDS(DebugText)

private:
    void Awake() override;
};

} // namespace Tovrin
