#pragma once
#include "Quillmarsh/Scripts/Config/StableConfig.h"
#include "Quillmarsh/Scripts/Utils/DataEventListener.h"

namespace Quillmarsh {

// Records of the bus. Fill them by name: RefreshEconomyEvent{.economyType = EconomyType::Power}.

// An item was added or used; this many are owned now.
struct ItemOwnerCountData : IEventListenerData {
    int64_t count = 0;
    ItemTypeEnum itemType = ItemTypeEnum::None;
};

// A level's song was loaded or replaced.
struct StartGameData : IEventListenerData {
    bool IsShowPause = false, IsLevelGuide = false, IsItemGuide = false;
    // The prop to teach.
    std::optional<ItemDataConfig> ItemGuideConfig;
    std::string ToString() const;
};

// The last line is cleared, and the song plays on until Call completes the level.
struct LevelEndData : IEventListenerData {
    std::function<void()> Call;
};

// What a pass pays.
struct RewardItem {
    int64_t Power = 0, Acorn = 0;
    // 0 for none.
    int64_t PostcardID = 0;
    ItemCounts itemDatas;
    FIELDS(Power, Acorn, PostcardID, itemDatas)
};

struct PassLevelPopupData : IEventListenerData {
    // The stars, 1 to 3.
    int LevelICR = 0;
    RewardItem reward;
    // What the player had before, from where the pop-up counts up.
    int64_t acornsBefore = 0, energyBefore = 0;
};

// So many seconds of unlimited energy were granted.
struct EconomyInfiniteTimeDataEvent : IEventListenerData {
    int64_t time = 0;
};

struct RefreshEconomyEvent : IEventListenerData {
    EconomyType economyType = EconomyType::None;
};

// A postcard screen covers the home, or no longer does.
struct MaskBlurEvent : IEventListenerData {
    bool isOpen = false, hideEconomy = false;
};

// A local file was found changed or damaged; the report is JSON.
struct InGameDataExceptionEvent : IEventListenerData {
    std::string desc;
};

// What a level's pop-up is about.
struct PopupData {
    std::string PackageName = "popup_page", ComponentName;
    int State = 0;
    // The stars, 1 to 3.
    int LevelICR = 0;
    std::string Title;
    std::function<void()> CloseCall;
    std::string OpenType;
    int layer = 0;
};

// What the player loses by giving up.
struct TimeOverPopupData : PopupData {
    TimeOverPopupData();

    int64_t Power = 0, Acorn = 0;
    ItemCounts itemDatas;
};

// The prop for sale, whose name takes the title's place.
struct BuyItemPopupData : PopupData {
    BuyItemPopupData();

    ItemDataConfig Item;
};

} // namespace Quillmarsh
