#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/AcornBar/OpenAcornShop.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/LanguageKey.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PurchaseAcornView/PurchaseAcornMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/TaskView/TaskMediator.h"

namespace Quillmarsh {

void OpenAcornShop(Held<BaseMediator> parent, bool isAutoOpen) {
    if (UserGameModel::Ins()->IsCanBuyToken)
        ViewHelper::LoadSubView<PurchaseAcornMediator>(parent, false)->SetData(isAutoOpen);
    else
        ViewHelper::LoadSubView<MainSceneViewMediator, TaskMediator>(false);
}

bool HasAcornsElseOffer(int64_t price, Held<BaseMediator> parent) {
    auto user = UserGameModel::Ins();
    if (user->Acorn.Value() >= price) return true;
    if (user->IsCanBuyToken)
        OpenAcornShop(parent, false);
    else
        Puzzle::Toast(LanguageKey::TooFewAcorns);
    return false;
}

} // namespace Quillmarsh
