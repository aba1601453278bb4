#pragma once
#include "GameLauncher/Common/CommonLanguage/TbCommonLanguage.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

// The launcher's built-in tables, read when the model is made.
class CommonTables : public BaseModel {
public:
    CommonTables();
    // The loader gives the JSON text of a table by its file name.
    explicit CommonTables(const std::function<std::string(const std::string& fileName)>& loader)
        : TbCommonLanguage(loader("tbcommonlanguage")) {}

    GameLauncher::TbCommonLanguage TbCommonLanguage;
};

} // namespace GameLauncher
