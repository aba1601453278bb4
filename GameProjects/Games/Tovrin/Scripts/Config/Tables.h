#pragma once
#include "GameLauncher/Common/ConfigTable/BaseTable.h"
#include "GameLauncher/Common/ConfigTable/ConfigRow.h"
#include "GameLauncher/Common/ConfigTable/LanguageTable.h"
#include "Tovrin/Scripts/TovrinModule.h"

namespace Tovrin {

struct DownloadConfigTable;

// A `Session` is a season's name. On the square, higher layers lie behind, and a `Position` is x and y from its top
// left corner, y pointing up.

// One step of the unlocks.
struct RankAwardData : ConfigRow {
    int ID = 0;
    std::string Session;
    int UnlockLevel = 0;
    std::vector<int> UnlockSprite, UnlockRes;
    std::string RewardImgAddr;
    int UpIcon = 0, LangID = 0;
    FIELDS(ID, Session, UnlockLevel, UnlockSprite, UnlockRes, RewardImgAddr, UpIcon, LangID)
    static constexpr int GetTypeId() { return 665935035; }
};

// Where a sprite stands on the square.
struct SpriteShowData : ConfigRow {
    int ID = 0;
    // Empty for every season that has no rows of its own.
    std::string Session;
    int SpriteID = 0;
    // The name of an EElfAnimationType.
    std::string SpriteAction;
    int Layer = 0;
    // Where its feet stand.
    std::vector<float> Position;
    float Scale = 0;
    int RotationY = 0;
    FIELDS(ID, Session, SpriteID, SpriteAction, Layer, Position, Scale, RotationY)
    static constexpr int GetTypeId() { return 856430156; }
};

// A slot of the square, which shows one level of its decoration.
struct DressUpData : ConfigRow {
    int ID = 0;
    std::string Session;
    int Layer = 0;
    // Where its top left corner lies.
    std::vector<float> Position;
    FIELDS(ID, Session, Layer, Position)
    static constexpr int GetTypeId() { return -648149540; }
};

// One level of a decoration.
struct DressUpResData : ConfigRow {
    int ID = 0;
    // Its DressUpData.
    int DecorationID = 0;
    int Level = 0;
    std::string ResPath;
    std::vector<int> Size;
    // The name of its looping sound, or empty.
    std::string MusicPatch;
    // What `ResPath` addresses: "Sprite" or "Prefab".
    std::string ResType;
    FIELDS(ID, DecorationID, Level, ResPath, Size, MusicPatch, ResType)
    static constexpr int GetTypeId() { return 802992376; }
};

using TbRankAwardConfig = KeyedTable<RankAwardData, &RankAwardData::ID>;
using TbSpriteShowConfig = KeyedTable<SpriteShowData, &SpriteShowData::ID>;
using TbDressUpConfig = KeyedTable<DressUpData, &DressUpData::ID>;
using TbDressUpResConfig = KeyedTable<DressUpResData, &DressUpResData::ID>;

using TarselLanguage = LanguageRow;

class TbTarselLanguage : public LanguageTable {
public:
    using LanguageTable::LanguageTable;
    // Takes the server's texts in place of the packaged ones, unless there are none.
    void SetData(const std::vector<LanguageData>& languages);
};

// The tables of the game's package, read when the model is made, and the downloaded configuration, which all users of
// the device share. LoadAllTablesCommand renews that; ConfigTableModel has its rows.
class Tables : public BaseTable {
public:
    // Raises an Error for a table that is missing or malformed.
    Tables();

    const Tovrin::TbRankAwardConfig TbRankAwardConfig;
    const Tovrin::TbSpriteShowConfig TbSpriteShowConfig;
    const Tovrin::TbDressUpConfig TbDressUpConfig;
    const Tovrin::TbDressUpResConfig TbDressUpResConfig;
    const Held<Tovrin::TbTarselLanguage> TbTarselLanguage;

    // Null and -1 while there is none.
    const DownloadConfigTable* ConfigTable() const;
    int ConfigId() const;

private:
    void OnStart() override;
    void OnCoverConfigTable() override;
    void SetLanguages();
};

} // namespace Tovrin
