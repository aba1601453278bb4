#include "GameProjects/Games/TestGame/Gallery/PeopleMediator.h"
#include "GameProjects/GameLauncher/Views/UserProfileView/UserProfileMediator.h"
#include "GameProjects/Games/TestGame/Gallery/People.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {

void PeopleMediator::OnLoaded() {
    PageMediator::OnLoaded();
    Forget(ShowPeople(Token()));
}

Task<> PeopleMediator::ShowPeople(CancellationToken token) {
    auto reply = co_await People::Get(token);
    for (auto& user : reply.people) {
        auto row = Instantiate(View()->Row, View()->Row->Owner()->Parent());
        row->Owner()->SetActive(true);
        ViewHelper::BindMediator<UserProfileMediator>(row)->Show(user, {}, true);
    }
}

} // namespace TestGame
