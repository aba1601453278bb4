#pragma once
#include "GameLauncher/LauncherModule.h"
#include "foundation/TextOfFields.h"

namespace GameLauncher {

// The base of the games' table rows.
struct ConfigRow {
    // For the log: "{ RankID:K_001,Threshold:1,RankName:C,}".
    template <class Row> std::string ToString(this const Row& row) { return "{ " + TextOfFields(row, ":", ",") + ",}"; }
};

} // namespace GameLauncher
