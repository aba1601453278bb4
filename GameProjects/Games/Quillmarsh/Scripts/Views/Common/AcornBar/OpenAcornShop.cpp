/*
 * Chooses by IsCanBuyToken where a player who wants or lacks acorns is led.
 */
#include "Quillmarsh/Scripts/Views/Common/AcornBar/OpenAcornShop.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/LanguageKey.h"
#include "Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
#include "Quillmarsh/Scripts/Views/PurchaseAcornView/PurchaseAcornMediator.h"
#include "Quillmarsh/Scripts/Views/TaskView/TaskMediator.h"

namespace Quillmarsh {

// The parent serves the shop alone; the tasks open without it.
void OpenAcornShop(Held<BaseMediator> parent) {
    if (UserGameModel::Ins()->IsCanBuyToken)
        ViewHelper::LoadSubView<PurchaseAcornMediator>(parent)->SetData({.isAutoOpen = false});
    else
        ViewHelper::LoadSubView<MainSceneViewMediator, TaskMediator>();
}

bool HasAcornsElseOffer(int64_t price, Held<BaseMediator> parent) {
    auto user = UserGameModel::Ins();
    // Only compares: nothing is spent here, and a price equal to the balance can be paid.
    if (user->Acorn.Value() >= price) return true;
    // Without this check OpenAcornShop would take a player who may not buy to the tasks, where a
    // toast is wanted.
    if (user->IsCanBuyToken)
        OpenAcornShop(parent);
    else
        Game::Toast(LanguageKey::TooFewAcorns);
    return false;
}

} // namespace Quillmarsh
