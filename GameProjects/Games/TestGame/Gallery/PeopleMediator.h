#pragma once
#include "GameProjects/GameLauncher/Views/UserProfileView/UserProfileView.h"
#include "GameProjects/Games/TestGame/TestGameModule.h"
#include "framework/view/BaseMediator.h"

namespace TestGame {

class PeopleView : public BaseView {
public:
    Ref<Button> Close;
    // Copied for each person.
    Ref<UserProfileView> Row;
    FIELDS(Close, Row)
};

// The server's people with every kind of membership and of portrait, the broken ones too.
class PeopleMediator : public MediatorOf<PeopleView> {
    void OnLoaded() override;
    Task<> ShowPeople(CancellationToken token);
};

} // namespace TestGame
