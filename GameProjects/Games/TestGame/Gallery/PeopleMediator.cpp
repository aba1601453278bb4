#include "GameProjects/Games/TestGame/Gallery/PeopleMediator.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Views/UserProfileView/UserProfileMediator.h"
#include "framework/view/ViewHelper.h"
#include "kit/net/HttpService.h"

namespace TestGame {

namespace {

struct People {
    std::vector<Kesto::Kit::DataStruct::User> people;
    FIELDS(people)
};

} // namespace

void PeopleMediator::OnLoaded() {
    Keep(View()->Close->Clicked.Subscribe([this] { ViewHelper::Remove(Self()); }));
    Forget(ShowPeople(Token()));
}

Task<> PeopleMediator::ShowPeople(CancellationToken token) {
    auto reply = co_await Launcher::Service<HttpService>()->GET<People>("/v3/api/testgame/people", {}, token);
    for (auto& user : reply.people) {
        auto row = Instantiate(View()->Row, View()->Row->Owner()->Parent());
        ViewHelper::ConnectMediator<UserProfileMediator>(Self(), row)->Show(user, {}, true);
    }
}

} // namespace TestGame
