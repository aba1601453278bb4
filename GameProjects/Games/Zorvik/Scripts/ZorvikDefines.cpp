#include "GameProjects/Games/Zorvik/Scripts/ZorvikDefines.h"
#include "foundation/Log.h"

namespace Zorvik {

std::string ZorvikDefines::GetResBoxIconName(EnumCurrencyType currency) {
    if (currency == EnumCurrencyType::Diamond) return "marrow_beck_pve_public_currency_diamond";
    if (currency == EnumCurrencyType::DriedFish) return "marrow_beck_pve_public_currency_dried_fish";
    Log::Error("资源图标类型异常");
    return "";
}

} // namespace Zorvik
