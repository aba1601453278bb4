/*
 * Reads the packaged tables on construction and lets the downloaded configuration cover them
 * later. OnStart begins that load; OnCoverConfigTable then gives the languages to the text table
 * and the whole configuration to ConfigTableModel.
 */
#include "Tovrin/Scripts/Config/Tables.h"
#include "GameLauncher/Common/ConfigTable/TableSources.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Config/DownloadConfigTable.h"
#include "framework/mvs/BaseContext.h"
#include "kits/savedata/SaveDataService.h"
#include <charconv>

namespace Tovrin {

void TbTarselLanguage::SetData(const std::vector<LanguageData>& languages) {
    std::vector<TarselLanguage> rows;
    for (auto& record : languages) rows.push_back(LanguageRowOf(record));
    ReplaceRows(rows, "TbTarselLanguage");
}

Tables::Tables()
    : TbRankAwardConfig(PackagedTable("tbrankawardconfig")),
      TbSpriteShowConfig(PackagedTable("tbspriteshowconfig")),
      TbDressUpConfig(PackagedTable("tbdressupconfig")),
      TbDressUpResConfig(PackagedTable("tbdressupresconfig")),
      TbTarselLanguage(std::make_shared<Tovrin::TbTarselLanguage>(PackagedTable("tbtarsellanguage"))) {}

// The cast is unchecked. It relies on OnStart loading the configuration as a DownloadConfigTable,
// so both must name the same type.
const DownloadConfigTable* Tables::ConfigTable() const {
    return static_cast<const DownloadConfigTable*>(BaseTable::ConfigTable());
}

int Tables::ConfigId() const {
    auto& text = BaseTable::ConfigId();
    // from_chars leaves `id` alone when the text does not begin with a number, so an empty text
    // gives -1. "12" gives 12.
    int id = -1;
    std::from_chars(text.data(), text.data() + text.size(), id);
    return id;
}

void Tables::OnStart() {
    SaveDataService()->AddShareFiles({_CONFIG_TABLE_FILE_NAME});
    LoadConfigTable<DownloadConfigTable>();
}

void Tables::OnCoverConfigTable() {
    // SetLanguages and the line after it dereference the configuration without a check of their
    // own.
    if (!ConfigTable()) throw Error("There is no configuration");
    SetLanguages();
    Context()->GetModel<ConfigTableModel>()->LoadAllTables(*ConfigTable());
}

void Tables::SetLanguages() { TbTarselLanguage->SetData(ConfigTable()->languages); }

} // namespace Tovrin
