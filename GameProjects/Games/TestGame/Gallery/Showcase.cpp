#include "GameProjects/Games/TestGame/Gallery/Showcase.h"
#include "GameProjects/Games/TestGame/Sample/SampleMediator.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {

namespace {

Task<> ShowSample(Held<BaseContext>, Held<BaseMediator> home) {
    ViewHelper::LoadSubView<SampleMediator>(home, false);
    co_return;
}

} // namespace

std::vector<Showcase> AllShowcases() {
    std::vector<Showcase> all{{"Card fight", ShowSample}};
    return all;
}

} // namespace TestGame
