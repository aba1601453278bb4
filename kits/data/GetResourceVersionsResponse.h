#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"

namespace Kesto::Kit::DataStruct {

ENUM(EResVersionUpdateType, Normal, Force)

struct ResVersion {
    int id = 0;
    std::string matchedAppVersion;
    EResVersionUpdateType updateType = EResVersionUpdateType::Normal;
    std::string updateContent;
    std::string url;
    FIELDS(id, matchedAppVersion, updateType, updateContent, url)
};

// The newest versions of the common package and of one game's.
struct GetResourceVersionsResponse {
    ResVersion lobby, game;
    FIELDS(lobby, game)
};

} // namespace Kesto::Kit::DataStruct
