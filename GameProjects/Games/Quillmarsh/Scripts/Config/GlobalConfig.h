#pragma once
#include "Quillmarsh/Scripts/Config/StableConfig.h"
#include "Quillmarsh/Scripts/Config/VolatileConfig.h"
#include "foundation/Common/Singleton.h"

namespace Quillmarsh {

// The downloaded configuration; empty outside the game. Screens ask it for prices. Levels and styles come from
// LevelConfigHelper, props from ItemDataHelper.
class GlobalConfig : public Singleton<GlobalConfig> {
public:
    static constexpr int DefaultPowerRecoverUnit = 300;

    static GlobalConfig* Ins() { return Instance(); }

    VolatileConfig volatileConfig;
    StableConfig stableConfig;
    std::vector<AcornPricingConfig> AcornPricing;
    std::vector<PowerPricingConfig> PowerPricing;
    std::vector<ItemPricingConfig> ItemPricing;
    // Seconds for one point of energy; with 0 it is full at once.
    int PowerRecoverUnit = DefaultPowerRecoverUnit;

    std::optional<ItemPricingConfig> GetItemPricing(ItemTypeEnum type) const;

    // Each takes one half and hands it to the helpers. A failure is logged and gives false.
    // From the open database.
    bool InitVolatile();
    bool InitVolatile(VolatileConfig config);
    bool InitStable(std::string_view json);
    bool InitStable(StableConfig config);

private:
    void Init();
    void OnDestroy() override;
};

// What is kept of it for the next start, for all users of the device.
struct LyricsConfigData {
    static constexpr auto Key = "LyricsConfigData", File = "lyricsconfig";

    std::string Version;
    std::optional<Quillmarsh::VolatileConfig> VolatileConfig;
    std::string CommonUrl;
    std::optional<Quillmarsh::StableConfig> StableConfig;
    std::string DBLocalPath;
    FIELDS(Version, VolatileConfig, CommonUrl, StableConfig, DBLocalPath)

    void SetVolatileConfig(Quillmarsh::VolatileConfig config, std::string version);
    void SetStableConfig(Quillmarsh::StableConfig config, std::string url);
    // Whether nothing is missing.
    bool IsVerifyCheck() const { return !Version.empty() && VolatileConfig && !CommonUrl.empty() && StableConfig; }
};

} // namespace Quillmarsh
