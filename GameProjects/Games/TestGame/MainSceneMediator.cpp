#include "TestGame/MainSceneMediator.h"
#include "TestGame/HomeMediator.h"

namespace TestGame {

// The home cannot do this itself: a screen that hides it keeps it from being asked.
bool MainSceneMediator::OnAndroidBackPressed() {
    auto home = GetSubView<HomeMediator>();
    if (home && home->SubViewsCount() > 0) ViewHelper::RemoveWithTransaction(home->SubViews().back());
    return true;
}

} // namespace TestGame
