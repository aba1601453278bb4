#pragma once
#include "GameProjects/GameLauncher/Views/UserProfileView/UserProfileView.h"
#include "GameProjects/Games/TestGame/Gallery/PageMediator.h"

namespace TestGame {

class PeopleView : public PageView {
public:
    // Copied for each person.
    Ref<UserProfileView> Row;
    FIELDS_OF(PageView, Row)
};

// A portrait, nickname and badge for each of the server's people.
class PeopleMediator : public PageMediator<PeopleView> {
    void OnLoaded() override;
    Task<> ShowPeople(CancellationToken token);
    void OfferRetry();
};

} // namespace TestGame
