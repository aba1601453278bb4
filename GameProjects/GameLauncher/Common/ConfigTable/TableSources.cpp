/*
 * Reads a table's packaged text, and turns a server's record into a row.
 */
#include "GameLauncher/Common/ConfigTable/TableSources.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"

namespace GameLauncher {

std::string PackagedTable(const std::string& name) { return Assets::Load<TextAsset>(name).Get<TextAsset>()->Text(); }

LanguageRow LanguageRowOf(const LanguageData& record) {
    auto& text = record.text;
    // The server's cn is filed as zh, and its kr as ko.
    return {record.id, {{"zh", text.cn}, {"zh-hk", text.hk}, {"zh-tw", text.tw}, {"en", text.en}, {"ko", text.kr}}};
}

} // namespace GameLauncher
