#pragma once
#include "GameProjects/GameLauncher/Common/CommonLanguage/TbCommonLanguage.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

// The launcher's built-in tables, read when the model is made.
class CommonTables : public BaseModel {
public:
    CommonTables();

    GameLauncher::TbCommonLanguage TbCommonLanguage;
};

} // namespace GameLauncher
