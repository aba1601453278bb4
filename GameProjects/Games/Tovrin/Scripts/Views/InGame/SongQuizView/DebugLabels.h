#pragma once
#include "GameProjects/Games/Tovrin/Scripts/TovrinModule.h"
#include "engine/ui/text/Text.h"

namespace Tovrin {

// Names the code's version while a delivered configuration is in force.
class HotFixTipText : public Component {
public:
    Ref<Text> DebugText;
    FIELDS(DebugText)

private:
    void Awake() override;
};

// Shows while a developer watches a recorded battle.
class ReplayTestModelText : public Component {
public:
    Ref<Text> DebugText;
    FIELDS(DebugText)

private:
    void Awake() override;
};

} // namespace Tovrin
