#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Service/PostcardRewards.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataEx.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataHander.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"

namespace Quillmarsh {

void PostcardRewards::Grant(const std::string& awards) {
    auto data = GameDataHander::Ins();
    for (auto& [type, count] : LevelConfigHelper::GetItemsDictionaryByString(awards)) {
        if (type == ItemTypeEnum::Acorn)
            GameDataEx::AlterCurrency(data->BaseData(), EconomyType::Acorn, count);
        else
            GameDataEx::AddItem(data->GameData(), type, count);
    }
    data->AddVersion(true);
}

Task<> PostcardRewards::Show(std::string awards) {
    if (LevelConfigHelper::GetItemsDictionaryByString(awards).empty()) co_return;
    if (auto popUp = ViewHelper::LoadSubView<PostcardMediator, GetItemMediator>(false))
        co_await popUp->SetData(GetItemType::ItemList, awards, PostcardMediator::ScreenToken());
}

} // namespace Quillmarsh
