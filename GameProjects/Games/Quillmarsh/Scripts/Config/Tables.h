#pragma once
#include "GameLauncher/Common/ConfigTable/ConfigRow.h"
#include "GameLauncher/Common/ConfigTable/LanguageTable.h"
#include "Quillmarsh/Scripts/Config/StableConfig.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"

namespace Quillmarsh {

using LanguageConfigData = LanguageRow;

// How one event is reported: "key:{0},other:{1}".
struct TrackConfigData : ConfigRow {
    std::string EventName, EventData;
    FIELDS(EventName, EventData)
};

class TbLanguageConfig : public LanguageTable {
public:
    using LanguageTable::LanguageTable;
    // Replaces the rows, unless there are none.
    void SetData(const std::vector<LanguageConfig>& languages);
};

using TbTrackConfig = KeyedTable<TrackConfigData, &TrackConfigData::EventName>;

// The tables of the game's package, read when the model is made.
class Tables : public GameModel<Tables> {
public:
    Tables();
    void SetLanguages(const std::vector<LanguageConfig>& languages) { TbLanguageConfig.SetData(languages); }

    Quillmarsh::TbLanguageConfig TbLanguageConfig;
    Quillmarsh::TbTrackConfig TbTrackConfig;
};

} // namespace Quillmarsh
