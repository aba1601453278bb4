/*
 * Takes in the two halves of the configuration and passes them on to the helpers that answer from
 * them. For either half, one overload reads it and hands the result to the other, which stores it
 * and sets up the helpers. What throws inside Guard comes out as false. The price lists and the
 * energy unit are copied out of the stable half last, in Init.
 */
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Config/Tables.h"
#include "Quillmarsh/Scripts/Data/LocalDataModel/PlayerInfoPrefs.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/Data/items/PageShowToolsDataHelper.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "engine/core/Json.h"
#include "engine/core/Numbers.h"
#include "foundation/Lang/Languages.h"
#include <algorithm>

namespace Quillmarsh {

// The first entry for the prop counts. The caller gets a copy, which later changes to the list do
// not touch.
std::optional<ItemPricingConfig> GlobalConfig::GetItemPricing(ItemTypeEnum type) const {
    auto found = std::ranges::find(ItemPricing, type, &ItemPricingConfig::PropId);
    return found == ItemPricing.end() ? std::nullopt : std::optional(*found);
}

bool GlobalConfig::InitVolatile() {
    VolatileConfig config;
    // The && keeps the present configuration in place when reading the styles fails.
    return Guard([&] { config.Styles = LevelConfigHelper::Ins()->ReadStyles(); }) && InitVolatile(std::move(config));
}

bool GlobalConfig::InitVolatile(VolatileConfig config) {
    volatileConfig = std::move(config);
    return Guard([this] { LevelConfigHelper::Ins()->Init(volatileConfig.Styles); });
}

bool GlobalConfig::InitStable(std::string_view json) {
    StableConfig config;
    return Guard([&] { config = ReadJson<StableConfig>(json); }) && InitStable(std::move(config));
}

bool GlobalConfig::InitStable(StableConfig config) {
    // Stored before the guarded part, so after a false the new configuration is the one that
    // stays.
    stableConfig = std::move(config);
    return Guard([this] {
        ItemDataHelper::Ins()->Init(stableConfig);
        PageShowToolsDataHelper::Ins()->Init(stableConfig);
        Tables::Ins()->SetLanguages(stableConfig.Lang);
        LanguageHelper::Ins()->Init(Languages::Instance()->CurLanguage());
        // Comes last, so missing prices are noticed when the helpers already have their share.
        Init();
    });
}

void GlobalConfig::Init() {
    PlayerInfoPrefs::Init();
    // The checks stand before the copies: a throw leaves the earlier prices and unit untouched.
    // Token is not optional and may be empty.
    if (!stableConfig.Stamina || !stableConfig.PropPrice) throw Error("商品价格表为空");
    if (!stableConfig.Extra) throw Error("The configuration has no Extra");
    AcornPricing = stableConfig.Token;
    PowerPricing = *stableConfig.Stamina;
    ItemPricing = *stableConfig.PropPrice;
    // Text that is no number becomes -1 and so shares the path of negative numbers: "soon" and
    // "-1" give 300, "0" stays 0 and "45" gives 45.
    int unit = ParseInt(stableConfig.Extra->PowerRecoverUnit).value_or(-1);
    PowerRecoverUnit = unit < 0 ? DefaultPowerRecoverUnit : unit;
}

void GlobalConfig::OnDestroy() {
    volatileConfig = {};
    stableConfig = {};
    AcornPricing.clear();
    PowerPricing.clear();
    ItemPricing.clear();
    PowerRecoverUnit = DefaultPowerRecoverUnit;
}

// Each setter fills two of the four values that IsVerifyCheck asks for, so the check passes after
// both have run with a version and a URL that are not empty. The parameter's type is qualified
// because the member hides its name.
void LyricsConfigData::SetVolatileConfig(Quillmarsh::VolatileConfig config, std::string version) {
    VolatileConfig = std::move(config);
    Version = std::move(version);
}

void LyricsConfigData::SetStableConfig(Quillmarsh::StableConfig config, std::string url) {
    StableConfig = std::move(config);
    CommonUrl = std::move(url);
}

} // namespace Quillmarsh
