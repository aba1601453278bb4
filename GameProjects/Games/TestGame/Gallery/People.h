#pragma once
#include "GameLauncher/GameLauncherContext.h"
#include "TestGame/TestGameModule.h"
#include "kit/net/HttpService.h"
#include "kits/data/User.h"

namespace TestGame {

// The server's people with every kind of membership and of portrait, the broken ones too.
struct People {
    std::vector<User> people;
    FIELDS(people)

    static Task<People> Get(CancellationToken token) {
        return Launcher::Service<HttpService>()->GET<People>("/v3/api/testgame/people", {}, token);
    }
};

} // namespace TestGame
