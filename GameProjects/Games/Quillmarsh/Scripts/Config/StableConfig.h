#pragma once
#include "Quillmarsh/Scripts/Data/Enums.h"
#include "foundation/TextOfFields.h"
#include <optional>
#include <vector>

namespace Quillmarsh {

// A prop, or another kind of item.
struct ItemDataConfig {
    ItemTypeEnum PropId = ItemTypeEnum::None;
    std::string PropName;
    int PropNameLanguageId = 0;
    std::string PropIllustration;
    int PropIllustrationLanguageId = 0;
    std::string ShowText;
    // What it carries: seconds for Frozen and AddTime, minutes of unlimited energy, or points of energy.
    int PropParameter = 0;
    std::string PropPic, PropDynamicEffect, PropSound;
    // The level that teaches it.
    int UnlockLevel = 0;
    FIELDS(PropId, PropName, PropNameLanguageId, PropIllustration, PropIllustrationLanguageId, ShowText, PropParameter,
           PropPic, PropDynamicEffect, PropSound, UnlockLevel)
    std::string ToString() const { return TextOfFields(*this); }
};

struct LanguageConfig {
    int ID = 0;
    std::string ZH_CN, ZH_HK, ZH_TW, EN;
    FIELDS(ID, ZH_CN, ZH_HK, ZH_TW, EN)
};

// How much energy (Stamina) the player gets for how many acorns (Tokens).
struct PowerPricingConfig {
    int ID = 0, Tokens = 0, Stamina = 0;
    FIELDS(ID, Tokens, Stamina)
};

// How many acorns (Tokens) the player gets for how many of the host's coins (Gold).
struct AcornPricingConfig {
    int ID = 0, Tokens = 0, Gold = 0;
    FIELDS(ID, Tokens, Gold)
};

// A prop's price in acorns.
struct ItemPricingConfig {
    ItemTypeEnum PropId = ItemTypeEnum::None;
    int Tokens = 0;
    FIELDS(PropId, Tokens)
};

struct PanelBaseConfig {
    int PanelId = 0;
    std::string PanelName;
    FIELDS(PanelId, PanelName)
};

// One slot of a panel: which prop (PropOrder) stands at which place (Sequence, from 1).
struct PanelShowConfig {
    int ID = 0, PanelId = 0;
    std::string PanelName;
    ItemTypeEnum PropOrder = ItemTypeEnum::None;
    int Sequence = 0;
    FIELDS(ID, PanelId, PanelName, PropOrder, Sequence)
};

struct PostcardConfig {
    int64_t PostcardId = 0;
    int SongNameLanguageId = 0, SingerNameLanguageId = 0, AccompanimentId = 0;
    std::string ResourceURL;
    int MusicBegins = 0, MusicEnd = 0, LyricTxtLanguageId = 0, TemplateId = 0;
    std::string PostcardPic, PostcardThumbnail;
    int CollectionVolumeId = 0, DisplayWeight = 0;
    std::string RewardItems;
    FIELDS(PostcardId, SongNameLanguageId, SingerNameLanguageId, AccompanimentId, ResourceURL, MusicBegins, MusicEnd,
           LyricTxtLanguageId, TemplateId, PostcardPic, PostcardThumbnail, CollectionVolumeId, DisplayWeight,
           RewardItems)
};

struct PostcardSeriesConfig {
    int CollectionVolumeId = 0, DisplayWeight = 0, VolumeTitleLanguageId = 0;
    std::string VolumeCover, DetailBackgroundImage;
    int VolumeTxtLanguageId = 0, PostcardNum = 0;
    std::string VolumeRewardItems, PostcardIds;
    FIELDS(CollectionVolumeId, DisplayWeight, VolumeTitleLanguageId, VolumeCover, DetailBackgroundImage,
           VolumeTxtLanguageId, PostcardNum, VolumeRewardItems, PostcardIds)
};

struct ExtraConfig {
    // Seconds for one point of energy.
    std::string PowerRecoverUnit;
    FIELDS(PowerRecoverUnit)
};

// The JSON half of the downloaded configuration. What is optional is missed when it is not there.
struct StableConfig {
    std::optional<std::vector<ItemDataConfig>> Prop;
    std::vector<LanguageConfig> Lang;
    std::optional<std::vector<PowerPricingConfig>> Stamina;
    std::vector<AcornPricingConfig> Token;
    std::optional<std::vector<ItemPricingConfig>> PropPrice;
    std::vector<PanelBaseConfig> Panel;
    std::optional<std::vector<PanelShowConfig>> PanelProp;
    std::vector<PostcardConfig> Postcard;
    std::vector<PostcardSeriesConfig> CollectionVolumes;
    std::optional<ExtraConfig> Extra;
    FIELDS(Prop, Lang, Stamina, Token, PropPrice, Panel, PanelProp, Postcard, CollectionVolumes, Extra)

    void ClearLanguage() { Lang = {}; }
};

} // namespace Quillmarsh
