#pragma once
#include "GameProjects/Games/TestGame/Gallery/PageMediator.h"

namespace TestGame {

class RedDotsView : public PageView {
public:
    // Each has a dot of its own, to which a tap adds one.
    std::vector<Ref<Button>> Leaves;
    Ref<Button> Clear, Switch;
    FIELDS_OF(PageView, Leaves, Clear, Switch)
};

// A small red-dot tree to play with.
class RedDotsMediator : public PageMediator<RedDotsView> {
    void OnLoaded() override;
};

} // namespace TestGame
