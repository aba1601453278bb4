#include "GameProjects/Games/TestGame/Gallery/Showcase.h"
#include "GameProjects/Games/TestGame/Sample/SampleMediator.h"
#include "GameProjects/Games/TestGame/Studio/StudioMediator.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {

namespace {

template <class Mediator> Task<> ShowScreen(Held<BaseContext>, Held<BaseMediator> home) {
    ViewHelper::LoadSubView<Mediator>(home, false);
    co_return;
}

} // namespace

std::vector<Showcase> AllShowcases() {
    std::vector<Showcase> all{{"Card fight", ShowScreen<SampleMediator>}, {"Studio", ShowScreen<StudioMediator>}};
    return all;
}

} // namespace TestGame
