/*
 * Parses the packaged JSON into the table while the model is constructed. A table without rows is
 * logged and kept.
 */
#include "GameLauncher/Common/CommonLanguage/CommonTables.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "foundation/Log.h"

namespace GameLauncher {

CommonTables::CommonTables() {
    auto file = Assets::LoadBuiltin<TextAsset>("Config/tbcommonlanguage");
    if (!file) Log::Error(this, "Config/tbcommonlanguage is null");
    // The type is qualified because the member of the same name hides it here.
    TbCommonLanguage = GameLauncher::TbCommonLanguage(file->Text());
    if (TbCommonLanguage.DataList().empty()) Log::Error(this, "TbCommonLanguage.DataList is null or empty!");
}

} // namespace GameLauncher
