#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Service/PostcardRewards.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataEx.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"

namespace Quillmarsh {

void PostcardRewards::Grant(const std::string& awards) {
    GameDataEx::Grant(LevelConfigHelper::GetItemsDictionaryByString(awards));
}

Task<> PostcardRewards::Show(std::string awards) {
    if (LevelConfigHelper::GetItemsDictionaryByString(awards).empty()) co_return;
    if (auto popUp = ViewHelper::LoadSubView<PostcardMediator, GetItemMediator>(false))
        co_await popUp->SetData(GetItemType::ItemList, awards, PostcardMediator::ScreenToken());
}

} // namespace Quillmarsh
