/*
 * Reads the game's texts and tracking rows from its package, and later swaps the texts for rows
 * handed in at run time.
 */
#include "Quillmarsh/Scripts/Config/Tables.h"
#include "Quillmarsh/Scripts/Utils/Helper.h"
#include "engine/core/Strings.h"
#include "foundation/Log.h"

namespace Quillmarsh {

void TbLanguageConfig::SetData(const std::vector<LanguageConfig>& languages) {
    std::vector<LanguageConfigData> rows;
    // The numeric ID becomes the row's string key, 12 as "12".
    for (auto& text : languages)
        rows.push_back({std::to_string(text.ID),
                        {{"zh", text.ZH_CN}, {"zh-hk", text.ZH_HK}, {"zh-tw", text.ZH_TW}, {"en", text.EN}}});
    ReplaceRows(rows, "TbLanguageConfig");
}

Tables::Tables()
    : TbLanguageConfig(Helper::LoadText("tblanguageconfig")), TbTrackConfig(Helper::LoadText("tbtrackconfig")) {}

} // namespace Quillmarsh
